/*
 * Shapes six tongues of flame and makes them flicker without keeping any state: each frame works
 * out scale and tilt from the clock and the tongue's index. That index also ties a transform to
 * its row of shapes, so tongues must be filled in the order of Tongues before Awake places them.
 */
namespace Mabbo.Effects;

/// <summary>Tongues of flame that flicker, each at its own pace.</summary>
public class Flames : Component
{
    /// <summary>
    /// Must stay above Tongues, whose initialiser reads it. More transforms than rows here would
    /// make Awake run past the end.
    /// </summary>
    private static readonly (float X, float Z, float Height, float Width, uint Foot, uint Tip)[] shapes =
    [
        (0, -.22f, 2.5f, .62f, 0xFF8A2A, 0xE8402C), (.52f, -.05f, 1.75f, .46f, 0xFF8A2A, 0xE8402C), (-.52f, -.05f, 1.9f, .46f, 0xFF8A2A, 0xE8402C),
        (-.02f, .28f, 1.50f, .44f, 0xFFDE80, 0xFFA22E), (.42f, .30f, .95f, .28f, 0xFFC860, 0xFF8A2A), (-.44f, .32f, .85f, .26f, 0xFFC860, 0xFF8A2A),
    ];

    /// <summary>Their models; each stands on its own place.</summary>
    internal static readonly Model[] Tongues = [.. shapes.Select(shape => new Model("Flame", kit =>
    {
        var (x, _, height, width, foot, tip) = shape;
        float lean = x < 0 ? -.22f : .22f; // bulges outwards, with its tip towards the middle
        kit.Paint(foot, .5f, .75f).At(0, 0, 0).Dye = p => Palette.Mix(foot, tip, p.Y / height);
        // The radius starts at .72 of the width, swells to about .78 a quarter of the way up and
        // closes to 0 at the tip.
        kit.Tube(ModelKit.Curve(new(0, width * .6f, 0), new(lean * 2, height * .55f, 0), new(-lean, height, 0), 9), t => width * MathF.Pow(1 - t, .85f) * (.72f + 1.1f * t), 12, 3);
    }))];

    public Transform[] tongues = [];

    protected override void Awake()
    {
        for (int i = 0; i < tongues.Length; i++) tongues[i].LocalPosition = new(shapes[i].X, 0, shapes[i].Z);
    }

    protected override void Update()
    {
        for (int i = 0; i < tongues.Length; i++)
        {
            float sway = Sway(Time.Now, i);
            // Taller means narrower: a sway of 1 gives 1.16 by .92, a sway of -1 gives .84 by
            // 1.08.
            tongues[i].LocalScale = new(1 - .08f * sway, 1 + .16f * sway, 1);
            tongues[i].LocalEulerAngles = new(0, 0, 6 * Sway(Time.Now * .8f, i + 2));
        }
    }

    private static float Sway(float time, int i) => MathF.Sin(time * (7 + i) + i * 2.1f);
}
