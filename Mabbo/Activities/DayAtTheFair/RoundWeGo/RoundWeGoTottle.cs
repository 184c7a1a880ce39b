/*
 * Keeps one number for how dizzy a guest is: IncreaseDizziness raises it, Update lets it sink, and
 * the subscriptions made in Start turn it into a dizzy or sick state once it passes a threshold.
 * Both states go through Recover, which sets the number back to zero only if the state was
 * accepted. Besides this the guest handles the smoothie in his hand: its splashing, and the colour
 * it leaves around the mouth. TakeBody has to come before Start, which remembers the colours of
 * the body parts found there.
 */
using R3;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// A guest of the fair. Whoever goes round too fast for too long gets dizzy or green, and whoever drinks a smoothie has it all over the mouth.
/// </summary>
public class RoundWeGoTottle : MabboTottle
{
    /// <summary>
    /// Sitting he bears more than standing: with 6 he rides on calmly, but once he stands idle on
    /// the ground with it he falls down.
    /// </summary>
    private const float DIZZINESS_SITTING_THRESHOLD = 10, DIZZINESS_STANDING_THRESHOLD = 1;
    private const float recovery = .25f, firstGulp = .4f, beforeChairs = -.2f;

    public Colour sickColor = Colour.White;
    public ParticleSystem? sickBubbles;
    public Renderer[] sickRenderers = [];
    public DizzyHeadRings? headRings;
    /// <summary>Where it stands.</summary>
    public Transform seekPoint;

    private readonly ReactiveProperty<float> dizziness = new(0);
    /// <summary>
    /// In the same order as sickRenderers. Empty until Start, so being disabled before that changes
    /// no colour.
    /// </summary>
    private Colour[] ownColours = [];

    public Transform SeekPoint => seekPoint;

    /// <summary>Also on the way into a chair.</summary>
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp || CurrentState is JumpingState;
    private RoundWeGoSplashyDrink? SplashyDrink => HeldProps.FirstOrDefault() as RoundWeGoSplashyDrink;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        headRings = FigureEffects.DizzyRings.Furnish(body.Crown.Add("Dizzy rings"));
        sickBubbles = SickBubbles.Template.Furnish(body.Mouth.Add("Bubbles"));
        sickRenderers = [.. new[] { BodyPart.Head, BodyPart.EarLeft, BodyPart.EarRight, BodyPart.HandLeft, BodyPart.HandRight }.Select(body.Look)];
    }

    protected override void Start()
    {
        base.Start();
        ownColours = [.. sickRenderers.Select(part => part.Colour)];
        // The conditions are looked at only when the amount changes. If the state is refused the
        // amount stays, and its next change tries again.
        dizziness.Where(amount => IsSitting && IsIdle && amount >= DIZZINESS_SITTING_THRESHOLD).DistinctUntilChanged().Subscribe(_ =>
        {
            if (Dice.Value > .5f) Dizzy(new IdleState());
            else Sick(new IdleState());
        }).AddTo(this);
        // It sits down on the ground with a bump.
        dizziness.Where(amount => !IsSitting && IsIdle && amount >= DIZZINESS_STANDING_THRESHOLD).DistinctUntilChanged()
            .Subscribe(_ => Dizzy(new FallingState(Motion.LookRotation(-Vector3.UnitZ)))).AddTo(this);
        // Needs seekPoint, which the set assigns right after it has made the guest.
        DraggingPlane = GeometryClasses.PlaneFacingViewer(seekPoint.Position);
    }

    protected override void Update()
    {
        base.Update();
        // This also makes the amount change in each frame while it is above zero, so a guest who
        // was busy is noticed once he is idle.
        if (dizziness.Value > 0) dizziness.Value -= recovery * Time.StepSeconds;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        sickBubbles?.Stop();
        // Nobody comes back green.
        for (int i = 0; i < ownColours.Length; i++) sickRenderers[i].Colour = ownColours[i];
    }

    /// <summary>Farther back the chairs that pass would go through its tail.</summary>
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && place.Z < beforeChairs;

    /// <summary>
    /// Meant for each frame of a wild ride: on average 2.75 a second, less the .25 of recovery, so
    /// the 10 for sitting is reached after about four seconds.
    /// </summary>
    public void IncreaseDizziness() => dizziness.Value += Dice.Range(.5f, 5) * Time.StepSeconds;

    public bool Dizzy(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!Recover(new DizzyState(nextState, headRings, doOnComplete, doAlways))) return false;
        Sounds.Play(SFX.daf_dizzy_particles, Transform);
        return true;
    }

    public bool Sick(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null) =>
        Recover(new SickState(nextState, sickColor, sickRenderers, sickBubbles, doOnComplete, doAlways));

    /// <summary>
    /// A refused state leaves the dizziness as it is, and Dizzy then plays no sound.
    /// </summary>
    private bool Recover(ITottleState state)
    {
        if (!TrySetState(state)) return false;
        dizziness.Value = 0;
        return true;
    }

    public void SetMessyMouth()
    {
        if (HeldProps.FirstOrDefault()?.Transform.Get<Drink>() is not { } drink) return;
        // The drink is remembered now, so the colour is right even if the cup has left the hand by
        // the time of the first gulp.
        StartRoutine(Utils.DoAfter(firstGulp, () => (face as MessyMouthFace)?.SetMessyFace(drink.color1)));
    }

    public void CleanMessyMouth() => (face as MessyMouthFace)?.SetAlpha(0);

    /// <summary>Whoever is shaken spills a little.</summary>
    public void Shake(bool isShaken)
    {
        if (isShaken) SplashyDrink?.ActivateSplash();
        else SplashyDrink?.DeactivateSplash();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        // The splash loops, so it has to be stopped for a cup he still holds when he leaves a
        // chair.
        base.HandleDetachedFromPoint(point);
        SplashyDrink?.DeactivateSplash();
    }

    public override ITottleState NewDraggingState() => new RoundWeGoDraggingState();

    protected override bool CanEnterState(ITottleState? state)
    {
        // One fit at a time: neither dizzy nor sick may follow while either lasts.
        if (state is SickState or DizzyState && CurrentState is SickState or DizzyState) return false;
        // The check itself starts the messy mouth, before base has decided about the drinking.
        if (state is DrinkingState) SetMessyMouth();
        // For a jump base is not asked: it is enough that he is neither dragged nor in the air.
        return state is JumpingState ? !IsDragging && !IsInAir : base.CanEnterState(state);
    }

    /// <summary>
    /// This holder sets the sips of an emptied cup back to zero and sends a guest who drank while
    /// walking on to his place.
    /// </summary>
    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new RoundWeGoDrinkHolder());
}
