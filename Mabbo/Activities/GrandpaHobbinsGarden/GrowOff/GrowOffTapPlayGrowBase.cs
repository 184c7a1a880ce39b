using static Mabbo.GrandpaHobbinsGarden.GrowOffGrowBase;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A tap on a plot calls whoever holds what it needs now: the seeds, later the can.</summary>
public class GrowOffTapPlayGrowBase : BaseTapPlayObject
{
    public GrowOffGrowBase growBase;

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => growBase.CurrentStage switch
    {
        PlantStages.None => First(IsHoldingSeedBoxCan),
        PlantStages.Grown => null,
        _ => First(IsHoldingWateringCan),
    };

    public static bool IsHoldingWateringCan(MabboTottle tottle) => tottle.HeldProps.Exists(prop => prop is WateringCan);
    public static bool IsHoldingSeedBoxCan(MabboTottle tottle) => tottle.HeldProps.Exists(prop => prop is GrowOffSeedbox);

    private TapPlayTottleBehaviour? First(Func<MabboTottle, bool> hasTool) =>
        PresentTottles.FirstOrDefault(player => player.IsActionableState && hasTool(player.Tottle));
}

/// <summary>Walks to the place beside the plot.</summary>
public class GrowOffSeekGrowBaseTapAction : BaseSeekTapAction
{
    private const float besidePlot = .2f;

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject is GrowOffTapPlayGrowBase area) Walk(tappedObject, tottle, area.growBase.WateringSeekTarget, besidePlot);
        else Walk(tappedObject, tottle, tappedObject, stoppingDistance);
    }
}

/// <summary>Sows an empty plot, and waters one in which something grows.</summary>
public class GrowOffPlantInteraction : AbstractTapPlayInteraction
{
    private const float watchingTime = 3;

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tottle.Tottle is GrowOffTottle gardener && tappedObject.TryGetComponent<GrowOffGrowBase>(out var mound)) gardener.Do(TendTo(mound, gardener));
    }

    private static IEnumerator TendTo(GrowOffGrowBase mound, GrowOffTottle tottle)
    {
        // Whoever aims is not pushed aside.
        tottle.TottleCollisionHandler.ShouldIgnoreCollisions = true;
        try
        {
            yield return Wait.Until(() => tottle.IsIdle);
            tottle.TurnExactlyTo(mound.TurnToWaterTarget);
            yield return Wait.Until(() => tottle.IsIdle);
            switch (tottle.HeldProps.FirstOrDefault())
            {
                case GrowOffSeedbox seedbox when mound.CurrentStage == PlantStages.None: Sow(tottle, mound, seedbox); break;
                case WateringCan can when mound.CurrentStage != PlantStages.None: Water(tottle, mound, can); break;
                default: yield break;
            }
            yield return Wait.Until(() => tottle.IsIdle || tottle.IsDragging);
            tottle.TurnTo(Camera.Main);
        }
        finally
        {
            tottle.TottleCollisionHandler.ShouldIgnoreCollisions = false;
        }
    }

    private static void Sow(GrowOffTottle tottle, GrowOffGrowBase mound, GrowOffSeedbox seedbox)
    {
        // Also if he is carried off: nothing goes on pouring.
        if (!tottle.TrySetState(new PouringState(new IdleState(), doAlways: () => seedbox.ResetProp(seedbox, seedbox.AttachPoint!)))) return;
        tottle.SetTemporaryObjectOfInterest(mound.SeedThrowingPouringTarget, watchingTime, overrideCurrent: true);
        seedbox.SetCurrentPouringTarget(mound.SeedThrowingPouringTarget);
        seedbox.StartPouring();
    }

    private static void Water(GrowOffTottle tottle, GrowOffGrowBase mound, WateringCan can)
    {
        if (!tottle.TrySetState(new WateringState(new IdleState(), doAlways: can.StopPouring))) return;
        tottle.SetTemporaryObjectOfInterest(mound.SeedThrowingPouringTarget, watchingTime, overrideCurrent: true);
        can.StartPouring(mound.SeedThrowingPouringTarget);
    }
}
