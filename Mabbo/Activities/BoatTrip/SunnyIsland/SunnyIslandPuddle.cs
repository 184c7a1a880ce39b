namespace Mabbo.BoatTrip;

/// <summary>The sea: it splashes at a tap, a little around feet, and high when somebody falls in.</summary>
public class SunnyIslandPuddle : TappablePuddle
{
    /// <param name="width">From its middle as far to the left as to the right.</param>
    public static Template<SunnyIslandPuddle> Of(float width, float depth) => new("Sea", (sea, parts) =>
    {
        parts.TouchBox(new(0, Beach.Level / 2, 0), new(width, Beach.Level, depth));
        (sea.splashTemplate, sea.masterMagnitude, sea.reach) = (Splashes.Water, .8f, width / 2);
    });

    private const int crowns = 10;
    private const float away = .92f, farthest = 1.12f;
    /// <summary>So far from the sand its rings stay in the water.</summary>
    private const float offshore = 2;

    /// <summary>From its middle to the shore.</summary>
    public float reach;

    /// <summary>One in the middle, and a ring of higher ones where the sea is deep: around its middle.</summary>
    public override void LargeSplash(Transform target)
    {
        var place = target.Position with { Y = Beach.Level };
        place.X = MathF.Max(place.X, Beach.ShoreAt(Transform.Position.X - reach, place.Z) + offshore);
        for (int i = 0; i < crowns; i++)
        {
            var round = Outline.Angle(i * MathF.Tau / crowns) * away;
            var point = place + new Vector3(round.X, 0, round.Y);
            if (Vector3.Distance(point, Transform.Position) < farthest) SplashAt(point, Dice.Range(2.8f, 3.4f));
        }
        SplashAt(place, 1.9f);
        Tell(place, 2);
    }
}
