namespace Mabbo.SnowDay;

/// <summary>
/// Let go half beside a head, a hat still sits on it: it would hang there by its brim. For what the snowman still lacks it hops aside and
/// sits down on top again.
/// </summary>
public sealed class LooksForHead : Component
{
    private const float beside = 2.3f, above = 6, hop = .3f, hopTime = .35f, asideTime = .25f;

    protected override void Start()
    {
        var hat = Get<BrickBuildingProp>()!;
        hat.OnDragEnd += (_, _) =>
        {
            // Right within others it hops to a place by itself, as everything does.
            if (hat.IsAttached || hat.HopsOutOfWall || FindHead(hat) is not { } head) return;
            hat.PickUp();
            hat.TryHopToAttachPoint(head, hop, hopTime, () =>
            {
                // The other hand may have put something there.
                if (hat.IsAttached) hat.RemoveRigidBody();
                else hat.Drop();
            });
        };
    }

    public bool TryLetIn(BuildComponent piece)
    {
        var (hat, component, board) = (Get<BrickBuildingProp>()!, Get<BuildComponent>()!, piece.BuildingController);
        var (room, size) = (Corner(piece), Corner(component));
        var place = hat.Transform.Position;
        if (hat.IsDragging || !board.IsBelowCloud(place.Add(y: room.Y + size.Y))) return false;
        hat.Detach();
        StartRoutine(hat.Land(studs => Vector3.Distance(studs, place.Add(y: room.Y))));
        // Not to the side from which it comes, unless a greater snowman stands there.
        float aside = piece.Transform.Position.X > place.X ? -1 : 1;
        hat.MoveTo(board.HasRoomFor(component, Beside(aside)) ? Beside(aside) : Beside(-aside), asideTime, Ease.OutSine);
        return true;

        Vector3 Beside(float side) => place + new Vector3(side * (room.X + size.X), room.Y, 0);

        static Vector2 Corner(BuildComponent brick) => new(brick.LocalOutline.Max(corner => corner.X), brick.LocalOutline.Max(corner => corner.Y));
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
