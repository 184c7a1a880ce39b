namespace Mabbo.Scratch;

/// <summary>Somebody comes to see the baby: he sits down, waves, leaves when nobody plays with him, and comes again.</summary>
public sealed class VisitorsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 4.4f, -13.5f), lookAt: new(0, 2.1f, 0));
        set.Place(Meadow.Ground);
        set.Place(TappableTree.Of(Plants.Sunflower(), lean: 8), new(-5.6f, 0, 1), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush()), new(.2f, 0, 2.4f), yaw: 180);
        set.Place(Furniture.Stool(Palette.Teal), new(3, 0, -.5f));
        var seat = set.Place<AttachPoint>("Stool", new(3, 1.1f, -.5f), yaw: 180);
        seat.BecomeSeat();
        var basket = set.Place(MimbiBasket.Template, new(-2.5f, 0, -1.5f), yaw: 180);
        basket.draggingPlane = new(0, 0, -1.5f);

        var visitor = set.Figure<Visitor>(Bystanders.Fox, new(13, 0, 0));
        visitor.Transform.Active = false;
        visitor.baby = basket.baby;
        var bell = set.Place<Doorbell>();
        (bell.visitor, bell.entrance, bell.exit) = (visitor, seat, set.Spot("Way out", new(13, 0, 0)));
    }

    private sealed class Visitor : AbstractCameoMabboTottle
    {
        public MabboTottle baby;

        protected override void WhenReadyToInteract() => WaveAt(baby);

        protected override void HandleTap()
        {
            base.HandleTap();
            ResetTimeout();
        }
    }

    /// <summary>Calls him whenever he has been away for a while.</summary>
    private sealed class Doorbell : Component
    {
        public AbstractCameoMabboTottle visitor;
        public Transform entrance, exit;

        protected override void Start() => StartRoutine(RingAgainAndAgain());

        private IEnumerator RingAgainAndAgain()
        {
            visitor.OnTimeout = _ => visitor.ExitScene(exit, doRun: false, immediate: false);
            while (true)
            {
                yield return Wait.Seconds(1);
                visitor.EnterScene(entrance);
                yield return Wait.While(() => visitor.Transform.Active);
                yield return Wait.Seconds(2);
            }
        }
    }
}
