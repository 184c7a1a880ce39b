using Mabbo.AI;

namespace Mabbo.ShoppingTrip;

/// <summary>The basket in which the tower of groceries grows. Set down, it makes them hop.</summary>
public class CheckItOutBasketProp : BaseProp
{
    private const float fallSpeed = 10, width = 1.9f, height = .8f, floor = .16f;

    private static readonly Model look = new("Shopping basket", kit =>
    {
        kit.Paint(Palette.Sunflower).At(0, floor / 2, 0).Box(width - .3f, floor, 1.1f, .07f, 2);
        kit.At(0, 0, 0).Deform(p => p with { X = p.X * (.86f + .17f * p.Y / height), Z = p.Z * (.86f + .17f * p.Y / height) }, () =>
        {
            kit.Paint(Palette.Coral, .6f);
            foreach (int side in new[] { -1, 1 })
            {
                foreach (float y in new[] { .2f, .46f }) kit.At(side * width / 2, y, 0).Box(.12f, .16f, 1.3f, .05f, 2).At(0, y, side * .66f).Box(width, .16f, .12f, .05f, 2);
                for (int i = 0; i < 5; i++) kit.At((i - 2) * width / 4.3f, .38f, side * .66f).Box(.15f, .62f, .12f, .05f, 2);
                for (int i = 0; i < 3; i++) kit.At(side * width / 2, .38f, (i - 1) * .45f).Box(.12f, .62f, .15f, .05f, 2);
            }
            Vector3[] rim = [.. Outline.RoundRect(width + .1f, 1.42f, .2f, 4).Select(p => new Vector3(p.X, height - .08f, p.Y))];
            kit.Paint(Palette.Salmon, .6f).At(0, 0, 0).Tube([.. rim, rim[0]], .1f, 9);
        });
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White).At(0, 0, 0).Tube([new(side * .98f, .72f, -.34f), new(side * 1.2f, .62f, -.3f), new(side * 1.2f, .62f, .3f), new(side * .98f, .72f, .34f)], .07f, 8);
    });

    public static readonly Template<CheckItOutBasketProp> Template = new("Basket", (basket, parts) =>
    {
        parts.Add(look);
        basket.wobblingTower = parts.Add<CheckItOutTower>("Tower", new(0, floor, 0));
        basket.wobblingTower.baseAttachPoint = parts.Add<AttachPoint>("Lowest grocery", new(0, floor, 0), yaw: 180);
        basket.wobblingTower.baseAttachPoint.snapDistance = .16f;
        basket.footprint = parts.Add<WalkObstacle>("Footprint").With(print => print.size = new(width + .1f, 1.42f));
        parts.TouchBox(new(0, height / 2, 0), new(width + .4f, height, 1.5f));
        (basket.holdPosition, basket.returnToOrigin, basket.armLiftAmount) = (HoldPosition.BothHands, false, .4f);
    });

    public WobblingTowerActivity wobblingTower;
    /// <summary>Nobody stands in it or walks through it, until Daddy comes to take it home.</summary>
    public WalkObstacle footprint;

    /// <summary>
    /// All of it is seen, nobody stands in it, or will when he is back at his place, and the tower hides no face. Else it hops back to its own.
    /// </summary>
    private bool HasRoom => Utils.InsidePicture(this, Transform.Position) == Transform.Position
        && !Scene.FindAll<TottleStandPoint>().Exists(place => IsOver(place.tottle) || IsOver(place.standPoint) || IsBefore(place.standPoint));

    protected override void Start()
    {
        base.Start();
        OnReturnedToOriginalPosition += _ => MakeRoom();
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.sho_trolley_wiggle, this);
        Transform.BlendPunchScale(new(.05f, -.12f, .05f), seconds: .5f, vibrato: 5);
        wobblingTower.HandleTimeouts();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        Tween.KillAll(this);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        float seconds = MathF.Abs(Transform.Position.Y - groundLevel) / fallSpeed;
        this.MoveTo(Axis.Y, groundLevel, seconds, Ease.InExpo).OnComplete(() =>
        {
            Sounds.Play(SFX.sho_brick_tower_jump, this);
            wobblingTower.HandleTimeouts();
            if (HasRoom) MakeRoom();
            else Release();
        });
    }

    /// <summary>What lay where it was set down hops out from under it.</summary>
    private void MakeRoom()
    {
        foreach (var prop in Scene.FindAll<CheckItOutProp>())
        {
            // What is flying knows where it goes, most likely into the basket.
            if (prop.IsAttached || prop.IsDragging || Tween.IsMoving(prop) || !IsOver(prop)) continue;
            // Rather towards the middle.
            float side = Transform.Position.X > Scene.Origin.X ? -1 : 1;
            prop.HopTo(prop.Transform.Position with { X = Transform.Position.X + side * width });
        }
    }

    private bool IsOver(Transform thing)
    {
        var way = thing.Position - Transform.Position;
        return MathF.Abs(way.X) <= width * .7f && MathF.Abs(way.Z) <= width * .7f && way.Y <= height;
    }

    private bool IsBefore(Transform thing) => Transform.Position is var here
        && thing.Position.Z - here.Z > width && MathF.Abs(Utils.InSightLine(thing.Position, here.Z).X - here.X) < width;
}
