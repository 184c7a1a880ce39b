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
    }
}
