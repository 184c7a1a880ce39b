using System.Diagnostics.CodeAnalysis;

namespace Mabbo.GrandpaHobbinsGarden;

// The bricks that lie about, and the fork.
public sealed partial class BuildAGreenhouseSceneController
{
    /// <summary>As deep as the plate: the child has put it there.</summary>
    private const float sameDepth = .4f;
    /// <summary>As many studs side by side. More would hide the house.</summary>
    private const float roomOnLawn = 10;

    /// <summary>The child has brought it or moved it: it stays.</summary>
    private readonly HashSet<Transform> playedWith = [];

    /// <summary>Not what flies to the house already: whoever went for that would follow it in.</summary>
    private IEnumerable<BuildComponent> BricksOnLawn => brickBuildingController.LooseBricks.Where(brick => brick is not BuildComponentTottle
        && brick is { Enabled: true, IsAttached: false, IsDragging: false } && brick.Get<BrickBuildingProp>() is { RBody: not null }
        && MathF.Abs(brick.Transform.Position.Z - brickBuildingController.BasePlates[0].Transform.Position.Z) > sameDepth);

    /// <summary>For what is dug up now something else would have to go.</summary>
    private bool IsLawnFull => WidthOf(BricksOnLawn) > roomOnLawn;

    /// <summary>The nearest brick on the lawn that the house lacks, and rather one with which nothing is built there.</summary>
    /// <param name="isAsked">By the child. Else nobody moves what stands there.</param>
    private bool TryToGetBrickBuildingProp([NotNullWhen(true)] out BrickBuildingHeldProp? prop, BuildAGreenhouseTottle builder, bool isAsked)
    {
        prop = BricksOnLawn.Where(brick => isAsked ? plan.IsWanted(brick) : !IsJoined(brick) && plan.FitsIn(brick))
            .MinBy(brick => (IsJoined(brick), Vector3.Distance(brick.Transform.Position, builder.Transform.Position)))?.Get<BrickBuildingHeldProp>();
        return prop != null;
    }

    private static bool IsJoined(BuildComponent brick) => brick.Get<BuildAGreenhouseStackableProp>() is { IsJoined: true };

    private void HandleItemDispensed(Transform thing)
    {
        playedWith.Add(thing);
        HandleItemSpawned(thing);
        StartRoutine(MakeRoomWhenLetGo(thing.Get<BuildComponent>()!));
    }

    /// <summary>What comes straight out of the cloud onto the house needs no room on the lawn.</summary>
    private IEnumerator MakeRoomWhenLetGo(BuildComponent dispensed)
    {
        yield return Wait.NextStep;
        bool isTapped = !dispensed.IsDragging;
        yield return Wait.While(() => dispensed.Exists() && dispensed.IsDragging);
        if (!dispensed.Exists() || dispensed.IsAttached) yield break;
        var tapped = isTapped ? dispensed.Get<BuildAGreenhouseStackableProp>() : null;
        // Whoever only taps builds the house, too.
        if (tapped != null && plan.MakeWayFor(dispensed) is { } home)
        {
            tapped.HopOver(home);
            yield break;
        }
        if (tapped == null) MakeRoomFor(dispensed);
        else tapped.FallOutOfTheCloud();
    }

    /// <summary>
    /// For what comes out of the cloud or the earth one other thing goes back, but never one that the house needs, or that the child has built there or
    /// played with: that can be cleared away only by the child.
    /// </summary>
    private void MakeRoomFor(BuildComponent newcomer)
    {
        var lying = BricksOnLawn.Where(brick => brick != newcomer).ToList();
        var needed = lying.Where(plan.Lacks).DistinctBy(brick => brick.Name);
        float tooMuch = WidthOf(lying) + WidthOf(newcomer) - roomOnLawn;
        if (tooMuch <= 0) return;
        lying.Except(needed).Where(brick => !IsJoined(brick) && !playedWith.Contains(brick.Transform))
            .MinBy(brick => MathF.Max(0, tooMuch - WidthOf(brick)))?.ReturnToCloud();
    }

    /// <summary>As soon as it has clicked into its place.</summary>
    private IEnumerator ClearTheView(BuildComponent built)
    {
        yield return Wait.Seconds(.2f);
        if (!built.Exists() || built is not { IsAnchored: true, IsRooted: false, visibilityRenderer.Bounds: var box }) yield break;
        foreach (var loose in brickBuildingController.LooseBricks.ToList()) loose.Get<BuildAGreenhouseStackableProp>()?.ClearTheView(box);
    }

    internal static float WidthOf(BuildComponent brick) => brick.polygonCollider2D.Max(corner => corner.X) - brick.polygonCollider2D.Min(corner => corner.X);

    /// <summary>What stands on something else there takes up no room of its own.</summary>
    private static float WidthOf(IEnumerable<BuildComponent> lying) =>
        lying.Where(brick => brick.Transform.Position.Y < Bricks.Height / 2 || !IsJoined(brick)).Sum(WidthOf);

    /// <summary>The builders follow it with their eyes while the child carries it.</summary>
    private void HandleItemSpawned(Transform thing)
    {
        if (!thing.TryGetComponent<AbstractTouchable>(out var touchable)) return;
        if (touchable is BuildAGreenhouseStackableProp brick)
        {
            brick.plan = plan;
            brick.OnNeedsLawn += MakeRoomFor;
        }
        if (IsLawnFull) OfferForHouse();
        foreach (var builder in Builders) builder.TrackTouchable(touchable);
        AddTimeoutHandlers(touchable);
        touchable.OnTap += sign.HandleTapBeside;
        touchable.OnDragBegin += (_, _) =>
        {
            playedWith.Add(thing);
            sign.MakeWay();
        };
    }

    private void HandlePropTap(ITouchable touchable)
    {
        ResetTimeout();
        HandleTapPlayPropTapped(touchable);
    }

    /// <summary>In somebody's hand it asks him to use it.</summary>
    private void HandleTapPlayPropTapped(ITouchable touchable)
    {
        if (touchable is BaseProp { AttachPoint: PropHoldPoint hand } && hand.InParents<BuildAGreenhouseTottle>() is { } builder) AlternateReaction(builder);
    }

    private void HandlePropDragBegin(ITouchable touchable, Finger finger) => CancelTimeout();
    private void HandlePropDragEnd(ITouchable touchable, Finger finger) => ResetTimeout();

    private void HandleIsolatedShovelDiggingBegin(Transform point)
    {
        Sounds.Play(SFX.tqw_sand_dig, point);
        ResetTimeout();
    }

    private void HandleIsolatedShovelDiggingEnd(Transform point)
    {
        StopDigging(point);
        point.InParents<BuildAGreenhouseDiggingHole>()?.Open();
    }

    private void HandleIsolatedShovelDiggingCancel(Transform point) => StopDigging(point);

    private void StopDigging(Transform point)
    {
        Sounds.Stop(SFX.tqw_sand_dig, point);
        ResetTimeout();
    }
}
