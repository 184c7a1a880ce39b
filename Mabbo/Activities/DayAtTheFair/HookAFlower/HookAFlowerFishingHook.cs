/*
 * Moves the hook by two routines that take turns. Hover draws it softly after a given place, and
 * Cast flies it to a target and calls back on landing. isCast hands over between them, so that
 * both do not write the position at once. A hooked item becomes a child of hookGroup and thus
 * travels along when the controller lets the hook hover home.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Hangs below the tip of the rod, flies out in an arc, and carries home what it has caught.</summary>
public class HookAFlowerFishingHook : Component
{
    /// <summary>
    /// The arc peaks at .46 * 4 = 1.84 above the straight way, at 45 percent of the flight.
    /// </summary>
    private const float castTime = .6f, castHeight = 4, lag = 6;

    private static readonly Model look = new("Hook", kit =>
    {
        kit.Paint(Palette.Coral, .7f).At(0, .16f, 0).Ball(.19f, 5).Paint(Palette.White, .7f).At(0, .25f, 0).Ball(.165f, .13f, .165f, 5);
        kit.Paint(Palette.Silver, .9f).At(0, 0, 0).Tube([new(0, .02f, 0), new(0, -.2f, 0), .. ModelKit.Path(8, t => new(-.13f + .13f * MathF.Cos(t * 3.6f), -.22f - .15f * MathF.Sin(t * 3.6f), 0))], .045f, 8, 2);
    });

    public static readonly Template<HookAFlowerFishingHook> Template = new("Hook", (hook, parts) =>
    {
        parts.Add(look, yaw: 180);
        hook.hookGroup = parts.Spot("Catch");
    });

    /// <summary>How high it flies on its way.</summary>
    public Curve castingCurve = new((0, 0), (.2f, .3f), (.45f, .46f), (.75f, .3f), (1, 0));
    public Transform hookGroup;

    private Vector3 basePosition, hoveringVelocity;
    private Routine? castHookRoutine, hoverHookRoutine;
    private bool isCast;

    protected override void Start()
    {
        basePosition = Transform.Position;
        // The rod may have been grabbed before Start; then the hook already hovers and must stay
        // visible.
        if (hoverHookRoutine == null) Transform.Active = false;
    }

    /// <summary>Follows a place like a pendulum with a soft spring. Called back in its flight it catches nothing.</summary>
    public void HoverHookAtTransform(Transform place)
    {
        // With the routine stopped, the callback that would attach the flower does not come.
        castHookRoutine?.Stop();
        isCast = false;
        // From nowhere it does not fly across the stall.
        if (!Transform.IsActive) (Transform.Position, hoveringVelocity) = (place.Position, Vector3.Zero);
        Transform.Active = true;
        StartRoutine(ref hoverHookRoutine, Hover(place));
    }

    public void CastLine(Vector3 target, Action? onComplete)
    {
        // Ends the loop in Hover at its next check.
        isCast = true;
        Transform.SetParent(null);
        StartRoutine(ref castHookRoutine, Cast(target, onComplete));
    }

    public void AttachItemToHook(Transform item)
    {
        item.SetParent(hookGroup);
        // The cast aims at the flower minus this same offset, so the flower does not jump when
        // hooked. With an offset of (0, -.5, 0) the hook lands .5 above it.
        item.LocalPosition = PlaceOf(item);
        item.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Where it hangs below the hook.</summary>
    public static Vector3 PlaceOf(Transform item) => item.Get<HookAFlowerFishingItem>()?.HookPositionOffset ?? Vector3.Zero;

    public void Reset()
    {
        castHookRoutine?.Stop();
        hoverHookRoutine?.Stop();
        Transform.Active = false;
    }

    private IEnumerator Hover(Transform place)
    {
        Transform.SetParent(null);
        // Undoes the quarter turn in which a cast ends.
        Transform.Rotation = Quaternion.Identity;
        while (!isCast)
        {
            // The smoothing time is six steps long: .1 seconds at 60 steps a second.
            Transform.Position = Motion.SmoothDamp(Transform.Position, place.Position, ref hoveringVelocity, Time.StepSeconds * lag);
            yield return Wait.NextStep;
        }
    }

    private IEnumerator Cast(Vector3 target, Action? onComplete)
    {
        var (start, turn, end) = (Transform.Position, Transform.Rotation, Motion.Euler(0, -90, 0));
        basePosition = target;
        yield return Utils.DoActionForDuration(castTime, t =>
            Transform.SetPlace(Vector3.Lerp(start, basePosition, t) + castHeight * castingCurve.At(t) * Vector3.UnitY, Quaternion.Slerp(turn, end, t)));
        // Afterwards the hook rests where it landed until HoverHookAtTransform or Reset is called.
        onComplete?.Invoke();
    }
}
