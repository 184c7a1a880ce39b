namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model shred = new("Shred", kit => kit.Paint(Palette.White, .6f).Tinted().At(0, 0, 0).Ball(.5f, .34f, .1f, 3));

    /// <summary>Shreds of rubber that fly to all sides.</summary>
    public static readonly Template<ParticleSystem> BalloonBurst = new("Balloon burst", (shreds, _) =>
    {
        Burst(shreds, shred, count: 22, speed: 5.5f, reach: new(.35f, .9f, .35f));
        (shreds.PlaysAtOnce, shreds.RemovesItself, shreds.Angle, shreds.Size, shreds.Drag) = (true, true, 180, (.2f, .42f), .5f);
    });
}
