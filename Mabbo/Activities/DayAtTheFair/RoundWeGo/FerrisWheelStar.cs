namespace Mabbo.DayAtTheFair;

/// <summary>
/// The star on the axle shows what drumming does: it knocks at the wheel three times, and whoever rides has the fun of it. A finger on it turns the wheel.
/// </summary>
public sealed class FerrisWheelStar : AbstractTouchable
{
    private const int knocks = 3;
    private const float pause = .42f;
    private static readonly Vector3 bump = new(.34f);

    public static readonly Template<FerrisWheelStar> Template = new("Star of the wheel", (_, parts) =>
    {
        parts.Add(Toys.Star(), yaw: 180, scale: 1.9f);
        parts.TouchBox(default, new(2, 2, .6f));
    });

    public FerrisWheel ferrisWheel;

    private Routine? drumming;

    public void Drum() => StartRoutine(ref drumming, Knock());

    private IEnumerator Knock()
    {
        for (int i = 0; i < knocks; i++)
        {
            Transform.BlendPunchScale(bump, seconds: .4f, vibrato: 3);
            // As if a finger had tapped it.
            ferrisWheel.ForceTap();
            yield return Wait.Seconds(pause);
        }
    }
}
