namespace Mabbo.Effects;

public static partial class SceneEffects
{
    /// <summary>Snow that stays behind something fast; hang it at its rear.</summary>
    public static readonly Template<ParticleSystem> SnowSpray = new("Snow spray", (spray, _) =>
    {
        (spray.Mesh, spray.StartColour, spray.RateOverTime) = (puff.Mesh, Palette.Snow, 12);
        spray.Direction = new(0, .5f, -1);
        spray.Angle = 28;
        spray.Speed = (1.6f, 3);
        spray.Gravity = 3;
        (spray.Lifetime, spray.Size, spray.Spin) = ((.6f, 1), (.25f, .55f), (-90, 90));
    });
}
