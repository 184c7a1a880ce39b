namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's pram: it rolls after the finger, to the left and to the right, and coasts a little when it is let go.</summary>
public sealed class EntertainingMimbiPram : AbstractTouchable
{
    public const float HANDLE_HEIGHT = 2.1f, BOARD_HEIGHT = .42f;

    private const float mattress = 1.28f, rim = 1.9f, wheelRadius = .56f, axle = 1.05f;
    private const uint paint = Palette.Coral, trim = Palette.White, lining = Palette.Butter;
    private static readonly Vector3 pivot = new(-.42f, rim - .06f, 0);

    /// <summary>Seen from the viewer: the hood on the left, the handle on the right.</summary>
    private static readonly Model carriage = new("Pram", kit =>
    {
        Vector2[] tub = Outline.Fillet([new(-1.72f, rim), new(-1.3f, .78f), new(1.3f, .78f), new(1.72f, rim)], .62f, 6, closed: true);
        Vector2[] bottom = Outline.Fillet([new(-1.52f, mattress), new(-1.3f, .82f), new(1.3f, .82f), new(1.52f, mattress)], .3f, 4, closed: true);
        kit.Paint(lining, .2f).At(0, 0, 0).Extrude(bottom, 1.5f, .1f, 2).At(0, .02f, .66f).Extrude([.. tub.Select(p => p * new Vector2(.95f, .97f))], .08f, .03f, 1);
        kit.Paint(Palette.White, .2f).At(-.75f, mattress + .2f, .1f, roll: -24).Box(.9f, .3f, 1.2f, .14f, 4);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(paint).At(0, 0, side * .8f).Extrude(tub, .24f, .1f, 3);
            kit.Paint(paint).At(side * 1.56f, 1.52f, 0, roll: -side * 21).Box(.24f, .96f, 1.7f, .1f, 3);
            // A frill along the edge.
            for (int i = 0; i < 9; i++) kit.Paint(trim, .4f).At(-1.36f + i * .34f, rim - .02f, side * .84f).Ball(.2f, .13f, .12f, 4);
        }
        kit.Paint(Palette.Sunflower, .6f).At(-.02f, 1.3f, -.92f).Extrude(Outline.Heart(.3f), .1f, .04f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(trim, .6f).At(side * .78f, 1.34f, -.92f).Extrude(Outline.Star(.19f), .08f, .03f, 1);

        // Where the hood turns.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .6f).At(pivot + new Vector3(-.06f, .02f, side * .94f)).Ball(.56f, .56f, .22f, 6).Paint(trim, .6f).At(pivot + new Vector3(-.06f, .02f, side * 1.1f)).Ball(.2f, .2f, .1f, 4);

        // Springs, axles and the handle.
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Silver, .9f).At(0, 0, 0).Tube(ModelKit.Curve(new(-axle, wheelRadius, side * .62f), new(0, 1.08f, side * .62f), new(axle, wheelRadius, side * .62f), 12), .07f, 8)
                .Tube(ModelKit.Curve(new(1.45f, 1.5f, side * .62f), new(1.78f, 1.62f, side * .62f), new(2, 2, side * .62f), 8), .075f, 8);
        }
        foreach (int end in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(end * axle, wheelRadius, -.7f), new(end * axle, wheelRadius, .7f)], .07f, 8);
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(2, 2, -.72f), new(2, 2, .72f)], .12f, 10);
        // A board to ride along.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Tube([new(axle, wheelRadius, side * .36f), new(2.3f, BOARD_HEIGHT - .08f, side * .36f)], .09f, 8);
        kit.Paint(Palette.Teal).At(2.75f, BOARD_HEIGHT - .18f, 0).Slab(Outline.RoundRect(1.2f, 1.1f, .3f, 5), .18f, .07f, 3);
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { 2.45f, 3.08f })
                kit.Paint(Palette.White, .5f).At(x, .2f, side * .6f, pitch: 90).Drum(.2f, .14f, .05f, 18).Paint(Palette.Coral, .6f).At(x, .2f, side * .7f).Ball(.08f, .08f, .05f, 3);
    });

    private static readonly Model wheel = new("Pram wheel", kit =>
    {
        kit.Paint(Palette.White, .5f).At(0, 0, 0, pitch: 90).Tube(ModelKit.Ring(wheelRadius - .09f, wheelRadius - .09f, 0, 24), .1f, 9, 0);
        kit.Paint(Palette.Teal).At(0, 0, 0, pitch: 90).Tube(ModelKit.Ring(wheelRadius - .2f, wheelRadius - .2f, 0, 18), .05f, 7, 0);
        for (int i = 0; i < 6; i++)
        {
            var spoke = Outline.Angle(i * MathF.Tau / 6) * (wheelRadius - .15f);
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([Vector3.Zero, new(spoke, 0)], .045f, 6, 1);
        }
        kit.Paint(Palette.Teal).At(0, 0, 0).Ball(.15f, .15f, .12f, 4);
    });

    public static readonly Template<EntertainingMimbiPram> Template = new("Pram", (pram, parts) =>
    {
        pram.body = parts.Spot("Body");
        parts.Add(carriage, under: pram.body);
        pram.hood = parts.Add(EntertainingMimbiHood.Template, pivot, under: pram.body);
        Transform[] wheels = [.. new[] { -1, 1 }.SelectMany(x => new[] { -1, 1 }.Select(z => parts.Add(wheel, new(x * axle, wheelRadius, z * .78f))))];
        parts.With<SpinningWheels>(rolling =>
        {
            rolling.wheelTransforms = wheels;
            rolling.wheelRadius = wheelRadius;
            rolling.wheelAxisLocalOrientation = -Vector3.UnitZ;
            rolling.vehicleForwardOrientation = Vector3.UnitX;
        });
        parts.SolidBox(new(.1f, 1.1f, 0), new(4, 2, 1.8f));
        // Where there is no room beside it, nobody steps before it either.
        parts.Spot("Before the wheels", new(-.2f, 1.2f, 0)).Add<StaysInSight>(pulled => pulled.half = 1.9f);

        pram.babyPlace = parts.Add<AttachPoint>("In the pram", new(.58f, mattress + .04f, .02f), yaw: 180, under: pram.body);
        // At the foot end, where neither the baby nor its teddy hides it; and who aims at the baby means its hands.
        pram.bottlePlace = parts.Add<AttachPoint>("Bottle in the pram", new(1.62f, rim - .5f, -.25f), yaw: 180, under: pram.body);
        pram.bottlePlace.snapDistance = .08f;
        pram.board = parts.Add<AttachPoint>("On the board", new(2.75f, BOARD_HEIGHT - .05f, 0), yaw: 215, under: pram.body);
        pram.landing = parts.Spot("Beside the board", new(2.75f, 0, 1.75f));
        // So low that Mummy's bun does not look over it, before the face of a baby on the sofa.
        pram.hidingPlace = parts.Spot("Behind the hood", new(-1.25f, -.5f, 1.5f));
        pram.givingPlace = parts.Spot("Before the hood", new(-2.6f, 0, -1.1f));
        pram.besideHandle = parts.Spot("Beside the handle", new(2.4f, 0, 1.6f));
    });

    private const float coasting = .16f;
    /// <summary>From its middle to whoever stands before the hood, before the board and beside the wheels.</summary>
    private const float hoodRoom = 2.4f, boardRoom = 3.9f, sideRoom = 1.3f;
    /// <summary>Whoever is farther inside is past it.</summary>
    private const float overlap = .8f;

    /// <summary>How far it rolls to the left and to the right of the scene's middle.</summary>
    public Vector2 reach = new(-4, 4);
    /// <summary>All but the wheels.</summary>
    public Transform body;
    public EntertainingMimbiHood hood;
    public AttachPoint babyPlace, bottlePlace, board;
    public Transform landing, hidingPlace, givingPlace, besideHandle;
    /// <summary>It rolls over nobody's feet.</summary>
    public List<EntertainingMimbiTottle> family = [];

    private float goal, speed, grip;

    /// <summary>Nobody lies in it, rides along or hides behind it.</summary>
    public bool IsEmpty => board.IsAvailable && hood.shelters.TrueForAll(place => place.IsAvailable);

    protected override void Start() => goal = Transform.Position.X;

    protected override void HandleDragBegin(Finger finger) => grip = finger.GrabOffset(Transform).X;

    protected override void HandleDragUpdate(Finger finger)
    {
        var place = Transform.Position;
        if (finger.TryGetPointOn(GeometryClasses.PlaneFacingViewer(place), ref place))
            goal = Scene.Origin.X + Math.Clamp(place.X + grip - Scene.Origin.X, reach.X, reach.Y);
    }

    protected override void Update()
    {
        var place = Transform.Position;
        if (MathF.Abs(goal - place.X) < .001f) return;
        if (IsHeldUp())
        {
            (speed, body.LocalEulerAngles) = (0, Vector3.Zero);
            // Without a finger it does not roll on later.
            if (!IsDragging) goal = place.X;
            return;
        }
        Transform.Position = place with { X = Motion.SmoothDamp(place.X, goal, ref speed, coasting) };
        // It leans back when it speeds up.
        body.LocalEulerAngles = new(0, 0, Math.Clamp(speed * .5f, -4, 4));
    }

    /// <summary>Somebody is just walking by: it waits until he is past.</summary>
    private bool IsHeldUp()
    {
        var here = Transform.Position;
        float side = MathF.Sign(goal - here.X), room = side < 0 ? hoodRoom : boardRoom;
        foreach (var member in family)
        {
            var way = member.Transform.Position - here;
            if (MathF.Abs(way.Z) > sideRoom || way.X * side > room || way.X * side < room - overlap) continue;
            if (member.Get<TottleManners>() is { IsOnTheGround: true, IsWalking: true }) return true;
        }
        return false;
    }
}
