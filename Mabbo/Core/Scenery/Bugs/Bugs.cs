namespace Mabbo;

/// <summary>Small animals of the garden, as toys. They stand along x and look at the viewer, towards +z.</summary>
public static partial class Bugs
{
    /// <summary>Eyes, cheeks and a smile on a round head.</summary>
    private static ModelKit Face(this ModelKit kit, float x, float y, float z, float size) => kit.Group(ModelKit.PlaceOf(new(x, y, z), scale: size), () =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa, .9f).At(side * .36f, .10f, .84f).Ball(.17f, .25f, .12f, 4)
                .Paint(Palette.White, .9f).At(side * .36f + .05f, .21f, .95f).Ball(.07f, 3)
                .Paint(Palette.Rose, .2f).At(side * .66f, -.20f, .68f).Ball(.16f, .10f, .12f, 3);
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(-.22f, -.20f, .95f), new(0, -.52f, 1), new(.22f, -.20f, .95f)), .045f, 6);
    });

    /// <summary>Two feelers with round tips on a head of this size.</summary>
    private static ModelKit Feelers(this ModelKit kit, uint colour, float x, float y, float z, float size) => kit.Group(ModelKit.PlaceOf(new(x, y, z), scale: size), () =>
    {
        kit.Paint(colour);
        foreach (int side in new[] { -1, 1 })
            kit.At(0, 0, 0).Tube(ModelKit.Curve(new(side * .30f, .82f, .1f), new(side * .36f, 1.5f, .1f), new(side * .80f, 1.62f, .2f)), .07f, 7).At(side * .82f, 1.62f, .2f).Ball(.15f, 3);
    });

    /// <summary>Legs with little shoes on both sides of a body that floats at this height.</summary>
    private static ModelKit Legs(this ModelKit kit, uint colour, float height, float apart, params ReadOnlySpan<float> places)
    {
        kit.Paint(colour);
        foreach (float x in places)
            foreach (int side in new[] { -1, 1 })
                kit.At(0, 0, 0).Tube(ModelKit.Curve(new(x, height, side * apart * .4f), new(x * 1.1f, height, side * apart), new(x * 1.15f, .1f, side * apart)), .075f, 7)
                    .At(x * 1.15f + .04f, .09f, side * apart).Ball(.14f, .10f, .12f, 3);
        return kit;
    }
}
