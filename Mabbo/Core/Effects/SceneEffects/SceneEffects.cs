/*
 * Holds what the effects share: the tintable puff of smoke, steam and snow spray, and the one-shot
 * setup of leaves, petals and splashes.
 */
namespace Mabbo.Effects;

/// <summary>Fire, smoke, steam, snow and other things in the air: few, big and of plastic.</summary>
public static partial class SceneEffects
{
    private static readonly Model puff = new("Puff", kit => kit.Tinted().At(0, 0, 0).Ball(.5f).At(.31f, -.21f, .1f).Ball(.33f, 3).At(-.33f, -.18f, .05f).Ball(.35f, 3));

    /// <summary>
    /// Callers change values after this call, as Petals does with Gravity and Lifetime; set
    /// earlier, they would be overwritten.
    /// </summary>
    private static void Burst(ParticleSystem system, Model one, int count, float speed, Vector3 reach)
    {
        system.Mesh = one.Mesh;
        system.PlaysAtOnce = false;
        system.Loops = false;
        system.Duration = .3f;
        // No steady flow: the one burst at time 0 gives the whole count.
        system.RateOverTime = 0;
        system.Bursts = [(0, count)];
        system.Source = Source.Ball;
        system.Reach = reach;
        system.Speed = (speed * .6f, speed);
        system.Angle = 55;
        system.Size = (.16f, .28f);
        system.Gravity = 7;
        system.Lifetime = (.7f, 1.1f);
        system.Spin = (-300, 300);
    }
}
