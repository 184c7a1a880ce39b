namespace Mabbo.Scratch;

/// <summary>Toys on a rug and a shelf with room for them. The ball can be thrown; out of the picture, it comes back.</summary>
public sealed class TidyUpExhibit : Exhibit
{
    private static readonly Opening pane = new(-9, 5, 3, 5);
    private static readonly Model room = new("Playroom", kit => kit.Room(Rooms.Decor.Nursery, pane).RoomWindow(pane));

    private static readonly Model shelf = new("Toy shelf", kit =>
    {
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Box(8.4f, .24f, 1.5f, .1f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White).At(side * 3.2f, -.45f, .45f).Box(.24f, .7f, .5f, .1f, 2);
    });

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17), lookAt: new(0, 3.1f, 0));
        set.Place(room);
        set.Place(Rooms.Rug(4.4f, Palette.Coral, Palette.Cream, Palette.Teal), new(0, .02f, -1));
        set.Place<BoxCollider>("Floor", new(0, -.5f, 0)).Size = new(60, 1, 12);
        set.Place(shelf, new(2.2f, 4.1f, 3.6f));
        List<AttachPoint> places = [.. new[] { -.8f, 2.2f, 5.2f }.Select((x, i) => set.Place<AttachPoint>($"Place {i + 1}", new(x, 4.22f, 3.5f)))];

        foreach (var (model, x, z, yaw) in new[] { (Toys.Teddy(), -4.6f, -1f, 180), (Toys.Dinosaur(), 4.6f, -.6f, 235), (Toys.Duck(), 1.6f, -2.4f, 170) })
        {
            var toy = set.Place(model.As<BaseProp>(yaw: yaw), new(x, 0, z));
            toy.attachPoints = places;
            toy.draggingPlane = new(0, 0, z);
        }
        var ball = set.Place(BouncyBall.Template, new(-1.6f, 2, -2));
        set.Place<PropRespawnController>().respawnableProps = [ball.Get<BaseProp>()!];
    }

    private sealed class BouncyBall : Component, IRespawnable
    {
        public static readonly Template<BouncyBall> Template = new("Ball", (_, parts) =>
        {
            parts.Add(Toys.Ball(), new(0, -.7f, 0));
            parts.With<SphereCollider>(ball => ball.Radius = .7f);
            parts.With<Body>(body => body.Freeze = Freeze.Z);
            parts.With<BaseProp>(prop => (prop.draggingPlane, prop.groundLevel) = (new(0, 0, -2), .7f));
            parts.With<Physics>();
        });

        /// <summary>From above, as if somebody had thrown it back.</summary>
        public void Respawn()
        {
            Transform.Position = new(Dice.Range(-3, 3), 8, -2);
            Get<Physics>()!.ResetPhysics();
        }
    }
}
