using Mabbo.Tottle.States.Builder;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Calls somebody who stands about, and only if all sit, one of them. Whom it may call it is told by the scene.</summary>
public class LetsTakeALookTapPlayObject : BaseTapPlayObject
{
    /// <summary>Or only those who sit.</summary>
    public bool isForSitters;

    protected override void Start() { }

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => tottle.IsActionableState && tottle.Tottle.IsAttached == isForSitters)) ?? base.GetNearestAvailableTottle();
}

/// <summary>To a place for one: it is for whoever is first on his way there, and whoever finds that somebody else has taken it stays where he is.</summary>
public class SinglePlaceSeekTapAction : BaseSeekTapAction
{
    private AttachPoint Place => Get<BaseAttachPointInteraction>()!.attachPoint;
    private bool IsSomebodyComing => Scene.FindAll<TottleManners>().Exists(other => other.GoesTo == Place.Transform);

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (!IsSomebodyComing) base.PerformTapAction(tappedObject, tottle);
    }

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (!IsSomebodyComing) Walk(tappedObject, tottle, Place.Transform, stoppingDistance);
    }

    protected override bool CanBeVisited(BaseTapPlayObject thing) => base.CanBeVisited(thing) && thing.IsAvailable && Place.IsAvailable;
}

/// <summary>Gets somebody up from a seat and sends him before the thing; whoever stands already stays where he is.</summary>
public class PatientSeekTapAction : BaseSeekTapAction
{
    /// <summary>He goes to the first where he hides nobody.</summary>
    public Transform[] standPoints = [];

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tottle.Tottle is { IsAttached: true, IsHoldingTwoHandedProp: false }) base.PerformTapAction(tappedObject, tottle);
    }

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
        Walk(tappedObject, tottle, Array.Find(standPoints, place => tottle.Tottle.Get<TottleManners>()!.IsSeenAt(place.Position)) ?? standPoints[^1],
            stoppingDistance);
}

/// <summary>Whoever comes picks the thing up, carries it somewhere and holds it out to the child.</summary>
public class LetsTakeALookHoldAndMoveInteraction : AbstractTapPlayInteraction
{
    private const float stoppingDistance = .25f;

    public Transform moveToTarget;

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is not BaseProp prop) return;
        var figure = tottle.Tottle;
        figure.WhenIdle(() =>
        {
            // Whoever is expected elsewhere takes it along.
            if (figure.TryPickUp(prop) && figure.HasNothingToDo) figure.Do(TakeToTarget(figure));
        });
    }

    private IEnumerator TakeToTarget(MabboTottle figure)
    {
        yield return figure.SeekWithBuilder(moveToTarget).SetStoppingDistance(stoppingDistance).WhenIdle();
        yield return figure.TurnToWithBuilder(Camera.Main).WhenIdle();
    }
}
