namespace Mabbo.QMPhysics;

/// <summary>Watches something in a hand, to know how fast it flies when that opens.</summary>
public sealed class Toss
{
    /// <summary>Seconds between two looks.</summary>
    private const float interval = .05f;

    private float timestamp;
    private Vector3 position;

    public float TossMagnitudeTrigger { get; } = 15;
    /// <summary>It never flies faster, in studs a second.</summary>
    public float MaxMagnitude { get; } = 10;

    public Vector3 Velocity { get; set; }
    /// <summary>Upwards, with some force.</summary>
    public bool IsTossed { get; set; }
    /// <summary>Upwards, with almost all force.</summary>
    public bool IsThrown { get; set; }

    /// <summary>That was no throw.</summary>
    public void Forget() => (Velocity, IsTossed, IsThrown) = (Vector3.Zero, false, false);

    public bool IntervalElapsed(float time) => time - timestamp > interval;

    /// <summary>Takes a look, if it is time for one.</summary>
    public void Stamp(Vector3 newPosition, float time, bool isInitalPosition = false)
    {
        if (isInitalPosition) position = newPosition;
        else if (!IntervalElapsed(time)) return;

        Velocity = (newPosition - position) / interval;
        if (Velocity.Length() > MaxMagnitude) Velocity = Velocity.Normalised() * MaxMagnitude;
        (timestamp, position) = (time, newPosition);

        bool isUpwards = Velocity.Y >= 0;
        float force = Velocity.XY().LengthSquared(), trigger = MaxMagnitude - TossMagnitudeTrigger;
        IsTossed = isUpwards && force >= trigger * trigger;
        IsThrown = isUpwards && force >= .8f * MaxMagnitude * MaxMagnitude;
    }
}
