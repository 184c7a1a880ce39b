namespace Mabbo.KitchenFun;

// What the family does: serve, cook and eat.
public sealed partial class MakeAndBakeSceneController
{
    private const float propServeStoppingDistance = .45f, pickUpDistance = 1.33f, cookerDistance = .25f;
    private const float cookDuration = 3, bowing = .5f, besideTable = 3.3f, behindTable = -2.4f;

    private void ServeMixingProp()
    {
        mixingProp = recipeIndex % 2 == 1 ? mixingCup : mixingBowl;
        mixingProp.Get<MixtureInDish>()!.Hide();
        mixingServing = StartRoutine(ServeProp(mixingProp, mixingPropServePoint, mixingPropServeStandPoint, server => mixingPropServer = server));
    }

    private void ServeIngredientProp()
    {
        var prop = ingredientProp = ingredientProps[recipeIndex % ingredientProps.Length];
        ingredientServing = StartRoutine(ServeProp(prop, ingredientServePoint, ingredientServeStandPoint, server => ingredientPropServer = server));
        // What is in the bowl is no longer on the table.
        cookingActivity.ListenToIngredientAdded(0, () => StartRoutine(PutAway(prop)));
    }

    /// <summary>Whatever comes between, in the end it stands on the table.</summary>
    private IEnumerator ServeProp(BaseProp toServe, AttachPoint servePoint, Transform standPoint, Action<MabboTottle?> remember)
    {
        toServe.Transform.Active = toServe.IsTouchable = true;
        toServe.IsDraggable = false;
        toServe.OnTap += HandleCookingTriggerTapped;
        yield return Wait.Until(() => FindServer(standPoint) != null);
        var server = FindServer(standPoint)!;
        remember(server);
        var home = Array.Find(parentsPlaces, place => place.tottle == server)!;
        home.LetTottleGo();
        server.IsTouchable = false;
        while (!servePoint.IsOccupiedBy(toServe)) yield return TryServe(server, toServe, servePoint, standPoint);
        server.IsTouchable = true;
        remember(null);
        toServe.IsDraggable = true;
        toServe.OnAttached += HandleCookingPropAttached;
        if (State == SceneState.Intro) State = SceneState.Idle;
        // Close behind the table he would be in the other one's way.
        home.CallTottle();
    }

    private IEnumerator TryServe(MabboTottle server, BaseProp toServe, AttachPoint servePoint, Transform standPoint)
    {
        foreach (var prop in server.HeldProps.OfType<BaseProp>()) prop.Release();
        yield return GoTo(server, standPoint, propServeStoppingDistance, servePoint);
        // When both arrive at once he says it once.
        if (recipeIndex == 0 && !Sounds.IsPlaying(VO.rem_daddyhobbin_catchphrase_pumpkinpie)) daddy.Say(VO.rem_daddyhobbin_catchphrase_pumpkinpie);
        bool hasEnded = false;
        if (!server.TrySetState(new ServingPropState(new IdleState(), doAlways: () => hasEnded = true))) yield break;
        yield return Wait.Seconds(bowing);
        server.TryPickUp(toServe);
        yield return Wait.Until(() => hasEnded);
        if (!server.HeldProps.Contains(toServe)) yield break;
        toServe.SetOriginPoint(servePoint);
        if (toServe.TryHopToAttachPoint(servePoint, height: .4f, duration: .3f)) yield return Wait.Until(() => toServe.IsAttached);
    }

    private MabboTottle? FindServer(Transform standPoint) =>
        DistanceUtils.GetNearestObject(standPoint.Position,
            new[] { mummy, daddy }.Where(parent => parent != mixingPropServer && parent != ingredientPropServer));

    /// <summary>Goes there in any case, and faces something.</summary>
    private static IEnumerator GoTo(MabboTottle tottle, Transform place, float stoppingDistance, Transform face)
    {
        while (true)
        {
            yield return Wait.Until(() => tottle.IsIdle && !tottle.IsDragging);
            var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(stoppingDistance);
            yield return walk;
            if (!walk.IsComplete) continue;
            yield return Wait.Until(() => tottle.IsIdle);
            bool isFacing = false;
            tottle.TurnExactlyTo(face, () => isFacing = true);
            yield return Wait.Until(() => tottle.IsIdle);
            if (isFacing) yield break;
        }
    }

    private IEnumerator PutAway(BaseProp prop)
    {
        // A quick child may need it before it stands there.
        yield return ingredientServing;
        prop.OnTap -= HandleCookingTriggerTapped;
        prop.OnAttached -= HandleCookingPropAttached;
        prop.IsTouchable = false;
        prop.HideAt(propHidePoint);
    }

    /// <summary>A parent carries what was mixed to the oven or the mixer.</summary>
    private IEnumerator CookingSequence()
    {
        var (cooker, dish) = (Cooker, mixingProp!);
        yield return mixingServing;
        yield return ingredientServing;
        dish.OnTap -= HandleCookingTriggerTapped;
        dish.OnAttached -= HandleCookingPropAttached;
        dish.IsTouchable = cooker.IsTappable = false;
        cooker.Open();
        var food = CreateFood();

        var cook = tottles.Find(tottle => tottle.HeldProps.Contains(dish));
        if (cook == zindle || cook == tobble)
        {
            dish.TryHopToAttachPoint(mixingPropServePoint, height: 1.25f, duration: .5f);
            cook = null;
        }
        cook ??= DistanceUtils.GetNearestObject(mixingPropServeStandPoint.Position, new[] { mummy, daddy })!;
        cook.IsTouchable = false;
        // On the way to the oven nobody would see the cook behind the other's back.
        var makesRoom = cooker == oven ? Array.Find(parentsPlaces, place => place.tottle != cook)?.CallTottle() : null;
        while (!cook.HeldProps.Contains(dish))
        {
            foreach (var prop in cook.HeldProps.OfType<BaseProp>()) prop.Release();
            yield return GoTo(cook, mixingPropServeStandPoint, propServeStoppingDistance, dish);
            ResetTimeout();
            cook.TryPickUp(dish);
            yield return Wait.NextStep;
        }
        yield return makesRoom;
        yield return GoTo(cook, cooker.ApproachPoint, cookerDistance, cooker);
        ResetTimeout();
        dish.TryHopToAttachPoint(cooker.CookingAttachPoint, height: .8f, duration: .4f);
        yield return Wait.Until(() => dish.IsAttached);
        cook.IsTouchable = true;
        cooker.Cook(dish, food, cookDuration, () => HandleTakenByTap(cooker, food), () => HandleTakenOut(cooker, food), () =>
        {
            State = SceneState.Eating;
            cookingActivity.ResetCooking();
        });
        // Before the oven nobody would see what bakes.
        Array.Find(parentsPlaces, place => place.tottle == cook)?.CallTottle();
    }

    private MakeAndBakeFoodProp CreateFood()
    {
        var food = Create(cookedFood[recipeIndex % cookedFood.Count], at: propHidePoint.Transform.Position);
        food.IsDraggable = false;
        food.AddHandsOf(tottles);
        food.AddAttachPoint(mixingPropServePoint);
        AddTimeoutHandlers(food);
        food.Get<AbstractTreat>()!.OnConsumed += HandleFoodConsumed;
        food.OnAttached += HandleFoodTaken;
        consumableProp = food;
        return food;
    }

    private void HandleTakenByTap(MakeAndBakeCooker cooker, BaseProp food)
    {
        ResetTimeout();
        HandleTakenOut(cooker, food);
        // If something else stands there, the child can still take it out.
        if (!food.TryHopToAttachPoint(mixingPropServePoint, height: 1.1f, duration: .75f, cooker.Close)) return;
        Sounds.Play(SFX.emb_item_transition, food);
        Sounds.Play(VO.rem_mummydaddyhobbin_catchphrase_welldone, daddy);
    }

    private void HandleTakenOut(MakeAndBakeCooker cooker, BaseProp food)
    {
        food.OnTap += HandleFoodTapped;
        food.SetOriginPoint(mixingPropServePoint);
    }

    private void HandleFoodTapped(ITouchable touchable)
    {
        if (touchable is BaseProp { AttachPoint: not PropHoldPoint } food) SendFor(food, tottles.RandomElement()!, doRun: true);
    }

    /// <summary>Held up, it would hide a child who stands close by: there is room at its own place.</summary>
    private void HandleFoodTaken(IAttachable food, AttachPoint point)
    {
        if (point is not PropHoldPoint) return;
        // Perhaps it was taken straight out of there.
        Cooker.Close();
        foreach (var place in childrensPlaces.Where(place => !place.tottle.HeldProps.Contains(food))) place.TryCallTottle();
        // Where a parent takes it, it is at the other one's cheek.
        Array.Find(parentsPlaces, place => place.tottle.HeldProps.Contains(food))?.CallTottle();
    }

    /// <summary>
    /// Behind the table is room for the parents alone, before it only for who shows a dish, and beside what somebody holds up or, on its side, what
    /// waits in the oven for nobody.
    /// </summary>
    public bool IsInTheWay(MabboTottle child)
    {
        bool hasDish = consumableProp is { } dish && child.HeldProps.Contains(dish);
        var place = child.Transform.Position - Scene.Origin;
        if (MathF.Abs(place.X) < besideTable) return place.Z > behindTable ? hasDish || !child.IsHoldingProp : !hasDish;
        return !child.IsHoldingProp && !IsAtHome(child)
            && (consumableProp is { AttachPoint: PropHoldPoint } || place.X > 0 && consumableProp is { AttachPoint: MakeAndBackOvenAttachPoint }
                || Array.Exists(childrensPlaces, home => home.tottle.IsHoldingProp));
    }

    private bool IsAtHome(MabboTottle child) => Array.Exists(childrensPlaces, home => home.tottle == child
        && Vector3.Distance(home.standPoint.Position, child.Transform.Position) < home.distanceThreshold);

    /// <summary>The next recipe.</summary>
    private void HandleFoodConsumed(Transform food)
    {
        RemoveTimeoutHandlers(consumableProp!);
        consumableProp = null;
        cookingActivity.TryStartNextRecipe();
        State = SceneState.Intro;
        // The table is free for those who serve.
        foreach (var place in childrensPlaces) place.CallTottle();
        StartRoutine(Utils.DoAfter(mostPause * Dice.Value, ServeMixingProp));
        StartRoutine(Utils.DoAfter(mostPause * Dice.Value, ServeIngredientProp));
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not MakeAndBakeTottle tottle || State is SceneState.Cooking3D || cookingActivity.IsBeforeScene) return;
        if (new[] { mixingProp, ingredientProp }.FirstOrDefault(IsOnTable) is { } prop) SendFor(prop, tottle, doRun: false);
    }

    private bool IsOnTable(BaseProp? prop) =>
        prop is { IsTouchable: true } && (mixingPropServePoint.IsOccupiedBy(prop) || ingredientServePoint.IsOccupiedBy(prop));

    private void SendFor(BaseProp prop, MabboTottle tottle, bool doRun) => tottle.Do(PickUpProp(tottle, prop, doRun));

    /// <summary>Unless somebody else is quicker, or the cooking table: whoever took the bowl after the child has closed that would open it again.</summary>
    private IEnumerator PickUpProp(MabboTottle tottle, BaseProp prop, bool doRun)
    {
        bool IsTaken() => !prop.Exists() || prop.IsDragging || prop.AttachPoint is PropHoldPoint || cookingActivity.IsBeforeScene;
        bool HasTime() => tottle.IsIdle || IsTaken();
        yield return Wait.Until(HasTime);
        if (IsTaken()) yield break;
        // From behind the table.
        var (place, distance) = mixingPropServePoint.IsOccupiedBy(prop)
            ? (tottle == daddy ? besideMixingPropStandPoint : mixingPropServeStandPoint, propServeStoppingDistance)
            : ingredientServePoint.IsOccupiedBy(prop) ? (ingredientServeStandPoint, propServeStoppingDistance) : (prop.Transform, pickUpDistance);
        var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(distance).DoRun(doRun).SetCancelCondition(IsTaken);
        yield return walk;
        if (!walk.IsComplete)
        {
            // Halfway there he would stand behind somebody else.
            childrensPlaces.Concat(parentsPlaces).First(place => place.tottle == tottle).CallTottle();
            yield break;
        }
        yield return Wait.Until(HasTime);
        if (IsTaken()) yield break;
        tottle.TurnTo(prop);
        yield return Wait.Until(HasTime);
        if (!IsTaken() && tottle.TryPickUp(prop)) tottle.TurnTo(Camera.Main);
    }
}
