namespace Mabbo.BirthdayParty;

/// <summary>A teddy that makes rude noises.</summary>
public sealed class CakeTimeTeddy : BaseProp
{
    public static readonly Template<CakeTimeTeddy> Template = new("Teddy", (teddy, parts) =>
    {
        var look = parts.Spot("Look");
        parts.Add(Toys.Teddy(), scale: .9f, under: look);
        // Held by its head, it leaves the cheek free.
        parts.With<InHand>(held => (held.look, held.place) = (look, new(0, -.6f, 0)));
        CakeTimeGrabAndTurnInteraction.Invite(parts);
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.RightHand, new(0, 180, 0));
        parts.TouchBox(new(0, .65f, 0), new(1.1f, 1.4f, 1));
    });

    private const float besideFeet = 1.6f, beforeFeet = 3;

    private Vector3 home;

    protected override void Start()
    {
        base.Start();
        home = originalPosition;
    }

    /// <summary>Whoever has fetched it stands right behind its home: there a cake in his hands would hide its face.</summary>
    protected override void ReturnToOriginalPosition()
    {
        var feet = Scene.FindAll<CakeTimeTottle>().Select(guest => guest.Transform.Position)
            .Where(feet => MathF.Abs(feet.X - home.X) < besideFeet && feet.Z - home.Z < beforeFeet).ToList();
        SetOrigin(feet.Count > 0 ? home with { X = feet.Min(place => place.X) - besideFeet } : home, originalRotation);
        base.ReturnToOriginalPosition();
    }
}

/// <summary>Squeeze the teddy, and somebody blushes.</summary>
public sealed class CakeTimeTeddyHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is CakeTimeTeddy;
    public override void HandlePropHeld() => prop?.OnTap += HandleTeddyTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleTeddyTap;
    public override bool DidPerformTapReaction() => DoPerform();

    /// <summary>On the stool it is only cheered with.</summary>
    public bool DoPerform() => !tottle.IsTapHandled && tottle is CakeTimeTottle guest && (guest.Fart() || guest.Cheer());

    private void HandleTeddyTap(ITouchable touchable) => DoPerform();
}
