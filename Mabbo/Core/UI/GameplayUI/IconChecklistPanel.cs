/*
 * Builds one item per picture and passes checks and prompts on to it by index. SetupList fills the
 * list that the other methods work on, so an index is the picture's position in the values last
 * given.
 */
namespace Mabbo.UI;

/// <summary>A list of pictures, each with its tick.</summary>
public class IconChecklistPanel : Component, IChecklist<Picture>
{
    public ITemplate<IconChecklistItem> checkistItemPrefab;
    public RectTransform contentsContainer;

    private readonly List<IconChecklistItem> checklistItems = [];

    public virtual void SetupList(List<Picture> values)
    {
        // Without this, a second call would add to the old items and shift what an index means.
        ClearList();
        foreach (var value in values)
        {
            var item = Create(checkistItemPrefab, under: contentsContainer);
            item.SetItemValue(value);
            checklistItems.Add(item);
        }
    }

    public virtual void ClearList()
    {
        for (int i = checklistItems.Count - 1; i >= 0; i--) checklistItems[i].Transform.Destroy();
        checklistItems.Clear();
    }

    public virtual void Check(int index) => Set(index, true);
    public virtual void Uncheck(int index) => Set(index, false);

    public virtual void CheckAll() => checklistItems.ForEach(static item => item.SetChecked(true));
    public virtual void UncheckAll() => checklistItems.ForEach(static item => item.SetChecked(false));

    /// <summary>
    /// An index out of range is ignored silently here, whereas Check and Uncheck log an error for
    /// it.
    /// </summary>
    public virtual void Prompt(int index)
    {
        if (IndexInRange(index)) checklistItems[index].Prompt();
    }

    public bool IndexInRange(int index) => index >= 0 && index < checklistItems.Count;

    private void Set(int index, bool isChecked)
    {
        if (IndexInRange(index)) checklistItems[index].SetChecked(isChecked);
        else Log.Error($"Attempted checking an index out of range for {this}", about: this);
    }
}
