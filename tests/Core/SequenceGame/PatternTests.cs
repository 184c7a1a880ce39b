/*
 * Plays the sequence game with beads on three places and compares the controller's events, written
 * into a diary, with what the child did. PatternSet wires one Table as both setup and close-down,
 * an attach point receiver and a provider with two rows. Setup makes the Table lay out the beads,
 * an attached bead is judged by the controller, and a full row leads to TryCloseDown. The row
 * stays in progress until the close-down callback is called, which the Table does at once or
 * leaves to the test.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.SequenceGame;

namespace Mabbo.Tests;

public sealed class PatternTests : IDisposable
{
    private sealed class Bead : BaseProp, ISequenceItem
    {
        public static Template<Bead> Of(SequenceItemID id) => new($"Bead {id}", (bead, parts) =>
        {
            bead.id = id;
            parts.With<SphereCollider>();
        });

        private SequenceItemID id;

        public SequenceItemID ID => id;
    }

    /// <summary>Lays beads out and takes them away, at once or when told to.</summary>
    private sealed class Table : Component, ISequenceSetup, ISequenceCloseDown
    {
        public AttachPointSequenceItemReceiver row;
        public Action? closing;
        public bool closesAtOnce;
        public List<Bead> options = [];

        /// <summary>
        /// The starting beads are attached like any others, so they are judged and enter the diary
        /// before the row counts as laid out. The completion callback runs before this method
        /// returns, so the controller hears of it before it has the options.
        /// </summary>
        public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action doOnSetupComplete)
        {
            for (int i = 0; i < sequence.StartingItemIDs.Length; i++) Create(Bead.Of(sequence.StartingItemIDs[i])).AttachToPoint(row.sequenceAttachPoints[i]);
            // The options stand at x -3 and -1 and learn the places of the row before they start,
            // so that they can be dropped there.
            options = [.. sequence.OptionItemIDs.Select((id, i) =>
                Create(Bead.Of(id), at: new(i * 2 - 3, 1, 0), before: bead => bead.AddAttachPoints(row.sequenceAttachPoints)))];
            doOnSetupComplete();
            return (true, [.. options]);
        }

        public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
        {
            foreach (var bead in placedSequenceItems.Concat(remainingOptions).Cast<Bead>())
            {
                bead.Detach();
                bead.Transform.Destroy();
            }
            // The callback is kept so that a test can choose the moment when the clearing ends.
            closing = onCloseDownComplete;
            if (closesAtOnce) onCloseDownComplete();
            return (true, null);
        }
    }

    private sealed class PatternSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 3, -17), lookAt: new(0, 3, 0));
            var (table, controller, provider,
                row) = (set.Place<Table>(), set.Place<SequenceController>(), set.Place<OriginalSequenceProvider>(),
                    set.Place<AttachPointSequenceItemReceiver>());
            row.sequenceAttachPoints = [.. Enumerable.Range(0, 3).Select(i => set.Place<AttachPoint>($"Place {i}", new(i * 3 - 3, 5, 0)))];
            // Two beads of each row are laid out and the third place is left open. In the first
            // row it needs A, so options[0], a B, is wrong and options[1] is right; in the second
            // row the only option, B, is right.
            provider.sequences = [new([SequenceItemID.A, SequenceItemID.B, SequenceItemID.A], 2, [SequenceItemID.B, SequenceItemID.A]),
                new([SequenceItemID.B, SequenceItemID.A, SequenceItemID.B], 2, [SequenceItemID.B])];
            controller.sequenceProvider = provider;
            controller.sequenceSetup = table;
            controller.sequenceCloseDown = table;
            controller.itemReceiver = row;
            table.row = row;
        }
    }

    private readonly TestGame game = TestGame.Open<PatternSet>();
    private readonly SequenceController controller;
    private readonly Table table;
    private readonly List<string> diary = [];

    public PatternTests()
    {
        (controller, table) = (game.Find<SequenceController>(), game.Find<Table>());
        // These handlers are added before a test calls Setup, so the beads of the layout are in
        // the diary too.
        controller.OnSequenceSetup += () => diary.Add("laid out");
        controller.OnItemAccepted += item => diary.Add($"{item.ID} fits");
        controller.OnItemRejected += item => diary.Add($"{item.ID} does not");
        controller.OnSequenceComplete += () => diary.Add("complete");
        controller.OnCloseDownComplete += () => diary.Add("cleared");
    }

    public void Dispose() => game.Dispose();

    private AttachPoint Last => table.row.sequenceAttachPoints[2];

    /// <summary>
    /// The bead rests over the place for .7 seconds before the finger lifts, which is long enough
    /// for it to attach while still held. The last half second lets a rejected bead come off again.
    /// </summary>
    private void Put(Bead bead, AttachPoint place)
    {
        game.Finger.Press(bead);
        game.Finger.MoveTo(place, seconds: .3f);
        game.Run(seconds: .7f);
        game.Finger.Lift();
        game.Run(seconds: .5f);
    }

    [Fact]
    public void A_wrong_bead_comes_back_and_the_right_one_completes_the_row()
    {
        controller.Setup();
        Assert.True(controller.IsInProgress);
        var (wrong, right) = (table.options[0], table.options[1]);
        Put(wrong, Last);
        Assert.False(wrong.IsAttached);
        Put(right, Last);
        Assert.Equal(["A fits", "B fits", "laid out", "B does not", "A fits", "complete"], diary);
        // The row is complete but not yet cleared, because closesAtOnce is false and the callback
        // is still waiting.
        Assert.True(controller.IsInProgress);
        table.closing!();
        Assert.False(controller.IsInProgress);
        Assert.Equal("cleared", diary[^1]);
    }

    [Fact]
    public void A_bead_is_judged_when_the_child_lets_go_of_it()
    {
        controller.Setup();
        diary.Clear();
        var wrong = table.options[0];
        game.Finger.Press(wrong);
        game.Finger.MoveTo(Last, seconds: .3f);
        game.Run(seconds: .7f);
        // The bead is already attached under the finger, yet nothing has been judged; taken away
        // before the finger lifts, it leaves no trace in the diary.
        Assert.True(wrong.IsAttached);
        game.Finger.MoveTo(new Vector2(200, 900), seconds: .3f);
        game.Finger.Lift();
        Assert.Empty(diary);
    }

    [Fact]
    public void Nothing_counts_before_the_first_row_or_while_one_is_cleared_away()
    {
        var early = table.Create(Bead.Of(SequenceItemID.A));
        // Without a row in progress even a bead on a free place is rejected and taken off.
        early.AttachToPoint(table.row.sequenceAttachPoints[0]);
        Assert.Equal(["A does not"], diary);
        Assert.False(early.IsAttached);

        controller.Setup();
        table.Create(Bead.Of(SequenceItemID.A)).AttachToPoint(Last);
        // A is what the first place of this row asks for, but the row is complete and its clearing
        // has not ended, so the bead is turned down.
        table.Create(Bead.Of(SequenceItemID.A)).AttachToPoint(table.row.sequenceAttachPoints[0]);
        Assert.Equal(["complete", "A does not"], diary[^2..]);
    }

    [Fact]
    public void A_row_that_is_gone_at_once_lets_the_next_one_begin_within_the_same_call()
    {
        table.closesAtOnce = true;
        // With closesAtOnce this handler runs inside TryCloseDown, so the second row is laid out
        // before the controller is back from closing the first.
        controller.OnCloseDownComplete += () =>
        {
            controller.Next();
            controller.Setup();
        };
        controller.Setup();
        Put(table.options[1], Last);
        diary.Clear();
        Put(table.options[0], Last);
        // Only the first two entries are compared, since the clearing that follows at once writes
        // more.
        Assert.Equal(["B fits", "complete"], diary[..2]);
    }
}
