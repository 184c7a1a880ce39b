/*
 * Runs the bug hotel from its opening to its leaving and keeps the idle timer in step with the
 * child's play. Awake makes the timer and listens to the sticker game; the transition handlers
 * then start play, register for time-outs and finally tear the game down. Sticker events stop or
 * restart the timer, and a change of background also switches between day and night. The present
 * phase is published through a static property that outlives a single visit.
 */
using Mabbo.Stickers;
using R3;

namespace Mabbo.GardenTreehouse;

/// <summary>The child decorates the hotel. Whatever it does with the stickers counts as play; when it does nothing, they invite it.</summary>
public class BugHotelSceneController : Component, IActiveSceneCheck, ITimeOutHandler
{
    /// <summary>
    /// Index into night.rooms, not a floor or side. In the order that BugHotelSet fills them, 3 is
    /// the upper middle room.
    /// </summary>
    private const int firstRoom = 3;

    private static ReactiveProperty<SceneChangeState>? sceneChange;

    public float timeOutPeriod = 8;
    public TransitionData transitionData;
    public StickerGame stickerGame;
    public BugHotelNight night;
    /// <summary>Heard when the page is cleared, and when the background changes.</summary>
    public AudioSource hooverAudio, changeBGAudio;

    private TimeOutManager timeOutManager = null!;

    public static BugHotelSceneController? Instance { get; private set; }

    /// <summary>Tells the present state at once, then every change.</summary>
    public static ReactiveProperty<SceneChangeState> SceneChangeObservable
    {
        get
        {
            // Made at the first request and kept until the game closes; the next request after
            // that makes a new one, and subscribers of the old one have to subscribe again.
            if (sceneChange != null) return sceneChange;
            Game.OnClosing += () => sceneChange = null;
            return sceneChange = new(SceneChangeState.None);
        }
    }

    public virtual bool IsActiveScene => transitionData.IsActiveScene;

    protected override void Awake()
    {
        // Comes before the subscriptions, as nearly all of the handlers reach for the timer.
        timeOutManager = new(timeOutPeriod);
        Instance = this;
        stickerGame.OnStickerDragBegin += HandleStickerDragBegin;
        stickerGame.OnStickerDragEnd += HandleStickerDragEnd;
        stickerGame.OnStickerLongPressBegin += HandleStickerLongPressBegin;
        stickerGame.OnStickerTap += HandleStickerTap;
        stickerGame.OnStickerTouchBegin += HandleStickerTouchBegin;
        stickerGame.OnBackgroundCycled += HandleGameBackgroundCycled;
        stickerGame.OnStickersHoovered += HandleStickersHoovered;
        stickerGame.OnUIElementTapped += HandleStickerGameUIElementTap;
        stickerGame.OnUIDragBegin += HandleUIDragBegin;
        stickerGame.OnUIDragEnd += HandleUIDragEnd;
    }

    protected override void Start()
    {
        // With a transition system present, the phases arrive through the transition data. Without
        // one, the scene goes through both itself, in the same order.
        if (TransitionSystem.Instance.Exists()) return;
        HandleTransitionIn();
        HandleTransitionInComplete();
    }

    protected override void OnDestroy()
    {
        timeOutManager.Clear();
        // The next visit may have its own already.
        if (Instance == this) Instance = null;
    }

    public void HandleTransitionIn()
    {
        SceneChangeObservable.Value = SceneChangeState.In;
        // A game that can be continued keeps its state, so neither the fresh start nor the reset
        // to day may follow.
        if (stickerGame.TryGoOn()) return;
        stickerGame.InitGameNoBackground();
        night.Show(false);
    }

    public void HandleTransitionInComplete()
    {
        ResetTimeout();
        SceneChangeObservable.Value = SceneChangeState.InComplete;
        // From here on HandleTimeOut can be called; HandleTransitionAway takes the registration
        // back.
        RegisterTimeOutHandler(this);
        // The first guest moves into an empty room.
        stickerGame.ForceOutFirstSticker(night.rooms[firstRoom].Transform.Position + Vector3.UnitY);
    }

    public void HandleTransitionAway()
    {
        // Unregistered and stopped before the game is taken down, so that no prompt reaches a game
        // that has ended.
        UnregisterTimeOutHandler(this);
        CancelTimeout();
        SceneChangeObservable.Value = SceneChangeState.Out;
        stickerGame.DeinitGame();
    }

    /// <summary>Nobody has touched anything for a while.</summary>
    public virtual void HandleTimeOut()
    {
        this.PlayFlat(SFX.emb_prompt);
        stickerGame.HandleTimeOut();
    }

    public void RegisterTimeOutHandler(ITimeOutHandler handler) => timeOutManager.Register(handler);
    public void UnregisterTimeOutHandler(ITimeOutHandler handler) => timeOutManager.Unregister(handler);
    public void ResetTimeout() => timeOutManager.ResetTimer();
    public void CancelTimeout() => timeOutManager.Stop();

    // As long as something is dragged, the idle time stands still.
    private void HandleStickerDragBegin(ITouchable sticker, Finger finger) => CancelTimeout();
    private void HandleStickerDragEnd(ITouchable sticker, Finger finger) => ResetTimeout();
    private void HandleUIDragBegin(Finger finger) => CancelTimeout();
    private void HandleUIDragEnd(Finger finger) => ResetTimeout();

    /// <summary>
    /// Touches, taps and long presses just start the idle time afresh; only dragging halts it.
    /// </summary>
    private void HandleStickerTouchBegin(ITouchable sticker, Finger finger) => ResetTimeout();
    private void HandleStickerTap(ITouchable sticker) => ResetTimeout();
    private void HandleStickerLongPressBegin(ITouchable sticker) => ResetTimeout();
    private void HandleStickerGameUIElementTap(StickerUIElement uiElement) => ResetTimeout();

    private void HandleGameBackgroundCycled(int bgIndex)
    {
        changeBGAudio.Play();
        // Index 1 is night, and any other index is day.
        night.Show(bgIndex == 1);
        ResetTimeout();
    }

    private void HandleStickersHoovered()
    {
        hooverAudio.Play();
        ResetTimeout();
    }
}
