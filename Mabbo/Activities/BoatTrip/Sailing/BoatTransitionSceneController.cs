/*
 * Runs a scene at sea from arrival to departure. Start tells autoTransition which scene it may
 * leave and puts grandpa at the wheel. HandleTransitionIn sends the boat on its way with its
 * engine sound; once the scene has fully arrived, the waits for moving on, the greeting and the
 * glances begin. When autoTransition announces the end, the boat takes no more touches, and
 * HandleTransitionAway stops what still runs.
 */
namespace Mabbo.BoatTrip;

/// <summary>At sea between two islands: the boat sails in, can be steered for a while, and the trip goes on by itself.</summary>
public abstract class BoatTransitionSceneController<T> : AbstractSceneController<T> where T : BoatTransitionSceneController<T>
{
    private const float longestDelay = .26f, greetsAfter = .3f, glancesEvery = 4.5f, glance = 2;

    public BoatTransitionTottle zindle, grandpa;
    public AutoTransition autoTransition;
    public ParallaxingBoat boat;
    public ShipsBell bell;
    /// <summary>The boat comes from here to there.</summary>
    public Transform startPosition, targetPosition;

    private Camera mainCam = null!;
    private List<MabboTottle> tottles = [];
    private Routine? glancing;

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        tottles = [zindle, grandpa];
    }

    protected override void Start()
    {
        base.Start();
        autoTransition.SceneIndex = transitionData!.sceneIndex;
        // Glance waits for this state, and BoatTransitionTottle admits it only for the type
        // Grandpa.
        StartRoutine(Utils.DoNextFrame(() => grandpa.TrySetState(new DrivingLoopState())));
    }

    protected override void Listen()
    {
        autoTransition.OnAutoTransition += HandleAutoTransition;
        boat.OnTap += HandleBoatTapped;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // HandleAutoTransition takes this away, so each arrival has to give it back.
        boat.IsTouchable = true;
        boat.Enter(startPosition.Position, targetPosition.Position);
        Sounds.Play(SFX.bot_boat_engine_sailing_loop, boat);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // With the default delays an untouched scene announces its end after 5 seconds. Play puts
        // that off, but the forced wait ends it after 14, or as soon as the boat is let go.
        autoTransition.StartShortAutoTransition();
        autoTransition.StartForcedAutoTransition();
        StartRoutine(Utils.DoAfter(greetsAfter, () => zindle.WaveAt(mainCam)));
        StartRoutine(ref glancing, Glance());
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        autoTransition.CancelAllAutoTransitions();
        // Null if the child leaves before the scene has fully arrived.
        glancing?.Stop();
        Sounds.Stop(SFX.bot_boat_engine_sailing_loop, boat);
    }

    // The trip goes on before anybody gets bored.
    public override void HandleTimeOut() { }

    /// <summary>Whoever steers looks ahead, and now and then at the child.</summary>
    private IEnumerator Glance()
    {
        // Ends only when HandleTransitionAway stops it. One round takes 2 + 4.5 seconds, and
        // longer if grandpa is cheering.
        while (true)
        {
            yield return Wait.Until(() => grandpa.CurrentState is DrivingLoopState);
            grandpa.SetTemporaryObjectOfInterest(mainCam, glance, overrideCurrent: true);
            grandpa.CanLookAround = true;
            yield return Wait.Seconds(glance);
            // A tap may have made him cheer meanwhile; then the flag is left as it is.
            if (grandpa.CurrentState is DrivingLoopState) grandpa.CanLookAround = false;
            yield return Wait.Seconds(glancesEvery);
        }
    }

    public void TottlesWave()
    {
        // Small random delays keep the two from waving in step.
        foreach (var tottle in tottles) StartRoutine(Utils.DoAfter(Dice.Range(0, longestDelay), () => tottle.WhenIdle(() => tottle.WaveAt(mainCam))));
    }

    private void HandleAutoTransition()
    {
        boat.IsTouchable = false;
        zindle.WaveAt(mainCam);
    }

    private void HandleBoatTapped(ITouchable touchable)
    {
        // If she can't cheer now, sound and bell stay out too. Swing moves the bell without the
        // sound that Ring would add.
        if (!zindle.Cheer()) return;
        Sounds.Play(SFX.bot_bell_ring_onehit, zindle);
        bell.Swing();
    }
}

/// <summary>
/// Each scene closes the base over itself and so gets a controller type of its own.
/// </summary>
public sealed class BoatTransition1SceneController : BoatTransitionSceneController<BoatTransition1SceneController>;
public sealed class BoatTransition2SceneController : BoatTransitionSceneController<BoatTransition2SceneController>;
public sealed class BoatTransition3SceneController : BoatTransitionSceneController<BoatTransition3SceneController>;
