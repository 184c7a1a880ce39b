/*
 * Lets flakes sink slowly from a flat box, spread by a wide angle so that they do not fall in
 * parallel.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model flake = new("Flake", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, 2));

    /// <summary>Falls gently over an area of so many studs to each side.</summary>
    public static Template<ParticleSystem> Snowfall(float width = 12, float depth = 6) => new("Snowfall", (snow, _) =>
    {
        snow.Mesh = flake.Mesh;
        snow.RateOverTime = 14;
        // Room to spare: 14 a second for 8 seconds makes 112 in the air at once.
        snow.MostParticles = 160;
        snow.Source = Source.Box;
        snow.Reach = new(width, 0, depth);
        snow.Direction = -Vector3.UnitY;
        snow.Angle = 18;
        snow.Speed = (.9f, 1.5f);
        snow.Lifetime = 8;
        snow.Size = (.10f, .22f);
    });
}
