namespace Mabbo.BoatTrip;

public static class BeachModels
{
    private const float height = 5.3f, radius = 2.5f, drop = .95f;
    private const int panels = 8;

    /// <summary>Stands on the foot of its pole.</summary>
    public static readonly Model Parasol = new("Parasol", kit =>
    {
        kit.Paint(Palette.White, .45f).At(0, -.2f, 0).Cylinder(.10f, height + .2f, .05f, 14).At(0, height + .12f, 0).Ball(.2f, 5);
        // Each panel hangs a little between its ribs.
        static float Hang(float angle) => MathF.Abs(MathF.Sin(angle * panels / 2));
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * panels + .001f) % 2 == 0 ? Palette.Coral : Palette.White;
        kit.Paint(Palette.Coral, .4f).At(0, 0, 0).Deform(p =>
        {
            float out_ = p.XZ().Length() / radius, hang = Hang(MathF.Atan2(p.Z, p.X));
            return new(p.X * (1 - .05f * hang * out_), p.Y - .20f * (1 - hang) * out_ * out_ * out_, p.Z * (1 - .05f * hang * out_));
        }, () => kit.At(0, 0, 0).Lathe(96, [.. Enumerable.Range(0, 6).Select(i => Dome(i / 5f, -.09f)), .. Enumerable.Range(0, 9).Select(i => Dome(1 - i / 8f, 0))]));
        kit.Dye = null;

        static Vector2 Dome(float t, float above) =>
            new(radius * MathF.Sin(t * MathF.PI / 2), height - drop * (1 - MathF.Cos(t * MathF.PI / 2)) + above * (1 - t * .6f));
    });

    /// <summary>One sits there with the feet along +z, and the head of whoever falls asleep lies on it too.</summary>
    public static Model Towel(uint colour, uint stripe) => Model.Shared("Towel", (colour, stripe), kit =>
    {
        // Soft bands, as if it had been folded.
        for (int i = -3; i < 9; i++) kit.Paint(i % 2 == 0 ? colour : stripe, .12f).At(0, .035f, -1.68f + .42f * i).Box(1.9f, .07f, .425f, .03f, 2);
        // Fringes at both ends.
        kit.Paint(Palette.White, .1f);
        foreach (float end in new[] { -3.19f, 1.93f })
            for (int i = 0; i < 9; i++) kit.At(-.84f + .21f * i, .03f, end).Box(.09f, .05f, .2f, .02f);
    });

    /// <summary>A plump bottle with a sun on its belly.</summary>
    public static readonly Model Sunscreen = new("Sunscreen", kit =>
    {
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Deform(p => p with { Z = p.Z * .72f }, () => kit.At(0, 0, 0)
            .Lathe(24, Outline.Fillet([new(0, 0), new(.36f, 0), new(.40f, .55f), new(.34f, .98f), new(.17f, 1.08f), new(0, 1.08f)], .09f, 4, closed: false)));
        kit.Paint(Palette.Coral, .55f).At(0, 1.06f, 0).Cylinder(.17f, .26f, .06f, 18, 3);
        kit.Paint(Palette.White, .5f).At(0, .50f, .285f).Extrude(Outline.Petals(9, .17f, .25f), .06f, .02f);
        kit.Paint(Palette.Tangerine, .5f).At(0, .50f, .31f).Extrude(Outline.Circle(.13f, 20), .08f, .03f);
    });

    /// <summary>For a bare right paw that stands in the middle; the toes point along +z.</summary>
    public static readonly Model Flipper = new("Flipper", kit =>
    {
        Vector2[] blade = Outline.Fillet([new(-.20f, .10f), new(.20f, .10f), new(.44f, 1.12f), new(.16f, 1.04f), new(0, 1.16f), new(-.16f, 1.04f),
            new(-.44f, 1.12f)], .08f, 3, closed: true);
        kit.Paint(Palette.Sunflower, .5f).At(0, 0, .18f).Slab(blade, .10f, .04f, 2);
        foreach (float x in new[] { -.17f, 0, .17f }) kit.Paint(Palette.Tangerine, .5f).At(0, 0, 0).Tube([new(x * .8f, .11f, .45f), new(x * 1.5f, .10f, 1.16f)], .035f, 6, 2);
        // The shoe in front and the strap around the heel.
        kit.Paint(Palette.Tangerine, .5f).At(0, .16f, .17f).Box(.62f, .34f, .56f, .15f, 4);
        kit.At(0, .17f, 0).Tube(ModelKit.Path(10, t => new(.30f * MathF.Cos(MathF.PI * (1 + t)), 0, .32f * MathF.Sin(MathF.PI * (1 + t)))), .055f, 8, 1);
    });
}
