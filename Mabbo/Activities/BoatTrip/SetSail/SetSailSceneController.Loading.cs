namespace Mabbo.BoatTrip;

// A game from its new tower to the departure: what is packed, who comes aboard.
public sealed partial class SetSailSceneController
{
    private const float swallowDelay = 1, swallowTime = .6f, hopTime = 1, hopHeight = 3.4f, zoomTime = 2.6f, postRises = .6f;

    /// <summary>Each port hole takes its own time.</summary>
    private readonly Dictionary<AttachPoint, Routine> pendingSwallows = [];
    private SetSailProp? leftOver;
    private Routine? zoom, zindleBoards, grandpaBoards, lastOnes;
    private float zoomed;

    public bool IsZooming => zoom is { IsRunning: true };
    private IEnumerable<IResetable> Resetables => resetables.Select(thing => thing.Get<IResetable>()).OfType<IResetable>();

    private void ResetLevel()
    {
        isSailingAway = false;
        Sounds.Stop(SFX.bot_boat_engine_idle_loop);
        CancelSwallowProp();
        StopRoutine(ref zoom);
        StopRoutine(ref zindleBoards);
        StopRoutine(ref grandpaBoards);
        StopRoutine(ref lastOnes);
        zoomed = 0;
        bell.Detach();
        bell.Transform.Active = bellPost.Active = false;
        swallowedPropsCount = 0;
        wobblingTowerActivity.ResetTower();
        SpawnRandomProps();
        foreach (var element in Resetables) element.ResetElement();
    }

    private void SpawnRandomProps()
    {
        KeepNewestLeftOver();
        activeProps.Clear();
        List<ITemplate<SetSailProp>> game = [.. permentantProps];
        randomProps.Shuffle();
        if (game.Count <= spawningMaxProps) game.AddRange(randomProps.Take(swallowedMaxProps - game.Count));
        game.Shuffle();
        foreach (var template in game)
        {
            var prop = Create(template, before: MakeReady);
            AddActiveProp(prop);
            wobblingTowerActivity.AddToTower(prop);
        }
        AddActiveProp(suitcase);
    }

    /// <summary>It lies about until the next departure; older ones make room.</summary>
    private void KeepNewestLeftOver()
    {
        foreach (var prop in activeProps.Where(prop => prop != suitcase && prop.Exists()).ToArray())
        {
            RemoveFromGame(prop);
            RemovePropListeners(prop);
            if (leftOver.Exists()) leftOver.Transform.Destroy();
            leftOver = prop;
        }
    }

    /// <summary>Shows a thing the places to which it can go, and those who may fetch it.</summary>
    public void MakeReady(SetSailProp prop)
    {
        prop.pierEdgePosition = pierEdgePosition;
        prop.AddHandsOf(zindle, grandpa);
        prop.AddAttachPoints(portHoleAttachPoints);
        prop.Transform.Add<SetSailSeekAction>(way =>
        {
            way.jumpTarget = jumpTarget;
            way.jumpDuration = .65f;
            way.shouldRun = true;
            way.shouldTurnToCameraAfter = true;
        });
        prop.Transform.Add<BaseHoldableInteraction>();
        prop.Transform.Add<SetSailTapPlayProp>(calls => calls.tottles = [zindle.Get<TapPlayTottleBehaviour>()!, grandpa.Get<TapPlayTottleBehaviour>()!]);
    }

    private void AddActiveProp(SetSailProp prop)
    {
        activeProps.Add(prop);
        propRespawnActivity.AddProp(prop);
        RemovePropListeners(prop);
        prop.OnTap += HandleObjectTapped;
        prop.OnDragBegin += HandleObjectDragBegin;
        prop.OnDragEnd += HandleObjectDragEnd;
        prop.OnVisibilityChanged += HandleVisibilityChanged;
    }

    private void RemovePropListeners(SetSailProp prop)
    {
        prop.OnTap -= HandleObjectTapped;
        prop.OnDragBegin -= HandleObjectDragBegin;
        prop.OnDragEnd -= HandleObjectDragEnd;
        prop.OnVisibilityChanged -= HandleVisibilityChanged;
    }

    private void RemoveFromGame(SetSailProp prop)
    {
        activeProps.Remove(prop);
        propRespawnActivity.RemoveProp(prop);
        wobblingTowerActivity.OriginalProps.Remove(prop);
    }

    private void HandleItemAtatched(IAttachable item, AttachPoint point)
    {
        boat.BounceCharacter();
        if (item is not SetSailProp prop) return;
        prop.IsTouchable = false;
        prop.FitIntoPortHole(true);
        RemoveFromGame(prop);
        if (pendingSwallows.Remove(point, out var earlier)) earlier.Stop();
        pendingSwallows[point] = StartRoutine(Utils.DoAfter(swallowDelay, () =>
        {
            // From here on it is on its way, and nothing cancels it.
            pendingSwallows.Remove(point);
            SwallowProp(prop);
        }));
    }

    private void HandleItemDetatched(IAttachable item, AttachPoint point)
    {
        if (!pendingSwallows.Remove(point, out var waiting)) return;
        waiting.Stop();
        (item as SetSailProp)?.FitIntoPortHole(false);
    }

    public void CancelSwallowProp()
    {
        foreach (var waiting in pendingSwallows.Values) waiting.Stop();
        pendingSwallows.Clear();
    }

    private void SwallowProp(SetSailProp prop)
    {
        swallowedPropsCount++;
        if (AllItemsAboard) MaxPropsReached();
        TottlesCheer();
        StartRoutine(Swallow(prop));
    }

    /// <summary>Straight in through the port hole, and only then to its place in the hold.</summary>
    private IEnumerator Swallow(SetSailProp prop)
    {
        prop.IsTouchable = false;
        prop.Detach();
        prop.Transform.SetParent(null);
        Vector3 start = prop.Transform.Position, size = prop.Transform.LocalScale;
        yield return Utils.DoActionForDuration(swallowTime, t =>
        {
            var end = swallowedTargetPosition.Position;
            float way = Math.Clamp(Easing.Sinusoidal.InOut(t), 0, 1), inside = MathF.Min(1, way * 2), along = MathF.Max(0, way * 2 - 1);
            prop.Transform.Position = Vector3.Lerp(start, end, along) with { Z = float.Lerp(start.Z, end.Z, inside) };
            prop.Transform.LocalScale = Vector3.Lerp(size, size / 2, Math.Clamp(Easing.Sinusoidal.In(t), 0, 1));
        });
        RemoveProp(prop);
    }

    /// <summary>Nothing is forgotten on the quay: what lies there hops over the rail with the crew, also when the boat already casts off.</summary>
    private IEnumerator FollowCrew()
    {
        while (true)
        {
            // What flies is caught first.
            foreach (var prop in activeProps.Where(prop => prop.IsTouchable && !prop.IsDragging && !prop.IsAttached).ToArray())
                StartRoutine(HopAboard(prop));
            yield return Wait.NextStep;
        }
    }

    private IEnumerator HopAboard(SetSailProp prop)
    {
        RemoveFromGame(prop);
        prop.IsTouchable = false;
        prop.Get<Body>()!.IsKinematic = true;
        var start = prop.Transform.Position;
        yield return Utils.DoActionForDuration(hopTime, t =>
            prop.Transform.Position = Vector3.Lerp(start, swallowedTargetPosition.Position, Math.Clamp(t, 0, 1)).Add(y: Utils.Sin(t, 1, hopHeight)));
        RemoveProp(prop);
    }

    private void RemoveProp(SetSailProp prop)
    {
        RemoveFromGame(prop);
        RemovePropListeners(prop);
        prop.Transform.Active = false;
        if (prop != suitcase) prop.Transform.Destroy();
    }

    private void MaxPropsReached()
    {
        ResetTimeout();
        StartRoutine(ref zoom, ZoomOnBoat());
        confettiCelebration.PlayAllConfetti();
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
        StartRoutine(Utils.DoAfter(.2f, window.CloseWindow));
        StartRoutine(ref lastOnes, FollowCrew());
        if (zindleBoards is not { IsRunning: true })
            StartRoutine(ref zindleBoards, Board(zindle, zindleBoatAttachPoint, () => zindle.WhenIdle(() => zindle.WaveAt(mainCam))));
        if (grandpaBoards is not { IsRunning: true }) StartRoutine(ref grandpaBoards, Board(grandpa, grandpaDrivingAttachPoint, () =>
        {
            grandpa.WhenIdle(TakeWheel);
            Sounds.Play(SFX.bot_boat_engine_start, boat);
        }));
    }

    /// <summary>Nobody is left outside the picture. Another thing for a boat that is full already does not send the camera back to its start.</summary>
    private IEnumerator ZoomOnBoat()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Until(() => IsFullyLoaded);
        for (; zoomed <= zoomTime && IsActiveScene; zoomed += Time.StepSeconds)
        {
            CameraEffects.Instance.OverrideCameraCoordinates(exitCameraRef, Easing.Sinusoidal.InOut(zoomed / zoomTime));
            yield return Wait.NextStep;
        }
        // What comes back now must land in this smaller picture, or it is lost again at once.
        if (IsActiveScene) MeasurePicture();
    }

    /// <summary>Whoever still holds something puts it down. Once aboard he can be tapped, but no longer carried off.</summary>
    private IEnumerator Board(SetSailTottle tottle, AttachPoint place, Action whenAboard)
    {
        yield return Wait.Seconds(Dice.Range(.3f, .5f));
        bool isThere = place.IsOccupiedBy(tottle) && !tottle.IsDragging;
        if (!isThere)
        {
            tottle.IsTouchable = false;
            yield return tottle.JumpToPointWithBuilder(place, .6f, Utils.JumpCurve).AsErrand(withFreeHands: true);
            tottle.IsTouchable = true;
        }
        foreach (var prop in tottle.HeldProps.OfType<BaseProp>()) prop.Release();
        tottle.IsDraggable = false;
        if (!isThere) whenAboard();
    }

    /// <summary>Grandpa steers as soon as he is there. A quick child sends the boat off while he still stands elsewhere and holds something.</summary>
    private void TakeWheel()
    {
        if (!AllItemsAboard || !grandpaDrivingAttachPoint.IsOccupiedBy(grandpa)) return;
        grandpa.TrySetState(isSailingAway ? new DrivingLoopState() : new DrivingIdleState());
        if (!isSailingAway) grandpa.SetTemporaryObjectOfInterest(mainCam, 2.5f, overrideCurrent: true);
    }

    /// <summary>Off we go!</summary>
    private void Exit()
    {
        if (isSailingAway) return;
        isSailingAway = true;
        boat.Exit();
        bell.Transform.Active = bellPost.Active = true;
        bell.AttachToPoint(bellAttachPoint);
        bell.Transform.LocalScale = Vector3.Zero;
        // The post rises out of the deck, then the bell unfolds at its end.
        bellPost.LocalScale = new(1, 0, 1);
        bellPost.ScaleTo(1, postRises, Ease.OutBack);
        bell.ScaleTo(1, .25f, Ease.OutBack).Delay(postRises);
        grandpa.WhenIdle(TakeWheel);
        StartRoutine(Utils.DoAfter(postRises, () => zindle.WhenIdle(() =>
        {
            if (isSailingAway && zindle.TrySetState(new BellRingingState(new IdleState()))) bell.Ring();
        })));
        Sounds.Play(SFX.bot_boat_engine_driveoff_sequence, boat);
        grandpa.Say(VO.rem_grandpa_catchphrase_offwego);
    }

    /// <summary>The boat has left: the trip goes on, if the child still looks.</summary>
    public void AutomaticTransition() => StartRoutine(OnwardJourney.From(transitionData!.sceneIndex));
}
