namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A gardener: sows, waters, jumps into mud, and falls over when a pumpkin pops out.</summary>
public class GrowOffTottle : MabboTottle
{
    private const float jumpTime = .35f, half = 2.6f, shadow = 6, pumpkin = 1.5f, beforePlots = 3.2f, leaves = 2.4f;
    private const float besideLeaves = 2.15f, faceToBelly = -1.1f;
    /// <summary>Of somebody who lies on his back.</summary>
    private const float feetToNeck = 1.2f, feetToFace = 1.6f, besidePumpkin = 1.8f;
    /// <summary>Before the fence, where the vegetables grow.</summary>
    private const float beds = 3.9f;

    /// <summary>Both in the right hand: whoever gets the one puts down the other.</summary>
    public PropHoldPoint wateringCanHoldPoint, seedHoldPoint;
    public MuddyMaterialsHelper materialsColorHelper;
    /// <summary>One stands beside them, not in them.</summary>
    public List<GrowOffGrowBase> plots = [];
    /// <summary>There it hides no plot.</summary>
    public TottleStandPoint home;
    public AbstractTappable bush;

    private bool isMuddy;

    public bool IsHoldingWateringCan => wateringCanHoldPoint.Attached != null;
    public bool IsHoldingSeedBrick => seedHoldPoint.Attached != null;
    public bool IsMuddy => isMuddy;

    /// <summary>Whoever got a fright from the water takes the can all the same.</summary>
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp || IsFrightened;

    private bool IsFrightened => CurrentState is FreakingState or FleeState;

    /// <summary>The child has left it before one, and sees no more what grows there.</summary>
    public bool HidesPlot => plots.Exists(plot =>
        MathF.Abs(plot.Transform.Position.X - Transform.Position.X) < half && plot.Transform.Position.Z - Transform.Position.Z is > 1 and < shadow);

    /// <summary>From there one waters the next plot; whoever stays there holds his can into the leaves of this one.</summary>
    public bool StandsAmongLeaves => plots.Exists(plot => plot.CurrentStage != GrowOffGrowBase.PlantStages.None
        && MathF.Abs(plot.Transform.Position.X - Transform.Position.X) < besideLeaves && Transform.Position.Z - plot.Transform.Position.Z is > 0 and < leaves);

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        (wateringCanHoldPoint, seedHoldPoint) = (Hand("Holds the can"), Hand("Holds the seeds"));

        // The plots are near: only a finger right over the hand means that.
        PropHoldPoint Hand(string name) => body.RightHand.Add(name).Add<AlternateParentPropHoldPoint>(hand =>
            (hand.holdPosition, hand.alternateParent, hand.snapDistance) = (HoldPosition.RightHand, body.RightHand, .05f));
    }

    protected override void Start()
    {
        base.Start();
        HideMudInstantly();
        materialsColorHelper.OnFadeOutStarted += HandleMudFades;
    }

    protected override bool IsTaken(Vector3 place) => plots.Exists(plot => plot.IsUnder(place));

    // Close beside a plot one works.
    public override bool IsWithinSomething(Vector3 place) => IsTaken(place) || Cast.Of(Scene).IsAmongToys(place);
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && place.Z < beds && !IsBehindPumpkin(place) && !IsTooNear(place);

    /// <summary>Whoever only looks out of the bush seems to be caught in it.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !IsHiddenBy(bush.Transform.InChildren<MeshRenderer>()!, place, face.Add(y: faceToBelly));

    /// <summary>There the pumpkin that grows would hide it.</summary>
    private bool IsBehindPumpkin(Vector3 place, float room = pumpkin) => plots.Exists(plot => plot.CurrentStage != GrowOffGrowBase.PlantStages.None
        && plot.Transform.Position is var middle && middle.Z < place.Z && MathF.Abs(middle.X - Utils.InSightLine(place, middle.Z).X) < room);

    /// <summary>There it would fill the picture, down to the knees.</summary>
    private bool IsTooNear(Vector3 place) => plots.TrueForAll(plot => plot.Transform.Position.Z - place.Z > beforePlots);

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        // Touched again in the puddle, it has not jumped out yet.
        if (AttachPoint is GrowOffPuddleAttachPoint) JumpInMud();
    }

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        if (IsFrightened) TrySetState(new IdleState());
        base.HandlePropHeld(item, point);
    }

    public override void HandleVisibilityChanged(bool isVisible)
    {
        base.HandleVisibilityChanged(isVisible);
        if (isVisible) return;
        Tween.KillAll(Transform);
        HideMudInstantly();
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        WavingState or LaughingState => IsIdle && !IsDragging,
        AmazedState or GrowOffExasperatedState => IsIdle && !IsHoldingProp && !IsDragging,
        _ => base.CanEnterState(state),
    };

    /// <summary>Once up and down in the puddle, and out of it.</summary>
    public void JumpInMud()
    {
        HeldProps.OfType<BaseProp>().FirstOrDefault()?.Release();
        WhenIdle(() =>
        {
            // A finger may have lifted it out again.
            if (AttachPoint is GrowOffPuddleAttachPoint puddle
                && TrySetState(new JumpInPlaceState(new IdleState(), JumpInPlaceState.JumpSize.Small, JumpOffPuddle))) puddle.Splash(GetMuddy);
        });
    }

    private void JumpOffPuddle() => WhenIdle(() =>
    {
        if (AttachPoint is GrowOffPuddleAttachPoint puddle
            && JumpTo(puddle.JumpOffTransform, jumpTime, Utils.JumpCurve, doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main)))) Detach();
    });

    public void FallOver()
    {
        if (IsAttached || IsDragging) return;
        if (IsHoldingTwoHandedProp) HeldProps.OfType<BaseProp>().FirstOrDefault()?.Release();
        WhenIdle(() =>
        {
            // Right before a plot its head would land in the pumpkin, and right behind one nobody would see it laugh.
            if (IsTaken(Behind(feetToNeck)) || IsBehindPumpkin(Behind(feetToFace), besidePumpkin)) Celebrate();
            else TrySetState(new GrowOffFallOverState(new IdleState(), () => WhenIdle(() => Celebrate())));
        });

        Vector3 Behind(float way) => Transform.Position - Transform.Forward * way;
    }

    public void GetMuddy()
    {
        isMuddy = true;
        materialsColorHelper.Display();
    }

    public void HideMudOnWatering() => materialsColorHelper.FadeMud();
    public void HideMudInstantly() => materialsColorHelper.HideInstant();

    private void HandleMudFades() => isMuddy = false;
}

/// <summary>A hand to the forehead: not again!</summary>
public class GrowOffExasperatedState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Exasperated", "Exasperated", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>Knocked over by a pumpkin that pops out of the earth.</summary>
public class GrowOffFallOverState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Fall-Over", "FallOver") { EndsIdling = true }, nextState, doOnComplete, doAlways);
