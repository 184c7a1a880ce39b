using Mabbo.Props.AddOns;

namespace Mabbo.GetReadyForTheDay;

/// <summary>What comes out of a pan: it puffs up, sizzles and dances, and turns over in the air when it is tossed.</summary>
public class BreakfastTimeFryingPanFoodComponent : Component
{
    private const float rawSeconds = 1.6f, rawSize = .4f, rawHeight = .03f, popSeconds = .3f;
    private const float curveSeconds = 1.2f, cookedHeight = .18f;
    private const float farThrow = 6, shortFlight = .5f, longerBy = .7f, flipHeight = 2.1f;
    private const float throwSeconds = .6f, throwHeight = 1, throwDelay = .4f;

    /// <summary>What moves while it is cooked.</summary>
    public Transform group;
    /// <summary>How it bubbles up and down, in a second and a bit.</summary>
    public Curve cookedCurve = new((0, 0), (.16f, .5f), (.30f, .08f), (.48f, 1), (.66f, .1f), (.80f, .36f), (1, 0));

    protected BaseProp prop = null!;
    private Routine? cooking;

    public bool IsCooked { get; set; }
    public bool IsFlipping { get; protected set; }

    /// <summary>There is somewhere to throw it.</summary>
    public bool IsPlateAttachPointAvailable => prop.AttachPoints.Any(point => point is BreakfastTimePlateAttachPoint or PropHoldPoint && point.IsAvailable);

    protected override void Awake()
    {
        prop = Get<BaseProp>()!;
        prop.OnDragBegin += HandleDragBegin;
    }

    private void HandleDragBegin(ITouchable touchable, Finger finger) => Transform.LocalScale = Vector3.One;

    public virtual void StartCooking()
    {
        if (this.IsShown) Sounds.Play(SFX.rfd_pancake_frying_loop, Transform);
        StartRoutine(ref cooking, IsCooked ? Sizzle() : PuffUp());
    }

    public virtual void StopCooking()
    {
        Sounds.Stop(SFX.rfd_pancake_frying_loop, Transform);
        StopRoutine(ref cooking);
        (group.LocalPosition, group.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    private IEnumerator PuffUp()
    {
        prop.IsTouchable = false;
        yield return Utils.DoActionForDuration(rawSeconds, t =>
        {
            group.LocalPosition = Vector3.UnitY * (cookedCurve.At(t) * rawHeight);
            group.LocalScale = new(Motion.Lerp(rawSize, 1, Easing.Sinusoidal.Out(t)));
        });
        prop.IsTouchable = true;
        IsCooked = true;
        Transform.PunchScale(new(.1f), popSeconds, vibrato: 4, elasticity: .2f).OnKill(() => Transform.LocalScale = Vector3.One);
        StartCooking();
    }

    /// <summary>Dances in the pan, a little differently every second.</summary>
    private IEnumerator Sizzle()
    {
        group.LocalScale = Vector3.One;
        float curveTime = 0, rotationTime = 0, rotationSeconds = 0, nod = 0, tilt = 0, sineSpeed = 1;
        while (prop.IsAttached && !IsFlipping)
        {
            if (curveTime > curveSeconds) curveTime = 0;
            if (rotationTime >= rotationSeconds)
            {
                rotationTime = 0;
                sineSpeed = Dice.Range(.4f, 1.2f);
                rotationSeconds = Dice.Range(.6f, 1.2f);
                nod = Dice.Range(4f, 10);
                tilt = Dice.Range(4f, 10);
            }
            float turn = rotationTime / rotationSeconds * MathF.Tau;
            group.LocalPosition = Vector3.UnitY * (cookedCurve.At(curveTime / curveSeconds) * cookedHeight);
            group.LocalEulerAngles = new(nod * MathF.Cos(turn), 0, tilt * MathF.Sin(turn * sineSpeed));
            curveTime += Time.StepSeconds;
            rotationTime += Time.StepSeconds;
            yield return Wait.NextStep;
        }
    }

    /// <summary>Out of the pan after a moment, once around itself, and down onto the target.</summary>
    public virtual void Flip(AttachPoint target, float delay, Action? doOnComplete) =>
        Fly(target, FlightTimeTo(target), flipHeight, delay, turn: 360, doOnComplete);

    protected float FlightTimeTo(AttachPoint target)
    {
        float far = Vector3.Distance(Transform.Position, target.Transform.Position) / farThrow;
        return shortFlight + longerBy * Math.Clamp(MathF.Sin(far * MathF.PI / 2), 0, 1);
    }

    /// <param name="turn">So many degrees are left to turn over when it leaves.</param>
    protected void Fly(AttachPoint target, float duration, float height, float delay, float turn, Action? doOnComplete)
    {
        IsFlipping = true;
        StopCooking();
        prop.ThrowToAttachPoint(target, duration, height, delay,
            t => Transform.Rotation = target.Transform.Rotation * Motion.Around(Vector3.UnitX, turn * (Easing.Sinusoidal.InOut(t) - 1)),
            doOnComplete, doAlways: () =>
            {
                IsFlipping = false;
                LandSomewhere();
            });
    }

    /// <summary>The child was quicker, and something lies there now.</summary>
    private void LandSomewhere()
    {
        if (prop is { IsAttached: false, IsDragging: false } && prop.Exists()) prop.Release();
    }

    /// <summary>From somebody's hand onto a free plate; if there is none, into a free hand.</summary>
    public void ThrowToPlate()
    {
        if (prop.AttachPoints.Where(point => point is BreakfastTimePlateAttachPoint { IsAvailable: true }).RandomElement() is { } plate)
            prop.ThrowToAttachPoint(plate, throwSeconds, throwHeight, throwDelay, doAlways: LandSomewhere);
        else if (prop.AttachPoints.OfType<PropHoldPoint>().Where(CanCatch).RandomElement() is { } hand)
            prop.ThrowToTottle(hand, throwSeconds, throwHeight, throwDelay, doAlways: LandSomewhere);
    }

    private static bool CanCatch(PropHoldPoint hand) =>
        hand.IsAvailable && hand.TryGetTarget<BreakfastTimeTottle>(out var owner) && owner.IsAvailableToPickupFood;
}
