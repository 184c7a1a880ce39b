namespace Mabbo.DayAtTheFair;

/// <summary>Green bubbles that rise from whoever has had too much of it.</summary>
internal static class SickBubbles
{
    private static readonly Model bubble = new("Bubble", kit => kit.Paint(0xB9E07A, .9f).At(0, 0, 0).Ball(.5f, 4));

    public static readonly Template<ParticleSystem> Template = new("Bubbles", (bubbles, _) =>
    {
        (bubbles.Mesh, bubbles.PlaysAtOnce, bubbles.Loops, bubbles.RateOverTime) = (bubble.Mesh, false, false, 7);
        (bubbles.Size, bubbles.Speed, bubbles.Angle, bubbles.Gravity, bubbles.Lifetime) = ((.12f, .30f), (.7f, 1.3f), 38, -.6f, (.7f, 1.2f));
    });
}
