/*
 * Makes the stream of sleeping letters: one extruded Z mesh, sent out slowly and at a slant.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model z = new("Z", kit => kit.Paint(0xDDE6FF, .4f, .55f).At(0, 0, 0).Extrude(Outline.Fillet(
    [
        new(-.5f, .5f), new(-.5f, .22f), new(.10f, .22f), new(-.5f, -.28f), new(-.5f, -.5f),
        new(.5f, -.5f), new(.5f, -.22f), new(-.06f, -.22f), new(.5f, .26f), new(.5f, .5f),
    ], .07f, 2, closed: true), .22f, .07f));

    /// <summary>The letters of sleep, each growing as it floats up.</summary>
    public static readonly Template<ParticleSystem> Dream = new("Dream", (dream, _) =>
    {
        (dream.Mesh, dream.RateOverTime, dream.Lifetime) = (z.Mesh, .75f, 4);
        // More up than sideways, about 24 degrees from upright.
        dream.Direction = new(.45f, 1, 0);
        dream.Angle = 4;
        dream.Speed = .62f;
        dream.Size = .62f;
        dream.Turn = (-16, 16);
        // Full size comes at 3.2 of 4 seconds; the end at 0 lets the letter shrink away.
        dream.SizeOverLife = new Curve((0, .2f), (.8f, 1), (.92f, 1), (1, 0));
    });
}
