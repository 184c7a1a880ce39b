namespace Mabbo.SnowDay;

/// <summary>The moon dozes in its nightcap, and hops when a finger tickles it.</summary>
internal sealed class EveningMoon : AbstractTappable
{
    public static readonly Template<EveningMoon> Template = new("Moon", (_, parts) =>
    {
        parts.Add(NightSky.SleepyMoon, yaw: 180);
        parts.With<SphereCollider>(ball => ball.Radius = 1.4f);
    });

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_sun, Transform);
        this.Wobble();
    }
}
