/*
 * Builds the checklist from code: Card describes one picture with its hidden tick, and Checklist
 * hangs up the note, the column for the cards and the panel that slides it. No card is made here;
 * the list only receives the template and the column to put cards into. The caller gets both list
 * and panel back, to fill the one and reveal the other.
 */
namespace Mabbo.UI;

/// <summary>Puts up a note with pictures of what is wanted.</summary>
public static class ChecklistWords
{
    private const float width = 190, size = 136, gap = 14, clip = 74;

    /// <summary>
    /// One picture serves the cards of every item type, because it belongs to this class and not to
    /// the generic method.
    /// </summary>
    private static readonly Snapshot tick = Snapshot.CutOut("Checklist/tick", new Model("Tick", kit => kit
        .Paint(Palette.Leaf, .7f).At(0, 0, 0).Tube([new(.42f, .06f, 0), new(.27f, -.1f, 0), new(.12f, -.26f, 0)], .13f, 16, 5).Tube([new(.12f, -.26f, 0), new(-.19f, .08f, 0), new(-.5f, .42f, 0)], .13f, 16, 5)), size: 192, yaw: 180);

    /// <summary>A picture on a slip of paper, with a large tick when it is done.</summary>
    public static Template<T> Card<T>() where T : IconChecklistItem, new() => new("Card", (card, parts) =>
    {
        card.Rect.Size = new(size);
        var paper = parts.Thing.Patch(Palette.Butter);
        (paper.CatchesFingers, _) = (false, paper.Rect.Fill());
        card.icon = Fitting("Icon", 10);
        var mark = Fitting("Tick", 0);
        mark.Picture = tick.Picture;
        mark.Rect.Pin(Side.LowerRight, 12, -12, 84, 84);
        card.checkMark = mark.Transform;
        // The card starts undone. It holds the tick as checkMark, so that it can be shown later.
        mark.Transform.Active = false;
        // These two actions are how the card moves its pictures: this one makes the tick jump, the
        // next wobbles the icon.
        card.onCheckEngineEvent = () => mark.Rect.PunchScale(new(.5f), seconds: .5f, vibrato: 6);
        card.onPromptEngineEvent = card.icon.Wobble;

        Image Fitting(string name, float margin)
        {
            var image = parts.Add<Image>(name);
            (image.KeepsShape, image.CatchesFingers) = (true, false);
            image.Rect.Fill(margin);
            return image;
        }
    });

    /// <summary>It hangs at the right edge for as many pictures, and waits outside until it is revealed.</summary>
    public static (IconChecklistPanel List, SlidingUIPanel Panel) Checklist(this SetBuilder set, int longest = 4)
    {
        var canvas = set.Place<Canvas>("Checklist");
        // For four pictures the height is 74 + 4 × (136 + 14) = 674, and Style.EDGE is added twice
        // to both measures because the note inside keeps that margin on its sides.
        var group = canvas.Transform.Add("Note")
            .Add<Group>().Rect.Pin(Side.UpperRight, 0, 0, width + 2 * Style.EDGE, clip + longest * (size + gap) + 2 * Style.EDGE);
        var note = group.Field(0xFFF3DC);
        note.Rect.Fill(Style.EDGE);
        var clamp = note.Transform.Patch(Palette.Coral, new(96, 44));
        clamp.Rect.Pin(Side.Upper, 0, 12, 96, 44);
        var column = note.Transform.Add("Pictures").Add<ColumnLayout>();
        column.Rect.Fill(0, 14, 0, clip - 24);
        (column.spacing, column.gather) = (new(0, gap), Side.Upper);

        var list = canvas.Transform.Add<IconChecklistPanel>();
        (list.checkistItemPrefab, list.contentsContainer) = (Card<IconChecklistItem>(), column.Rect);
        var panel = canvas.Transform.Add<SlidingUIPanel>();
        panel.panelGroup = group;
        // The group is pinned to the right edge, so moving it by its own full width takes it just
        // out of the picture, whatever Style.EDGE is.
        panel.hiddenPosition = new(group.Width, 0);
        panel.revealDuration = .7f;
        panel.hideDuration = .5f;
        (panel.revealEase, panel.hideEase) = (Ease.OutBack, Ease.InBack);
        // Put there at once, so that the note isn't seen before its first reveal.
        group.AnchoredPosition = panel.hiddenPosition;
        return (list, panel);
    }
}
