using Mabbo.Audio;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The children's curtains. Whoever opens them by hand stands before them.</summary>
public sealed class WakeUpCurtains : TappableCurtains
{
    private const float width = 2.55f, height = 4.7f;
    private const float besideMiddle = 1.6f, wholeHead = 1.7f;
    private const float sameWish = .8f;

    /// <summary>Around the middle of their rod.</summary>
    public static readonly Template<WakeUpCurtains> Template = new("Curtains", (curtains, parts) =>
    {
        (curtains.curtainL_closed, curtains.curtainR_closed) = (Hang(-1, isTied: false), Hang(1, isTied: false));
        (curtains.curtainL_open, curtains.curtainR_open) = (Hang(-1, isTied: true), Hang(1, isTied: true));
        curtains.curtainL_open.Active = curtains.curtainR_open.Active = false;
        curtains.curtainOpenSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_curtains_open_musical);
        curtains.curtainsCloseSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_curtains_close);
        parts.TouchBox(new(0, -height / 2, 0), new(2 * width, height, .6f));

        // Each hangs at its outer edge, to which it is drawn.
        Transform Hang(int side, bool isTied)
        {
            var hook = parts.Spot(isTied ? "Gathered" : "Drawn", new(side * (width + .2f), 0, 0));
            float wide = isTied ? 1.7f : width;
            parts.Add(Rooms.Curtain(wide, height, tied: isTied ? side : 0), new(-side * wide / 2, 0, 0), under: hook);
            return hook;
        }
    });

    public Transform standPoint;

    private float openedByHand = float.MinValue;

    public Transform StandPoint => standPoint;

    public void OpenByHand()
    {
        openedByHand = Time.Now;
        ToggleCurtains(true);
    }

    /// <summary>Whoever touches them as a parent opens them meant the same: they don't close again.</summary>
    protected override void HandleTap()
    {
        if (Time.Now - openedByHand > sameWish) base.HandleTap();
    }

    /// <summary>In the middle, or to one side of it if whoever opens them would be hidden there.</summary>
    public void StandBeside(IEnumerable<Vector3> others)
    {
        var (place, middle) = (standPoint.Position, Transform.Position.X);
        float[] hidden = [.. others.Select(other => Utils.InSightLine(other, place.Z).X)];
        float x = new[] { middle, middle - besideMiddle, middle + besideMiddle }
            .MaxBy(x => hidden.Select(behind => MathF.Abs(behind - x)).Append(wholeHead).Min());
        standPoint.Position = place with { X = x };
    }
}
