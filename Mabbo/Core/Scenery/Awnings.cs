namespace Mabbo;

/// <summary>Striped cloth over stalls and carts.</summary>
public static class Awnings
{
    /// <summary>A roof of striped cloth over a stall, <paramref name="width"/> wide and 1.7 deep; its lower edge is in front, at its place.</summary>
    public static ModelKit Awning(this ModelKit kit, float width, int stripes, uint cloth, uint stripe)
    {
        float each = width / stripes;
        for (int i = 0; i < stripes; i++)
        {
            float x = (i + .5f) * each - width / 2;
            kit.Paint(i % 2 == 0 ? cloth : stripe, .35f);
            kit.Group(ModelKit.PlaceOf(new(x, .36f, -.78f), pitch: 24), () => kit.At(0, 0, 0).Box(each + .01f, .16f, 1.9f, .06f, 2));
            kit.Group(ModelKit.PlaceOf(new(x, -.04f, .08f)), () => kit.At(0, 0, 0).Extrude(Outline.Fillet([new(-each / 2, .10f), new(-each / 2, -.16f), new(0, -.44f), new(each / 2, -.16f), new(each / 2, .10f)], each * .24f, 4, closed: true), .14f, .05f, 1));
        }
        return kit;
    }
}
