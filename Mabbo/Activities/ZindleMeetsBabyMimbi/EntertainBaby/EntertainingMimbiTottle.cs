using Mabbo.AI;
using Mabbo.Tottle.AI;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Mummy or one of the children: brings the baby whatever it is given.</summary>
public sealed class EntertainingMimbiTottle : MabboTottle
{
    public BaseMimbiTottle mimbi;
    public EntertainingMimbiPram pram;

    /// <summary>To one side of the baby's seat and before it, where one hides neither the baby nor what it gets.</summary>
    private static readonly Vector3 besideSeat = new(1.8f, 0, -1.6f);
    /// <summary>Level with a baby in somebody's arms: farther forward one would hide it, and nearer to it one would be behind it.</summary>
    private static readonly Vector3 besideArms = new(2.2f, 0, 0);
    /// <summary>The outer cheek of a baby in its arms, and the inner end of its mouth, which the rim of the pram hides first.</summary>
    private static readonly Vector3 cheekOnTheArm = new(1.5f, 1.75f, -.9f), mouthOnTheArm = new(.2f, 1.45f, -.7f);
    private static readonly Vector3 leftHand = new(1, 1.4f, -.5f), rightHand = leftHand with { X = -leftHand.X };
    /// <summary>Nearer to it a toy covers an eye.</summary>
    private const float besideFace = 1.4f;
    private const float cheek = .8f, chinBelowNose = .7f;
    private const float shortestJump = 1, longestJump = 4, heels = .5f;

    private Transform mainCamTransform = null!;
    private Transform? giftPlace;

    private bool IsHoldingMimbi => HeldProps.Contains(mimbi.wrapperProp);

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        var walker = Transform.Add<GroundWalker>();
        Transform.Add<NavmeshAiAgent>(agent => agent.agent = walker);
    }

    protected override void Awake()
    {
        base.Awake();
        mainCamTransform = Camera.Main;
    }

    // With its chin behind the rim it would seem to sit in the pram. When it turns to the baby, its face must not be behind the pram's hood.
    // A baby in its arms wants to be seen, too: its head would be in the hood. And a teddy that the child gives it must not be gone.
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && base.CanBeSeenAt(place, face.Add(y: -chinBelowNose))
        && base.CanBeSeenAt(place, face.Add(x: MathF.CopySign(cheek, pram.Transform.Position.X - place.X)))
        && (!IsHoldingMimbi || base.CanBeSeenAt(place, place + cheekOnTheArm) && base.CanBeSeenAt(place, place + mouthOnTheArm))
        && (!IsHoldingLeftHandProp || base.CanBeSeenAt(place, place + leftHand))
        && (!IsHoldingRightHandProp || base.CanBeSeenAt(place, place + rightHand));

    /// <summary>Put down behind the pram's hood it would be gone: it hops out at once.</summary>
    public override bool IsWithinSomething(Vector3 place) =>
        base.IsWithinSomething(place) || !base.CanBeSeenAt(place, place + HeadTransform.Position - Transform.Position);

    // Nor does it go where its teddy would be before the baby's face.
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place)
        && !(IsHoldingLeftHandProp && IsBeforeBaby(place + leftHand)) && !(IsHoldingRightHandProp && IsBeforeBaby(place + rightHand));

    private bool IsBeforeBaby(Vector3 toy)
    {
        var face = mimbi.Face();
        return toy.Z < face.Z && Vector3.Distance(Utils.InSightLine(face, toy.Z), toy) < besideFace;
    }

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new MimbiMilkDrinkHolder());
        propHolderFactory.AddPropHolderComponent(new MimbiToyHolder());
    }

    /// <summary>Off a seat it also jumps with full hands.</summary>
    protected override bool CanEnterState(ITottleState? state) => state is JumpingState && IsHoldingProp ? !IsDragging : base.CanEnterState(state);

    public override bool Laugh(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingProp ? IsIdle && TrySetState(new LaughingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Laugh(doOnComplete, doAlways);

    protected override void HandleTap()
    {
        base.HandleTap();
        if (IsIdle && IsHoldingProp) WaveHolding();
    }

    /// <summary>All that it holds goes home.</summary>
    public void PutEverythingDown()
    {
        foreach (var prop in HeldProps.OfType<BaseProp>()) prop.Release();
    }

    public void WaveHolding() => TrySetState(new WavingHoldingState(new IdleState()));

    /// <summary>Off its seat, if it has one, and ready to go.</summary>
    public IEnumerator GetUp()
    {
        yield return Wait.Until(() => IsIdle);
        if (IsAttached) JumpOut();
        yield return Wait.Until(() => IsIdle);
    }

    /// <summary>Off its seat, and over whatever it hides behind.</summary>
    private bool JumpOut(Action? doOnComplete = null)
    {
        float way = shortestJump;
        while (way < longestJump && IsWithinSomething(Transform.Position.Add(z: heels - way) with { Y = GroundLevel })) way += shortestJump / 4;
        return this.TryJumpFromAttachPoint(way, doOnComplete: doOnComplete);
    }

    /// <returns>Whether it sets out.</returns>
    public bool TryGivePropToMimbi()
    {
        if (!IsHoldingProp) return false;
        return IsAttached ? JumpOut(() => WhenIdle(() => TakePropToMimbi())) : TakePropToMimbi();
    }

    private bool TakePropToMimbi()
    {
        var place = FindGiftPlace();
        return Seek(place ?? mimbi, stoppingDistance: place != null ? .5f : 1.5f, doOnComplete: () => Do(GiveProp()),
            cancelCondition: () => !IsHoldingProp);
    }

    /// <summary>Where one sees both; null if the baby lies on the floor.</summary>
    private Transform? FindGiftPlace()
    {
        // Behind the hood nobody would see what the baby gets, and behind the baby nobody would see who brings it.
        if (pram.babyPlace.IsOccupiedBy(mimbi.wrapperProp)) return Transform.Position.X < pram.Transform.Position.X ? pram.givingPlace : pram.besideHandle;
        if (mimbi.wrapperProp.AttachPoint is not { } place) return null;
        var seat = mimbi.Transform.Position;
        var side = place is PropHoldPoint ? besideArms : besideSeat;
        if (Transform.Position.X < seat.X) side.X = -side.X;
        giftPlace ??= Scene.Create($"{Name} beside the baby");
        giftPlace.Position = Utils.InsidePicture(this, (seat + side) with { Y = GroundLevel });
        return giftPlace;
    }

    private IEnumerator GiveProp()
    {
        yield return Wait.Until(() => IsIdle);
        yield return this.TurnToWithBuilder(mimbi);
        yield return Wait.Until(() => IsIdle && mimbi.IsIdle);
        if (HeldProps.FirstOrDefault() is not BaseProp prop || mimbi.GetHoldPointFor(prop, onlyIfAvailable: false) is not { } hand) yield break;
        // The new thing is always the best.
        foreach (var old in mimbi.HeldProps.OfType<BaseProp>()) old.Release();
        prop.TryHopToAttachPoint(hand, height: 0, duration: .33f, onComplete: () => WhenIdle(() => TurnTo(mainCamTransform)));
    }
}
