namespace Mabbo.DayAtTheFair;

/// <summary>Paint that splashes at a tap: the pots on the shelves, and the palette over the stall.</summary>
public sealed class PaintSplash : AbstractTappable
{
    private const int drops = 12;

    /// <param name="from">Where the paint is.</param>
    public static Template<PaintSplash> Of(Model look, Vector3 from, params uint[] colours) => look.As<PaintSplash>((paint, parts) =>
    {
        var splash = paint.splash = parts.Add(Drops, from);
        splash.Colours = [.. colours];
        splash.Size = (.10f, .24f);
        splash.Speed = (1.6f, 4.2f);
        splash.Angle = 50;
        splash.Gravity = 9;
        splash.Lifetime = (.6f, .9f);
    }, yaw: 0);

    private static readonly Model drop = new("Drop of paint", kit => kit.Paint(Palette.White, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));

    /// <summary>Small ones, that come only when they are called.</summary>
    public static readonly Template<ParticleSystem> Drops = new("Drops of paint", (drops, _) =>
    {
        (drops.Mesh, drops.RateOverTime, drops.RateOverDistance) = (drop.Mesh, 0, 0);
        drops.Size = (.05f, .13f);
        drops.Speed = (.5f, 1.6f);
        drops.Angle = 70;
        drops.Gravity = 4;
        drops.Lifetime = (.35f, .6f);
    });

    public ParticleSystem splash;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.daf_facepainting_splash, Transform);
        splash.Emit(drops);
        Transform.BlendPunchScale(new(.10f, -.22f, .10f), seconds: .6f, vibrato: 5);
    }
}
