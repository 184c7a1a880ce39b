using static Mabbo.Tottle.States.JumpInPlaceState;

namespace Mabbo.GetReadyForTheDay;

// What the children do once they are awake: jump on their beds, get their toys, dance.
public sealed partial class WakeUpSceneController
{
    private const float bopInterval = 2;

    private Routine? childBoppingRoutine;

    private Child? ChildOf(object part) => Children.FirstOrDefault(child => part == child.tottle || part == child.wardrobe || part == child.toy);

    private void RemoveBlanket(MabboTottle tottle)
    {
        if (ChildOf(tottle) is not { } child) return;
        child.blanket.FallOnBed();
        child.bed.OnJump -= RemoveBlanket;
    }

    /// <summary>Nobody dresses under a blanket.</summary>
    private void HandleOutfitChanged(ITouchable touchable)
    {
        touchable.OnTap -= HandleOutfitChanged;
        ChildOf(touchable)?.blanket.FallOnBed();
    }

    private void HandleDetachedFromBed(MabboTottle tottle)
    {
        RemoveBlanket(tottle);
        if (boomBox.IsPlaying && tottle is WakeUpTottle child) child.WhenIdle(() => child.Exercise());
    }

    /// <summary>The heavier, the harder the room shakes.</summary>
    private void HandleJumpImpact(MabboTottle tottle)
    {
        if (tottle.CurrentState is not JumpInPlaceState jump) return;
        float magnitude = jump.Size switch { JumpSize.Small => .1f, JumpSize.Medium => .2f, _ => .3f };
        if (tottle == daddyHobbin) ZindleLaughsAtDaddy();
        this.ShakeCamera(magnitude * (tottle == daddyHobbin ? 2.5f : tottle == mummyHobbin ? 1 : .75f), zoom: 0);
    }

    private void ZindleLaughsAtDaddy()
    {
        const string line = VO.emb_zindle_catchphrase_sillydaddy_lowchance;
        if (!Sounds.IsPlaying(line, zindle.tottle) && Dice.Value > .65f) zindle.tottle.Say(line);
    }

    private void HandlePropHeld(MabboTottle tottle, IAttachable item, PropHoldPoint hand)
    {
        if (tottle is not WakeUpTottle child || ChildOf(child) is not { } owner) return;
        if (child.IsSitting)
        {
            child.Stand();
            RemoveBlanket(child);
        }
        if (item == owner.toy) child.Say(owner.toyLine);
    }

    /// <summary>A tapped toy jumps into the arms of a child that cannot come, first of all of its own.</summary>
    private void HandleToyTap(ITouchable touchable)
    {
        if (ChildOf(touchable) is not { } owner || owner.toy.IsAttached || !WaitsForToy(owner)) return;
        var (toy, other) = (owner.toy, owner == zindle ? tobble : zindle);
        if (TryHopTo(owner, toy)) return;
        if (!WaitsForToy(other)) StartRoutine(Fetch(other.tottle, toy));
        else TryHopTo(other, toy);
    }

    private static bool WaitsForToy(Child child) => child.tottle.IsAttached || child.tottle.IsHoldingProp;

    private static bool TryHopTo(Child child, BaseProp toy)
    {
        if (child.tottle.GetHoldPointFor(toy, onlyIfAvailable: false) is not { } hand || !toy.TryHopToAttachPoint(hand, height: 1.5f, duration: .25f))
            return false;
        Sounds.Play(SFX.emb_item_transition, toy);
        return true;
    }

    private static IEnumerator Fetch(MabboTottle child, BaseProp toy)
    {
        var way = child.SeekWithBuilder(toy).DoRun(true);
        yield return way;
        if (!way.IsComplete || toy.IsAttached || toy.IsDragging || !child.TryPickUp(toy)) yield break;
        yield return child.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>Music: everybody up. When it ends, the beds are for jumping again, or for sitting in the dark.</summary>
    private void ToggleExercise()
    {
        bool isPlaying = boomBox.IsPlaying;
        // Of two tunes at once nobody has any joy.
        transitionData!.ChangeMusic(isPlaying ? "" : music);
        foreach (var child in Children)
        {
            child.tottle.SetReadyForExercise(isPlaying);
            child.bed.SetBedState(isPlaying ? WakeUpBed.BedState.Exit : curtains.IsOpen ? WakeUpBed.BedState.Jump : WakeUpBed.BedState.Sit);
            if (!isPlaying && child.tottle.CurrentState is DancingIdleState) child.tottle.TrySetState(new IdleState());
            child.blanket.FallOnBed();
        }
        if (isPlaying) ChildBopping();
        else StopRoutine(ref childBoppingRoutine);
    }

    /// <summary>With the face to the child: whoever has just stepped aside would hide behind the toy in its hand.</summary>
    private static void Dance(MabboTottle tottle)
    {
        if (tottle.IsAttached || TurnToObjectState.IsFacing(Camera.Main, tottle)) tottle.TrySetState(new DancingIdleState());
        else tottle.TurnTo(Camera.Main);
    }

    private void ChildBopping() => StartRoutine(ref childBoppingRoutine, Bop());

    private IEnumerator Bop()
    {
        while (true)
        {
            foreach (var child in Children)
                if (boomBox.IsPlaying && child.tottle is { IsIdle: true, CurrentState: not (DancingIdleState or StepAsideState) }) Dance(child.tottle);
            yield return Wait.Seconds(bopInterval);
        }
    }
}
