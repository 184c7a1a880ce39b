namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A hole in the lawn. Now and then an insect looks out of it; mostly somebody has buried a brick there.</summary>
public class BuildAGreenhouseDiggingHole : DiggingHole
{
    private const float bugChance = .2f, smallest = .25f, popTime = .2f;

    public static new readonly Template<BuildAGreenhouseDiggingHole> Template = new("Hole", DiggingHole.Template.Begin);

    public ChallengeBrickBuildingController BrickBuildingController;
    public ITemplate<BrickBuildingProp>[] bricks = [];

    protected override void DiggingComplete()
    {
        if (Dice.Value <= bugChance)
        {
            base.DiggingComplete();
            return;
        }
        var brick = Create(Dice.Pick(bricks), at: Transform.Position);
        brick.Transform.LocalScale = new(smallest);
        brick.ScaleTo(1, popTime, Ease.OutBack);
        var component = brick.Get<BuildComponent>()!;
        component.SetData(BrickBuildingController);
        brick.AddRigidbody();
        BrickBuildingController.AddLooseBrick(component);
        ResetLifetime();
    }
}
