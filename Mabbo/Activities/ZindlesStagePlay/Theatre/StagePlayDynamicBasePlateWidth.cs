namespace Mabbo.ZindlesStagePlay;

/// <summary>A wide screen shows more of the stage: there the child can build on more of it.</summary>
[Order(-10)]
public class StagePlayDynamicBasePlateWidth : Component
{
    public enum AspectRatios { None, Small, Normal, Wide, JustStop }

    /// <summary>The plates for one kind of screens.</summary>
    public sealed record BasePlateData(AspectRatios AspectRatio, params IReadOnlyList<BasePlate> BasePlates);

    private const float small = 1.6f, normal = 1.86f, wide = 2.75f;

    public BrickBuildingController brickBuildingController;
    public List<BasePlateData> basePlateOverrides = [];

    protected override void Awake()
    {
        var plates = GetBasePlates();
        foreach (var plate in basePlateOverrides.SelectMany(data => data.BasePlates)) plate.SetData(brickBuildingController);
        foreach (var plate in brickBuildingController.BasePlates) plate.Transform.Active = false;
        brickBuildingController.RemoveBasePlates(brickBuildingController.BasePlates);
        foreach (var plate in plates) plate.Transform.Active = true;
        brickBuildingController.AddBasePlates(plates);
    }

    /// <summary>What is missing for this screen is taken from the next wider kind.</summary>
    public IReadOnlyList<BasePlate> GetBasePlates()
    {
        float aspect = Screen.Aspect;
        return (aspect <= small ? For(AspectRatios.Small) : null)
            ?? (aspect <= normal ? For(AspectRatios.Normal) : null)
            ?? (aspect <= wide ? For(AspectRatios.Wide) : For(AspectRatios.JustStop))
            ?? For(AspectRatios.Normal) ?? [];
    }

    private IReadOnlyList<BasePlate>? For(AspectRatios kind) => basePlateOverrides.Find(data => data.AspectRatio == kind)?.BasePlates;
}
