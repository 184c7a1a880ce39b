/*
 * Makes the shreds of a bursting balloon from the common Burst settings, then replaces those that
 * differ.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model shred = new("Shred", kit => kit.Paint(Palette.White, .6f).Tinted().At(0, 0, 0).Ball(.5f, .34f, .1f, 3));

    /// <summary>Shreds of rubber that fly to all sides.</summary>
    public static readonly Template<ParticleSystem> BalloonBurst = new("Balloon burst", (shreds, _) =>
    {
        Burst(shreds, shred, count: 22, speed: 5.5f, reach: new(.35f, .9f, .35f));
        // Burst turns this off, so it must come later; the system starts itself and needs no owner
        // afterwards.
        shreds.PlaysAtOnce = true;
        shreds.RemovesItself = true;
        shreds.Angle = 180;
        shreds.Size = (.2f, .42f);
        shreds.Drag = .5f;
    });
}
