namespace Mabbo.Scratch;

/// <summary>A bunch of balloons for everybody: a tap sends somebody to fetch one, and two lift him off the ground.</summary>
public sealed class BalloonsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 3.2f, 0));
        set.Place(Meadow.Ground);
        var party = set.Place<Party>();
        party.figures = [.. new[] { (Hobbins.Zindle, -5.2f), (Hobbins.Tobble, 3f),
            (Bystanders.Fox, 6.4f) }.Select(one => set.Figure<MabboTottle>(one.Item1, new(one.Item2, 0, -1)))];
        foreach (var figure in party.figures)
        {
            figure.Transform.Add<BalloonHoldingBehavior>().OnSpin += who => Sounds.Play("sfx_rem_balloon_spin", who);
            party.players.Add(figure.Transform.Add<TapPlayTottleBehaviour>());
        }
        party.bunch = set.Place(BalloonGroupDispenser.Template, new(-1.2f, 0, 0));
        party.bunch.balloonTemplate = calling;
    }

    private static readonly Template<Balloon> calling = new("Balloon", (balloon, parts) =>
    {
        Balloon.Template.Begin(balloon, parts);
        parts.With<TapPlayBalloonProp>();
        parts.With<BalloonSeekTapAction>(way =>
        {
            way.shouldRun = true;
            way.shouldTurnToCameraAfter = true;
            way.shouldReleaseCurrentProps = false;
            way.stoppingDistance = 2.2f;
        });
        parts.With<BaseHoldableInteraction>();
    });

    /// <summary>Tells everybody about each new balloon, and makes its sounds.</summary>
    private sealed class Party : Component
    {
        public List<MabboTottle> figures = [];
        public List<TapPlayTottleBehaviour> players = [];
        public BalloonGroupDispenser bunch;

        private int count;

        protected override void Awake() => bunch.OnSpawn += HandleOnSpawn;

        private void HandleOnSpawn(Balloon balloon)
        {
            balloon.Transform.Name = $"Balloon {++count}";
            Sounds.Play("sfx_rem_balloon_spawn", balloon);
            balloon.Prop.OnTap += _ => Sounds.Play("sfx_rem_balloon_on_tap", balloon);
            balloon.OnPop += _ => Sounds.Play("sfx_rem_balloon_pop", balloon, follow: false);
            balloon.Prop.DraggingPlane = GeometryClasses.PlaneFacingViewer(new(0, 0, -1));
            balloon.Prop.AddHandsOf(figures);
            balloon.Get<TapPlayBalloonProp>()!.AddTappableTottles(players);
        }
    }
}
