/*
 * Opens a set with a checklist and tests the two parts of it: the icon panel, which is filled,
 * ticked and unticked by index, and the sliding panel that carries it, which is revealed and
 * hidden.
 */
using Diorama;
using Mabbo.UI;

namespace Mabbo.Tests;

public sealed class ChecklistTests : IDisposable
{
    private sealed class NoteSet : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Checklist();
    }

    private readonly TestGame game = TestGame.Open<NoteSet>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_list_takes_the_place_of_the_old_one()
    {
        var list = game.Find<IconChecklistPanel>();
        // Five items are replaced by three before any step has run, so leftovers of the first list
        // would show up in the comparison below.
        list.SetupList([.. Enumerable.Range(0, 5).Select(_ => new Picture(8, 8))]);
        List<Picture> wanted = [new(8, 8), new(8, 8), new(8, 8)];
        list.SetupList(wanted);
        game.Run(steps: 2);
        var items = list.AllInChildren<IconChecklistItem>();
        Assert.Equal(wanted, items.Select(item => item.icon.Picture));

        var unticked = new List<IChecklistItem<Picture>>();
        items[0].OnUnchecked += unticked.Add;
        list.Check(0);
        Assert.True(items[0].checkMark.Active);
        list.Uncheck(0);
        Assert.False(items[0].checkMark.Active);
        Assert.Equal([items[0]], unticked);

        // Three items have the indices 0 to 2, so 3 is the first one out of range. It must be
        // logged and not thrown.
        game.ExpectsErrors = true;
        list.Check(3);
        Assert.StartsWith("Attempted checking an index out of range", Log.FirstError);
    }

    [Fact]
    public void A_panel_called_back_turns_round_where_it_is()
    {
        var panel = game.Find<SlidingUIPanel>();
        var diary = new List<string>();
        panel.Reveal(() => diary.Add("here"));
        game.Run(seconds: .3f);
        var place = panel.panelGroup.AnchoredPosition;
        // Hiding starts in the middle of the reveal. The first step may move the panel less than
        // 40 units, so it does not jump, and the callback of the broken-off reveal is never
        // called.
        panel.Hide(() => diary.Add("gone"));
        game.Run(steps: 1);
        Assert.True((panel.panelGroup.AnchoredPosition - place).Length() < 40);
        game.Run(seconds: 1);
        Assert.Equal(["gone"], diary);
        Assert.Equal(panel.hiddenPosition, panel.panelGroup.AnchoredPosition);
    }
}
