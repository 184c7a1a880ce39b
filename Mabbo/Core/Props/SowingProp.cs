namespace Mabbo.Props;

/// <summary>A box of seeds: it is shaken for a while, and towards the end one seed jumps out.</summary>
public abstract class SowingProp : PouringProp
{
    private const float seedMoment = .8f, belowEarth = 1.5f, watchingTime = 3;

    /// <summary>Where seeds come out.</summary>
    public Transform boxTop;

    private bool hasSpawned;

    /// <param name="picture">On each side: it tells what is in there. Painted on z = 0, around its middle.</param>
    protected static void Furnish(SowingProp box, Parts parts, uint colour, Action<ModelKit> picture)
    {
        box.group = parts.Spot("Tips");
        parts.Add(Model.Shared("Seed box", (colour, picture.Method), kit =>
        {
            kit.Paint(colour, .4f).At(0, 0, 0).Box(1.0f, 1.3f, .8f, .08f, 2).Paint(Palette.Butter, .4f).At(0, .60f, 0).Box(1.06f, .2f, .86f, .07f, 2).Paint(Palette.Cocoa, .2f).At(0, .70f, .1f).Box(.66f, .03f, .42f, .01f);
            foreach (var (yaw, away) in new[] { (0, .41f), (90, .51f), (180, .41f), (270, .51f) })
                kit.Group(ModelKit.PlaceOf(Vector3.Transform(new(0, -.08f, away), Motion.Yaw(yaw)), yaw), () => picture(kit));
        }), under: box.group);
        box.boxTop = parts.Spot("Opening", new(0, .75f, .3f), under: box.group);
        box.groundLevel = .65f;
        box.dragRotation = new(0, 180, 0);
        box.holdPosition = HoldPosition.RightHand;
        box.armLiftAmount = .35f;
        // The seed has landed before whoever pours has finished.
        (box.pouringDuration, box.pouringRotationOffset, box.pouringRotationMultiplier) = (1.9f, 20, 9);
        parts.TouchBox(default, new(1.5f, 1.7f, 1.3f));
    }

    protected abstract void SpawnSeed();

    /// <summary>Whoever holds it sows there, and looks on.</summary>
    public void Sow(MabboTottle gardener, PouringTarget earth, Action? doOnComplete = null)
    {
        if (!gardener.TryUse(this, new PouringState(new IdleState(), doOnComplete, doAlways: StopSowing))) return;
        IsTouchable = false;
        gardener.SetTemporaryObjectOfInterest(earth, watchingTime, overrideCurrent: true);
        SetCurrentPouringTarget(earth);
        StartPouring();
    }

    /// <summary>Also if he is carried off: nothing goes on pouring.</summary>
    private void StopSowing()
    {
        IsTouchable = true;
        ResetProp(this, AttachPoint!);
    }

    /// <summary>Let go right on the earth it has been shaken, too, however quick the hand was.</summary>
    protected override void HandleDragEnd(Finger finger)
    {
        var place = Transform.Position;
        if (!hasSpawned && !IsAttached && finger.TryGetPointOn(DraggingPlane, ref place)
            && (CurrentPouringTarget ?? pouringTargets.FindFor(place, belowEarth)) is { IsAvailable: true } earth)
        {
            CurrentPouringTarget = earth;
            SpawnSeed();
        }
        base.HandleDragEnd(finger);
    }

    public override void ResetProp(IAttachable item, AttachPoint point)
    {
        base.ResetProp(item, point);
        hasSpawned = false;
    }

    protected override IEnumerator PouringCoroutine()
    {
        IsPouring = true;
        hasSpawned = false;
        for (float elapsed = 0; elapsed <= pouringDuration; elapsed += Time.StepSeconds)
        {
            group.LocalRotation = PouringWords.Rocking(pouringRotationTime, pouringRotationMultiplier, pouringRotationOffset);
            if (!hasSpawned && elapsed / pouringDuration >= seedMoment)
            {
                hasSpawned = true;
                SpawnSeed();
            }
            pouringRotationTime += Time.StepSeconds * pouringAnimationSpeed;
            yield return Wait.NextStep;
        }
        IsPouring = false;
        group.LocalRotation = Quaternion.Identity;
    }

    /// <summary>A seed flies from where it is in a little arc and grows on its way.</summary>
    public static IEnumerator Fly(Transform seed, Vector3 target, Action doOnComplete)
    {
        const float seconds = .55f, arc = .65f, smallest = .35f;
        var start = seed.Position;
        return Utils.DoActionForDuration(seconds, t =>
        {
            seed.Position = Vector3.Lerp(start, target, t) + new Vector3(0, Utils.Sin(Easing.Sinusoidal.In(t), 1, arc), 0);
            seed.LocalScale = new(Motion.Lerp(smallest, 1, Easing.Quadratic.In(t)));
        }, doOnComplete);
    }
}
