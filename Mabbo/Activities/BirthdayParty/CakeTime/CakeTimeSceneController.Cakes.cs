/*
 * Makes the cakes, hands them to guests and replaces the eaten ones. HandleCakeEaten empties the
 * cake field and starts FetchCake, which sends a guest out of the picture, makes the next cake
 * where he stands and has it carried to the table. Meanwhile fetcher names that guest, so that
 * SendZindleOrNearestFigToStool does not pick him. Serving and fetching both take touch away while
 * they run and give it back only if no song is on.
 */
namespace Mabbo.BirthdayParty;

// How cakes are eaten, and where the next one comes from.
public sealed partial class CakeTimeSceneController
{
    private const float patience = .5f;

    public List<ITemplate<CakeTimeCake>> cakeTemplates = [];

    private CakeTimeCake? cake;
    private int cakeIndex;
    /// <summary>Who is out for the next cake.</summary>
    private CakeTimeTottle? fetcher;

    public CakeTimeCake? Cake => cake;

    private CakeTimeCake GetNewCake()
    {
        var home = table.CakeAttachPoint;
        // The remainder walks round the templates: with three of them the picks are 0, 1, 2, 0.
        // The list must not be empty, since its count is the divisor.
        var made = Create(cakeTemplates[cakeIndex++ % cakeTemplates.Count], at: home.Transform.Position);
        made.OnCakeEaten += HandleCakeEaten;
        made.OnTap += HandleCakeTap;
        ListenTo(made);
        AddTimeoutHandlers(made);
        made.AddAttachPoints(tottles.Select(guest => guest.CakeHoldPoint));
        made.AddAttachPoint(home);
        // Let go anywhere else, it jumps back onto the table.
        made.SetOriginPoint(home);
        made.DraggingPlane = GeometryClasses.PlaneFacingViewer(home.Transform.Position - Vector3.UnitZ * 2);
        candle.AddAttachPoint(made.CandleAttachPoint);
        return made;
    }

    /// <summary>With its candle it is a large candle; without, it hops into the hands of whoever is nearest.</summary>
    private void HandleCakeTap(ITouchable touchable)
    {
        if (touchable is not CakeTimeCake tapped) return;
        if (tapped.CandleAttachPoint.IsOccupiedBy(candle))
        {
            LightOrPlaceCandle();
            return;
        }
        // Only a cake standing on the table is served: without an attach point it is loose, and at
        // a PropHoldPoint somebody has it already.
        if (tapped.AttachPoint is null or PropHoldPoint) return;
        var guest = DistanceUtils.GetNearestObject(tapped.Transform.Position,
            tottles.Where(guest => guest.IsIdle && !guest.IsHoldingProp && guest.IsTouchable));
        if (guest != null) StartRoutine(Serve(tapped, guest));
    }

    private IEnumerator Serve(CakeTimeCake served, CakeTimeTottle guest)
    {
        // Nothing has been changed yet, so a refused hop needs no undoing.
        if (!served.TryHopToAttachPoint(guest.CakeHoldPoint, height: 1, hopTime)) yield break;
        served.IsTouchable = guest.IsTouchable = false;
        Sounds.Play(SFX.emb_swish_small, served);
        // A tenth longer than the hop: touch comes back after .35 seconds, when the cake should
        // have landed.
        yield return Wait.Seconds(hopTime + .1f);
        served.IsTouchable = guest.IsTouchable = !IsInHappyBirthdaySequence;
    }

    private void HandleCakeEaten(CakeTimeCake eaten)
    {
        eaten.ClearAttachPoints();
        // The candle's points belonged to the eaten cake; GetNewCake adds the one on the next
        // cake.
        candle.ClearAttachPoints();
        candle.IsTouchable = false;
        cake = null;
        StartRoutine(FetchCake());
    }

    /// <summary>Somebody runs out on the left and comes back with the next cake.</summary>
    private IEnumerator FetchCake()
    {
        var outside = Scene.Create("Kitchen", Utils.LeftOfPicture(tottles[0].Transform, table.Transform.Position));
        while ((fetcher = ChooseFetcher(outside)) == null) yield return Wait.Seconds(patience);
        // The finally block empties the field before it gives this guest his touch back, hence the
        // local.
        var guest = fetcher;
        CancelTimeout();
        guest.CancelDrag();
        guest.IsTouchable = false;
        try
        {
            yield return guest.SeekWithBuilder(outside).SetStoppingDistance(.5f).DoRun(true).AsErrand(withFreeHands: true);
            cake = GetNewCake();
            cake.IsTouchable = false;
            // GetNewCake puts the cake at the table. It is moved in the same step, with no yield
            // between, so it does not show up there first.
            cake.Transform.Position = guest.Transform.Position;
            yield return Wait.Until(() => guest.IsIdle);
            cake.AttachToPoint(guest.CakeHoldPoint);
            yield return guest.SeekWithBuilder(besideTable).SetStoppingDistance(.3f).AsErrand();
            cake.Detach();
            Sounds.Play(SFX.emb_swish_small, cake);
            cake.TryHopToAttachPoint(table.CakeAttachPoint, height: .5f, duration: .2f);
            yield return Wait.Seconds(.3f);
            // The wait outlasts the hop of .2 seconds. A cake that is still loose is let go, and
            // its origin point, set in GetNewCake, brings it to the table.
            if (!cake.IsAttached) cake.Release();
            cake.IsTouchable = candle.IsTouchable = true;
            yield return guest.TurnToWithBuilder(Camera.Main);
        }
        finally
        {
            outside.Destroy();
            fetcher = null;
            // The cake is still null if the errand ends before it was made.
            cake?.IsTouchable = !IsInHappyBirthdaySequence;
            candle.IsTouchable = guest.IsTouchable = !IsInHappyBirthdaySequence;
            ResetTimeout();
        }
    }

    private CakeTimeTottle? ChooseFetcher(Transform outside)
    {
        var free = tottles.Where(guest => !guest.IsAttached && guest.IsTouchable).ToList();
        // A guest who is being dragged or holds something is second choice, because FetchCake must
        // first end his drag and free his hands. If all are attached or untouchable the result is
        // null, and FetchCake asks again after half a second.
        return DistanceUtils.GetNearestObject(outside.Position, free.Where(guest => !guest.IsDragging && !guest.IsHoldingProp))
            ?? DistanceUtils.GetNearestObject(outside.Position, free);
    }
}
