namespace Mabbo.DayAtTheFair;

// Up on the tower: whoever has climbed there or floats beside it finds a place, and slides at the next tap. Tobble is afraid without Daddy.
public partial class SuperSlideSceneController
{
    private const float leap = .5f, swing = .33f, flight = 2.5f;
    private const float alone = 8, afterEachOther = 3;
    private const float inDepth = .5f, shoulders = 1.4f, chin = .5f, crown = 1.2f, farAway = 100;
    /// <summary>As balloons rise.</summary>
    private static readonly Curve ascent = new((0, 0), (.2f, .26f), (.4f, .59f), (.6f, .8f), (.8f, .92f), (1, 1));

    public void HandleTowerTopTottleTap(SuperSlideTottle tottle)
    {
        if (tottle.IsAttached)
        {
            if (!slideController.IsSliding(tottle))
                tottle.WhenIdle(() => tottle.JumpTo(slideController.SlideEntryPoint, leap, Utils.JumpCurve, 1.33f, () => BeginSlide(tottle)));
        }
        else if (tottle.IsFloating)
        {
            if (FreePlaceNear(tottle) is { } place) tottle.JumpToAttachPoint(place, swing, Utils.JumpCurve, 1.25f, tottle.LetGoOfAll);
        }
    }

    /// <summary>The camera flies along with whoever has two balloons; else he would only be gone.</summary>
    private void HandleFloatBegin(MabboTottle flyer)
    {
        if (IsActiveScene) cameraController.Up(flight, shouldForce: true, ascent);
    }

    /// <summary>The picture has gone down with somebody else: whoever is still up there soon comes after him.</summary>
    private IEnumerator CallDownTheRest()
    {
        yield return Wait.Seconds(alone);
        while (tottles.Find(IsLeftAbove) is { } left)
        {
            HandleTowerTopTottleTap(left);
            yield return Wait.Seconds(afterEachOther);
        }
    }

    private bool IsLeftAbove(SuperSlideTottle tottle) => IsActiveScene && (tottle.IsFloating || IsWithin(towerTopBoundsCollider, tottle))
        && !slideController.IsSliding(tottle) && !SuperSlideCharacterTracking.IsInPicture(tottle);

    /// <summary>Beside the hatch there is room for everybody.</summary>
    private void HandleTottleClimbedTower(MabboTottle tottle)
    {
        if (!IsActiveScene) return;
        if (FreePlaceNear(tottle) is not { } place || !tottle.JumpToAttachPoint(place, hopIn, Utils.JumpCurve, .5f)) HandleTottleAscendedTower(tottle);
    }

    private void HandleTottleAscendedTower(IAttachable item, AttachPoint point)
    {
        if (!IsActiveScene) return;
        HandleTottleAscendedTower(item as MabboTottle);
        if (item is not MabboTottle tottle) return;
        if (tottle.IsDragging) StartRoutine(LookUpTo(tottle, point));
        StartRoutine(ShowWhoeverIsBehind(tottle, point));
    }

    /// <summary>Whoever was lifted out of a window onto the top has his head above the picture: he stands there, and one looks up to him.</summary>
    private IEnumerator LookUpTo(MabboTottle tottle, AttachPoint place)
    {
        // A finger that only passes takes him along.
        float end = Time.Now + swing;
        yield return Wait.Until(() => !tottle.IsDragging || Time.Now >= end);
        if (place.IsOccupiedBy(tottle) && Camera.Main.WorldToViewport(tottle.HeadTransform.Position.Add(y: crown)).Y > 1) tottle.CancelDrag();
        yield return Wait.Until(() => !tottle.IsDragging);
        if (IsActiveScene && place.IsOccupiedBy(tottle) && !stairsController.IsAnyoneInTower) cameraController.Up(swing * 2, shouldForce: true);
    }

    /// <summary>Whoever has nothing but somebody's back before him hops to a place where one sees him.</summary>
    private IEnumerator ShowWhoeverIsBehind(MabboTottle newcomer, AttachPoint place)
    {
        yield return Wait.Until(() => !newcomer.IsDragging);
        if (!place.IsOccupiedBy(newcomer)) yield break;
        foreach (var hidden in tottles.FindAll(other => other.IsAttached && IsWithin(towerTopBoundsCollider, other) && !slideController.IsSliding(other)
            && IsHidden(other, other.Transform.Position)))
            hidden.WhenIdle(() =>
            {
                if (IsHidden(hidden, hidden.Transform.Position) && FreePlaceNear(hidden) is { } better && !IsHidden(hidden, better.Transform.Position))
                    hidden.JumpToAttachPoint(better, leap, Utils.JumpCurve, .5f);
            });
    }

    /// <summary>Somebody who is not much smaller stands before that place.</summary>
    private bool IsHidden(MabboTottle tottle, Vector3 place) => tottles.Exists(other => other != tottle && other.IsAttached && !slideController.IsSliding(other)
        && IsWithin(towerTopBoundsCollider, other) && other.Transform.Position.Z < place.Z - inDepth
        && MathF.Abs(other.Transform.Position.X - place.X) < shoulders && other.HeadTransform.Position.Y > tottle.HeadTransform.Position.Y - chin);

    public void HandleTottleAscendedTower(MabboTottle? tottle)
    {
        if (tottle != tobble) return;
        if (daddyHobbinController.IsOnTop) tobble.WhenIdle(() => tobble.WaveAt());
        else tobble.WhenIdle(() => tobble.Freak(doOnComplete: () =>
        {
            if (!IsWithin(towerTopBoundsCollider, tobble)) return;
            // Nobody takes Daddy off the slide: Tobble goes after him.
            if (slideController.IsSliding(daddy))
            {
                HandleTowerTopTottleTap(tobble);
                return;
            }
            tobble.WhenIdle(() => tobble.Fret());
            daddyHobbinController.TryAscendTower(() =>
            {
                // Tobble has found the courage meanwhile.
                if (!IsWithin(towerTopBoundsCollider, tobble) || slideController.IsSliding(tobble))
                {
                    HandleTowerTopTottleTap(daddy);
                    return;
                }
                GlobalAudio.PlayCatchphrase(VO.rem_daddyhobbin_catchphrase_callout_tobble_c, daddy);
                tobble.WhenIdle(() => tobble.Celebrate());
            });
        }));
    }

    private AttachPoint? FreePlaceNear(MabboTottle tottle) =>
        towerTopAttachPoints.FindAll(point => point.IsAvailable)
            .MinBy(point => Vector3.Distance(point.Transform.Position, tottle.Transform.Position) + (IsHidden(tottle, point.Transform.Position) ? farAway : 0));
}
