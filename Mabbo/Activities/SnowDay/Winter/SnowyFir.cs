namespace Mabbo.SnowDay;

/// <summary>A fir in the snow. It sways when it is tapped, and loses some of its load.</summary>
public static class SnowyFir
{
    public static readonly Template<TappableTree> Template = Laden("Snowy fir", Plants.Fir(snow: true), lean: 4);

    /// <summary>Anything else on which snow lies.</summary>
    public static Template<TappableTree> Laden(string name, Model model, float lean) => new(name, (thing, parts) =>
    {
        TappableTree.Of(model, lean).Begin(thing, parts);
        if (thing.flowerParticleSystem is { } snow) (snow.Mesh, snow.Gravity, snow.Size) = (SnowPuffs.Lump.Mesh, 5, (.14f, .34f));
    });

    /// <summary>A wood of them: each at x and z, and of its own size.</summary>
    public static void Wood(SetBuilder set, params (float X, float Z, float Size)[] firs)
    {
        foreach (var (x, z, size) in firs) set.Place(Template, new(x, 0, z), yaw: 180, scale: size);
    }
}
