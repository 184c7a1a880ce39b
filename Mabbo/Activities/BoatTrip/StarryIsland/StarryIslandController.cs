/*
 * Leads the night scene from the first shooting star to the finished pictures. On the first
 * arrival a star flies, both sleepers-to-be watch it, and 5 seconds later they fall asleep; from
 * then on taps make them snort or laugh. The star game reports through events, which move the
 * progress on, put off the timeout or start the closing cheer. When the child is idle,
 * HandleTimeOut chooses a hint by progress: a hopping brick, a shooting star or a line between
 * stars.
 */
using Mabbo.BoatTrip.StarGazing;

namespace Mabbo.BoatTrip;

/// <summary>Zindle and Grandpa watch a shooting star until their eyes close. Then the child joins the stars to pictures.</summary>
public sealed class StarryIslandController : AbstractSceneController<StarryIslandController>
{
    /// <summary>
    /// FullConstellation is set by HandleTimeOut once enough stars are joined, not by the
    /// completion event. Each new picture sets ActiveConstellation again.
    /// </summary>
    public enum GameplayProgress { Intro = 0, NoConstellation = 1, ActiveConstellation = 2, FullConstellation = 3 }

    private const float sleepDelay = 5, liesDown = 2.5f, nearlyComplete = .66f;

    public GameplayProgress progress;
    public StarGazingController starGazingController;
    public ShootingStarController shootingStarController;
    public ShootingStar shootingStar;
    public Transform starBrick;
    public AbstractTappable grandpaTappable, zindleTappable;
    public StarryIslandTottle grandpaTottle, zindleTottle;
    public AttachPoint grandpaAttachPoint, zindleAttachPoint;
    public Vector3 grandpaSleepRotation, zindleSleepRotation;
    public ParticleSystem zindleSleepingEffect, grandpaSleepingEffect;

    private int shootingStarRepeatCounter;
    private bool isSceneInitialized;

    protected override void Listen()
    {
        starGazingController.OnConstellationInit += HandleStarGazingInit;
        starGazingController.OnConstellationComplete += HandleOnConstellationComplete;
        starGazingController.OnStargazingInput += ResetTimeout;
        grandpaTappable.OnTap += HandleTottleTappable;
        zindleTappable.OnTap += HandleTottleTappable;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // Runs at each arrival, so a child who comes back sees the faint lines again; with no
        // picture yet it does nothing.
        starGazingController.PreviewCurrent();
        if (isSceneInitialized) return;
        isSceneInitialized = true;
        shootingStarController.SendStar();
        foreach (var tottle in new[] { zindleTottle, grandpaTottle })
            tottle.SetTemporaryObjectOfInterest(shootingStar.Transform, sleepDelay, overrideCurrent: true);
        StartRoutine(Utils.DoAfter(sleepDelay, () =>
        {
            FallAsleep(zindleTottle, zindleAttachPoint, zindleSleepRotation, zindleSleepingEffect);
            FallAsleep(grandpaTottle, grandpaAttachPoint, grandpaSleepRotation, grandpaSleepingEffect);
            // The brick may have been tapped during these 5 seconds. Progress is then further on
            // already and must not be set back.
            if (progress == GameplayProgress.Intro) progress = GameplayProgress.NoConstellation;
        }));
    }

    private static void FallAsleep(MabboTottle tottle, AttachPoint place, Vector3 rotation, ParticleSystem effect)
    {
        tottle.TrySetState(new FallAsleepState(new SleepingState(effect)));
        place.RotateTo(rotation, liesDown);
    }

    private void HandleTottleTappable(ITouchable touchable)
    {
        // Both are still awake, and the answers below are for sleepers.
        if (progress == GameplayProgress.Intro) return;
        ResetTimeout();
        var (tottle, effect) = touchable == grandpaTappable ? (grandpaTottle, grandpaSleepingEffect) : (zindleTottle, zindleSleepingEffect);
        var sleep = new SleepingState(effect);
        // Snort or laugh by even chance; the talking comes only if the laugh was accepted as the
        // new state.
        if (Dice.Value <= .5f) tottle.TrySetState(new SleepingSnortState(sleep));
        else if (tottle.TrySetState(new SleepingLaughState(sleep))) tottle.TalkInItsSleep();
    }

    private void HandleStarGazingInit() => progress = GameplayProgress.ActiveConstellation;

    /// <summary>A star shoots across the finished picture, and both laugh in their dreams.</summary>
    private void HandleOnConstellationComplete()
    {
        shootingStarController.SendStar();
        zindleTottle.TrySetState(new SleepingLaughState(new SleepingState(zindleSleepingEffect)));
        grandpaTottle.TrySetState(new SleepingLaughState(new SleepingState(grandpaSleepingEffect)));
    }

    public override void HandleTimeOut()
    {
        // Intro has no case, so a timeout during it gives no hint.
        switch (progress)
        {
            case GameplayProgress.NoConstellation:
                // Hints alternate: counts 0, 2, 4 let the brick hop at once, while 1, 3, 5 send a
                // star and let it hop after the flight of 8 seconds.
                if (shootingStarRepeatCounter++ % 2 == 0) SignalStar();
                else shootingStarController.SendStar(SignalStar);
                break;
            // Of six stars, 3 joined make .5 and bring the line; 4 make .667, and the brick offers
            // the next picture instead.
            case GameplayProgress.ActiveConstellation when starGazingController.CompletionPercent < nearlyComplete:
                starGazingController.InviteToPlay();
                break;
            case GameplayProgress.ActiveConstellation or GameplayProgress.FullConstellation:
                progress = GameplayProgress.FullConstellation;
                SignalStar();
                break;
        }
    }

    /// <summary>The brick hops: touch me.</summary>
    private void SignalStar()
    {
        // SendStar may call this seconds later, when the child has already gone to another scene.
        if (!IsActiveScene) return;
        ResetTimeout();
        // Finishing an earlier hop puts the brick back in its place, or the next would start from
        // mid-air and leave it shifted.
        Tween.CompleteAll(starBrick);
        starBrick.PunchPosition(new(0, .33f, 0), 1, vibrato: 1, elasticity: .6f).With(Ease.OutBounce);
        this.PlayFlat(SFX.emb_prompt);
    }
}
