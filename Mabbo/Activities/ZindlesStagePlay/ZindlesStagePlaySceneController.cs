using Mabbo.AI;
using Mabbo.Tottle.AI;
using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// Directs the theatre. The child opens the curtain, and the play begins: chest and music come, all on the stage cheer. With the postcards it
/// chooses another world. Everything that it takes out of the chest keeps it company: as long as it plays, nobody calls.
/// </summary>
public partial class ZindlesStagePlaySceneController : AbstractSceneController<ZindlesStagePlaySceneController>
{
    private const float revealDispenserDelay = .6f, timeoutDelay = .8f, firstRevealDelay = 1, cheerDelay = .4f, introDelay = .4f, lightFade = .5f;
    /// <summary>The open curtain, and half a figure.</summary>
    private const float besideStage = 3.6f;

    public StagePlayCurtain curtainL, curtainR;
    public StagePlayMusicController stagePlayMusicController;
    public StagePlayIntroController stagePlayIntroController;
    /// <summary>Brings back what has left the picture.</summary>
    public StagePlayPropRespawnController stagePlayPropRespawnController;
    public StagePlayBrickBuildingController brickBuildingController;
    /// <summary>Where figures may walk.</summary>
    public AgentBounds bounds;
    public StagePlayDispenserController stagePlayDispenserController;
    public StagePlayBackgroundUISwapper backgroundUISwapper;
    /// <summary>In the order in which they come.</summary>
    public List<StagePlayStageElement> stageElements = [];

    private StagePlayStageElement? activeStageElement;
    private int stageCount;
    private SceneLoader? loader;

    /// <summary>The curtain has not been open yet.</summary>
    public bool IsFirstPlay { get; set; }

    /// <summary>One sees the whole stage.</summary>
    public bool IsOpen => curtainL.IsOpen && curtainR.IsOpen;

    private bool IsClosed => !curtainL.IsOpen && !curtainR.IsOpen && !curtainL.IsDragging && !curtainR.IsDragging;
    private IEnumerable<BuildComponent> Components => [.. brickBuildingController.AnchoredBricks, .. brickBuildingController.LooseBricks];
    /// <summary>Whoever stands on a brick and is touched is known as loose as well.</summary>
    private IEnumerable<BuildComponentTottle> Figures => Components.OfType<BuildComponentTottle>().Distinct();
    private IEnumerable<CloudDispenserUIElement> AllElements => stageElements.SelectMany(stage => stage.Viewport.UIElements);

    public StagePlayTottle? FindOnStage(string name) => Figures.FirstOrDefault(figure => figure.Name == name)?.Get<StagePlayTottle>();

    protected override void Awake()
    {
        base.Awake();
        IsFirstPlay = true;
        foreach (var curtain in new[] { curtainL, curtainR })
        {
            curtain.OnTap += HandleCurtainTapped;
            curtain.OnDragBegin += HandleCurtainDragBegin;
            curtain.OnDragUpdate += HandleCurtainDragUpdate;
            curtain.OnDragEnd += HandleCurtainDragEnd;
            curtain.OnOpened += HandleCurtainOpened;
            curtain.OnClosed += _ => activeStageElement?.Shine(isCurtainOpen: false, lightFade);
        }
        backgroundUISwapper.OnSwap += HandleStageSwapping;
        foreach (var stage in stageElements) backgroundUISwapper.AddBackgroundSprite(stage.BackgroundUISprite);
        foreach (var element in AllElements)
        {
            element.OnInitializeItem += HandleItemInitialized;
            element.OnItemSpawned += HandleElementSpawned;
            element.Get<IDataSetter<BrickBuildingController>>()?.SetData(brickBuildingController);
            element.Get<IDataSetter<CloudDispenserController>>()?.SetData(stagePlayDispenserController);
        }
        foreach (var component in Components)
        {
            component.Get<IDataSetter<BrickBuildingController>>()?.SetData(brickBuildingController);
            HandleItemInitialized(component);
            if (component.Get<BaseProp>() is { } prop) stagePlayPropRespawnController.AddProp(prop);
        }
    }

    protected override void Start()
    {
        base.Start();
        // On a narrow screen nobody walks behind the curtain.
        bounds.width = MathF.Min(bounds.width, 2 * (Utils.ScreenRightPosition(Camera.Main, bounds).X - bounds.Transform.Position.X - besideStage));
        loader = SceneLoader.Instance;
        loader?.OnComplete += HandleSceneLoadComplete;
        transitionData!.HandleTransitionIn();
        transitionData.HandleTransitionInComplete();
        SetStartingStage(0);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ResetBuses();
    }

    private void HandleSceneLoadComplete()
    {
        ResetTimeout();
        StartRoutine(Utils.DoAfter(introDelay, () =>
        {
            if (IsClosed) stagePlayIntroController.TottleIntro();
        }));
    }

    /// <summary>Somebody peeps through the closed curtain, toys want to be taken, or somebody on the stage waves.</summary>
    public override void HandleTimeOut()
    {
        if (IsClosed) stagePlayIntroController.TottleIntro();
        else if (IsOpen && stagePlayDispenserController.HasAvailableUIElements) stagePlayDispenserController.HandleTimeout();
        else Components.ToList().Shuffle().Where(component => component.BaseTypeID == BuildComponent.BaseType.Tottle && !component.IsDragging)
            .Select(component => component.Get<MabboTottle>()).FirstOrDefault(figure => figure != null)?.WaveAt();
    }

    /// <summary>Runs once: the curtain opens for the first time.</summary>
    private void FirstPlayIntro()
    {
        IsFirstPlay = false;
        StartRoutine(RevealDispenser());
        stagePlayMusicController.StopMusic(Music.tqz_04_curtain_up);
        stagePlayMusicController.PlayStageSounds(activeStageElement!.StageMusic, activeStageElement.StageAmbience);
        StartRoutine(Utils.DoAfter(cheerDelay, () =>
        {
            foreach (var component in Components) component.Get<MabboTottle>()?.Cheer();
        }));
    }

    private IEnumerator RevealDispenser()
    {
        yield return Wait.Seconds(firstRevealDelay);
        // Quick hands may have closed the curtain again.
        yield return Wait.Until(() => IsOpen);
        stagePlayDispenserController.Reveal(minimizedState: false);
    }

    public void SetStartingStage(int index)
    {
        activeStageElement = stageElements[index];
        activeStageElement.Reveal();
        activeStageElement.Shine(isCurtainOpen: !IsClosed, fade: 0);
        AddTottleTapBehaviour(Figures);
        stagePlayDispenserController.UpdateUIElements(activeStageElement.Viewport);
    }

    private void HandleStageSwapping() => NextStage();

    public void NextStage()
    {
        if (activeStageElement != null)
        {
            activeStageElement.Hide();
            stagePlayMusicController.StopMusic(activeStageElement.StageMusic);
            stagePlayMusicController.StopMusic(activeStageElement.StageAmbience);
        }
        BuildComponentTottle[] figures = [.. Figures];
        RemoveTottleTapBehaviour(figures);
        stageCount = (stageCount + 1) % stageElements.Count;
        activeStageElement = stageElements[stageCount];
        AddTottleTapBehaviour(figures);
        activeStageElement.Reveal();
        activeStageElement.Shine(isCurtainOpen: !IsClosed, fade: 0);
        // Until the curtain opens its own tune is heard.
        if (!IsFirstPlay) stagePlayMusicController.PlayStageSounds(activeStageElement.StageMusic, activeStageElement.StageAmbience);
        stagePlayDispenserController.UpdateUIElements(activeStageElement.Viewport);
        Sounds.Play(SFX.tqz_stage_background_change);
    }

    /// <summary>On some stages tapped figures do something special.</summary>
    public void AddTottleTapBehaviour(IEnumerable<BuildComponentTottle> allTottles) =>
        (activeStageElement as ISpecialStagePlayElement)?.ApplyTapTottleBehaviour(allTottles);
    public void RemoveTottleTapBehaviour(IEnumerable<BuildComponentTottle> allTottles) =>
        (activeStageElement as ISpecialStagePlayElement)?.RemoveTapTottleBehaviour(allTottles);

    /// <summary>The hoover has made room for new toys.</summary>
    public void RevealDispenserAfterClearing()
    {
        Sounds.Play(SFX.tqz_ambience_audience_hooverreact);
        StartRoutine(RevealAfterClearing());
    }

    private IEnumerator RevealAfterClearing()
    {
        yield return Wait.Seconds(revealDispenserDelay);
        if (!stagePlayDispenserController.IsMinimized) yield break;
        stagePlayDispenserController.Reveal(minimizedState: false);
        yield return Wait.Seconds(timeoutDelay);
        if (!stagePlayDispenserController.IsMinimized) stagePlayDispenserController.HandleTimeout();
    }

    /// <summary>What comes onto the stage learns where it can walk, and where it is put away.</summary>
    private void HandleItemInitialized(Transform item)
    {
        item.Get<SteeredAiAgent>()?.Bounds = bounds;
        item.Get<StagePlayReturnable>()?.ReturnablePanel = stagePlayDispenserController.UIPanel;
    }

    private void HandleElementSpawned(Transform item)
    {
        if (item.Get<ITouchable>() is not { } touchable) return;
        RevealStage();
        if (touchable is BaseProp prop) stagePlayPropRespawnController.AddProp(prop);
        touchable.OnTap += HandleItemTapped;
        touchable.OnDragBegin += HandleItemDragBegin;
        touchable.OnDragEnd += HandleItemDragEnd;
        item.Get<BuildComponent>()?.OnClearBuildComponent += HandleElementRemoved;
        // Whoever comes later takes part too.
        if (item.Get<BuildComponentTottle>() is { } figure) AddTottleTapBehaviour([figure]);
    }

    /// <summary>Behind the closed curtain nobody would see what the child has just taken out.</summary>
    private void RevealStage()
    {
        if (IsFirstPlay || !IsClosed) return;
        Sounds.Play(SFX.tqz_stage_curtains_open);
        curtainL.Open(triggerEvent: true);
    }

    private void HandleElementRemoved(Transform item)
    {
        if (item.Get<BaseProp>() is { } prop) stagePlayPropRespawnController.RemoveProp(prop);
    }

    private void HandleItemTapped(ITouchable item) => ResetTimeout();
    private void HandleItemDragBegin(ITouchable item, Finger finger) => CancelTimeout();
    private void HandleItemDragEnd(ITouchable item, Finger finger) => ResetTimeout();
}
