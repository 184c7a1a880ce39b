/*
 * Sends up a thin stream of tiny glowing balls, about ten at a time: 5 a second, each living some
 * 2 seconds.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model spark = new("Spark", kit => kit.Paint(Palette.Sunflower, .4f, 1).Tinted().At(0, 0, 0).Ball(.5f, 2));

    /// <summary>Glowing crumbs that rise from a fire.</summary>
    public static readonly Template<ParticleSystem> Sparks = new("Sparks", (sparks, _) =>
    {
        (sparks.Mesh, sparks.StartColour, sparks.RateOverTime) = (spark.Mesh, Palette.Sunflower, 5);
        sparks.Lifetime = (1.6f, 2.4f);
        sparks.Speed = (1.2f, 2.2f);
        sparks.Size = (.07f, .13f);
        sparks.Angle = 22;
        // They start anywhere on a flat disc, wider than deep, and not from a single point.
        sparks.Source = Source.Disc;
        sparks.Reach = new(.5f, 0, .4f);
    });
}
