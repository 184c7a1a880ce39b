namespace Mabbo.DayAtTheFair;

/// <summary>Striped cloth on poles. All look along +z.</summary>
public static class FairTents
{
    private const uint inside = 0xFFE9B8;
    private const int panels = 12;
    private const float radius = 2.6f, eaves = 2.3f, roof = 3;

    /// <summary>A round tent with a pennant on top; warm light shines out of it.</summary>
    public static Model BigTop(uint cloth, uint stripe = Palette.White, uint pennant = Palette.Sunflower) => Model.Shared("Big top", (cloth, stripe, pennant), kit =>
    {
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.X, p.Z) / MathF.Tau + 1) * panels + .501f) % 2 == 0 ? cloth : stripe;
        kit.Paint(cloth, .3f).At(0, 0, 0).Lathe(panels * 8, new(radius, 0), new(radius, eaves));
        kit.Lathe(panels * 8, [new(radius, eaves - .1f), new(radius + .35f, eaves - .08f), new(radius + .42f, eaves + .04f), .. Enumerable.Range(0, 9).Select(i => i / 8f).Select(t =>
            new Vector2((radius + .38f) * (1 - t) + .06f * t, eaves + .12f + roof * MathF.Pow(t, 1.45f)))]);
        // The hem hangs down in scallops.
        for (int i = 0; i < panels; i++)
        {
            var way = Outline.Angle(MathF.PI / 2 - i * MathF.Tau / panels) * (radius + .36f);
            kit.At(way.X, eaves - .02f, way.Y, yaw: i * 360f / panels).Ball(.70f, .34f, .10f, 4);
        }
        kit.Dye = null;
        Vector2[] way_in = Buildings.Arch(.72f, 1.1f);
        kit.Paint(0xFFC46E, .1f, glow: .6f).At(0, 0, radius - .02f).Extrude(way_in, .14f, .04f, 1);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(stripe, .3f).At(0, 0, radius + .12f).Tube([new(side * .92f, .1f, -.1f), new(side * .66f, .95f, 0), new(side * .05f, 1.95f, -.04f)], t => .20f - .09f * t, 8);
        kit.Paint(Palette.White).At(0, eaves + roof, 0).Cylinder(.07f, 1.3f, .03f, 8).Paint(Palette.Sunflower).At(0, eaves + roof + .12f, 0).Ball(.2f, 4);
        kit.Paint(pennant, .3f).At(0, 0, 0).Deform(p => p + new Vector3(0, 0, .12f * MathF.Sin(p.X * 4)),
            () => kit.At(.04f, eaves + roof + .95f, 0).Extrude(Outline.Fillet([new(0, -.34f), new(1.05f, 0), new(0, .34f)], .08f, 2, closed: true), .10f, .04f, 1));
    });

    /// <summary>A stall with a counter, an awning and a star on its forehead; what it sells lies on the counter at a height of 1.3.</summary>
    public static Model Stall(uint cloth, uint wood = Palette.Butter, uint stripe = Palette.White) => Model.Shared("Stall", (cloth, wood, stripe), kit =>
    {
        kit.Paint(wood, .4f);
        for (int i = 0; i < 6; i++) kit.Paint(i % 2 == 0 ? wood : stripe, .4f).At(-1.75f + .7f * i, .62f, .5f).Box(.68f, 1.2f, .2f, .06f, 2);
        kit.Paint(Palette.Wood, .45f).At(0, 1.26f, .4f).Box(4.6f, .16f, 1, .07f, 3);
        // Its inside is lit, so that faces and prizes stand out.
        kit.Paint(inside, .3f, glow: .5f).At(0, 2, -1.2f).Box(4.3f, 4, .2f, .08f, 2);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.White, .4f).At(side * 2.1f, 0, .75f).Cylinder(.12f, 3.9f, .05f, 12, 2);
            kit.Paint(inside, .3f, glow: .4f).At(side * 2.1f, 2, -.3f).Box(.16f, 4, 1.9f, .07f, 2);
        }
        kit.Group(ModelKit.PlaceOf(new(0, 3.9f, .95f)), () => kit.Awning(4.8f, 7, cloth, stripe));
        kit.Paint(Palette.Sunflower, .6f).At(0, 4.6f, .75f).Extrude(Outline.Star(.62f), .26f, .1f, 3);
    });
}
