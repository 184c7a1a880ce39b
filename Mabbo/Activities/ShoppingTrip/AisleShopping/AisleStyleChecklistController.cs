/*
 * Keeps the picture list in step with the running sequence. Setup fills the panel and remembers
 * the row of each ID, and each item the sequence controller accepts then ticks its row, bringing
 * the page out first if it is hidden and the scene is active. HighlightList shows the page and
 * prompts the rows in turn. CloseDown has to run before the next Setup, because Setup does not
 * empty the found items.
 */
using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.ShoppingTrip;

/// <summary>Writes the shopping list in pictures and ticks off what is in the trolley.</summary>
public class AisleStyleChecklistController : Component
{
    /// <summary>
    /// PromptIcons walks rows 0, 1 and 2, so this goes with a list of three.
    /// </summary>
    private const int prompts = 3;
    /// <summary>
    /// A round of prompts lasts 3 × .66 + 1.2 = 3.18 seconds before the page is sent away.
    /// </summary>
    private const float promptStep = .66f, lastLook = 1.2f, checkDelay = 1.5f, checkPause = .5f, checkedLook = 1.5f;

    public readonly record struct SpriteSequenceIDMapping(SequenceItemID ID, Picture Icon);
    public readonly record struct IdIndexMapping(SequenceItemID Id, int Index);

    /// <summary>The scene.</summary>
    public Component activeSceneObject;
    public SequenceController sequenceController;
    public IconChecklistPanel checklistPanel;
    public AisleStyleChecklistPage checklistHideablePanel;
    public List<SpriteSequenceIDMapping> idMappings = [];
    public List<IdIndexMapping> IndexMappings = [];

    private IActiveSceneCheck sceneCheck = null!;
    private readonly List<SequenceItemID> found = [];
    private int checkedItemsTarget;
    private Routine? showing;

    /// <summary>Still to be found.</summary>
    public IEnumerable<SequenceItemID> Missing => IndexMappings.Select(entry => entry.Id).Except(found);

    protected override void Awake()
    {
        // Both fields must be filled before Awake, and the scene object has to implement
        // IActiveSceneCheck, or the cast throws.
        sceneCheck = (IActiveSceneCheck)activeSceneObject;
        sequenceController.OnItemAccepted += HandleItemAccepted;
    }

    public void Setup(ISequence sequence)
    {
        checkedItemsTarget = sequence.IDs.Length;
        // For the IDs C, A, B the rows are 0, 1, 2. A repeated ID would get the row of its first
        // place.
        IndexMappings = [.. sequence.IDs.Select(id => new IdIndexMapping(id, Array.IndexOf(sequence.IDs, id)))];
        // OfType drops IDs without a picture, so each listed ID needs one, or the rows below it
        // would no longer match IndexMappings.
        checklistPanel.SetupList([.. sequence.IDs.Select(GetSprite).OfType<Picture>()]);
        checklistPanel.UncheckAll();
    }

    public void CloseDown()
    {
        // With the target at 0 and nothing found, 0 < 0 is false, so a tick still waiting in
        // ShowWhenLetGo does not wait on into the next list.
        checkedItemsTarget = 0;
        IndexMappings.Clear();
        found.Clear();
    }

    /// <summary>
    /// An ID without a mapping yields the default entry with no icon, not an exception.
    /// </summary>
    public Picture? GetSprite(SequenceItemID id) => idMappings.Find(entry => entry.ID == id).Icon;

    /// <summary>Shows what is wanted, one after the other.</summary>
    public void HighlightList()
    {
        if (!sceneCheck.IsActiveScene) return;
        if (checklistHideablePanel.IsVisible()) StartPrompts();
        else checklistHideablePanel.Reveal(StartPrompts);

        void StartPrompts() => StartRoutine(ref showing, PromptIcons());
    }

    private IEnumerator PromptIcons()
    {
        for (int i = 0; i < prompts; i++)
        {
            yield return Wait.Seconds(promptStep);
            checklistPanel.Prompt(i);
        }
        yield return Wait.Seconds(lastLook);
        if (sceneCheck.IsActiveScene) checklistHideablePanel.Hide();
    }

    private void HandleItemAccepted(ISequenceItem item)
    {
        found.Add(item.ID);
        // The item is already counted here: the third of three makes 3 >= 3, and its row is ticked
        // at once, without sound or page.
        int index = IndexMappings.Find(entry => entry.Id == item.ID).Index;
        // With the last one the celebration begins.
        if (found.Count >= checkedItemsTarget) checklistPanel.Check(index);
        else if (checklistHideablePanel.IsVisible()) CheckAndClose(index);
        else StartRoutine(ShowWhenLetGo());

        IEnumerator ShowWhenLetGo()
        {
            yield return Wait.Seconds(checkDelay);
            // What the child drags would hang before it. But the next list must not get the tick.
            yield return Wait.While(() => Finger.All.Count > 0 && found.Count < checkedItemsTarget);
            ShowAndCheck(index);
        }
    }

    /// <summary>
    /// Asks again about scene and page, since both may have changed during the wait.
    /// </summary>
    private void ShowAndCheck(int index)
    {
        if (!sceneCheck.IsActiveScene) checklistPanel.Check(index);
        else if (checklistHideablePanel.IsVisible()) CheckAndClose(index);
        else
        {
            checklistHideablePanel.Reveal();
            // It is ticked also if the list is called again on its way, or sent back.
            StartRoutine(Utils.DoAfter(AisleStyleChecklistPage.FLIGHT + checkPause, () => CheckAndClose(index)));
        }
    }

    private void CheckAndClose(int index)
    {
        this.PlayFlat(index switch { 1 => SFX.sho_item_correct_02, 2 => SFX.sho_item_correct_03, _ => SFX.sho_item_correct_01 });
        checklistPanel.Check(index);
        // The child may have closed the page within these 1.5 seconds, so it is hidden only if it
        // is still out.
        StartRoutine(ref showing, Utils.DoAfter(checkedLook, () =>
        {
            if (sceneCheck.IsActiveScene && checklistHideablePanel.IsVisible()) checklistHideablePanel.Hide();
        }));
    }
}
