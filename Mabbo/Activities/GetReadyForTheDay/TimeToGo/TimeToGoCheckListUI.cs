/*
 * Slides a board with three cards into the picture and out again, and ticks the cards off. The
 * panel keeps one flag for where it is heading and moves from wherever it is at that moment; the
 * list adds the cards, and each card ties a thing to its picture and its tick. Things are set by
 * index, and ticks are cleared separately from them.
 */
using Mabbo.UI;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A board that swings down from the upper edge and up again.</summary>
public class TimeToGoBasicUIPanel : Component
{
    private const float revealTime = 1.05f, hideTime = .5f, dip = 100;

    /// <summary>The part that moves.</summary>
    public RectTransform panelGroup;
    public Vector2 hiddenPosition = new(0, 380), revealPosition;
    /// <summary>
    /// Changes as soon as a slide begins, so it tells where the board is heading, not that it has
    /// arrived.
    /// </summary>
    public bool isHidden = true;

    private Routine? slide;

    protected override void Start() => panelGroup.AnchoredPosition = hiddenPosition;

    public virtual void Reveal()
    {
        if (!isHidden) return;
        isHidden = false;
        HandleTransition(panelGroup.AnchoredPosition, revealPosition, revealTime);
    }

    public virtual void Hide()
    {
        if (isHidden) return;
        isHidden = true;
        HandleTransition(panelGroup.AnchoredPosition, hiddenPosition, hideTime);
    }

    /// <summary>
    /// The sine pulls the board down in mid-course and is zero at both ends. Half way from 380 to 0
    /// it is at 190 - 100 = 90. With a dip above 380 / pi, about 121, it would swing past its place
    /// before it settles.
    /// </summary>
    protected virtual void HandleTransition(Vector2 start, Vector2 target, float duration) => StartRoutine(ref slide, Utils.DoActionForDuration(duration, t =>
    {
        float way = Easing.Quadratic.Out(t);
        panelGroup.AnchoredPosition = Vector2.Lerp(start, target, Math.Clamp(way, 0, 1)) - new Vector2(0, dip * MathF.Sin(MathF.PI * way));
    }));
}

/// <summary>The three things that are needed today. Each gets a tick when it is in the car.</summary>
public class TimeToGoCheckListUI : TimeToGoBasicUIPanel
{
    public static readonly Template<TimeToGoCheckListUI> Template = new("Checklist", (list, parts) =>
    {
        (list.panelGroup, var row, float size) = parts.With<Canvas>().CounterRow(slots, largest);
        for (int i = 0; i < slots; i++)
        {
            var item = parts.Add(ChecklistWords.Card<TimeToGoCheckListUIItem>(), under: row);
            item.Rect.Size = new(size);
            list.checkListItems.Add(item);
        }
    }) { IsFlat = true };

    private const int slots = 3;
    private const float largest = 150, celebrationStep = .4f;
    private const string revealListSound = SFX.emb_item_appear;

    public List<TimeToGoCheckListUIItem> checkListItems = [];

    public IReadOnlyList<TimeToGoCheckListUIItem> CheckListItems => checkListItems;

    protected override void Start()
    {
        base.Start();
        // Also hides the marks, which the false that isChecked starts with does not do.
        ResetCheckList();
    }

    public void ResetCheckList()
    {
        foreach (var item in checkListItems) item.ResetItem();
    }

    public override void Reveal()
    {
        base.Reveal();
        this.PlayFlat(revealListSound);
    }

    public void SetCheckListItem(int index, Transform item, Picture picture) => checkListItems[index].SetCheckListItem(item, picture);

    public void CelebrationSequence()
    {
        // The cards follow at 0, .4 and .8 seconds. The method is taken from its card right here;
        // a lambda using i would run after the loop, when i is already 3.
        for (int i = 0; i < checkListItems.Count; i++) StartRoutine(Utils.DoAfter(celebrationStep * i, checkListItems[i].Celebration));
    }

    public void HandleTimeout()
    {
        foreach (var item in checkListItems) item.Rect.Wobble();
    }
}

/// <summary>One of the things, and whether it is packed.</summary>
public class TimeToGoCheckListUIItem : IconChecklistItem
{
    private const string itemCorrectSound = SFX.rfd_timetogo_item_correct, itemHightlightSound = SFX.rfd_timetogo_item_count;

    private bool isChecked;

    /// <summary>The thing that it stands for.</summary>
    public Transform? ActiveCheckListItem { get; private set; }

    public bool IsChecked
    {
        get => isChecked;
        set => checkMark.Active = isChecked = value;
    }

    /// <summary>
    /// Leaves the tick as it is, so a new round needs ResetItem too.
    /// </summary>
    public void SetCheckListItem(Transform item, Picture picture)
    {
        ActiveCheckListItem = item;
        SetItemValue(picture);
    }

    public void CorrectItem()
    {
        // Comes first, so that the mark is visible when it is punched.
        IsChecked = true;
        Punch(checkMark, .4f);
        this.PlayFlat(itemCorrectSound);
    }

    public void Celebration()
    {
        Punch(icon.Transform, .24f);
        Punch(checkMark, .15f);
        this.PlayFlat(itemHightlightSound);
    }

    /// <summary>
    /// The thing and its picture stay until others are set.
    /// </summary>
    public void ResetItem() => IsChecked = false;

    private static void Punch(Transform what, float by) => what.PunchScale(new(by), .5f, vibrato: 4, elasticity: .4f);
}
