using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Off we go! The children carry things out of the house, a list says which three of them are needed today, and the car takes only those. When all
/// are packed, the family jumps in; a tap on anybody sends them round the block, and another day begins.
/// </summary>
public sealed partial class TimeToGoSceneController : AbstractSceneController<TimeToGoSceneController>
{
    public enum GameStates { None, Intro, CoreLoop, Celebration, Exit }

    private const int propTowerCount = 3, propCheckListCount = 3;
    private const string honkSound = SFX.rfd_car_beep, spitOutSound = SFX.emb_brick_un_click, carEngineLoop = SFX.rfd_car_engine_idle_loop;
    private const string carDriveAwaySound = SFX.rfd_car_drive_away, carDriveInSound = SFX.rfd_car_drive_in, carBrakeSound = SFX.rfd_car_skid;

    public TimeToGoTottle zindle, tobble, mummy, daddy;
    public TottleOutfitComponent zindleOutfitComponent, tobbleOutfitComponent;
    /// <summary>The camera looks here when the car leaves.</summary>
    public Transform zoomedCameraPosition;
    public TimeToGoCar car;
    /// <summary>Where the children throw their things.</summary>
    public List<Transform> propPositions = [];
    /// <summary>All that may come out of the house.</summary>
    public List<TimeToGoWobblingProp> avilableProps = [];
    /// <summary>What else can be touched.</summary>
    public List<AbstractTouchable> sceneProps = [];
    public TimeToGoCheckListUI checkListUI;
    public TappableWindowOrDoor door;
    /// <summary>Where a child can put somebody: on the doorstep, and behind the window.</summary>
    public AttachPoint doorAttachPoint, windowBRAttachPoint;

    private readonly List<TimeToGoProp> activeProps = [], checkListProps = [];
    /// <summary>What nobody has taken yet in this game.</summary>
    private List<Transform> availablePropPositions = [];
    private List<TimeToGoWobblingProp> tempProps = [];
    /// <summary>What each of them is about; a new story ends the one before.</summary>
    private readonly Dictionary<TimeToGoTottle, Routine> stories = [];
    private List<TimeToGoTottle> tottles = [];
    private Camera mainCam = null!;
    private GameStates gameState;
    private bool isIntroSequenceComplete;

    public GameStates GameState => gameState;
    public IReadOnlyList<TimeToGoTottle> Family => tottles;
    public IReadOnlyList<TimeToGoProp> CheckListProps => checkListProps;
    public bool IsAllItemsPacked => checkListUI.CheckListItems.All(item => item.IsChecked);

    private bool IsReadyToLeave => IsAllItemsPacked && tottles.All(tottle => tottle.IsInCar);

    protected override void Start()
    {
        mainCam = Camera.Main;
        tottles = [zindle, tobble, mummy, daddy];
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers([.. tottles, .. sceneProps]);
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandlePackingTottleTapped;
            tottle.OnDragEnd += HandleTottleDropped;
        }
        foreach (var prop in avilableProps) prop.OnTap += HandlePropTapped;
        foreach (var point in car.ThrowingAttachPoints) point.OnItemAttached += HandleItemAttached;
        car.OnTap += HandleCarTapped;
        car.OnEnteredScene += HandleCarEnteredScene;
        car.OnExitedScene += HandleCarExitedScene;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        zindleOutfitComponent.GetDressed();
        tobbleOutfitComponent.GetDressed();
        // Before the first game the children and all things are still in the house.
        if (gameState == GameStates.None)
        {
            zindle.IsTouchable = tobble.IsTouchable = false;
            HideProps();
        }
        else if (isIntroSequenceComplete && activeProps.Count > 0) checkListUI.Reveal();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (gameState == GameStates.None) IntroSequence(isFirst: true);
        else
        {
            zindle.WaveAt(mainCam);
            tobble.WaveAt(mainCam);
        }
        mummy.WaveAt(mainCam);
        daddy.WaveAt(mainCam, doOnComplete: () => Sounds.Play(honkSound, car));
        if (gameState == GameStates.Celebration) StartEngine();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        checkListUI.Hide();
        Sounds.Stop(carEngineLoop, car);
    }

    /// <summary>Somebody waves, or one of the things on the list calls for itself.</summary>
    public override void HandleTimeOut()
    {
        if (isIntroSequenceComplete) BringBackTheUnseen();
        var wanted = checkListProps.Where(prop => prop.Transform.IsActive && !prop.IsDragging && !prop.IsAttached).RandomElement();
        if (Dice.Value < .5f || IsAllItemsPacked || wanted == null) WaveAtCamera();
        else
        {
            this.PlayFlat(SFX.emb_prompt);
            wanted.Wobble();
        }
    }

    /// <summary>Whoever has followed a thing out of the picture.</summary>
    private void BringBackTheUnseen()
    {
        foreach (var tottle in tottles.Where(tottle => !tottle.IsVisible && !tottle.IsAttached)) Tell(tottle, tottle.RunToForegournd());
    }

    private void WaveAtCamera() => OneAfterTheOther(tottles.Take(Dice.Range(1, tottles.Count)), tottle => tottle.WaveAt(mainCam));

    private void OneAfterTheOther(IEnumerable<TimeToGoTottle> who, Action<TimeToGoTottle> act)
    {
        foreach (var tottle in who) StartRoutine(Utils.DoAfter(Dice.Range(0, .3f), () => act(tottle)));
    }

    private void Tell(TimeToGoTottle tottle, IEnumerator story)
    {
        if (stories.TryGetValue(tottle, out var earlier)) earlier.Stop();
        stories[tottle] = StartRoutine(story);
    }
}
