namespace Mabbo;

public static partial class Plants
{
    /// <summary>Five round petals and a button around the current place, facing forward; small ones are flat.</summary>
    public static ModelKit Blossom(this ModelKit kit, uint petals, float size)
    {
        kit.Paint(petals);
        if (size < .12f) kit.At(0, 0, 0).Extrude(Outline.Petals(5, size * 1.1f, size * 1.95f, 5), size * .7f, size * .25f, 1, back: false);
        else for (int i = 0; i < 5; i++)
        {
            Vector2 petal = size * 1.05f * Outline.Angle((i * .4f + .5f) * MathF.PI);
            kit.At(petal.X, petal.Y, 0).Ball(size * .78f, size * .78f, size * .42f, 2);
        }
        return kit.Paint(Palette.Sunflower).At(0, 0, size * .35f).Ball(size * .62f, size * .62f, size * .4f, 2);
    }
}
