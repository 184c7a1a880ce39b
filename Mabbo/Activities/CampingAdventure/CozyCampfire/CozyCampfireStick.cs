namespace Mabbo.CampingAdventure;

/// <summary>Firewood. It hides somewhere in the camp, can be stacked in a child's arms, and ends in the fire.</summary>
public class CozyCampfireStick : BaseProp, IStackableProp
{
    private const float thickness = .17f, length = 1.5f;
    private const float hopHeight = .6f, hopTime = .3f;

    private static readonly Model look = new("Firewood", kit =>
    {
        Stones.Log(length, thickness).Build(kit);
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(.2f, thickness * 1.4f, -.08f), new(.36f, thickness * 2.6f, -.2f), new(.5f, thickness * 3, -.26f)], t => .075f - .03f * t, 7)
            .Paint(Palette.Leaf, .4f).At(.56f, thickness * 3.3f, -.28f, roll: 35).Ball(.17f, .05f, .1f, 3);
    });

    public static readonly Template<CozyCampfireStick> Template = new("Stick", (stick, parts) =>
    {
        parts.Add(look).Get<MeshRenderer>()!.ContactShade = .7f;
        stick.stackPoint = parts.Add<CozyCampfireStickAttachPoint>("Top", new(0, thickness * 2, 0));
        stick.stackPoint.stick = stick;
        stick.revealParticleSystem = parts.Add(SceneEffects.Glitter, new(0, .3f, -.3f));
        (stick.revealParticleSystem.PlaysAtOnce, stick.revealParticleSystem.Loops, stick.revealParticleSystem.RateOverTime) = (false, false, 0);
        (stick.revealParticleSystem.Bursts, stick.revealParticleSystem.Transform.Layer) = ([(0, 9)], Layers.Default);
        stick.holdPosition = HoldPosition.BothHands;
        stick.dragRotation = new(0, 180, 12);
        stick.groundLevel = .15f;
        stick.armLiftAmount = .5f;
        parts.TouchBox(new(0, thickness, 0), new(1.9f, .9f, 1));
        parts.With<CozyCampfireLogSeekTapAction>(way => way.shouldTurnToCameraAfter = true);
        parts.With<BaseHoldableInteraction>();
        parts.With<CozyCampfireTapPlayLog>();
    });

    public ParticleSystem revealParticleSystem;
    public CozyCampfireStickAttachPoint stackPoint;

    /// <summary>It has fallen into the fire.</summary>
    public event Action<CozyCampfireStick>? OnStickAttached;

    /// <summary>The place in the fire to which it is thrown.</summary>
    public CozyCampfireBaseStickAttachPoint CampfireAttachPoint { get; set; } = null!;
    public CozyCampfireTowerActivity? TowerActivity { get; private set; }
    /// <summary>It lies there, and nobody has it.</summary>
    public bool IsWaiting => Transform.IsActive && IsTouchable && !IsDragging && !IsAttached;

    BaseProp IStackableProp.Prop => this;
    AttachPoint IStackableProp.StackPoint => stackPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    public void SetTowerActivity(CozyCampfireTowerActivity tower) => TowerActivity = tower;
    public void ResetTowerActivity() => TowerActivity = null;

    // Its home is where it was hidden, whoever has picked it up before its first step.
    protected override void Start() { }

    public void SetHidingPlace(Transform place)
    {
        Transform.Active = true;
        Transform.SetParent(place, keepPlace: false);
        Transform.SetPlace(place.Position, place.Rotation);
        // On a narrow screen the outer places are cut.
        Transform.Position = Utils.InsidePicture(Transform, place.Position);
        SetOrigin(Transform.Position, place.EulerAngles);
        revealParticleSystem.Play();
    }

    /// <summary>What lies on it goes home first.</summary>
    public override void Release()
    {
        ReleaseWhatLiesOnIt();
        base.Release();
    }

    private void ReleaseWhatLiesOnIt()
    {
        if (stackPoint.Attached is CozyCampfireStick above) above.Release();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        switch (point)
        {
            // While a finger holds it, it may still be taken away again.
            case CozyCampfireBaseStickAttachPoint when !IsDragging:
                Burn();
                break;
            case CozyCampfireStickAttachPoint { Stick.TowerActivity: { } tower }:
                Sounds.Play(SFX.emb_brick_click, Transform);
                tower.AddToTower(this);
                break;
            case CozyCampfireLogHoldPoint:
                Sounds.Play(SFX.emb_brick_click, Transform);
                break;
        }
    }

    // Into the fire and onto others it hops.
    protected override bool SitsDownInHaste(AttachPoint place) => place is PropHoldPoint;

    protected override void HandleDragEnd(Finger finger)
    {
        if (AttachPoint is CozyCampfireBaseStickAttachPoint) Burn();
        // However quickly a finger throws it there, it does not miss.
        else if (IsAttached || !TryHopTo(finger.FindPlaceFor(Transform.Position, PlacesForFinger))) base.HandleDragEnd(finger);
    }

    /// <summary>Arms that carry a stick already would only hide the place on top of it.</summary>
    protected override IReadOnlyList<AttachPoint> PlacesForFinger => [.. attachPoints.Where(place => place.CanAttach(this))];

    private bool TryHopTo(AttachPoint? place) =>
        place != null && place.CanAttach(this) && (place is not PropHoldPoint hand || hand.CanHoldProp(this))
        && this.TryHopToAttachPoint(place, hopHeight, hopTime);

    private void Burn()
    {
        ReleaseWhatLiesOnIt();
        Sounds.Play(SFX.cmp_campfire_log_puff, Transform);
        OnStickAttached?.Invoke(this);
    }
}

/// <summary>A place in the fire.</summary>
public class CozyCampfireBaseStickAttachPoint : AttachPoint;

/// <summary>On top of a stick; free only while somebody carries that.</summary>
public class CozyCampfireStickAttachPoint : AttachPoint
{
    public CozyCampfireStick stick;

    public CozyCampfireStick Stick => stick;

    public override bool CanAttach(IAttachable item) =>
        item != stick && base.CanAttach(item) && stick.IsAttached && stick.AttachPoint is not CozyCampfireBaseStickAttachPoint;
}

/// <summary>Calls the nearest child that has its arms free.</summary>
public class CozyCampfireTapPlayLog : TapPlayBaseProp
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => tottle.IsActionableState && !tottle.Tottle.HeldProps.Exists(held => held is CozyCampfireStick)))
        ?? base.GetNearestAvailableTottle();
}

/// <summary>Whoever has sticks already throws those first.</summary>
public class CozyCampfireLogSeekTapAction : BaseSeekTapAction
{
    private TapPlayTottleBehaviour? tappedTottle;

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        tappedTottle = tottle;
        if (tappedObject.Touchable is not CozyCampfireStick tapped || tapped.AttachPoint is PropHoldPoint) return;
        if (tottle.Tottle.HeldProps.OfType<CozyCampfireStick>().FirstOrDefault() is not { } held) base.PerformTapAction(tappedObject, tottle);
        else if (tottle.Tottle is CozyCampfireCollectingTottle child) child.ThrowLog(held, () => PerformTapAction(tappedObject, tottle));
    }

    public override bool ShouldReleaseCurrentProps() =>
        tappedTottle == null ? shouldReleaseCurrentProps : !tappedTottle.Tottle.HeldProps.Exists(held => held is CozyCampfireStick);
}
