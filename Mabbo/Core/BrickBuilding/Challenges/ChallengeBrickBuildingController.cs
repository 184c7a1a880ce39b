namespace Mabbo;

/// <summary>A board on which the child copies a model. There is no wrong: what is not yet the model is simply not ready.</summary>
public class ChallengeBrickBuildingController : BrickBuildingController
{
    public List<VantroChallengeBuildDefinition> challengeBuildDefinitions = [];
    public IInspirationPrompt inspirationPrompt;
    /// <summary>
    /// A second door beside the model can lead the comparison astray. A scene that knows the place of each brick says here that the model stands.
    /// </summary>
    public Func<bool> isModelStanding = () => false;

    /// <summary>Those that stand firmly, in the order in which they came.</summary>
    protected readonly List<IChallengeBrick> challengeBricks = [];
    protected int currentBuildDefinitionIndex;
    protected bool buildCompleted;
    private bool isClearing;
    private Routine? clearing;

    /// <summary>The model stands.</summary>
    public event Action? OnBuildCompleted;

    public bool BuildCompleted => buildCompleted;
    public int CurrentBuild => currentBuildDefinitionIndex;
    /// <summary>What there is to do: as soon as a model stands, the next one.</summary>
    public int UpcomingBuild => buildCompleted ? (currentBuildDefinitionIndex + 1) % challengeBuildDefinitions.Count : currentBuildDefinitionIndex;

    protected override void Start()
    {
        if (brickBuildingClearBricksUI != null) brickBuildingClearBricksUI.IsInteractable = true;
        BeginWithoutCarousel();
        AttachBricksOfTheSet();
    }

    /// <summary>On to the next model; after the last comes the first.</summary>
    public void RefreshBuild()
    {
        buildCompleted = false;
        currentBuildDefinitionIndex = (currentBuildDefinitionIndex + 1) % challengeBuildDefinitions.Count;
        inspirationPrompt.ChangePrompt(challengeBuildDefinitions[currentBuildDefinitionIndex]);
        CheckBuild();
    }

    /// <summary>What the hoover leaves standing for a moment has not been built.</summary>
    public override void ClearBricks()
    {
        isClearing = true;
        base.ClearBricks();
        StartRoutine(ref clearing, Utils.DoAfter(CLEARING_TIME, () => isClearing = false));
    }

    public bool TryGetBrickWithID(string brickID, [NotNullWhen(true)] out IChallengeBrick? brick) =>
        (brick = challengeBricks.Find(other => other.BrickID == brickID)) != null;

    public override void AddAnchoredBrick(BuildComponent brick)
    {
        base.AddAnchoredBrick(brick);
        if (brick.TryGetComponent<IChallengeBrick>(out var part) && !challengeBricks.Contains(part)) challengeBricks.Add(part);
        CheckBuild();
    }

    public override void RemoveAnchoredBrick(BuildComponent brick)
    {
        base.RemoveAnchoredBrick(brick);
        if (brick.TryGetComponent<IChallengeBrick>(out var part)) challengeBricks.Remove(part);
        CheckBuild();
    }

    /// <summary>Takes what stands on the board as a new model.</summary>
    public void SnapshotBuild(VantroChallengeBuildDefinition definition) =>
        definition.SnapshotBuild(BasePlateBricks(), VantroChallengeBuildDefinition.InOrder(challengeBricks));

    private void CheckBuild()
    {
        if (buildCompleted || isClearing || basePlates.Length == 0 || challengeBuildDefinitions.Count == 0) return;
        if (!challengeBuildDefinitions[currentBuildDefinitionIndex].ValidateBuild(BasePlateBricks(), VantroChallengeBuildDefinition.InOrder(challengeBricks))
            && !isModelStanding()) return;
        buildCompleted = true;
        OnBuildCompleted?.Invoke();
    }

    /// <summary>What stands on the first plate, from left to right.</summary>
    private List<IChallengeBrick> BasePlateBricks() =>
    [
        .. (basePlates[0].Transform.Children.FirstOrDefault(child => child.Name == BuildingPlaces.ON_PLATE)?.Children ?? [])
            .Select(child => child.Get<BuildAttachPoint>()).OfType<BuildAttachPoint>().OrderBy(place => place.Transform.Position.X)
            .Select(place => place.Attached?.Transform.Get<IChallengeBrick>()).OfType<IChallengeBrick>(),
    ];
}
