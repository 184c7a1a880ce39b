namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model flake = new("Flake", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, 2));

    /// <summary>Falls gently over an area of so many studs to each side.</summary>
    public static Template<ParticleSystem> Snowfall(float width = 12, float depth = 6) => new("Snowfall", (snow, _) =>
    {
        (snow.Mesh, snow.RateOverTime, snow.MostParticles, snow.Source, snow.Reach) = (flake.Mesh, 14, 160, Source.Box, new(width, 0, depth));
        (snow.Direction, snow.Angle, snow.Speed, snow.Lifetime, snow.Size) = (-Vector3.UnitY, 18, (.9f, 1.5f), 8, (.10f, .22f));
    });
}
