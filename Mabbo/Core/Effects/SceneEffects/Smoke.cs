/*
 * Sends up slow, tinted puffs that turn a little as they climb.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    /// <summary>Soft puffs that climb and swell.</summary>
    public static Template<ParticleSystem> Smoke(uint colour = 0x9A8FC0, float size = 1) => new("Smoke", (smoke, _) =>
    {
        (smoke.Mesh, smoke.StartColour, smoke.RateOverTime) = (puff.Mesh, colour, 1.3f);
        smoke.Lifetime = (3.2f, 4);
        // Speed grows with size but lifetime does not, so a plume of half the size climbs half as
        // high.
        smoke.Speed = (.9f * size, 1.1f * size);
        smoke.Size = (.55f * size, .8f * size);
        smoke.Angle = 12;
        smoke.Spin = (-20, 20);
        smoke.SizeOverLife = new Curve((0, .3f), (.6f, 1), (.88f, 1.15f), (1, 0));
    });
}
