namespace Mabbo.Scratch;

/// <summary>A nursery in which every tap on a toy brings somebody who plays with it: a stool, a sofa, a teddy, a ball and a rug to jump on.</summary>
public sealed class TapPlayExhibit : Exhibit
{
    private static readonly Opening pane = new(-9, 5, 3, 5);
    private static readonly Model room = new("Playroom", kit => kit.Room(Rooms.Decor.Nursery, pane).RoomWindow(pane));

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17), lookAt: new(0, 2.9f, 0));
        set.Place(room);
        var figures = new[] { (Hobbins.Zindle, -2.6f, 1.2f), (Hobbins.Tobble, .2f, 2.2f), (Hobbins.Mummy, 8.2f, 2f) }
            .Select(one => set.Figure<MabboTottle>(one.Item1, new(one.Item2, 0, one.Item3))).ToList();
        List<TapPlayTottleBehaviour> players = [.. figures.Select(figure => figure.Transform.Add<TapPlayTottleBehaviour>())];

        var stool = set.Place(TappableSeat.Of(Furniture.Stool(), new Vector3(0, 1.1f, 0)), new(-6.4f, 0, 1.6f));
        var sofa = set.Place(TappableSeat.Of(Furniture.Sofa(), new(-1.1f, 1.35f, -.3f), new(1.1f, 1.35f, -.3f)), new(4.4f, 0, 3.6f));
        stool.tapPlay.tottles = sofa.tapPlay.tottles = players;
        figures.ForEach(figure => figure.AddAttachPoints([.. stool.places, .. sofa.places]));
        foreach (var (model, x, z) in new[] { (Toys.Teddy(), -3.9f, -3.6f), (Toys.Ball(.5f), 5.2f, -3.2f) })
        {
            var toy = set.Place(model.As<BaseProp>((_, parts) =>
            {
                parts.With<TapPlayBaseProp>(tapPlay => tapPlay.tottles = players);
                parts.With<BaseSeekTapAction>(way => way.shouldRun = way.shouldTurnToCameraAfter = true);
                parts.With<BaseHoldableInteraction>();
            }, yaw: 0), new(x, 0, z), yaw: 180);
            toy.draggingPlane = new(0, 0, z);
            toy.dragRotation = new(0, 180, 0);
            toy.holdPosition = HoldPosition.EitherHand;
            toy.armLiftAmount = .25f;
            toy.AddHandsOf(figures);
        }
        set.Place(JumpingRug, new(.6f, .01f, -2)).tottles = players;
    }

    private static readonly Template<BaseTapPlayObject> JumpingRug = new("Rug", (rug, parts) =>
    {
        parts.Add(Rooms.Rug(2.4f, Palette.Coral, Palette.Cream, Palette.Teal));
        parts.With<SpringyRug>();
        parts.With<BaseSeekTapAction>(way => (way.shouldRun, way.stoppingDistance) = (true, 3.2f));
        parts.With<JumpInAreaInteraction>(interaction => interaction.boundsCollider = parts.TouchBox(default, new(3, .1f, 2.4f)));
    });

    private sealed class SpringyRug : AbstractTappable
    {
        protected override void HandleTap() => Transform.BlendPunchScale(new(.05f, 0, .05f), seconds: .4f, vibrato: 4);
    }
}
