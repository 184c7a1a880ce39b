namespace Mabbo.Stickers;

/// <summary>
/// How fast something was pulled just now. A single step says little: on a slow machine a finger moves in one of them and rests in the next
/// three. So the fastest of the last few stretches counts.
/// </summary>
internal sealed class FlickMeter
{
    private const int shortest = 3, longest = 6;

    private readonly List<Vector2> places = [];

    public void Begin(Vector2 place)
    {
        places.Clear();
        places.Add(place);
    }

    /// <summary>To be told in each step; the answer is in units a second.</summary>
    public Vector2 Follow(Vector2 place)
    {
        places.Insert(0, place);
        if (places.Count > longest + 1) places.RemoveAt(longest + 1);
        var fastest = Vector2.Zero;
        for (int steps = shortest; steps < places.Count; steps++)
        {
            var speed = (place - places[steps]) / (steps * Time.StepSeconds);
            if (speed.LengthSquared() > fastest.LengthSquared()) fastest = speed;
        }
        return fastest;
    }
}
