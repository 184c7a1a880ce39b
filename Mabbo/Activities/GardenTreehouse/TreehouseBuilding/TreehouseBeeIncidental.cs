/*
 * Builds a bumblebee in code and flies it with a routine of tweens. Enter measures the edges of
 * the picture, settles the far side and the way home, and starts the routine, which turns the root
 * before each crossing. LateUpdate turns the billboard inside it to match, while the clips move
 * just the body and wings below that, so flight and animation do not disturb each other.
 */
using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>A bumblebee rises from the bush, flies to the other side of the picture and home again.</summary>
public class TreehouseBeeIncidental : AbstractTappableIncidental
{
    /// <summary>It looks along -x.</summary>
    private static readonly Model look = new("Bumblebee", kit =>
    {
        kit.Paint(Palette.Sunflower, .5f).At(0, 0, 0).Ball(.56f, .42f, .42f, 6);
        foreach (var (x, size) in new[] { (.02f, .435f), (.34f, .35f) }) kit.Paint(Palette.Cocoa).At(x, 0, 0).Ball(.10f, size, size, 5);
        kit.Paint(Palette.Butter).At(-.48f, .06f, 0).Ball(.30f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(-.66f, .12f, side * .17f).Ball(.065f, .085f, .05f, 3).Paint(Palette.Pink, .3f).At(-.62f, -.02f, side * .21f).Ball(.06f, .045f, .04f, 2)
                .Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(-.52f, .30f, side * .08f), new(-.56f, .52f, side * .10f), new(-.74f, .58f, side * .14f)), .025f, 6).At(-.75f, .58f, side * .14f).Ball(.055f, 2);
    });

    private static readonly Model wing = new("Bumblebee's wing", kit => kit.Paint(Palette.White, .9f).At(.12f, .34f, 0, roll: -18).Ball(.22f, .38f, .05f, 4));

    private static readonly Repertoire movements = Movements();

    public static readonly Template<TreehouseBeeIncidental> Template = new("Bumblebee", (bee, parts) =>
    {
        // Turned, so that it looks into the picture when the bee flies to the left.
        bee.group = parts.Spot("Body", yaw: -90);
        bee.billboard = parts.Spot("Look", under: bee.group);
        var body = parts.Spot("Bee", under: bee.billboard);
        parts.Add(look, under: body);
        // Added after the model, so the wings are children 1 and 2 of the body; Show finds them by
        // that order.
        foreach (int side in new[] { -1, 1 }) parts.Add(wing, new(0, .3f, side * .14f), under: body);
        parts.With<Animator>().Repertoire = movements;
        bee.group.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.8f, true));
    });

    private const float screenOffset = .5f;
    /// <summary>Seconds for each stud at the end of its flight home.</summary>
    private const float fullSpeed = .6f;

    public string spawnSound = SFX.gth_bumblebee_spawn;

    /// <summary>Seconds of each flight.</summary>
    private float duration;
    private Vector3 screenRightPosition, screenLeftPosition;

    public override string OnTapSound => SFX.gth_bumblebee_on_tap;

    public override void Enter()
    {
        PlaySound(spawnSound);
        mainCamera = Camera.Main;
        (screenLeftPosition, screenRightPosition) = (Utils.ScreenLeftPosition(mainCamera, Transform), Utils.ScreenRightPosition(mainCamera, Transform));
        bool startsRight = IsOnRightSideOfScreen();
        // From the left, far is the right edge and home lies half a stud outside the left one;
        // from the right it is mirrored.
        var (far, home) = startsRight ? (screenLeftPosition, screenRightPosition.Add(x: screenOffset))
            : (screenRightPosition, screenLeftPosition.Add(x: -screenOffset));
        // The distance serves as seconds: 12 studs to the far side take 12 seconds, about one stud
        // a second.
        duration = Vector3.Distance(Transform.Position, far);
        StartRoutine(FlyThereAndBack(far, home, Utils.ScreenTopPosition(mainCamera, Transform).Y / 2));
    }

    protected override void LateUpdate()
    {
        // Flying left, the root faces +x and the group's yaw of -90 brings its forward to +z;
        // flying right, it is -z.
        isFacingLeft = group.Forward.Z > 0;
        billboard.Rotation = Motion.LookRotation(isFacingLeft ? Vector3.UnitZ : -Vector3.UnitZ, billboard.Up);
    }

    protected override void PlaySound(string soundGroup) => Sounds.Play(soundGroup, Transform);

    private IEnumerator FlyThereAndBack(Vector3 far, Vector3 home, float height)
    {
        TurnTowards(far);
        yield return this.MoveTo(Axis.Y, height, 1);
        yield return this.MoveTo(Axis.X, far.X - screenOffset, duration, Ease.OutSine);
        TurnTowards(home);
        // It slows down before the turn and speeds up after it. InSine ends at about 1.57 times
        // its average speed, so near one stud a second a stud takes roughly .64 seconds, close to
        // fullSpeed.
        yield return this.MoveTo(Axis.X, home.X, duration, Ease.InSine);
        LeavePicture(fullSpeed);
    }

    /// <summary>
    /// Looks away from the place, since the difference is taken backwards; the group's yaw and
    /// LateUpdate count on that.
    /// </summary>
    private void TurnTowards(Vector3 place) => Transform.Rotation = Motion.LookRotation(new(Transform.Position.X - place.X, 0, 0));

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Flying", 1, (bee, t) => Show(bee, t, 0), loops: true));
        all.Add(new Clip("Looping", .9f, (bee, t) => Show(bee, t, 360 * Easing.Sinusoidal.InOut(t)), on: "Tap"));
        return all;

        static void Show(Transform bee, float t, float roll)
        {
            // Follows the template's nesting: Body, Look, Bee. Another level there must be added
            // here too.
            var body = bee.Children[0].Children[0].Children[0];
            (body.LocalPosition, body.LocalEulerAngles) = (new(0, .18f * MathF.Sin(t * MathF.Tau), 0), new(0, 0, roll));
            // Fourteen whole beats as t goes from 0 to 1, so the loop closes without a jump. The
            // wings mirror each other: at a flap of 38 they stand at -58 and 58, at -38 at 18 and
            // -18.
            float flap = 38 * MathF.Sin(t * 14 * MathF.Tau);
            (body.Children[1].LocalEulerAngles, body.Children[2].LocalEulerAngles) = (new(-20 - flap, 0, 0), new(20 + flap, 0, 0));
        }
    }
}
