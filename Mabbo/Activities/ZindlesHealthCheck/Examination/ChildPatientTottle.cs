/*
 * Ties a child figure to one teddy, which is shown and hidden together with it. TakeBody makes the
 * place in the left arm, GiveToy puts the teddy there, and the prop holder turns a tap into a
 * heartbeat check. toyProp must be set before Awake, which already hides it.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A child that has brought its teddy: tapped with the teddy in its arm, it wants its heart to be heard.</summary>
public class ChildPatientTottle : PatientTottle
{
    public LetsTakeALookTeddyProp toyProp;
    public LetsTakeALookHoldingPoint toyHoldPoint;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        toyHoldPoint = body.LeftHand.Add("Holds the teddy").Add<LetsTakeALookHoldingPoint>();
        toyHoldPoint.holdPosition = HoldPosition.LeftHand;
        // LetsTakeALookHoldingPoint seats its guest on alternateParent, so this offset, not the
        // hand itself, decides where the teddy sits.
        toyHoldPoint.alternateParent = body.LeftHand.Add("Teddy", new(0, -.3f, .12f));
    }

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new LetsTakeALookTeddyPropHolder(auscultationController, toyProp));
        base.AddPropHolderComponents();
    }

    protected override void Awake()
    {
        base.Awake();
        toyProp.Transform.Active = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (toyProp.Exists()) toyProp.Transform.Active = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (toyProp.Exists()) toyProp.Transform.Active = false;
    }

    public void GiveToy() => toyProp.AttachToPoint(toyHoldPoint);
}

/// <summary>Holds one teddy. A tap asks the doctor to listen.</summary>
public class LetsTakeALookTeddyPropHolder(AuscultationController auscultationController, IAttachable toy) : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject == toy;
    public override void HandlePropHeld() { }
    public override void HandlePropReleased() { }
    /// <summary>
    /// True also while a check runs already, though nothing new starts then; false if something
    /// other than the doctor or this patient occupies the lounger.
    /// </summary>
    public override bool DidPerformTapReaction() => tottle is PatientTottle patient && auscultationController.PerformHeartbeatCheck(patient);
}
