namespace Mabbo.SnowDay;

/// <summary>Let go half beside a head, a hat still sits on it: it would hang there by its brim.</summary>
public sealed class LooksForHead : Component
{
    private const float beside = 2.3f, above = 6, hop = .3f, hopTime = .35f;

    protected override void Start()
    {
        var (hat, component) = (Get<BrickBuildingProp>()!, Get<BuildComponent>()!);
        hat.OnDragEnd += (_, _) =>
        {
            // Right within others it hops to a place by itself, as everything does.
            if (hat.IsAttached || component.BuildingController.IsWithinAnchoredBricks(component) || FindHead(hat) is not { } head) return;
            hat.PickUp();
            hat.TryHopToAttachPoint(head, hop, hopTime, () =>
            {
                // The other hand may have put something there.
                if (hat.IsAttached) hat.RemoveRigidBody();
                else hat.Drop();
            });
        };
    }

    private AttachPoint? FindHead(BrickBuildingProp hat)
    {
        var component = Get<BuildComponent>()!;
        component.BuildingController.SetComponentAttachPoints(component);
        return hat.AttachPoints.Where(place => hat.Transform.Position - place.Transform.Position is var way
                && MathF.Abs(way.X) < beside && way.Y is > -1 and < above && place.Transform.Position.Y > Bricks.Height && place.CanAttach(hat))
            .MinBy(place => Vector3.DistanceSquared(place.Transform.Position, hat.Transform.Position));
    }
}
