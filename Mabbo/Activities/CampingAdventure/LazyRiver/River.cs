namespace Mabbo.CampingAdventure;

/// <summary>What floats, foams and splashes. The river lies at height 0 and flows to the left.</summary>
public static class River
{
    /// <summary>Where its middle is, and where its far bank begins.</summary>
    public const float MIDDLE = -1.2f, BANK = 4.4f;
    public const uint SPRAY = 0xC9F3F8;

    private const float wayPast = 2.2f;

    /// <summary>A wave of white water: a crest that curls towards the viewer. It breathes with its size.</summary>
    public static readonly Model Wave = new("White wave", kit => kit
        .Paint(0xC4F0F4, .05f).At(0, -.09f, .1f).Ball(.6f, .16f, .3f, 4)
        .Paint(0xF1FCFE, .1f).At(0, 0, 0).Tube(ModelKit.Path(12, t => new(1.3f * (t - .5f), .05f + .13f * MathF.Sin(t * MathF.PI), -.22f * MathF.Sin(t * MathF.PI))),
            t => .02f + .1f * MathF.Sin(t * MathF.PI), 8));

    /// <summary>Flies up all along a hull for as long as it plays.</summary>
    public static readonly Template<ParticleSystem> Spray = new("Spray", (spray, parts) =>
    {
        SceneEffects.Splash(SPRAY).Begin(spray, parts);
        spray.Loops = true;
        spray.Bursts = [];
        spray.RateOverTime = 34;
        spray.Source = Source.Box;
        spray.Reach = new(2.8f, 0, 1);
    });

    /// <summary>Where something stands in the water.</summary>
    public static Model FoamAround(float width, float depth) => Model.Shared("Foam", (width, depth), kit => kit.Foam(0, 0, width, depth));

    /// <summary>The two ways past an obstacle: on the viewer's side, and behind it.</summary>
    public static (Transform Front, Transform Back) WaysPast(Parts parts) =>
        (parts.Spot("Way before it", new(0, 0, -wayPast)), parts.Spot("Way behind it", new(0, 0, wayPast)));
}
