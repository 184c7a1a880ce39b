namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model drop = new("Drop", kit => kit.Paint(0x9ADBF7, .9f).At(0, 0, 0).Ball(.22f, .5f, .22f, 2));

    public static Template<ParticleSystem> Rain(float width = 1.6f, float depth = .8f) => new("Rain", (rain, _) =>
    {
        (rain.Mesh, rain.RateOverTime, rain.Source, rain.Reach) = (drop.Mesh, 26, Source.Box, new(width, 0, depth));
        (rain.Direction, rain.Angle, rain.Speed, rain.Gravity, rain.Lifetime, rain.Size) = (-Vector3.UnitY, 1, 5, 9, .8f, (.22f, .34f));
    });
}
