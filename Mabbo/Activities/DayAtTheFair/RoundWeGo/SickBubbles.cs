/*
 * Holds a particle template whose bubbles share one mesh; it neither starts by itself nor repeats,
 * so whoever places it has to play it.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Green bubbles that rise from whoever has had too much of it.</summary>
internal static class SickBubbles
{
    private static readonly Model bubble = new("Bubble", kit => kit.Paint(0xB9E07A, .9f).At(0, 0, 0).Ball(.5f, 4));

    public static readonly Template<ParticleSystem> Template = new("Bubbles", (bubbles, _) =>
    {
        bubbles.Mesh = bubble.Mesh;
        bubbles.PlaysAtOnce = false;
        bubbles.Loops = false;
        bubbles.RateOverTime = 7;
        bubbles.Size = (.12f, .30f);
        bubbles.Speed = (.7f, 1.3f);
        bubbles.Angle = 38;
        // Below zero, so the bubbles rise instead of falling.
        bubbles.Gravity = -.6f;
        bubbles.Lifetime = (.7f, 1.2f);
    });
}
