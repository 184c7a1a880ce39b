namespace Mabbo.CampingAdventure;

/// <summary>What floats, foams and splashes. The river lies at height 0 and flows to the left.</summary>
public static class River
{
    /// <summary>Where its middle is, and where its far bank begins.</summary>
    public const float MIDDLE = -1.2f, BANK = 4.4f;
    public const uint SPRAY = 0xC9F3F8;

    private const float wayPast = 2.2f;

    /// <summary>A wave of white water; it breathes with its size.</summary>
    public static readonly Model Wave = new("White wave", kit => kit
        .Paint(0xF4FDFF, .5f).At(-.25f, .02f, 0).Ball(.42f, .26f, .34f, 4).At(.28f, 0, .12f).Ball(.34f, .2f, .28f, 4)
        .Paint(0xBDEFF6, .6f).At(.1f, -.02f, -.2f).Ball(.5f, .16f, .3f, 4));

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
