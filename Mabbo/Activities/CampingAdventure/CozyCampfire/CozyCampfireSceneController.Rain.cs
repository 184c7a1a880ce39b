namespace Mabbo.CampingAdventure;

// It rains: the children run into the tent, the parents home, and somebody thinks of the guitar.
public sealed partial class CozyCampfireSceneController
{
    private const float fright = 1;
    private const float atDoor = .3f, outside = 1.5f, slipSeconds = .4f, oneAfterTheOther = .6f;

    /// <summary>Here the children wait until it is dry.</summary>
    public CampsiteToy tent;
    public Transform beforeTent, inTent;

    private void HandleRainStarted()
    {
        rainStarted = true;
        ResetTimeout();
        PlaceHideTransforms();
        foreach (var parent in Parents)
        {
            parent.CancelDrag();
            parent.IsTouchable = false;
            parent.TrySetState(new IdleState());
            // Whoever was on the way to his log shows the child how he starts, not the back of his head.
            if (parent is { IsSitting: false, Transform.IsActive: true }) parent.TurnTo(Camera.Main);
        }
        var carrier = Parents.Any(parent => parent.IsHoldingGuitar) || Dice.Value < .5f ? mummy : daddy;
        guitar.CancelDrag();
        guitar.IsTouchable = false;
        if (guitar.IsAttached && !carrier.IsHoldingGuitar && parentsInScene) guitar.Release();

        // Whoever is still in the tent from the last shower had better stay there.
        foreach (var child in Children.Where(child => !child.Transform.IsActive)) Plan(child, WaitInTent(child));
        float delay = fright, interval = oneAfterTheOther + Dice.Range(0, .15f);
        // Whoever sits nearest to the tent first: else he would jump off his log right before those who run past there.
        foreach (var tottle in tottles.Where(tottle => tottle.Transform.IsActive).OrderBy(tottle => tottle.Transform.Position.X))
        {
            Plan(tottle, RunForCover(tottle, carrier, delay));
            delay += interval;
        }
        campfire.StopFireAnimation();
        parentsInScene = false;
    }

    private IEnumerator RunForCover(CozyCampfireTottle tottle, CozyCampfireTottle carrier, float delay)
    {
        yield return Wait.Seconds(delay);
        if (tottle is CozyCampfireCollectingTottle child)
        {
            child.DropSticks();
            yield return HideInTent(child);
            tottle.Transform.Active = false;
            yield return WaitInTent(child);
        }
        else if (tottle == carrier && guitar.Transform.IsActive && !guitar.IsAttached)
        {
            yield return tottle.FreakOutAndRun(guitarOriginTransform, stoppingDistance: 1.5f);
            tottle.AttachGuitar(guitar);
            yield return tottle.SeekWithBuilder(hideTransformRight).DoRun(true).AsErrand();
        }
        else yield return tottle.FreakOutAndRun(Dice.Value < .5f ? hideTransformLeft : hideTransformRight, stoppingDistance: .1f);
        tottle.Transform.Active = false;
    }

    private IEnumerator HideInTent(CozyCampfireTottle child)
    {
        yield return child.FreakOutAndRun(beforeTent, atDoor);
        var slip = Slip(child, inTent);
        do
        {
            yield return child.SeekWithBuilder(beforeTent).SetStoppingDistance(atDoor).DoRun(true).AsErrand();
            ShakeTent(child);
            yield return slip;
        }
        while (!slip.IsComplete && child.Transform.IsActive);
    }

    /// <summary>Nobody is to be seen, but the tent has a good time.</summary>
    private IEnumerator WaitInTent(CozyCampfireTottle child)
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(1.5f, 3));
            if (!IsActiveScene) yield break;
            Sounds.Play(child == zindle ? VO.emb_zindle_happy_giggle : VO.emb_tobble_happy_giggle, tent);
            tent.Bounce();
        }
    }

    private static IJumpToStateBuilder Slip(CozyCampfireTottle child, Transform target) =>
        child.JumpToWithBuilder(target, slipSeconds, Utils.JumpCurve).SetHeightMultiplier(0);

    private void ShakeTent(CozyCampfireTottle child)
    {
        StartRoutine(TentDoor.SlipThrough(child, tent, inside: 0, outside));
        tent.Bounce();
    }

    /// <summary>The children come back, and there are sticks again.</summary>
    private void HandleRainStopped()
    {
        rainStarted = false;
        ResetTimeout();
        if (!sticksController.IsInProgress) sticksController.SpawnSticks();
        float delay = fright, interval = oneAfterTheOther + Dice.Range(0, .25f);
        foreach (var child in Children)
        {
            // The child has sent him for a stick.
            if (child.Transform.IsActive && child.Get<TottleManners>()!.GoesTo is { } goal && goal != beforeTent)
            {
                StopRoutine(ref child.plan);
                continue;
            }
            if (child.Transform.IsActive) child.TrySetState(new IdleState());
            Plan(child, ComeBack(child, delay));
            delay += interval;
        }
    }

    private IEnumerator ComeBack(CozyCampfireTottle child, float delay)
    {
        yield return Wait.Seconds(delay);
        if (!child.Transform.IsActive)
        {
            (child.Transform.Position, child.Transform.Rotation) = (inTent.Position, inTent.Rotation);
            child.Transform.Active = true;
            ShakeTent(child);
            yield return Slip(child, beforeTent);
        }
        yield return SitTottleOnChair(child);
    }
}
