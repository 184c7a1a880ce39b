/*
 * Throws twelve flat green leaves at once through the shared Burst, and does nothing until a
 * caller such as a tapped bush plays it.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model leaf = new("Leaf", kit => kit.Paint(0xA9DC5C, .4f).At(0, 0, 0).Ball(.5f, .08f, .3f, 2));

    /// <summary>Leaves that a tapped bush throws up.</summary>
    public static readonly Template<ParticleSystem> Leaves = new("Leaves", (leaves, _) => Burst(leaves, leaf, count: 12, speed: 3.4f, reach: new(1, .5f, .5f)));
}
