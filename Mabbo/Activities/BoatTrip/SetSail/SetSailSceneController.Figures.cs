namespace Mabbo.BoatTrip;

// What the crew does between two throws.
public sealed partial class SetSailSceneController
{
    private const float safeDistance = 4.2f, looksAtDragged = 6, besideLuggage = .95f, besideTottle = 1.6f;

    public bool IsTottleOnBoat(MabboTottle tottle) => tottle.AttachPoint is { } place && boatAttachPoints.Contains(place);
    public bool IsTottleOnPier(MabboTottle tottle) => !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir;
    public MabboTottle GetTottleForPier() => zindle;

    /// <summary>Whoever stands there has it through his feet, or before them: what he holds would seem to lie on it.</summary>
    public bool IsLuggageAt(Vector3 place) =>
        activeProps.Exists(prop => prop is { IsBusy: false, IsLyingStill: true } && IsAtFeet(prop.Transform.Position, place));

    private static bool IsAtFeet(Vector3 luggage, Vector3 feet)
    {
        // Nobody steps back from it into the ropes: from there one would see his feet again.
        var seen = luggage.Z < feet.Z ? Utils.InSightLine(feet with { Z = Harbour.PlayDepth }, luggage.Z) : feet;
        return Vector2.Distance(luggage.XZ(), seen.XZ()) < besideLuggage;
    }

    /// <summary>What appears there would fall on somebody or something on the quay, or seem to come out of the belly of whoever is aboard.</summary>
    public bool IsTaken(Vector3 place) => IsLuggageAt(place) || tottles.Exists(tottle => IsBeside(tottle, place));

    public bool IsSomebodyAt(Vector3 place) => tottles.Exists(tottle => !tottle.IsAttached && IsBeside(tottle, place));

    private static bool IsBeside(SetSailTottle tottle, Vector3 place) => MathF.Abs(tottle.Transform.Position.X - place.X) < besideTottle;

    public void GrandpaWave() => grandpa.WaveAt(zindle);
    // Waits for its first user.
    public void TottlesLaugh() => OneAfterTheOther(.28f, tottle => tottle.Laugh());
    public void TottlesWave() => OneAfterTheOther(.28f, tottle => tottle.WaveAt(mainCam));
    public void TottlesCheer() => OneAfterTheOther(.24f, tottle =>
    {
        // Whoever has just thrown something into the boat has his back to the child.
        if (!IsTottleOnPier(tottle) || !tottle.TurnTo(mainCam, () => tottle.WhenIdle(() => tottle.Celebrate()))) tottle.Celebrate();
    });

    /// <summary>Whoever could do something next waves; if nobody holds anything, the things call for themselves.</summary>
    public override void HandleTimeOut()
    {
        foreach (var tottle in tottles.Where(IsTottleOnPier)) tottle.TurnTo(mainCam);
        if (tottles.Find(tottle => IsTottleOnBoat(tottle) && tottle.IsHoldingProp) is { } ready)
        {
            ready.WaveAt(mainCam);
            return;
        }
        var holder = tottles.Find(tottle => IsTottleOnPier(tottle) && tottle.IsHoldingProp);
        if (holder != null && tottles.Find(IsTottleOnBoat) is { } catcher)
        {
            catcher.WaveAt(mainCam);
            return;
        }
        if (holder != null) holder.WhenIdle(() => holder.WaveAt(mainCam));
        else if (!IsFullyLoaded && !tottles.Exists(tottle => tottle.IsHoldingProp)) CallWithThings();
        if (!IsFullyLoaded) return;
        zindle.WaveAt(mainCam);
        grandpa.SetTemporaryObjectOfInterest(mainCam, 2.5f, overrideCurrent: true);
    }

    /// <summary>The tower shivers, and some of what lies about hops.</summary>
    private void CallWithThings()
    {
        wobblingTowerActivity.HandleTimeouts();
        activeProps.Shuffle();
        int count = Dice.Range(1, Math.Max(2, activeProps.Count));
        foreach (var prop in activeProps.Where(prop => !wobblingTowerActivity.Contains(prop) && !prop.IsAttached && !prop.IsDragging).Take(count))
        {
            this.PlayFlat(SFX.emb_prompt);
            prop.Wobble();
        }
    }

    private void HandleObjectDragBegin(ITouchable touchable, Finger finger)
    {
        CancelTimeout();
        if (touchable is not SetSailProp prop) return;
        foreach (var tottle in tottles.Where(tottle => !tottle.IsHoldingProp)) tottle.SetTemporaryObjectOfInterest(prop, looksAtDragged, overrideCurrent: true);
    }

    private void HandleObjectDragEnd(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        if (touchable is not SetSailProp { IsAttached: false } prop) return;
        foreach (var tottle in tottles.Where(tottle => IsTottleOnPier(tottle) && tottle.Head.ObjectOfInterest == prop.Transform))
            tottle.Head.ObjectOfInterest = null;
    }

    /// <summary>The tower comes down: laughter from the boat, and whoever stands next to it runs first.</summary>
    private void HandleWobbleTowerReaction()
    {
        // Whatever falls with it says so too.
        if (!Sounds.IsPlaying(SFX.bot_brick_tower_collapse)) Sounds.Play(SFX.bot_brick_tower_collapse, wobblingTowerActivity.startingAttachPoint);
        foreach (var tottle in tottles)
        {
            if (!IsTottleOnPier(tottle)) tottle.Laugh();
            else tottle.Flee(wobblingTowerActivity.startingAttachPoint, safeDistance, doRun: true, doAlways: () => tottle.WhenIdle(() =>
                tottle.TurnTo(mainCam, doOnComplete: () => tottle.WhenIdle(() => tottle.Laugh()))));
        }
    }

    private void OneAfterTheOther(float longestDelay, Action<SetSailTottle> act)
    {
        foreach (var tottle in tottles) StartRoutine(Utils.DoAfter(Dice.Range(0, longestDelay), () => act(tottle)));
    }
}
