/*
 * Makes a string of coloured flags and changes its pattern at a tap. Line builds the mesh and
 * Print draws the pictures for it; both divide the picture into one square per colour, so they
 * must agree on the number and order of colours. Of joins mesh, pictures and sound, Start shows
 * the first picture, and each tap goes through CycleBunting to the next one and to a wobble.
 */
using Mabbo.Audio;
using SkiaSharp;

namespace Mabbo.BirthdayParty;

/// <summary>Little flags on a string under the ceiling. A tap makes them dance, and they have another pattern.</summary>
public sealed class WelcomePartyBunting : AbstractTappable
{
    private const int cell = 96;
    /// <summary>
    /// Must stay above Patterns: static fields are filled from top to bottom, and Print reads the
    /// length of this array.
    /// </summary>
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky];

    private static readonly List<Picture> Patterns =
    [
        Print((_, _) => { }),
        Print(Dots),
        Print((canvas, white) => { for (int i = 0; i < 4; i++) canvas.DrawRect(0, (i * .28f + .06f) * cell, cell, cell * .12f, white); }),
        Print((canvas, white) => canvas.DrawCircle(cell * .5f, cell * .32f, cell * .19f, white)),
    ];

    private static void Dots(SKCanvas canvas, SKPaint white)
    {
        // Odd rows are shifted by half a step, 12 of 96 pixels, which staggers the dots. Those on
        // the edge of the square are cut off by the clip in Print.
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 5; i++) canvas.DrawCircle((i + row % 2 * .5f) * cell / 4, (row + .6f) * cell / 4.6f, cell * .055f, white);
    }

    /// <param name="sag">How far its middle hangs below its ends, which are on the level of its place.</param>
    public static Template<WelcomePartyBunting> Of(float length, int flags, float sag) => new("Bunting", (bunting, parts) =>
    {
        // The pivot lies level with the ends of the string, so scaling it stretches the flags
        // downwards and leaves the ends at their height.
        bunting.buntingPivot = parts.Spot("String");
        bunting.buntingMesh = parts.Add(Line(length, flags, sag), yaw: 180, under: bunting.buntingPivot).Get<MeshRenderer>()!;
        bunting.buntingOptions = Patterns;
        bunting.tapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.ywj_bunting);
    });

    private const float wobbleTime = .6f, wobbleHeight = .18f;

    public Transform buntingPivot;
    public MeshRenderer buntingMesh;
    public List<Picture> buntingOptions = [];
    public AudioPlayer tapSFX;

    private Vector3 baseScale = Vector3.One;
    private int buntingCount;
    private Routine? wobbleRoutine;

    protected override void Start()
    {
        // Kept before any wobble, as each one counts from this scale and returns to it.
        baseScale = buntingPivot.LocalScale;
        buntingMesh.OtherPictures = buntingOptions;
        buntingMesh.Set("_MainTex", buntingOptions[0]);
    }

    protected override void HandleTap() => CycleBunting();

    public void CycleBunting()
    {
        // Wraps around: with four patterns, 3 is followed by 0, the plain one. The list must not
        // be empty, or the remainder divides by zero.
        buntingCount = (buntingCount + 1) % buntingOptions.Count;
        buntingMesh.Set("_MainTex", buntingOptions[buntingCount]);
        tapSFX.PlayAudio3D();
        WobbleBunting();
    }

    public void WobbleBunting() => StartRoutine(ref wobbleRoutine, WobbleRoutine());

    private IEnumerator WobbleRoutine()
    {
        // The swing begins with up to .18 and fades out as t nears 1. It is added to baseScale,
        // not to the present scale, so quick taps cannot pile up.
        yield return Utils.DoActionForDuration(wobbleTime, t =>
            buntingPivot.LocalScale = baseScale.Add(y: wobbleHeight * (1 - Easing.Sinusoidal.In(t)) * Utils.Sin(t, 4)));
        buntingPivot.LocalScale = baseScale;
    }

    private static Model Line(float length, int flags, float sag) => Model.Shared("Bunting", (length, flags, sag), kit =>
    {
        // A parabola: at t = 0 and 1 the height is 0, at t = .5 it is -sag * 4 * .25 = -sag.
        Vector3 On(float t) => new((t - .5f) * length, -sag * 4 * t * (1 - t), 0);
        kit.Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Path(20, On), .045f, 6, 1);
        foreach (float end in new[] { 0f, 1 }) kit.Paint(Palette.Sunflower).At(On(end)).Ball(.13f, 3);
        Vector2[] cloth = Outline.Fillet([new(-.46f, 0), new(0, -.98f), new(.46f, 0)], .1f, 2, closed: true);
        for (int i = 0; i < flags; i++)
        {
            // The middle of each of the equal stretches: with 10 flags the first hangs at t = .05,
            // the last at .95.
            var at = On((i + .5f) / flags);
            int colour = i % colours.Length;
            // Each flag takes its picture from the square of its own colour. For colour 2 of 5 the
            // middle is 2.5 / 5 = .5; the cloth reaches .46 to each side, times .96 about .44,
            // which stays short of the neighbour's square at .5.
            kit.Paint(colours[colour], .3f).Printed((p, _) => new((colour + .5f + (p.X - at.X) * .96f) / colours.Length, 1 + (p.Y - at.Y) * .96f)).At(at).Extrude(cloth, .12f, .05f, 1);
        }
        kit.Printed(null);
    });

    /// <summary>A row of squares, one for each colour of flag.</summary>
    private static Picture Print(Action<SKCanvas, SKPaint> pattern) => new(cell * colours.Length, cell, canvas =>
    {
        // The palette colour is given full alpha here, so that the pattern is opaque.
        using var white = new SKPaint { Color = new(Palette.White | 0xff000000), IsAntialias = true };
        for (int i = 0; i < colours.Length; i++)
        {
            canvas.Save();
            // Keeps a pattern within its square. Restore lifts the clip before Translate moves on,
            // so the moves add up and the clips do not.
            canvas.ClipRect(new(0, 0, cell, cell));
            pattern(canvas, white);
            canvas.Restore();
            canvas.Translate(cell, 0);
        }
    }) { Name = "bunting" };
}
