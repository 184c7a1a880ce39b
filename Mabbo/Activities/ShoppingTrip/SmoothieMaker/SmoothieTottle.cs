namespace Mabbo.ShoppingTrip;

/// <summary>Mummy, who serves, and the children, who drink. All walk along the counter, on their own side of it.</summary>
public class SmoothieTottle : MabboTottle
{
    private const float servingDistance = 1, firstGulp = .4f, handing = .25f, laneWidth = .3f;

    /// <summary>Where one looks while drinking.</summary>
    public Transform faceDirectionTransform;
    /// <summary>She who serves stays between these, however far a finger pulls.</summary>
    public Transform? leftEnd, rightEnd;

    /// <summary>What is to be brought out, one after the other.</summary>
    private readonly Queue<(BaseProp Prop, IEnumerator Story)> errands = [];

    public bool IsHoldingSmoothie => HeldBottle != null;
    public SmoothieBottle? HeldBottle => HeldProps.OfType<SmoothieBottle>().FirstOrDefault();

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new SmoothieDrinkHolder());
        propHolderFactory.AddPropHolderComponent(new SmoothiePropIngredientHolder());
    }

    protected override bool CanEnterState(ITottleState? state)
    {
        switch (state)
        {
            case DrinkingState:
                if (IsInAir || IsDragging) return false;
                SetMessyMouth();
                return true;
            case WavingState: return IsIdle && !IsDragging;
            default: return base.CanEnterState(state);
        }
    }

    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (KeepToPlace(position), rotation);

    // Nor does she step aside any farther, or round the counter.
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place)
        && (leftEnd == null || KeepToPlace(place) == place && MathF.Abs(place.Z - leftEnd.Position.Z) < laneWidth);

    private Vector3 KeepToPlace(Vector3 position) => leftEnd == null || rightEnd == null ? position
        : position with { X = Math.Clamp(position.X, leftEnd.Position.X, rightEnd.Position.X) };

    public void SetMessyMouth()
    {
        if (HeldBottle is not { } bottle) return;
        var colour = bottle.Drink.color1;
        StartRoutine(Utils.DoAfter(firstGulp, () => (face as MessyMouthFace)?.SetMessyFace(colour)));
    }

    public void CleanMessyMouth() => (face as MessyMouthFace)?.SetAlpha(0);

    /// <summary>A sip, with the face to the child.</summary>
    /// <param name="doOnComplete">The sip is over.</param>
    /// <param name="doIfPrevented">Somebody was carried off before the first drop.</param>
    public bool TurnAndEat(Drink drink, Action<Drink> doOnComplete, Action? doIfPrevented = null)
    {
        bool hasTurned = false, doesDrink = false;
        return TrySetState(new TurnToObjectWhileHoldingState(faceDirectionTransform, () =>
        {
            hasTurned = true;
            WhenIdle(() =>
            {
                doesDrink = TryUse(drink.Get<BaseProp>()!, new DrinkingState(new IdleState(), drink, doOnComplete));
                if (doesDrink) drink.Sip();
            }, Otherwise);
        }, () =>
        {
            if (!hasTurned) Otherwise();
        }));

        void Otherwise()
        {
            if (!doesDrink) doIfPrevented?.Invoke();
        }
    }

    /// <summary>With the face to the child.</summary>
    public void ShakeSmoothie(SmoothieBottle smoothieBottle) => WhenIdle(() =>
    {
        if (!TurnTo(Camera.Main, doAlways: () => WhenIdle(Shake))) Shake();

        void Shake()
        {
            // Whoever has been sent to drink it meanwhile drinks.
            if (HeldBottle == smoothieBottle && IsIdle) TryUse(smoothieBottle, new ShakeHeldState(new IdleState()));
        }
    });

    /// <summary>Fetches the bottle from under the counter, shows it and puts it down.</summary>
    public void PullBottleOut(SmoothieBottle smoothieBottle, Transform serveSeekTarget, Action? doOnComplete = null) =>
        BringOut(smoothieBottle, PullOut(smoothieBottle, serveSeekTarget, doOnComplete));

    /// <summary>Puts a new fruit on the counter.</summary>
    public void ServePropIngredient(BasePropIngredient propIngredient, Transform serveSeekTarget, Action? doOnComplete = null) =>
        BringOut(propIngredient, Serve(propIngredient, serveSeekTarget, doOnComplete));

    private void BringOut(BaseProp prop, IEnumerator story)
    {
        if (errands.Any(errand => errand.Prop == prop)) return;
        errands.Enqueue((prop, story));
        if (errands.Count == 1) StartRoutine(DoErrands());
    }

    private IEnumerator DoErrands()
    {
        while (errands.TryPeek(out var errand))
        {
            yield return errand.Story;
            errands.Dequeue();
        }
    }

    private IEnumerator PullOut(SmoothieBottle bottle, Transform place, Action? doOnComplete)
    {
        bottle.Detach();
        yield return this.SeekWithBuilder(place).SetStoppingDistance(servingDistance).AsErrand(withFreeHands: true);
        yield return Wait.Until(() => IsIdle);
        TurnTo(Camera.Main);
        yield return bottle.ComeToMummy();
        yield return Wait.Until(() => IsIdle);
        bottle.SetUpEmptyBottle();
        if (!TryPickUp(bottle))
        {
            // She has her hands full: it hops up by itself.
            if (!bottle.IsAttached) bottle.PutOnCounter();
            yield break;
        }
        var serving = new SmoothieServePropState(new IdleState());
        if (TrySetState(serving)) yield return Wait.Until(() => CurrentState != serving);
        // A quick child has taken it from her.
        if (HeldBottle == bottle) bottle.PutOnCounter();
        doOnComplete?.Invoke();
    }

    private IEnumerator Serve(BasePropIngredient fruit, Transform place, Action? doOnComplete)
    {
        if (fruit.GetIngredientAttachPoint() is not { } home || fruit.Transform.Active) yield break;
        yield return this.SeekWithBuilder(place).SetStoppingDistance(servingDistance).AsErrand(withFreeHands: true);
        yield return Wait.Until(() => IsIdle);
        TurnTo(Camera.Main);
        yield return Wait.Until(() => IsIdle);
        fruit.Transform.Active = true;
        if (!TryPickUp(fruit))
        {
            fruit.Transform.Active = false;
            yield break;
        }
        // One sees it when her hand comes up.
        fruit.model.Active = false;
        var serving = new SmoothieServePropState(new IdleState());
        TrySetState(serving);
        yield return Wait.Seconds(handing);
        fruit.model.Active = true;
        yield return Wait.Until(() => CurrentState != serving && IsIdle);
        TurnTo(home);
        yield return Wait.Until(() => IsIdle);
        if (HeldProps.Contains(fruit)) fruit.Release();
        doOnComplete?.Invoke();
        WhenIdle(() => TurnTo(Camera.Main));
    }
}

/// <summary>Offers what she has brought out, and looks who wants it.</summary>
public class SmoothieServePropState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Serving-Prop", "ServeProp", LooksAround: true), nextState, doOnComplete, doAlways);

/// <summary>Drinks from the bottle, which stays whole. An empty one cannot be drunk.</summary>
public class SmoothieDrinkHolder : DefaultDrinkHolder
{
    protected override bool SetDrinkingState()
    {
        if (tottle is not SmoothieTottle drinker || drink is not { Enabled: true }) return false;
        isDrinking = drinker.TurnAndEat(drink, HandleDrinkDrunk, doIfPrevented: () => SetDrinking(false));
        SetDrinking(isDrinking);
        return isDrinking;
    }

    protected override void HandleDrinkConsumed(Drink drunk) => prop?.IsTouchable = true;

    private void SetDrinking(bool value)
    {
        isDrinking = value;
        prop?.IsTouchable = !value;
    }
}

/// <summary>Eats a fruit, which comes back to the counter one day.</summary>
public class SmoothiePropIngredientHolder : DefaultFoodHolder
{
    protected override void HandleFoodConsumed(Food eaten)
    {
        prop?.Detach();
        prop?.IsTouchable = true;
        eaten.Renew();
    }
}
