namespace Mabbo;

/// <summary>Coloured bulbs on a sagging wire.</summary>
public static class FairLights
{
    private static readonly uint[] colours = [Palette.Butter, Palette.Coral, Palette.Sky, Palette.Pink];

    /// <param name="sag">How far its middle hangs below its ends, which are on the level of its place.</param>
    public static Model String(float length, int bulbs, float sag) => Model.Shared("String of lights", (length, bulbs, sag), kit =>
    {
        Vector3 On(float t) => new((t - .5f) * length, -sag * 4 * t * (1 - t), 0);
        kit.AsDetail().Paint(Palette.Navy).At(0, 0, 0).Tube(ModelKit.Path(20, On), .03f, 5, 1);
        for (int i = 0; i < bulbs; i++)
        {
            var at = On((i + .5f) / bulbs);
            kit.Paint(Palette.White).At(at with { Y = at.Y - .12f }).Cylinder(.07f, .12f, .03f, 8);
            kit.Paint(colours[i % colours.Length], .8f, glow: .7f).At(at with { Y = at.Y - .28f }).Ball(.15f, .19f, .15f, 4);
        }
        kit.AsDetail(false);
    });
}
