namespace Mabbo.ZindlesStagePlay;

/// <summary>Directs the theatre.</summary>
public class ZindlesStagePlaySceneController : AbstractSceneController<ZindlesStagePlaySceneController>
{
    public StagePlayMusicController stagePlayMusicController;
    public BrickBuildingController brickBuildingController;
    public StagePlayDispenserController stagePlayDispenserController;
    /// <summary>In the order in which they are shown.</summary>
    public List<StagePlayStageElement> stageElements = [];

    private StagePlayStageElement activeStageElement;

    /// <summary>The curtains have not been open yet.</summary>
    public bool IsFirstPlay { get; set; }

    protected override void Awake()
    {
        base.Awake();
        IsFirstPlay = true;
        foreach (var element in stageElements.SelectMany(stage => stage.Viewport.UIElements))
        {
            element.Get<IDataSetter<BrickBuildingController>>()?.SetData(brickBuildingController);
            element.Get<IDataSetter<Mabbo.UI.CloudDispenserController>>()?.SetData(stagePlayDispenserController);
        }
    }

    protected override void Start()
    {
        base.Start();
        SetStartingStage(0);
        IsFirstPlay = false;
        stagePlayDispenserController.Reveal(minimizedState: false);
    }

    public void SetStartingStage(int index)
    {
        activeStageElement = stageElements[index];
        activeStageElement.Reveal();
        stagePlayDispenserController.UpdateUIElements(activeStageElement.Viewport);
    }

    /// <summary>The hoover has made room for new toys.</summary>
    public void RevealDispenserAfterClearing() { }

    public override void HandleTimeOut() { }
}
