namespace Mabbo.Effects;

/// <summary>Fire, smoke, steam, snow and other things in the air: few, big and of plastic.</summary>
public static partial class SceneEffects
{
    private static readonly Model puff = new("Puff", kit => kit.Tinted().At(0, 0, 0).Ball(.5f).At(.31f, -.21f, .1f).Ball(.33f, 3).At(-.33f, -.18f, .05f).Ball(.35f, 3));

    private static void Burst(ParticleSystem system, Model one, int count, float speed, Vector3 reach)
    {
        (system.Mesh, system.PlaysAtOnce, system.Loops, system.Duration, system.RateOverTime) = (one.Mesh, false, false, .3f, 0);
        system.Bursts = [(0, count)];
        (system.Source, system.Reach, system.Speed, system.Angle) = (Source.Ball, reach, (speed * .6f, speed), 55);
        (system.Size, system.Gravity, system.Lifetime, system.Spin) = ((.16f, .28f), 7, (.7f, 1.1f), (-300, 300));
    }
}
