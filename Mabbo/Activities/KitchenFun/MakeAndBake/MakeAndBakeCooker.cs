/*
 * Runs an oven whose door a tap opens and shuts, and which turns a mixed dish into food. Cook puts
 * the dish in, shuts the door, waits, exchanges dish for food and leaves the door ajar until a tap
 * or a drag takes the food out. Each step starts from the callback of the one before, and door
 * movements go through Swing, which drops the callback of a movement it interrupts. The protected
 * steps are shared with the mixer, which strings them together in another order.
 */
using Mabbo.Audio;

namespace Mabbo.KitchenFun;

/// <summary>
/// The oven. A child opens and shuts its door; what a parent puts in is baked, and comes out of the door that stands ajar, by a tap or in the
/// child's hand.
/// </summary>
public class MakeAndBakeCooker : AbstractTappable
{
    private static readonly Model body = new("Oven", kit =>
    {
        // Built around its inside.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White).At(side * 1.3f, 1.25f, 0).Box(.42f, 2.5f, 2.2f, .14f, 2);
        kit.At(0, .16f, 0).Box(2.6f, .34f, 2.2f, .1f, 2).At(0, 2.15f, 0).Box(2.9f, .72f, 2.2f, .14f, 2);
        kit.Paint(0xFFB04A, .3f, .45f).At(0, 1.05f, -.86f).Box(2.5f, 1.7f, .1f, .04f).Paint(0xC9754A, .3f).At(0, .36f, 0).Box(2.3f, .08f, 1.9f, .03f);
        kit.Paint(Palette.Silver).At(0, 2.56f, 0).Box(3.1f, .16f, 2.3f, .07f, 2);
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Sunflower : Palette.Coral).At(i * .7f, 2.15f, 1.08f, pitch: 90).Cylinder(.19f, .2f, .06f, 14, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(0x4A4560).At(side * .72f, 2.62f, .1f).Cylinder(.55f, .08f, .03f, 20);
        kit.Paint(Palette.Coral).At(0, 5.5f, -.1f).Lathe(28, Outline.Fillet([new(0, 0), new(1.75f, 0), new(1.75f, .4f), new(.6f, 1.35f), new(.6f, 2.3f)], .12f, 2, closed: false));
    });

    // Around its hinge, at its lower edge.
    private static readonly Model door = new("Oven door", kit => kit
        .Paint(Palette.Coral).At(0, .75f, 0).Extrude(Outline.RoundRect(2.5f, 1.5f, .22f), .18f, .07f)
        .Paint(0xFFB04A, .6f, .7f).At(0, .70f, .09f).Extrude(Outline.RoundRect(1.75f, .85f, .2f), .06f, .02f, 1)
        .Paint(Palette.Silver).At(0, 1.33f, .22f).Box(2.1f, .13f, .13f, .06f, 2));

    public static readonly Template<MakeAndBakeCooker> Oven = new("Oven", (oven, parts) =>
    {
        parts.Add(body);
        // The door is its own pivot: it is modelled upwards from its lower edge, so turning it
        // about x tips it forward like a flap.
        oven.doorPivot = parts.Add(door, new(0, .30f, 1.12f));
        (oven.openRotation, oven.ajarRotation, oven.timeoutRotation) = (new(82, 0, 0), new(66, 0, 0), new(14, 0, 0));
        (oven.openEase, oven.closeEase, oven.ajarEase) = (Ease.OutBounce, Ease.OutBounce, Ease.OutBack);
        // The type matters, not only the place: a food prop that leaves a point of this type
        // begins to steam.
        oven.cookingAttachPoint = parts.Add<MakeAndBackOvenAttachPoint>("In the oven", new(0, .42f, .15f));
        Furnish(oven, parts, new(1.7f, 0, 1.9f), SFX.ffn_kitchen_oven_door_open, SFX.ffn_kitchen_oven_door_closed, SFX.ffn_kitchen_oven_timer_oneshot);
        // Fingers reach what is in there.
        Area(parts.Spot("Front", under: oven.doorPivot), new(0, .75f, 0), new(2.6f, 1.5f, .3f));
        Area(parts.Spot("Top"), new(0, 2.2f, 0), new(3.1f, .8f, 2.4f));
        Area(parts.Spot("Back"), new(0, 1.2f, -.9f), new(3.1f, 2.4f, .3f));
    });

    /// <summary>
    /// Adds a trigger box in the part's own space, so an area on a spot under doorPivot swings
    /// along with the door.
    /// </summary>
    protected static void Area(Transform part, Vector3 middle, Vector3 size) =>
        part.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (middle, size, true));

    /// <summary>
    /// Gives oven and mixer what they have in common: the cook's place, a hiding place eight units
    /// down, and one audio player for each of the four sounds. The finishing ding is the same for
    /// both.
    /// </summary>
    protected static void Furnish(MakeAndBakeCooker cooker, Parts parts, Vector3 approach, string open, string close, string start)
    {
        (cooker.approachPoint, cooker.hidePoint) = (parts.Spot("Cook stands here", approach), parts.Spot("Out of sight", new(0, -8, 3)));
        cooker.openSound = Sound(open);
        cooker.closeSound = Sound(close);
        cooker.startCookingSound = Sound(start);
        cooker.cookingCompleteSound = Sound(SFX.ffn_kitchen_oven_timer_ding);

        AudioPlayer Sound(string id)
        {
            var player = parts.Add<AudioPlayer>("Sound");
            player.oneshotSFX = id;
            return player;
        }
    }

    private const float staysOpen = 4;

    /// <summary>The hinge of its door.</summary>
    public Transform doorPivot;
    /// <summary>
    /// The templates set the open, ajar and timeout rotations. The closed ones keep their zero
    /// default, which is the pose the door was built in.
    /// </summary>
    public Vector3 openRotation, timeoutRotation, closedRotation, closedRotation_cooking, ajarRotation;
    public float openDuration = .5f, closeDuration = .5f, ajarDuration = .5f;
    public Ease openEase = Ease.Linear, closeEase = Ease.Linear, ajarEase = Ease.Linear;
    public AudioPlayer openSound, closeSound, startCookingSound, cookingCompleteSound;
    public Transform approachPoint, hidePoint;
    public AttachPoint cookingAttachPoint;

    private Tween? swing;
    private Routine? shutting;
    /// <summary>
    /// isOpen changes when a swing starts, not when it ends, so Close also works on a door still
    /// opening. The other flag holds from the start of the ajar swing until the food is taken, and
    /// a door ajar does not itself count as open.
    /// </summary>
    private bool isOpen, isNotADoorIsAJar;
    /// <summary>
    /// Set only while the ajar door waits for a tap or a drag; it unhooks the handlers for both and
    /// clears itself.
    /// </summary>
    private Action? endWaiting;

    /// <summary>With what will come out.</summary>
    public event Action<BaseProp>? OnCookingStarted, OnCookingComplete;

    /// <summary>How far its door shuts now.</summary>
    protected virtual Vector3 ShutRotation => closedRotation;
    public Transform ApproachPoint => approachPoint;
    public AttachPoint CookingAttachPoint => cookingAttachPoint;

    // Its door moves.
    protected override bool GivesWay => false;

    protected override void HandleTap()
    {
        // Such a tap belongs to HandleAjarTap, which listens to OnTap meanwhile.
        if (isNotADoorIsAJar) return;
        if (isOpen) Close();
        else Open();
        // Nobody leaves a hot oven open, and with its head up for long nobody would take a mixer for one.
        StartRoutine(ref shutting, Utils.DoAfter(staysOpen, () =>
        {
            // Food left inside keeps the door open. The timer also starts after a closing tap, and
            // then Close returns at once.
            if (cookingAttachPoint.Attached == null) Close();
        }));
    }

    /// <summary>
    /// The callback runs when the door is fully open, and not at all if another Swing cuts this one
    /// short.
    /// </summary>
    public void Open(Action? doOnComplete = null)
    {
        // Somebody is on his way with a dish.
        StopRoutine(ref shutting);
        isOpen = true;
        openSound.PlayAudio3D();
        Swing(openRotation, openDuration, openEase, doOnComplete);
    }

    public virtual void Close()
    {
        // Whoever takes something out of the mixer has shut it already.
        if (!isOpen) return;
        isOpen = false;
        closeSound.PlayAudio3D();
        Swing(ShutRotation, closeDuration, closeEase);
    }

    /// <summary>Rattles at its door, unless that swings: what is to happen then would never come.</summary>
    public virtual void HandleTimeout()
    {
        if (!Tween.IsMoving(doorPivot)) doorPivot.PunchRotation(timeoutRotation, seconds: 1, vibrato: 3, elasticity: .8f);
    }

    /// <summary>Turns what was mixed into something to eat or drink.</summary>
    /// <param name="doOnTap">The child taps the door or the food.</param>
    /// <param name="doOnDrag">The child takes the food out.</param>
    public virtual void Cook(BaseProp mixingDish, BaseProp cookedFood, float cookDuration, Action doOnTap, Action doOnDrag, Action doAlways)
    {
        // The dish goes in before the door moves, and the food stays out of reach until the door
        // is ajar.
        PutIn(mixingDish, cookedFood);
        // Baking time counts from the shut door: with a duration of 3 the bell rings three seconds
        // after the door has closed.
        ShutForCooking(() =>
        {
            startCookingSound.PlayAudio3D();
            InvokeOnCookingStarted(cookedFood);
            StartRoutine(Utils.DoAfter(cookDuration, () =>
            {
                // Exchanged behind the shut door and before the event, so that listeners already
                // find the food in the oven.
                Exchange(mixingDish, cookedFood);
                InvokeOnCookingComplete(cookedFood);
                cookingCompleteSound.PlayAudio3D();
                OpenAjar(cookedFood, doOnTap, doOnDrag, doAlways);
            }));
        });
    }

    protected void InvokeOnCookingStarted(BaseProp dish) => OnCookingStarted?.Invoke(dish);
    protected void InvokeOnCookingComplete(BaseProp dish) => OnCookingComplete?.Invoke(dish);

    protected void PutIn(BaseProp mixingDish, BaseProp cookedFood)
    {
        // Locks both the food and the cooker. OpenAjar unlocks them at the end of its swing, so a
        // tap during cooking cannot open the door.
        cookedFood.IsDraggable = IsTappable = false;
        mixingDish.AttachToPoint(cookingAttachPoint);
    }

    /// <summary>
    /// Goes past Close: no closing sound is played, and isOpen keeps the value it had.
    /// </summary>
    protected void ShutForCooking(Action then) => Swing(closedRotation_cooking, closeDuration, closeEase, then);

    protected void Exchange(BaseProp mixingDish, BaseProp cookedFood)
    {
        // The dish has to leave first, as HideAt detaches it and so frees the point for the food.
        mixingDish.HideAt(hidePoint);
        cookedFood.AttachToPoint(cookingAttachPoint);
    }

    protected void OpenAjar(BaseProp cookedFood, Action onTap, Action onDrag, Action doAlways)
    {
        isNotADoorIsAJar = true;
        Swing(ajarRotation, ajarDuration, ajarEase, () =>
        {
            // Touches count only once the door has come to rest ajar; handlers hooked up earlier
            // could start a swing that cuts this one off.
            cookedFood.IsDraggable = IsTappable = true;
            OnTap += HandleAjarTap;
            cookedFood.OnTap += HandleAjarTap;
            cookedFood.OnDragBegin += HandleFoodDragged;
            endWaiting = () =>
            {
                OnTap -= HandleAjarTap;
                cookedFood.OnTap -= HandleAjarTap;
                cookedFood.OnDragBegin -= HandleFoodDragged;
                endWaiting = null;
            };
        });

        void HandleAjarTap(ITouchable touchable)
        {
            // Unhooks tap and drag before anything else, so that only one of them can finish this
            // dish.
            endWaiting?.Invoke();
            // The food cannot be dragged while the door goes on from ajar to fully open; the
            // callback allows it again.
            cookedFood.IsDraggable = false;
            Open(() =>
            {
                cookedFood.IsDraggable = true;
                isNotADoorIsAJar = false;
                // Runs with the door fully open, because the caller lets the food hop out from
                // here. doAlways comes after it, as it does for a drag.
                onTap();
                doAlways();
            });
        }

        void HandleFoodDragged(ITouchable touchable, Finger finger)
        {
            endWaiting?.Invoke();
            onDrag();
            doAlways();
            isNotADoorIsAJar = false;
            // The food is already in the child's hand, so the door opens fully and then shuts by
            // itself.
            Open(Close);
        }
    }

    /// <summary>
    /// The one way to move the door. A new swing replaces the running one, whose callback is then
    /// lost, so nothing that must happen may hang on a swing that others can interrupt.
    /// </summary>
    protected void Swing(Vector3 to, float seconds, Ease ease, Action? then = null)
    {
        swing?.Kill();
        // Also ends the rattling of HandleTimeout, which is not kept in swing and would otherwise
        // pull at the same rotation.
        Tween.KillAll(doorPivot);
        swing = doorPivot.LocalRotateTo(to, seconds, ease).OnComplete(() => then?.Invoke());
    }
}

/// <summary>In the oven: what comes from here steams.</summary>
public class MakeAndBackOvenAttachPoint : AttachPoint;

internal static class HidingWords
{
    /// <summary>Takes a prop out of play.</summary>
    public static void HideAt(this BaseProp prop, Transform place)
    {
        // The origin moves to the hiding place as well, so the prop keeps no claim to its old
        // place on the table.
        prop.SetOriginPoint(null);
        prop.SetOrigin(place.Position, Vector3.Zero);
        prop.Detach();
        prop.Transform.SetPlace(place.Position, Quaternion.Identity);
        // Whoever brings the prop back must make it active again, as serving it does.
        prop.Transform.Active = false;
    }
}
