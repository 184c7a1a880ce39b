namespace Mabbo.BoatTrip;

/// <summary>Rings that run outwards on the water around whoever stands in it.</summary>
public sealed class BathingRings : Component
{
    private const float seconds = 3.2f, narrow = .75f, wide = 1.6f, sinks = .16f;

    private static readonly Model ring = new("Ring on the water", kit => kit.Paint(0xE6FCFB, .5f).At(0, 0, 0).Tube(ModelKit.Ring(1, .85f, steps: 36), .035f, 6));

    public static readonly Template<BathingRings> Template = new("Rings on the water",
        (water, parts) => water.rings = [parts.Add(ring, scale: 0), parts.Add(ring, scale: 0)]);

    public Transform[] rings;
    public AttachPoint bathingPlace;

    protected override void Update()
    {
        for (int i = 0; i < rings.Length; i++)
        {
            float age = (Time.Now / seconds + (float)i / rings.Length) % 1, size = bathingPlace.Attached == null ? 0 : narrow + (wide - narrow) * age;
            rings[i].LocalScale = new(size);
            // The swell swallows them bit by bit.
            rings[i].LocalPosition = new(0, -sinks * age * age, 0);
        }
    }
}
