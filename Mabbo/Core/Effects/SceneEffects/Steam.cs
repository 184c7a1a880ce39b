/*
 * White smoke, smaller by default, that climbs and swells alike.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    public static Template<ParticleSystem> Steam(float size = .7f) => Smoke(Palette.White, size);
}
