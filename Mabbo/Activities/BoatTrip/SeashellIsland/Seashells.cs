namespace Mabbo.BoatTrip;

/// <summary>One kind of shell for each hunt. All look at the viewer of the finished picture: along -z.</summary>
public static class Seashells
{
    private static readonly Model scallop = new("Scallop", kit =>
    {
        kit.Paint(Palette.Coral, .55f).Dye = p => Palette.Mix(Palette.Coral, 0xFFC9B0, .5f + .5f * MathF.Cos(MathF.Atan2(p.X, p.Y + .08f) * 11));
        const int ribs = 7;
        Vector2[] fan = [new(-.13f, 0), .. Enumerable.Range(0, ribs * 8 + 1).Select(i => i / (ribs * 8f)).Select(t => (t, Turn: (t - .5f) * 2.35f))
            .Select(p => new Vector2(MathF.Sin(p.Turn), MathF.Cos(p.Turn)) * (.92f + .06f * MathF.Abs(MathF.Sin(p.t * ribs * MathF.PI)))).Reverse(), new(.13f, 0)];
        kit.At(0, -.45f, 0).Deform(p => p with { Z = p.Z - .30f * MathF.Max(0, 1 - (p.X * p.X + (p.Y - .05f) * (p.Y - .05f)) * 2.2f) }, () => kit.At(0, -.45f, 0).Extrude([.. fan.Reverse()], .22f, .09f, 3));
        kit.Dye = null;
        for (int i = 0; i < ribs; i++)
        {
            float turn = ((i + .5f) / ribs - .5f) * 2.3f;
            kit.Paint(0xFFD9C4, .55f).At(0, 0, 0).Tube(ModelKit.Curve(new(.08f * MathF.Sin(turn), -.36f, -.14f), new(.5f * MathF.Sin(turn), -.45f + .5f * MathF.Cos(turn), -.46f), new(.88f * MathF.Sin(turn), -.45f + .88f * MathF.Cos(turn), -.10f), 8), t => .035f + .04f * t, 8);
        }
        kit.Paint(Palette.Coral, .55f).At(0, -.47f, -.02f).Box(.52f, .17f, .22f, .07f, 3);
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
            var place = new Vector2(-.42f, -.42f) + new Vector2(.95f, .95f) * (1 - MathF.Pow(.78f, i)) * 1.12f;
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine, .6f).At(place.X, place.Y, 0, roll: -45 + 9).Ball(size, size * .62f, size, 7);
        }
        kit.Paint(0xFFE9CC, .5f).At(-.50f, -.54f, -.14f, roll: 32).Ball(.17f, .26f, .24f, 6);
    });

    private static readonly Model clam = new("Clam with a pearl", kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Teal, .6f).Dye = p => Palette.Mix(Palette.Teal, 0xB9F0E2, .5f + .5f * MathF.Sin((p.XZ() - new Vector2(0, .5f)).Length() * 17));
            kit.At(0, side * .05f - .12f, .1f, pitch: side > 0 ? 34 : -4).Deform(p => p, () => kit.Lathe(36, side > 0
                ? [new(.60f, .02f), new(.78f, 0), new(.84f, .05f), new(.72f, .22f), new(.45f, .36f), new(0, .42f)]
                : [new(0, -.34f), new(.45f, -.29f), new(.72f, -.18f), new(.84f, -.04f), new(.78f, .02f), new(.60f, 0), new(0, -.08f)]));
            kit.Dye = null;
        }
        kit.Paint(0xFFF3F6, .95f).At(0, .06f, -.36f).Ball(.22f, 7);
    });

    private static readonly Model[] looks = [scallop, snail, auger, clam];

    public sealed record Kind(Model Look, Snapshot Portrait)
    {
        public Picture Picture => Portrait.Picture;
    }

    public static readonly IReadOnlyList<Snapshot> Portraits = [.. looks.Select(look => Snapshot.CutOut($"BoatTrip/{look.Name.ToLowerInvariant().Replace(' ', '-')}", look, size: 256, yaw: 0))];

    public static Kind[] All => [.. looks.Zip(Portraits, (look, portrait) => new Kind(look, portrait))];
}
