using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Two children sleep until somebody touches the cuckoo clock. Then Mummy or Daddy comes to open the curtains, and there are beds to jump on,
/// clothes to try on and music to dance to. There is no goal and no end: who closes the curtains again makes it night again.
/// </summary>
public sealed partial class WakeUpSceneController : AbstractSceneController<WakeUpSceneController>
{
    public enum GameplayProgress { Intro = 0, Sleeping = 1, Awake = 2 }

    /// <summary>One of the children, and all that is its own.</summary>
    public sealed class Child
    {
        public WakeUpTottle tottle;
        public WakeUpBed bed;
        public WakeUpBlanket blanket;
        public WakeyWakeyWardrobe wardrobe;
        public TottleOutfitComponent outfitComponent;
        public MorningClothes clothes;
        public WakeUpToy toy;
        /// <summary>What it says when it gets its toy.</summary>
        public string toyLine;
    }

    private const float lightFade = .75f;

    public Child zindle, tobble;
    public MabboTottle daddyHobbin, mummyHobbin;
    public WakeUpCuckooClock cuckooClock;
    public WakeUpCurtains curtains;
    public WakeUpBoombox boomBox;
    /// <summary>Lies before all that has to wait until the children are awake.</summary>
    public WakeUpInputBlocker inputBlocker;
    /// <summary>The light while the curtains are shut, and while they are open.</summary>
    public Mood darkness, daylight;
    /// <summary>Beside the picture, and before the window.</summary>
    public Transform parentOffscreenPoint, parentHelloPoint;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTappable> sceneProps = [];

    private List<MabboTottle> figs = [];
    private string music;

    /// <summary>It only goes on: a later visit finds the room awake.</summary>
    public GameplayProgress Progress { get; private set; }

    private Child[] Children => [zindle, tobble];
    private IEnumerable<ITouchable> Touchables => [.. figs, .. sceneProps];

    protected override void Awake()
    {
        base.Awake();
        parent = Dice.Value > .5f ? daddyHobbin : mummyHobbin;
        (parent == daddyHobbin ? mummyHobbin : daddyHobbin).Transform.Active = false;
        figs = [zindle.tottle, tobble.tottle, parent];
        music = transitionData!.musicLoop;
    }

    protected override void Start()
    {
        curtains.IsTappable = false;
        parentOffscreenPoint.Position = Utils.LeftOfPicture(parent, parentOffscreenPoint.Position) - Vector3.UnitX * outOfSight;
        parent.Transform.Position = parentOffscreenPoint.Position;
        foreach (var child in Children)
        {
            child.wardrobe.IsTouchable = false;
            child.bed.AttachTottle(child.tottle);
        }
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        cuckooClock.touchInput.OnTouch += HandleCuckooTouch;
        inputBlocker.OnTap += HandleBlockerTap;
        curtains.OnCurtainsTapped += ParentTapped;
        curtains.OnCurtainsChanged += HandleCurtainsChanged;
        boomBox.OnBoomboxStart += ToggleExercise;
        boomBox.OnBoomboxStop += ToggleExercise;
        parent.OnAttached += ParentAttached;
        parent.OnTap += HandleParentTap;
        parent.OnDragBegin += ParentDragBegin;
        parent.OnDragEnd += ParentDragEnd;
        parent.OnVisibilityChanged += HandleParentVisibilityChanged;
        parent.OnPropHeld += HandlePropHeld;
        foreach (var child in Children)
        {
            child.tottle.OnPropHeld += HandlePropHeld;
            child.bed.OnDetached += HandleDetachedFromBed;
            child.bed.OnJumpImpact += HandleJumpImpact;
            child.bed.OnJump += RemoveBlanket;
            child.wardrobe.OnTap += HandleOutfitChanged;
            child.toy.OnTap += HandleToyTap;
        }
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (Progress == GameplayProgress.Intro)
        {
            foreach (var child in Children) child.clothes.Now.SetCurrentOutfit(child.clothes.Pyjamas);
            cuckooClock.Swing();
        }
        foreach (var child in Children)
        {
            child.outfitComponent.Enabled = true;
            child.outfitComponent.GetDressed();
            child.wardrobe.HangWhatIsNotWorn();
            // Whoever was left in bed is dressed by now.
            if (Progress == GameplayProgress.Awake && child.blanket.on.Active) child.blanket.FallOnBed();
        }
        boomBox.BeHeard(true);
        ChildBopping();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        if (Progress == GameplayProgress.Intro) cuckooClock.Rest();
        boomBox.BeHeard(false);
        StopRoutine(ref childBoppingRoutine);
        foreach (var child in Children)
        {
            // Nobody comes to breakfast in pyjamas, but here one still sees them.
            child.outfitComponent.Enabled = false;
            if (child.clothes.Now.Current is not { } worn || !child.clothes.Daytime.Contains(worn))
                child.clothes.Now.SetCurrentOutfit(child.clothes.Daytime[0]);
        }
    }

    public override void HandleTimeOut()
    {
        if (Progress != GameplayProgress.Awake)
        {
            if (Progress == GameplayProgress.Intro) this.PlayFlat(SFX.emb_prompt);
            cuckooClock.Nudge();
            return;
        }
        float choice = Dice.Value;
        if (choice >= .66f)
        {
            figs.ToList().Shuffle().FirstOrDefault(fig => fig.IsVisible)?.WaveAt();
            return;
        }
        this.PlayFlat(SFX.emb_prompt);
        if (choice < .33f) (Dice.Value < .5f ? zindle : tobble).wardrobe.Wobble();
        else boomBox.Wobble();
    }

    private void HandleBlockerTap(ITouchable touchable)
    {
        if (Progress == GameplayProgress.Intro) cuckooClock.Nudge();
    }

    /// <summary>The first touch of any kind wakes the clock, and the clock wakes the room.</summary>
    private void HandleCuckooTouch(Finger? finger, float value, MabboTouchInputType kind)
    {
        cuckooClock.touchInput.OnTouch -= HandleCuckooTouch;
        curtains.IsTappable = true;
        Progress = GameplayProgress.Sleeping;
        ResetTimeout();
        cuckooClock.Cuckoo(onLastCall: () => HandleCurtainsChanged(curtains.IsOpen));
    }

    private void HandleCurtainsChanged(bool areOpen)
    {
        inputBlocker.Transform.Active = false;
        Progress = GameplayProgress.Awake;
        transitionData!.ChangeAmbience(areOpen ? SFX.rfd_ambience_wakey_daylight_loop : SFX.rfd_ambience_wakey_dark_loop);
        ParentSeesCurtains(areOpen);
        ToggleLighting(areOpen);
        foreach (var child in Children) child.bed.SetBedState(WakeUpBed.BedState.Sit);
    }

    private void ToggleLighting(bool shouldBeLight)
    {
        foreach (var child in Children)
        {
            child.wardrobe.IsTouchable = true;
            child.wardrobe.ToggleOutfitSway(true);
        }
        Scene.Dissolve(shouldBeLight ? daylight : darkness, lightFade);
    }
}
