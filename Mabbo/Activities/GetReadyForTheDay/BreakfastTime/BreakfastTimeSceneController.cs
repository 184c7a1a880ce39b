/*
 * Joins the family, the plates, the pan, the oven and the syrup through their events, and decides
 * who answers which of them. A dish made in the pan is introduced to plates and hands; once on a
 * plate its tap leads to TryToEatFood, which finds an eater and ends in BreakfastTimeTottle.Eat.
 * Flips and pours lead only to reactions such as laughing, cheering or fright. When nothing is
 * touched for a while, HandleTimeOut points at the next useful thing. Set-up runs in two steps:
 * Awake looks up the figures and catches new food, and Listen connects the remaining events.
 */
using Mabbo.Outfits;
using Mabbo.Tottle.States.Builder;
using static Mabbo.GetReadyForTheDay.BreakfastTimeTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Breakfast. Daddy fries and lets pancakes fly onto the plates, at times onto the ceiling; the children eat, the syrup pours, and Mummy brings
/// something healthy. It goes on like this for as long as one likes. This file tells how the family answers, the other one what Mummy does.
/// </summary>
public sealed partial class BreakfastTimeSceneController : AbstractSceneController<BreakfastTimeSceneController>
{
    /// <summary>
    /// The delays are in seconds. reactionSpread is the upper bound of a random delay, so that the
    /// family does not react in unison.
    /// </summary>
    private const float callDelay = 1.2f, lookSeconds = 2.5f, reactionSpread = .5f;
    private const int pouringLaughTrigger = 3;

    /// <summary>One of each kind.</summary>
    public List<BreakfastTimeTottle> tottles = [];
    /// <summary>
    /// These two are dressed in HandleTransitionIn.
    /// </summary>
    public TottleOutfitComponent zindleOutfitComponent, tobbleOutfitComponent;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> sceneProps = [];
    public List<BreakfastTimePlateAttachPoint> plateAttachPoints = [];
    public BreakfastTimeFryingPan fryingPan;
    public BreakfastTimeMapleSyrup mapleSyrup;
    public AbstractTouchable oven;

    private BreakfastTimeTottle zindle = null!, daddy = null!;
    /// <summary>
    /// The plate chosen at the last pour, null before the first; pouringCount rises only when the
    /// same plate is chosen again.
    /// </summary>
    private BreakfastTimePlateAttachPoint? previousPlateAttachPoint;
    private int pouringCount;

    private IEnumerable<BreakfastTimeTottle> Children => tottles.Where(tottle => tottle.IsChild);
    /// <summary>
    /// Each read draws anew and gives null when no plate is served, so callers keep the result in a
    /// variable instead of reading it twice.
    /// </summary>
    private BreakfastTimePlateAttachPoint? AnyServedPlate => plateAttachPoints.Where(plate => plate.Attached != null).RandomElement();

    protected override void Awake()
    {
        base.Awake();
        // Only the parents throw food at a tap; the children got an eating holder in
        // AddPropHolderComponents.
        foreach (var parent in tottles.Where(tottle => !tottle.IsChild)) parent.AddFoodThrowingHolder();
        // The first dish is in the pan before anybody looks.
        fryingPan.OnFoodCreated += HandleFoodCreated;
        (zindle, daddy) = (Find(Minihobbins.Zindle), Find(Minihobbins.Daddy));
    }

    protected override void Listen()
    {
        AddTimeoutHandlers([.. tottles, .. sceneProps]);
        // A tap on a figure can mean the dish before it. The dishes themselves are subscribed
        // later, when they reach a plate.
        foreach (var tottle in tottles) tottle.OnTap += TryToEatFood;
        foreach (var bringer in healthyFoodTottles)
        {
            bringer.OnTap += HandleHealthyFoodTottleTapped;
            bringer.OnDragBegin += HandleHealthyFoodTottleDragBegin;
            bringer.OnDragEnd += HandleHealthyFoodTottleDragEnd;
        }
        foreach (var plate in plateAttachPoints)
        {
            plate.OnItemAttached += HandleFoodAttachedToPlate;
            plate.OnItemDetached += HandleFoodDetachedFromPlate;
            plate.crockery.OnTap += HandleFoodWanted;
        }
        oven.OnTap += HandleFoodWanted;
        fryingPan.OnFlipComplete += HandleFlipComplete;
        fryingPan.OnTap += HandleMoreWanted;
        daddy.OnTap += HandleMoreWanted;
        mapleSyrup.OnPourSyrup += HandlePouringSyrup;
    }

    /// <summary>
    /// First throws when nobody of that kind is in the list, so Zindle and Daddy must be there at
    /// Awake, and Tobble and Mummy by the first timeout.
    /// </summary>
    private BreakfastTimeTottle Find(Minihobbins kind) => tottles.First(tottle => tottle.Minihobbin == kind);

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        fryingPan.SizzleSizzle();
        // Without a transition system the pan still sizzles, but nobody gets dressed here.
        if (!TransitionSystem.Instance.Exists()) return;
        zindleOutfitComponent.GetDressed();
        tobbleOutfitComponent.GetDressed();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        StartWaitingForMoreHealthyFood(null);
        if (TransitionSystem.Instance.Exists()) daddy.WaveAt();
    }

    public override void HandleTransitionAway()
    {
        // The waiting routine and both sound loops are ended by hand here, before the base class
        // goes on.
        StopRoutine(ref waiting);
        Sounds.Stop(SFX.rfd_pancake_frying_loop);
        Sounds.Stop(SFX.rfd_bottle_syrup_pouring_loop);
        base.HandleTransitionAway();
    }

    // Eating.

    /// <summary>Whoever sits before the food eats it. To an empty chair a child comes running; if all are seated, the nearest gets it.</summary>
    public void TryToEatFood(ITouchable touched)
    {
        // A seated figure whose first held thing is not food eats what is on its own plate. A
        // figure is not food, so the next check then ends the method.
        if (touched is BreakfastTimeTottle { IsHoldingFood: false,
            AttachPoint: BreakfastTimeChairAttachPoint { PlateAttachPoint.Attached: BreakfastTimeFoodProp served } } guest) guest.Eat(served);
        if (touched is not BreakfastTimeFoodProp { AttachPoint: BreakfastTimePlateAttachPoint plate } food) return;
        // The order decides who eats: a child at this plate, then a random child who is neither
        // attached nor dragged, then whoever is nearest. With Zindle at plate 0, Tobble at plate 1
        // and a dish on plate 2, the first two fail and the dish hops to the nearer child with
        // free hands.
        if (plate.Guest is { IsChild: true } child) child.Eat(food);
        else if (Children.Where(other => !other.IsAttached && !other.IsDragging).RandomElement() is { } hungry)
            hungry.Do(ComeAndEat(hungry, plate.ChairAttachPoint, food));
        else if (plate.Guest == null) HopToNearestChild(food);
    }

    private void HopToNearestChild(BreakfastTimeFoodProp food)
    {
        var child = DistanceUtils.GetNearestObject(food.Transform.Position, Children.Where(child => child.IsAvailableToPickupFood));
        // With no child able to hold it the food stays where it is. After the hop the food is in
        // the hand, so Eat bites at once through its first line, and its test for food on a plate
        // fails.
        if (child?.GetHoldPointFor(food, onlyIfAvailable: true) is { } hand)
            food.TryHopToAttachPoint(hand, height: 1, duration: .3f, () => child.Eat(food));
    }

    private IEnumerator ComeAndEat(BreakfastTimeTottle child, BreakfastTimeChairAttachPoint chair, BreakfastTimeFoodProp food)
    {
        // There is no yield in this method, so the hands are emptied at the call itself, before
        // the returned routine takes its first step.
        foreach (var held in child.HeldProps.OfType<BaseProp>()) held.Release();
        return child.ComeToTable(chair, () => child.WhenIdle(() =>
        {
            // The run takes time, and meanwhile the dish may have been eaten or moved. Going
            // through TryToEatFood again judges the plate and its guest as they are now.
            if (food.Exists()) TryToEatFood(food);
        }));
    }

    private void HandleFoodAttachedToPlate(IAttachable item, AttachPoint point)
    {
        if (item is not BreakfastTimeFoodProp food) return;
        // Taken off again in HandleFoodDetachedFromPlate. Without that pair a dish moved from
        // plate to plate would answer one tap several times.
        food.OnTap += TryToEatFood;
        // Only a pancake that has been on the ceiling gets a laugh, and only if somebody sits at
        // the plate it falls on.
        bool hasDropped = food.FoodComponent is BreakfastTimeFryingPanFoodComponentPancake { WasStuckToRoof: true };
        if (!hasDropped || ((BreakfastTimePlateAttachPoint)point).Guest is not { } guest) return;
        guest.Laugh(() =>
        {
            if (guest == zindle) zindle.Say(VO.emb_zindle_catchphrase_sillydaddy);
        });
    }

    private void HandleFoodDetachedFromPlate(IAttachable item, AttachPoint point)
    {
        if (item is BreakfastTimeFoodProp food) food.OnTap -= TryToEatFood;
    }

    // Cooking.

    private void HandleFoodCreated(Transform food)
    {
        var made = food.Get<BreakfastTimeFoodProp>()!;
        Introduce(made);
        AddTimeoutHandlers(made);
    }

    /// <summary>An empty plate or the oven is tapped: that asks for what is in the pan.</summary>
    private void HandleFoodWanted(ITouchable touched)
    {
        // The oven itself calls back a cook who has gone away.
        if (daddy.IsAtOven || touched != oven) fryingPan.ForceTap();
    }

    /// <summary>The pan stays empty while two dishes wait: whoever taps it or the cook then has the first of them eaten.</summary>
    private void HandleMoreWanted(ITouchable touched)
    {
        // The dish must be attached, touchable and not in a finger's grip. If it lies on a plate,
        // the forced tap reaches TryToEatFood through the subscription made there.
        if (fryingPan.IsWaitingForRoom)
            fryingPan.ActiveCookedFoods.Find(food => food is { IsAttached: true, IsTouchable: true, IsDragging: false })?.ForceTap();
    }

    /// <summary>It can be put on all plates and into everybody's hands; a pancake also sticks to the ceiling.</summary>
    private void Introduce(BreakfastTimeFoodProp food)
    {
        food.AddAttachPoints(plateAttachPoints);
        food.AddHandsOf(tottles);
        // Plates only: hands and ceiling spots are allowed places, but not in the list of places
        // to return to.
        food.returnToPositionAttachPoints = [.. plateAttachPoints];
        if (food.FoodComponent is BreakfastTimeFryingPanFoodComponentPancake) food.AddAttachPoints(fryingPan.targetAttachPoints);
    }

    private void HandleFlipComplete(Transform food)
    {
        if (food.Get<BreakfastTimeFoodProp>() is not { } landed) return;
        if (landed.AttachPoint is BreakfastTimeCeilingAttachPoint)
        {
            foreach (var tottle in tottles)
            {
                // Daddy takes fright at once, while the others laugh up to half a second later,
                // each after a delay of their own.
                if (tottle == daddy) tottle.Freak();
                else After(Dice.Range(0, reactionSpread), () => tottle.Laugh());
            }
            daddy.Say(VO.rem_daddyhobbin_catchphrase_ohno);
        }
        else
            foreach (var child in Children) After(Dice.Range(0, reactionSpread), () => child.Cheer());
    }

    // Syrup.

    private void HandlePouringSyrup()
    {
        // With one served plate whose syrup point stays occupied, four pours give counts 0, 1, 2
        // and 3: the first only records the plate, the fourth brings a laugh or a cheer and sets
        // the count back to 0. From then on every third pour does.
        if (AnyServedPlate is not { } plate) return;
        if (plate.SyrupAttachPoint.Attached != null)
        {
            if (plate == previousPlateAttachPoint) pouringCount++;
            if (pouringCount >= pouringLaughTrigger)
            {
                pouringCount = 0;
                if (Dice.Value >= .5f) plate.Guest?.Laugh();
                else plate.Guest?.Cheer();
            }
            plate.PlayPancakeSplatter();
        }
        // Recorded even when nothing is attached at the syrup point, so such a pour already counts
        // as the previous one.
        previousPlateAttachPoint = plate;
    }

    // Invitations.

    public override void HandleTimeOut()
    {
        var (tobble, mummy) = (Find(Minihobbins.Tobble), Find(Minihobbins.Mummy));
        // Mummy's call stands apart from the choice below, so both can happen in one timeout.
        if (mummy.IsIdle) After(callDelay, () => CallForPlate(mummy));

        // The nearest step to eating comes last in the kitchen but is asked for second: first a
        // finished dish in the pan, then a served plate, and only then new food.
        if (fryingPan.IsFoodInPanReady)
        {
            if (daddy.IsHoldingFryingPan) daddy.WaveAt();
            else Invite(fryingPan);
        }
        else if (AnyServedPlate is { } plate)
        {
            plate.Guest?.WaveAt();
            Invite(plate.Attached!);
        }
        else
        {
            // At the limit of cooked foods the pan is not offered, since it has no room to go on.
            if (fryingPan.ActiveCookedFoods.Count < fryingPan.MaxCookedFoods) Invite(fryingPan);
            CallForFood(zindle, VO.emb_zindle_attention_yoohoo);
            CallForFood(tobble, VO.emb_tobble_attention_yoohoo);
        }
    }

    private void CallForPlate(BreakfastTimeTottle mummy)
    {
        // Tested after the delay, because by then her fruit may be gone or the last free plate
        // taken.
        if (!mummy.HeldProps.Exists(activeHealthyFoods.Contains) || !plateAttachPoints.Exists(plate => plate.IsAvailable)) return;
        if (IsActiveScene) Sounds.Play(VO.rem_mummyhobbin_attention_yoohoo, mummy);
        mummy.CanLookAround = true;
        mummy.SetTemporaryObjectOfInterest(Camera.Main, lookSeconds, overrideCurrent: true);
    }

    private void CallForFood(BreakfastTimeTottle child, string call)
    {
        child.WaveAt();
        // Only a child with food in hand also calls out. The scene is tested inside the delayed
        // action, as it may have been left in between.
        if (child.IsHoldingFood) After(Dice.Range(.5f, .8f), () =>
        {
            if (IsActiveScene) Sounds.Play(call, child);
        });
    }

    private static void Invite(IAttachable thing)
    {
        Sounds.Play(SFX.emb_prompt, thing.Transform);
        thing.Wobble();
    }

    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));
}
