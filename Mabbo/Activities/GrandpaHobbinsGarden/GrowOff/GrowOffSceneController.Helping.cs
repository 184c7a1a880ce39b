/*
 * Decides what a tap, a let-go tool or a long pause leads to, depending on the plots' stages and
 * on who holds the can or the seeds. Taps on a tool or its holder pick a plot and force a tap on
 * it, so they end in HandleOnTapGrowBase like the child's own. HandleTimeOut goes through the same
 * two Signal methods, which wave, wobble or light up whatever is needed next. KeepSeedsAtHand runs
 * beside all this until the child leaves the scene.
 */
using Mabbo.Props.AddOns;
using static Mabbo.GrandpaHobbinsGarden.GrowOffGrowBase;

namespace Mabbo.GrandpaHobbinsGarden;

// What taps on people, tools and plots lead to, and how they invite.
public sealed partial class GrowOffSceneController
{
    private const float beforePuddle = 1, jumpTime = .5f, seedsLieAbout = 12;

    /// <summary>The can and the rain button invite in turns; so do the seeds and the mud.</summary>
    private bool shouldWobbleCloudButton, shouldJumpOntoPlinth;

    private Routine? seedsRoutine;

    private GrowOffTottle? CanHolder => tottles.Find(tottle => tottle.IsHoldingWateringCan);
    private GrowOffTottle? SeedHolder => tottles.Find(tottle => tottle.IsHoldingSeedBrick);

    public override void HandleTimeOut()
    {
        TottleStandPoint.CallStrays(Scene);
        // Goes on only if there is a furthest plot and it is not yet Grown; a ripe pumpkin in
        // front means no invitation at all.
        if (MostAdvanced(growBases) is not { CurrentStage: not PlantStages.Grown } plot) return;
        if (plot.CurrentStage == PlantStages.None) SignalSeedPlanting();
        else SignalNextStep(plot, performTottleWave: true);
    }

    private void SignalSeedPlanting()
    {
        // A waving holder takes the place of the wobble, since Wobble puts the box back where it
        // rests and would pull it out of his hand.
        if (SeedHolder is { } holder) holder.WaveAt();
        else if (!seedBrick.IsDragging) seedBrick.Wobble();
    }

    private void SignalNextStep(GrowOffGrowBase plot, bool performTottleWave)
    {
        // Water comes before sun, so a watered plot lacks only the sun, and neither can nor rain
        // is offered.
        if (plot.IsWatered) sunshineController.WobbleButton();
        else if (performTottleWave && CanHolder is { } holder)
        {
            shouldWobbleCloudButton = true;
            holder.WaveAt();
        }
        else if (!shouldWobbleCloudButton && !wateringCan.IsDragging && !wateringCan.IsAttached)
        {
            shouldWobbleCloudButton = true;
            this.PlayFlat(SFX.emb_prompt);
            // Another hop may still be on its way down.
            if (!Tween.IsMoving(wateringCan)) wateringCan.Transform.Position = wateringCanBasePosition;
            wateringCan.Wobble();
        }
        else
        {
            // With the can lying free, the first call wobbles it and sets the flag, the second
            // comes here and clears it, the third wobbles the can again. A can that is dragged, or
            // held when no wave is wanted, leads here whatever the flag says.
            rainController.WobbleButton();
            shouldWobbleCloudButton = false;
        }
    }

    /// <summary>Whoever holds what the plot needs comes by himself.</summary>
    private void HandleOnTapGrowBase(ITouchable touchable)
    {
        var plot = (GrowOffGrowBase)touchable;
        plot.Stir();
        switch (plot.CurrentStage)
        {
            case PlantStages.Grown: break;
            // Empty plots take two taps: the first sets the flag and wobbles the box, the second
            // sends Zindle. The flag belongs to the scene and not to a plot, so tapping the left
            // one and then the right one sends her to the right. While the seeds are held she is
            // not sent, and the flag stays set.
            case PlantStages.None when shouldJumpOntoPlinth && !seedBrick.IsAttached:
                shouldJumpOntoPlinth = false;
                zindle.Do(ZindleJumpIntoMud(plot));
                break;
            case PlantStages.None:
                shouldJumpOntoPlinth = true;
                if (!seedBrick.IsAttached && !seedBrick.IsDragging) seedBrick.Wobble();
                break;
            default:
                // A watered plot points to the sun. With the can in the child's fingers,
                // SignalNextStep can only choose the rain button.
                if (plot.IsWatered || wateringCan.IsDragging) SignalNextStep(plot, performTottleWave: false);
                break;
        }
    }

    private IEnumerator ZindleJumpIntoMud(GrowOffGrowBase plot)
    {
        if (!plot.JumpAttachPoint.IsAvailable) yield break;
        yield return Wait.Until(() => zindle.IsIdle);
        var walk = zindle.SeekWithBuilder(plot.WateringSeekTarget).SetStoppingDistance(beforePuddle);
        yield return walk;
        // A walk that was broken off ends the whole errand, or she would jump from wherever she
        // stopped.
        if (!walk.IsComplete) yield break;
        yield return Wait.Until(() => zindle.IsIdle);
        yield return zindle.TurnToWithBuilder(plot.JumpAttachPoint);
        yield return Wait.Until(() => zindle.IsIdle);
        // In the meantime somebody may have sown.
        if (plot.CurrentStage == PlantStages.None) zindle.JumpToAttachPoint(plot.JumpAttachPoint, jumpTime, Utils.JumpCurve);
    }

    /// <summary>Seeds do not lie about for long, so that a child who only taps can go on: Grandpa picks them up, or who has a free hand.</summary>
    private IEnumerator KeepSeedsAtHand()
    {
        while (true)
        {
            // The round does not start afresh when the seeds are put down: dropped 11 seconds into
            // it, they are looked at one second later.
            yield return Wait.Seconds(seedsLieAbout);
            if (IsTaken()) continue;
            // False sorts before true, so Grandpa comes first; the others keep their order in the
            // list.
            var finder = tottles.OrderBy(tottle => tottle != grandpa)
                .FirstOrDefault(tottle => tottle is { HasNothingToDo: true, IsHoldingProp: false, IsAttached: false, Transform.IsActive: true });
            if (finder == null) continue;
            // Once somebody has them, he would follow that one about.
            var walk = finder.SeekWithBuilder(seedBrick).SetStoppingDistance(1).SetCancelCondition(IsTaken);
            yield return walk;
            // A walk that failed while the seeds still lie there waits for the next round. One
            // cancelled because somebody took them goes on, skips the picking up and ends with the
            // call home.
            if (!walk.IsComplete && !IsTaken()) continue;
            yield return Wait.Until(() => finder.IsIdle);
            // Asked again, because the seeds may have been taken while he was becoming idle.
            if (!IsTaken()) finder.TryPickUp(seedBrick);
            yield return finder.home.CallTottle();
        }

        bool IsTaken() => seedBrick.IsAttached || seedBrick.IsDragging;
    }

    /// <summary>Let go over somebody it is given to him, before it could jump home.</summary>
    private static void HandleToolDragEnd(ITouchable touchable, Finger finger)
    {
        if (touchable is BaseProp { IsAttached: false } tool) tool.TryGiveToNearest(finger);
    }

    private void HandleTottleOnTap(ITouchable touchable)
    {
        if (touchable is not GrowOffTottle tottle) return;
        if (tottle.IsHoldingWateringCan) TottleWaterGrownMound(tottle);
        else if (tottle.IsHoldingSeedBrick) TottlePlantSeed(tottle);
    }

    private void HandleWateringCanOnTap(ITouchable touchable)
    {
        // CanHolder may be null even so, if the can hangs on something other than a tottle; the
        // called method checks for that.
        if (wateringCan.IsAttached) TottleWaterGrownMound(CanHolder);
    }

    private void HandleSeedBrickOnTap(ITouchable touchable)
    {
        if (seedBrick.IsAttached) TottlePlantSeed(SeedHolder);
    }

    private void TottleWaterGrownMound(GrowOffTottle? tottle)
    {
        if (!wateringCan.IsAttached || tottle == null) return;
        // Those that are dry come first.
        var dry = growBases.FindAll(plot => plot.IsThirsty);
        var plots = dry.Count > 0 ? dry : growBases;
        // Plots all at one stage differ only in distance, so the nearest wins. Otherwise the
        // furthest one short of Grown is taken: with stages None, None and something growing, the
        // growing one, however far away.
        var target = plots.TrueForAll(plot => plot.CurrentStage == plots[0].CurrentStage)
            ? DistanceUtils.GetNearestObject(tottle.Transform.Position, plots)
            : MostAdvanced(plots.Where(plot => plot.CurrentStage != PlantStages.Grown));
        if (target == null) return;
        // Water is of no use to an empty plot, so the seeds are offered instead of a tap.
        if (target.CurrentStage == PlantStages.None) SignalSeedPlanting();
        else target.ForceTap();
    }

    private void TottlePlantSeed(GrowOffTottle? tottle)
    {
        if (!seedBrick.IsAttached || tottle == null) return;
        var empty = growBases.FindAll(plot => plot.CurrentStage == PlantStages.None);
        // Sowing goes to the nearest empty plot. With none left, the furthest plot shows what it
        // needs.
        if (empty.Count > 0) DistanceUtils.GetNearestObject(tottle.Transform.Position, empty)!.ForceTap();
        else if (MostAdvanced(growBases) is { } plot) SignalNextStep(plot, performTottleWave: true);
    }
}
