namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model paper = new("Paper", kit => kit.Tinted().Box(1, .7f, .08f, .03f));

    /// <summary>Snippets of all colours that burst to all sides and flutter down, seen before all buttons.</summary>
    public static readonly Template<ParticleSystem> Confetti = new("Confetti", (confetti, _) =>
    {
        Flutter(confetti);
        (confetti.Bursts, confetti.Speed, confetti.Angle) = ([(0, 50)], (2, 6), 180);
        (confetti.Loops, confetti.Duration, confetti.RateOverTime) = (false, .3f, 0);
    });

    /// <summary>The same for as long as it is told to play, as from a bag that is shaken out.</summary>
    public static readonly Template<ParticleSystem> ConfettiStream = new("Confetti", (confetti, _) =>
    {
        Flutter(confetti);
        confetti.Loops = false;
        confetti.RateOverTime = 26;
        confetti.Speed = (5, 9);
        confetti.Angle = 24;
    });

    private static void Flutter(ParticleSystem confetti)
    {
        confetti.Transform.Layer = Layers.OverInterface;
        (confetti.Mesh, confetti.PlaysAtOnce, confetti.Colours) =
            (paper.Mesh, false, [Palette.Sunflower, Palette.Teal, Palette.Coral, Palette.Berry, Palette.Lavender]);
        confetti.Size = (.24f, .34f);
        confetti.Lifetime = (2.4f, 3.2f);
        confetti.Gravity = 4;
        confetti.Drag = .7f;
        (confetti.Turn, confetti.Spin) = ((0, 360), (-300, 300));
    }
}
