namespace Mabbo.BirthdayParty;

/// <summary>A teddy that makes rude noises.</summary>
public sealed class CakeTimeTeddy : CakeTimeToy
{
    public static readonly Template<CakeTimeTeddy> Template = new("Teddy", (teddy, parts) =>
    {
        var look = parts.Spot("Look");
        parts.Add(Toys.Teddy(), scale: .9f, under: look);
        // Held by its head, it leaves the cheek free.
        parts.With<InHand>(held => (held.look, held.place) = (look, new(0, -.6f, 0)));
        CakeTimeGrabAndTurnInteraction.Invite(parts);
        (teddy.holdPosition, teddy.dragRotation, teddy.roomOnGround) = (HoldPosition.RightHand, new(0, 180, 0), new(1.5f, 2));
        (teddy.toTheLeft, teddy.toTheRight, teddy.goesLeft) = (1.6f, 1.6f, true);
        parts.TouchBox(new(0, .65f, 0), new(1.1f, 1.4f, 1));
    });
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
