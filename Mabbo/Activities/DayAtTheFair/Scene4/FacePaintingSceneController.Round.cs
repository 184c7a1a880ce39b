namespace Mabbo.DayAtTheFair;

// All three are painted: they are what they look like, until they are out of breath.
public sealed partial class FacePaintingSceneController
{
    private const float beforeTheEnd = 2, beforeTheNext = 1;

    private bool isEnding;

    private bool AreFairies => activeTottles.TrueForAll(tottle => tottle.FacePaintStyle == FacePaintStyle.FairyPrincess);

    private void EndRoundIfAllArePainted()
    {
        if (isEnding || activeTottles.Exists(tottle => !tottle.IsFacePainted)) return;
        isEnding = true;
        StartRoutine(EndRound());
    }

    private IEnumerator EndRound()
    {
        CancelTimeout();
        vodoRiderController.TargetCameraSet(activeTottles.Select(tottle => tottle.Transform), AreFairies ? FacePaintStyle.FairyPrincess : FacePaintStyle.Tiger);
        // Somebody may have sat down to be painted once more.
        do yield return Wait.Seconds(beforeTheEnd);
        while (facePaintingPanel.IsOpen);
        foreach (var tottle in activeTottles) tottle.SetAgentBounds(chair.postPaintingBounds);
        if (AreFairies) FacePaintFairyHop();
        else FacePaintChase();
    }

    /// <summary>The first one who is no fairy runs after all the others.</summary>
    public void FacePaintChase()
    {
        var chaser = activeTottles.Find(tottle => tottle.FacePaintStyle != FacePaintStyle.FairyPrincess)!;
        var chased = activeTottles.FindAll(tottle => tottle != chaser);
        chaser.BeginChase(chased.ConvertAll(tottle => tottle.Transform), CountExitingTottles);
        for (int i = 0; i < chased.Count; i++) chased[i].BeginFlee(isOdd: i % 2 == 1, CountExitingTottles);
        missPimble.WhenIdle(() => missPimble.Fret());
    }

    public void FacePaintFairyHop()
    {
        for (int i = 0; i < activeTottles.Count; i++) activeTottles[i].BeginFairyRun(fairyChasePoints[i], CountExitingTottles);
    }

    /// <summary>Somebody is out of the picture; after the last one the next three come.</summary>
    public void CountExitingTottles(FacePaintingTottle tottle) => tottle.WhenIdle(() =>
    {
        tottle.Transform.Active = false;
        activeTottles.Remove(tottle);
        if (activeTottles.Count == 0) StartRoutine(Utils.DoAfter(beforeTheNext, SetTheScene));
    });
}
