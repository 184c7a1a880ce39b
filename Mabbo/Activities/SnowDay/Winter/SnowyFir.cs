using Mabbo.Effects;

namespace Mabbo.SnowDay;

/// <summary>A fir in the snow. It sways when it is tapped, and loses some of its load.</summary>
public static class SnowyFir
{
    private static readonly Model lump = new("Lump of snow", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, .42f, .5f, 2));

    public static readonly Template<TappableTree> Template = new("Snowy fir", (fir, parts) =>
    {
        TappableTree.Of(Plants.Fir(snow: true), lean: 4).Begin(fir, parts);
        if (fir.flowerParticleSystem is { } snow) (snow.Mesh, snow.Gravity, snow.Size) = (lump.Mesh, 5, (.14f, .34f));
    });

    /// <summary>A wood of them: each at x and z, and of its own size.</summary>
    public static void Wood(SetBuilder set, params (float X, float Z, float Size)[] firs)
    {
        foreach (var (x, z, size) in firs) set.Place(Template, new(x, 0, z), yaw: 180, scale: size);
    }
}
