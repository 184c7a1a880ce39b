namespace Mabbo.BoatTrip;

/// <summary>Rings that run outwards on the water around whoever stands in it, as far as the sand lets them.</summary>
public sealed class BathingRings : Component
{
    private const float seconds = 3.2f, narrow = .75f, wide = 1.6f, sinks = .16f;
    /// <summary>Above the water, and so far from the shore that the surf does not lie on them.</summary>
    private const float above = .05f, surf = .5f;
    private const float comeAndGo = 2.5f;

    private static readonly Model ring = new("Ring on the water", kit => kit.Paint(0xE6FCFB, .5f).At(0, 0, 0).Tube(ModelKit.Ring(1, .85f, steps: 36), .035f, 6));

    /// <summary>Its place is the shore.</summary>
    public static Template<BathingRings> Around(Transform bather) => new("Rings on the water",
        (water, parts) => (water.bather, water.rings) = (bather, [parts.Add(ring, scale: 0), parts.Add(ring, scale: 0)]));

    public Transform bather;
    public Transform[] rings;

    private Vector3 middle;
    private float strength, widest;

    protected override void Awake() => middle = Transform.Position;

    protected override void Update()
    {
        var feet = bather.Position;
        float room = feet.X - Beach.ShoreAt(Transform.Position.X, feet.Z) - surf;
        bool isBathing = room > narrow && feet.Y < Beach.Level;
        strength = Motion.MoveTowards(strength, isBathing ? 1 : 0, comeAndGo * Time.StepSeconds);
        // Below whoever leaps they go on for a moment where he was.
        if (isBathing) (middle, widest) = (feet with { Y = Beach.Level + above }, MathF.Min(wide, room));
        for (int i = 0; i < rings.Length; i++)
        {
            float age = (Time.Now / seconds + (float)i / rings.Length) % 1;
            rings[i].LocalScale = new(strength * Motion.Lerp(narrow, widest, age));
            // The swell swallows them bit by bit.
            rings[i].Position = middle.Add(y: -sinks * age * age);
        }
    }
}
