/*
 * Models four shells in code, takes a cut-out picture of each and pairs the two as a Kind. The
 * controller uses one Kind per hunt, in the order of looks, and starts over after the last. Static
 * fields are initialised from top to bottom, so the models must stay above looks, and looks above
 * Portraits.
 */
namespace Mabbo.BoatTrip;

/// <summary>One kind of shell for each hunt. All look at the viewer of the finished picture: along -z.</summary>
public static class Seashells
{
    private static readonly Model scallop = new("Scallop", kit =>
    {
        // A ball pressed flat, narrow at its foot and pleated like a skirt.
        kit.Paint(Palette.Coral, .55f).Dye = p => Palette.Mix(0xFFD2BC, Palette.Coral, .5f + .75f * Pleat(p.X, p.Y));
        kit.At(0, 0, 0).Deform(p =>
        {
            // Up runs from 0 at y -.75 to 1 at y .75, widening x from .16 to 1.10 times. The ball
            // reaches down to -.78, where up would be negative and Pow would give NaN without the
            // clamp.
            float up = Math.Clamp(p.Y / 1.5f + .5f, 0, 1), x = p.X * (.16f + .94f * MathF.Pow(up, .6f)), pleat = Pleat(x, p.Y) * up;
            return new(x, p.Y * (1 - .05f * pleat), p.Z * (1 - .22f * pleat));
        }, () => kit.At(0, 0, 0).Ball(.88f, .78f, .34f, 18));
        kit.Dye = null;
        kit.Paint(Palette.Coral, .55f).At(0, -.70f, 0).Box(.56f, .20f, .26f, .09f, 3);

        // Measures the angle from a point below the foot, so the pleats fan out from there, one
        // every 360 / 21, or about 17, degrees.
        static float Pleat(float x, float y) => .5f - .5f * MathF.Cos(MathF.Atan2(x, y + 1.05f) * 21);
    });

    private static readonly Model snail = new("Sea snail", kit =>
    {
        // A tube that winds itself up and gets thinner.
        kit.Paint(Palette.Lavender, .6f).Dye = p => Palette.Mix(Palette.Lavender, 0xFFE3F2, .5f + .5f * MathF.Sin(MathF.Atan2(p.Y, p.X) * 9));
        kit.At(0, 0, 0).Tube(ModelKit.Path(64, t => Winding(t)), t => .05f + .27f * MathF.Pow(1 - t, .8f), 14, 5);
        kit.Dye = null;
        kit.Paint(Palette.Pink, .5f).At(.50f, -.36f, -.02f, roll: 18).Ball(.20f, .27f, .29f, 6);

        static Vector3 Winding(float t)
        {
            // Winds 2.35 turns inwards, from .575 away to .015, while z comes .34 towards the
            // viewer.
            float turn = -.9f + t * 2.35f * MathF.Tau, away = .56f * MathF.Pow(1 - t, 1.1f) + .015f;
            return new(away * MathF.Cos(turn), away * MathF.Sin(turn), -.34f * t);
        }
    });

    private static readonly Model auger = new("Auger shell", kit =>
    {
        const int rings = 8;
        for (int i = 0; i < rings; i++)
        {
            float t = i / (rings - 1f), size = .42f * MathF.Pow(.76f, i);
            // The steps shrink by .78 and the sizes by .76, so neighbouring rings keep
            // overlapping, from (-.42, -.42) to about (.46, .46).
            var place = new Vector2(-.42f, -.42f) + new Vector2(.95f, .95f) * (1 - MathF.Pow(.78f, i)) * 1.12f;
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine, .6f).At(place.X, place.Y, 0, roll: -45 + 9).Ball(size, size * .62f, size, 7);
        }
        kit.Paint(0xFFE9CC, .5f).At(-.50f, -.54f, -.14f, roll: 32).Ball(.17f, .26f, .24f, 6);
    });

    private static readonly Model clam = new("Clam with a pearl", kit =>
    {
        foreach (bool isLid in new[] { false, true })
        {
            kit.Paint(Palette.Teal, .6f).Dye = p => Palette.Mix(Palette.Teal, 0xB9F0E2, .5f + .5f * MathF.Sin(MathF.Atan2(p.X, -p.Z + .9f) * 17));
            // The lower profile is the lid's with y negated and the order reversed, so both run
            // round the rim in the same sense. Change them together.
            kit.At(0, isLid ? .30f : -.22f, isLid ? .16f : 0, pitch: isLid ? 38 : -8).Lathe(40, isLid
                ? [new(0, .10f), new(.50f, .02f), new(.74f, -.02f), new(.82f, .04f), new(.74f, .18f), new(.46f, .33f), new(0, .40f)]
                : [new(0, -.40f), new(.46f, -.33f), new(.74f, -.18f), new(.82f, -.04f), new(.74f, .02f), new(.50f, -.02f), new(0, -.10f)]);
            kit.Dye = null;
        }
        kit.Paint(0xFFF3F6, .95f).At(0, -.06f, -.26f).Ball(.23f, 7);
    });

    private static readonly Model[] looks = [scallop, snail, auger, clam];

    public sealed record Kind(Model Look, Snapshot Portrait)
    {
        public Picture Picture => Portrait.Picture;
    }

    /// <summary>
    /// The key comes from the model's name: "Sea snail" becomes "BoatTrip/sea-snail", so names must
    /// differ.
    /// </summary>
    public static readonly IReadOnlyList<Snapshot> Portraits =
        [.. looks.Select(look => Snapshot.CutOut($"BoatTrip/{look.Name.ToLowerInvariant().Replace(' ', '-')}", look, size: 256, yaw: 0))];

    /// <summary>
    /// Makes a new array at each call, but with the same portraits.
    /// </summary>
    public static Kind[] All => [.. looks.Zip(Portraits, (look, portrait) => new Kind(look, portrait))];
}
