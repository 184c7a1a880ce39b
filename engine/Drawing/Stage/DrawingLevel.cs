namespace Diorama;

/// <summary>What a quality level trades for speed.</summary>
/// <param name="Samples">Per pixel.</param>
/// <param name="ShadowReads">See <see cref="Lighting"/>.</param>
/// <param name="ShadowSize">Pixels of the shadow map along each side.</param>
/// <param name="HasLens">Far things are soft, as in a photograph of something small.</param>
/// <param name="KeepsSet">The still set is drawn once, as a picture with depth, in the <see cref="Darkroom"/>.</param>
internal sealed record DrawingLevel(int Samples, int ShadowReads, int ShadowSize, bool HasLens, bool KeepsSet)
{
    private const int leastWithCard = 3;

    private static readonly DrawingLevel[] levels =
    [
        new(1, 1, 1024, false, true), new(1, 1, 1024, true, true), new(4, 1, 1024, true, true),
        new(1, 1, 1024, false, false), new(2, 3, 1024, false, false), new(4, 3, 2048, true, false), new(4, 5, 2048, true, false),
    ];

    /// <summary>How the kept picture of a set is made.</summary>
    public static readonly DrawingLevel Kept = new(4, 5, 2048, true, false);

    /// <summary>How it is made in a moment, until the proper one is finished.</summary>
    public static readonly DrawingLevel Sketched = new(1, 1, 1024, true, true);

    /// <summary>Dense models are lit at their corners, not at every pixel.</summary>
    public bool LightsCorners => KeepsSet && Samples == 1;

    /// <summary>Edges drawn with one sample are softened afterwards.</summary>
    public bool SmoothsEdges => Samples == 1 && this != levels[0];

    /// <summary>The present one. A graphics card draws the whole set faster than it would copy a picture of it: below a certain level nothing is saved.</summary>
    public static DrawingLevel Now => levels[Quality.IsSoftwareDrawn ? Quality.Level : Math.Max(Quality.Level, leastWithCard)];
}
