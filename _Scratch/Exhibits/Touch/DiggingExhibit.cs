namespace Mabbo.Scratch;

/// <summary>Tap Grandpa: he digs, and somebody small looks out of the hole.</summary>
public sealed class DiggingExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var digger = set.Figure<MabboTottle>(Hobbins.Grandpa, new(0, 0, 2));
        var spade = set.Place(Toys.Paddle.As<DiggingProp>(), new(0, 1.5f, 1));
        spade.holdPosition = HoldPosition.BothHands;
        spade.AddHandsOf(digger);
        digger.AllInChildren<PropHoldPoint>().First(hand => hand.holdPosition == HoldPosition.BothHands).attachedItem = spade;
        var activity = set.Place<IncidentalDiggingHoleActivity>();
        activity.diggingHoles = [set.Place(DiggingHole.Template, new(-3.4f, 0, -1)), set.Place(DiggingHole.Template, new(3.4f, 0, -1))];
        activity.reactiveTottles = [set.Figure<MabboTottle>(Hobbins.Zindle, new(-6.6f, 0, 0)), set.Figure<MabboTottle>(Hobbins.Tobble, new(6.6f, 0, 0))];
        var call = set.Place<Call>();
        (call.digger, call.spade, call.activity) = (digger, spade, activity);
    }

    private sealed class Call : Component
    {
        public MabboTottle digger;
        public BaseProp spade;
        public IncidentalDiggingHoleActivity activity;

        // Whoever taps what he holds means him.
        protected override void Start()
        {
            digger.OnTap += HandleTap;
            spade.OnTap += HandleTap;
        }

        private void HandleTap(ITouchable touchable) => activity.StartActivity(digger);
    }
}
