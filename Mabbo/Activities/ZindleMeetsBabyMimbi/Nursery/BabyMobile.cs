namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Stars, hearts and a moon that hang from the ceiling and turn. Each tap spins them and plays the next note of a little tune.</summary>
public sealed class BabyMobile : AbstractTappable
{
    private static readonly (Vector2[] Shape, uint Colour)[] toys =
    [
        (Outline.Star(.5f), Palette.Sunflower), (Outline.Heart(.42f), Palette.Pink), (Outline.Crescent(.46f), Palette.Butter),
        (Outline.Star(.5f), Palette.Sky), (Outline.Heart(.42f), Palette.Lavender),
    ];

    private static readonly Model wheel = new("Mobile", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Ring(1.3f, 1.3f, 0, 40), .09f, 10, 0).At(0, 0, 0).Ball(.2f);
        foreach (int turn in new[] { 0, 90 }) kit.At(0, 0, 0, yaw: turn).Tube([new(-1.3f, 0, 0), new(1.3f, 0, 0)], .05f, 6, 1);
        kit.At(0, 0, 0).Tube([new(0, 0, 0), new(0, 4, 0)], .035f, 6, 1);
    });

    /// <summary>Its place is the wheel; what hangs on it reaches 1.8 below.</summary>
    public static readonly Template<BabyMobile> Template = new("Mobile", (mobile, parts) =>
    {
        mobile.wheelTransform = parts.Add(wheel);
        for (int i = 0; i < toys.Length; i++)
        {
            var (shape, colour) = toys[i];
            float angle = i * MathF.Tau / toys.Length, length = i % 2 == 0 ? 1.25f : .95f;
            var toy = new Model($"Hanging toy {i}", kit => kit
                .Paint(Palette.White).At(0, 0, 0).Tube([new(0, 0, 0), new(0, -length + .35f, 0)], .025f, 5, 1)
                .Paint(colour, .6f).At(0, -length, 0).Extrude(shape, .26f, .07f, 3));
            mobile.toyTransforms.Add(parts.Add(toy, new(1.3f * MathF.Sin(angle), 0, 1.3f * MathF.Cos(angle)), under: mobile.wheelTransform));
        }
        parts.TouchBox(new(0, -.7f, 0), new(3.4f, 2.2f, 2));
        // High up and far from the wall, it would only stain that.
        mobile.Transform.CastNoShadow();
    });

    private const float calm = 9, excited = 150, calmingSeconds = 3;
    private static readonly string[] tune =
    [
        SFX.vyb_soundboard_flower_note_03, SFX.vyb_soundboard_flower_note_05, SFX.vyb_soundboard_flower_note_08, SFX.vyb_soundboard_flower_note_06,
        SFX.vyb_soundboard_flower_note_05, SFX.vyb_soundboard_flower_note_03, SFX.vyb_soundboard_flower_note_02, SFX.vyb_soundboard_flower_note_01,
    ];

    public Transform wheelTransform;
    public List<Transform> toyTransforms = [];

    private float turn, speed = calm;
    private int note;

    // What hangs there looks at the viewer, however the wheel turns.
    protected override void Update()
    {
        speed += (calm - speed) * Time.StepSeconds / calmingSeconds * 2;
        turn = (turn + speed * Time.StepSeconds) % 360;
        wheelTransform.LocalEulerAngles = new(0, turn, 0);
        foreach (var toy in toyTransforms) toy.LocalEulerAngles = new(0, 180 - turn, 0);
    }

    protected override void HandleTap()
    {
        Sounds.Play(tune[note++ % tune.Length], Transform);
        speed = excited;
        Transform.BlendPunchRotation(new(0, 0, 6), seconds: 1.2f, vibrato: 4);
    }
}
