namespace Mabbo.SnowDay;

/// <summary>Snow flies up wherever a finger lands on it.</summary>
public class SnowTappable : AbstractTappable
{
    protected override bool GivesWay => false;

    protected override void HandleTouchBegin(Finger finger)
    {
        if (PhysicsWorld.RayCast(Camera.Main.RayThrough(finger.Position), out var hit, mask: 1 << Layers.Named("Ground")))
            SledAndSlideSceneController.Instance?.PuffAt(hit.Point);
    }

    protected override void HandleTap() { }
}
