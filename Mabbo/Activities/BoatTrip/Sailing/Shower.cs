using Mabbo.Audio;

namespace Mabbo.BoatTrip;

/// <summary>A friendly rain cloud: it rains all the time, and more when it is tapped.</summary>
public class Shower : QVZCloud
{
    public static readonly new Template<Shower> Template = Toys.RainCloud.As<Shower>((cloud, parts) =>
    {
        cloud.rainParticleSystem = parts.Add(Rain, new(0, -.5f, 0));
        cloud.always = parts.Add(SceneEffects.Rain(1.5f, .4f), new(0, -.5f, 0));
        cloud.tapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.emb_cloud_puff);
        // It would lie far away on the horizon.
        cloud.InChildren<MeshRenderer>()!.CastsShadow = false;
        (cloud.baseRateOverTime, cloud.xMinMax) = (30, new(-20, 20));
    });

    public ParticleSystem always;
}
