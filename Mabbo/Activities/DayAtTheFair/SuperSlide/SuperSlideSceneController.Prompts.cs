/*
 * Chooses one invitation for each time-out, according to the scene's State. While somebody climbs,
 * the camera finds him and he waves; at the bottom chance decides between Mrs Pimble, the door and
 * those in line, unless somebody is missing from the queue; at the top a flyer or somebody
 * standing there acts. In any other state nothing happens.
 */
namespace Mabbo.DayAtTheFair;

// Nobody has touched anything for a while: who is in the picture invites to play.
public partial class SuperSlideSceneController
{
    private const float headSeconds = 4;

    /// <summary>
    /// Sorting by a random key shuffles anew at each use, so FirstOrDefault with a condition gives
    /// a random one of those who fit.
    /// </summary>
    private IEnumerable<SuperSlideTottle> InAnyOrder => tottles.OrderBy(_ => Dice.Value);

    public override void HandleTimeOut()
    {
        switch (State)
        {
            case SceneState.Ascending when tottles.Find(stairsController.IsTottleAscendingTower) is { } climber:
                characterTracking.ShowClimber();
                climber.WaveAt(Camera.Main);
                break;
            // The climber may have been carried out of his window.
            case SceneState.Waiting_bottom or SceneState.Ascending: WaitingBottomTimeout(); break;
            case SceneState.Waiting_top: WaitingTopTimeout(); break;
        }
    }

    private void WaitingBottomTimeout()
    {
        // Each Dice.Value is a new draw, so the limits are not shares of one roll. If draws are
        // even from 0 to 1 and everybody is in line, Mrs Pimble gets .25, the door .75 × .4 = .3,
        // the first in line .45 × .33, about .15, and somebody behind him the remaining .3.
        if (Dice.Value > .75f)
        {
            mrsPimble.SetTemporaryObjectOfInterest(Camera.Main, headSeconds, overrideCurrent: true);
            mrsPimble.TrySetState(new WavingHoldingState(new IdleState()));
        }
        else if (!tottles.TrueForAll(tottleQueue.Contains)) ResolveQueue();
        else if (Dice.Value < .4f)
        {
            doorWiggleComponent.Perform();
            this.PlayFlat(SFX.emb_prompt);
        }
        else if (Dice.Value <= .33f) tottleQueue.FirstInQueue?.WaveAt(Camera.Main);
        else InAnyOrder.FirstOrDefault(tottle => tottleQueue.Contains(tottle) && tottle.IsVisible && tottle != tottleQueue.FirstInQueue)?.Excite(Dice.Value);
    }

    private void WaitingTopTimeout()
    {
        // Flyers go before those who stand; with neither up there, the time-out passes without a
        // sign.
        if (InAnyOrder.FirstOrDefault(tottle => tottle.IsFloating) is { } flyer) flyer.BalloonSpin();
        else InAnyOrder.FirstOrDefault(tottle => tottle.IsAttached && tottle.Transform.Position.Y >= towerTopPoint.Position.Y)?.WaveAt(Camera.Main);
    }

    /// <summary>Everybody who stands about gets into line again.</summary>
    public void ResolveQueue()
    {
        // Riders in the air or attached to something are left where they are; the others join once
        // they are idle, so that nothing they are doing is broken off.
        foreach (var tottle in tottles)
            if (!tottle.IsInAir && !tottle.IsAttached) tottle.WhenIdle(() => tottleQueue.EnterQueue(tottle, shouldRun: true));
        tottleQueue.ResolveQueue(shouldRun: true);
    }
}
