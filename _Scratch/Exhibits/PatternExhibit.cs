/*
 * Runs a game of continuing a row of coloured balls. Build lays the stones, fills in the sequences
 * and joins a SequenceController to Host, which serves it as both setup and close-down. In each
 * round the controller asks Host to lay out the balls, and at the end to clear them away; Host
 * reports back through the callbacks it was given. When the close-down is complete, Host moves on
 * to the next sequence and asks for a new setup, so the game goes round without end.
 */
using Mabbo.SequenceGame;

namespace Mabbo.Scratch;

/// <summary>Balls in a row: how does it go on? A wrong ball rolls home, and a whole row makes Zindle and Tobble cheer.</summary>
public sealed class PatternExhibit : Exhibit
{
    /// <summary>
    /// These give the number of stones as well as the timing. A sequence may not start with more
    /// balls than there are places, nor offer more than there are choices, since the stones are
    /// picked by index.
    /// </summary>
    private const int places = 6, choices = 4;

    private sealed class PatternBall : BaseProp, ISequenceItem
    {
        private static readonly uint[] colours = [Palette.Coral, Palette.Sky, Palette.Sunflower, Palette.Lavender];

        public SequenceItemID id;

        public SequenceItemID ID => id;

        public static Template<PatternBall> Of(SequenceItemID id) => new($"Ball {id}", (ball, parts) =>
        {
            ball.id = id;
            // The id is the index into colours, so a fifth id would need a fifth colour.
            parts.Add(Toys.Ball(.62f, colours[(int)id]), yaw: 180);
            // The touch sphere is centred on the ball but a little larger than it, .75 against
            // .62, which makes it easier to catch.
            parts.With<SphereCollider>(round => (round.Center, round.Radius) = (new(0, .62f, 0), .75f));
        });
    }

    private sealed class Host : Component, ISequenceSetup, ISequenceCloseDown
    {
        private const float popSeconds = .35f, popDelay = .12f, cheerSeconds = 2;

        public SequenceController controller;
        public AttachPointSequenceItemReceiver row;
        public List<AttachPoint> basket;
        public List<MabboTottle> friends;

        protected override void Start()
        {
            controller.OnItemAccepted += _ => Sounds.Play("sfx_rem_jigsaw_item_connect");
            controller.OnSequenceComplete += () => friends.ForEach(friend => friend.Cheer());
            controller.OnCloseDownComplete += () =>
            {
                controller.Next();
                controller.Setup();
            };
            // Waits for the others, since Setup calls on components which may not have started
            // yet.
            WhenAllHaveStarted(controller.Setup);
        }

        public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action doOnSetupComplete)
        {
            for (int i = 0; i < sequence.StartingItemIDs.Length; i++) LayOut(sequence.StartingItemIDs[i], row.sequenceAttachPoints[i], i);
            // ToArray makes LayOut run just once for each option; a lazy query would create new
            // balls each time it was read. Turns count on from the row, so the choices pop up
            // after it.
            var options = sequence.OptionItemIDs.Select((id, i) => LayOut(id, basket[i], places + i)).ToArray();
            // Choices know their own basket stone and the row's places too, so they can be laid in
            // the row or go home.
            foreach (var option in options) option.AddAttachPoints(row.sequenceAttachPoints);
            // .35 + .12 × 10 = 1.55 seconds. The last of four choices has turn 9 and is full-grown
            // after 9 × .12 + .35 = 1.43, so play begins when the balls are there.
            StartRoutine(Utils.DoAfter(popSeconds + popDelay * (places + choices), doOnSetupComplete));
            return (true, options);
        }

        public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
        {
            StartRoutine(ClearAway([.. placedSequenceItems, .. remainingOptions], onCloseDownComplete));
            return (true, null);
        }

        private PatternBall LayOut(SequenceItemID id, AttachPoint place, int turn)
        {
            var ball = Create(PatternBall.Of(id));
            ball.AddAttachPoint(place);
            ball.AttachToPoint(place);
            // Starts at nothing and grows after its delay, so that the balls appear one by one.
            ball.Transform.LocalScale = Vector3.Zero;
            ball.ScaleTo(1, popSeconds, Ease.OutBack).Delay(turn * popDelay);
            return ball;
        }

        private IEnumerator ClearAway(ISequenceItem[] balls, Action then)
        {
            yield return Wait.Seconds(cheerSeconds);
            foreach (var ball in balls.Cast<PatternBall>())
            {
                // A ball that is shrinking must not be picked up, as it is destroyed at the end.
                ball.IsTouchable = false;
                ball.ScaleTo(0, popSeconds, Ease.InBack).OnComplete(ball.Transform.Destroy);
                Sounds.Play("sfx_emb_item_appear", ball.Transform);
                yield return Wait.Seconds(popDelay);
            }
            // Lets the last ball finish shrinking before the next round is laid out.
            yield return Wait.Seconds(popSeconds);
            then();
        }
    }

    public override void Build(SetBuilder set)
    {
        const SequenceItemID a = SequenceItemID.A, b = SequenceItemID.B, c = SequenceItemID.C, d = SequenceItemID.D;
        set.Camera(at: new(0, 8.4f, -16), lookAt: new(0, 1.2f, 0));
        set.Place(Meadow.Ground);
        var (host, controller) = (set.Place<Host>(), set.Place<SequenceController>());
        (host.controller, controller.sequenceSetup, controller.sequenceCloseDown) = (controller, host, host);
        var provider = set.Place<OriginalSequenceProvider>();
        controller.sequenceProvider = provider;
        provider.sequences =
        [
            new([a, b, a, b, a, b], 4, [b, c, a]),
            new([a, a, c, a, a, c], 3, [c, a, b, a]),
            new([b, c, d, b, c, d], 3, [d, b, a, c]),
        ];
        // Controller and Host must share one receiver: Host sets the starting balls on the very
        // places the controller watches.
        controller.itemReceiver = host.row = set.Place<AttachPointSequenceItemReceiver>();
        host.row.sequenceAttachPoints = [.. Enumerable.Range(0, places).Select(i => Stone($"Place {i + 1}", new((i - 2.5f) * 1.9f, 0, 1.5f), Palette.Sand))];
        host.basket = [.. Enumerable.Range(0, choices).Select(i => Stone($"Choice {i + 1}", new((i - 1.5f) * 2.1f, 0, -3.2f), Palette.Butter))];
        host.friends = [set.Figure<MabboTottle>(Hobbins.Zindle, new(-7.4f, 0, .5f), yaw: 150),
            set.Figure<MabboTottle>(Hobbins.Tobble, new(7.4f, 0, .5f), yaw: 210)];

        AttachPoint Stone(string name, Vector3 at, uint colour)
        {
            set.Place(Stones.Step(.8f, colour), at);
            return set.Place<AttachPoint>(name, at + new Vector3(0, .26f, 0));
        }
    }
}
