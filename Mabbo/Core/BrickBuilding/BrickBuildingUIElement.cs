using Mabbo.UI;
using static Mabbo.BuildComponent;

namespace Mabbo;

/// <summary>A brick in the cloud. What comes out of it belongs to the board.</summary>
public class BrickBuildingUIElement : CloudDispenserUIElement, IDataSetter<BrickBuildingController>
{
    private const float flightTime = .5f, near = .5f;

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
        if (element.Get<BrickBuildingProp>() is not { } brick || element.Get<BuildComponent>() is not { BaseTypeID: not (BaseType.None or BaseType.Misc) } component)
            return;
        PutDown(brick, component);
    }

    /// <summary>Tapped, it flies onto a place that holds it.</summary>
    protected virtual void PutDown(BrickBuildingProp brick, BuildComponent component) => component.StartRoutine(Fly(brick, component));

    /// <summary>How far away a place with studs is, where the board has a rule of its own: the nearest is taken.</summary>
    protected virtual Func<Vector3, float>? WayToStuds => null;

    private IEnumerator Fly(BrickBuildingProp brick, BuildComponent component)
    {
        var board = brickBuildingController;
        board.RemoveLooseBrick(component);
        board.LandingBricks.Add(component);
        brick.IsTouchable = false;
        brick.RemoveRigidBody();
        try
        {
            yield return Wait.Until(() => board.LandingBricks[0] == component);
            board.SetComponentAttachPoints(component);
            if (new LandingPlaces(board, component).Find(WayToStuds) is var (place, studs))
            {
                var start = brick.Transform.Position;
                yield return Utils.DoActionForDuration(flightTime, t => brick.Transform.Position =
                    new(Motion.Lerp(start.X, place.X, Easing.Quadratic.Out(t)), Motion.Lerp(start.Y, place.Y, Easing.Quadratic.In(t)), place.Z));
                // Meanwhile the child may have built something there, or carried the place off.
                if (studs != null && Vector3.Distance(place, studs.Transform.Position) < near) brick.AttachToPoint(studs);
            }
        }
        finally
        {
            board.LandingBricks.Remove(component);
        }
        brick.IsTouchable = true;
        if (!brick.IsAttached) board.AddLooseBrick(component);
        brick.Drop();
    }
}
