using Mabbo.UI;

namespace Mabbo;

/// <summary>A brick in the cloud. What comes out of it belongs to the board.</summary>
public class BrickBuildingUIElement : CloudDispenserUIElement, IDataSetter<BrickBuildingController>
{
    protected BrickBuildingController brickBuildingController;

    public void SetData(BrickBuildingController newBrickBuildingController) => brickBuildingController = newBrickBuildingController;

    protected override void InitializeItem(Transform brick)
    {
        base.InitializeItem(brick);
        brick.Get<IDataSetter<BrickBuildingController>>()?.SetData(brickBuildingController);
        brick.Get<BuildComponent>()?.Initialize();
    }

    protected override void TransferClick(Finger finger, Transform element)
    {
        base.TransferClick(finger, element);
        if (element.TryGetComponent<BrickBuildingTottle>(out var figure) && !figure.IsDragging) figure.WhenIdle(figure.Fall);
        if (element.Get<BrickBuildingProp>() is not { } brick || element.Get<BuildComponent>() is not { LocalOutline.Count: > 0 } component) return;
        Cast.Of(Scene).Notice(brick);
        // What is no brick just falls down, unless it would vanish there.
        if (component.BaseTypeID != BuildComponent.BaseType.Misc || new LandingPlaces(brickBuildingController, component).IsOutOfSightBelow)
            PutDown(brick, component);
    }

    /// <summary>Tapped, it flies onto a place that holds it.</summary>
    protected virtual void PutDown(BrickBuildingProp brick, BuildComponent component) => component.StartRoutine(brick.Land(WayToStuds));

    /// <summary>How far away a place with studs is, where the board has a rule of its own: the nearest is taken.</summary>
    protected virtual Func<Vector3, float>? WayToStuds => null;
}
