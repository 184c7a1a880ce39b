namespace Mabbo.BirthdayParty;

/// <summary>Where a guest carries the guitar; on the stool there is no room for it.</summary>
public sealed class CakeTimeGuitarHoldingHoldPoint : AlternateParentPropHoldPoint
{
    public CakeTimeTottle tottle;

    public override bool CanAttach(IAttachable item) => !tottle.IsAttached && base.CanAttach(item);
}

/// <summary>Where the guitar sounds.</summary>
public sealed class CakeTimeGuitarPlayingHoldPoint : PropHoldPoint;

/// <summary>Every bite leaves cake in the face.</summary>
public sealed class CakeTimeCakeHolder : DefaultFoodHolder
{
    protected override bool SetEatingState()
    {
        bool doesEat = base.SetEatingState();
        if (doesEat && tottle is CakeTimeTottle guest) guest.SetMessyFace(Dice.Value <= .5f ? food!.color1 : food!.color2);
        return doesEat;
    }

    protected override void HandleFoodConsumed(Food eaten)
    {
        if (eaten.TryGetComponent<CakeTimeCake>(out var cake)) cake.Eat();
        base.HandleFoodConsumed(eaten);
    }
}

/// <summary>A tap on the guitar, or on whoever carries it, is answered with a tune.</summary>
public sealed class CakeTimeGuitarHolder : DefaultGuitarHolder
{
    public override void HandlePropHeld()
    {
        prop?.OnTap += HandleTap;
        // It takes a while to write a song, and the child may light the candle at once.
        if (tottle is CakeTimeTottle guest) Sounds.Prepare([guest.FullBirthdaySong, .. guest.oneShotAudios.Select(tune => tune.Id)]);
        if (prop?.AttachPoint is CakeTimeGuitarPlayingHoldPoint) tottle.TrySetState(new PlayingGuitarState());
    }

    public override void HandlePropReleased()
    {
        prop?.OnTap -= HandleTap;
        if (tottle.CurrentState is PlayingGuitarState) tottle.TrySetState(new IdleState());
    }

    public override bool DidPerformTapReaction()
    {
        if (tottle is CakeTimeTottle { IsPlayingGuitar: false } guest) guest.PlayGuitar();
        return true;
    }

    private void HandleTap(ITouchable touchable) => DidPerformTapReaction();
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
