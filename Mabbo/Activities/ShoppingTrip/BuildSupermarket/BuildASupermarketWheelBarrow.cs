namespace Mabbo.ShoppingTrip;

/// <summary>A barrow beside the plate: one half is for bricks, the other one for somebody who wants to sit.</summary>
public class BuildASupermarketWheelBarrow : BuildComponentProp
{
    private const float top = 1.6f, seat = .95f, board = -1.7f, lean = 3;
    private static readonly float[] studs = [.5f, 1.5f];

    private static readonly Model look = new("Brick barrow", kit =>
    {
        // Whoever looks at it sees its handles on the left and its wheel on the right.
        kit.Paint(Palette.Coral, .55f).At(0, .82f, 0).Box(3.9f, .5f, 1.9f, .14f, 3).At(-1, 1.25f, 0).Box(1.96f, .7f, 1.96f, .12f, 2).At(1.85f, 1.2f, 0, roll: -14).Box(.22f, .9f, 1.9f, .1f, 3);
        foreach (float x in studs)
            foreach (float z in new[] { -.5f, .5f }) kit.Stud(-x, top, z);
        kit.Paint(Palette.Butter, .35f).At(.9f, 1.05f, 0).Box(1.5f, .2f, 1.6f, .1f, 3);
        kit.Paint(Palette.Sunflower, .55f).At(-1.7f, .5f, 0, pitch: 90).Drum(.5f, .5f, .14f, 28, 3).Paint(Palette.White, .5f).At(-1.7f, .5f, 0, pitch: 90).Drum(.24f, .56f, .05f, 20);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(-1.7f, .5f, side * .4f), new(-.4f, .66f, side * .7f), new(1.9f, .8f, side * .75f), new(2.7f, 1.15f, side * .75f)], .1f, 10)
                .Tube([new(1.5f, .75f, side * .72f), new(1.7f, .08f, side * .74f)], .1f, 10);
    });

    public static readonly Template<BuildASupermarketWheelBarrow> Template = new("Wheelbarrow", (barrow, parts) =>
    {
        var body = parts.Add(look, yaw: 180);
        parts.With<BaseProp>();
        parts.SolidBox(new(1, top / 2, 0), new(2, top, 2));
        (barrow.visibilityRenderer, barrow.polygonCollider2D) =
            (body.Get<MeshRenderer>()!, [new(-2, 0), new(2, 0), new(2, top), new(0, top), new(0, seat), new(board, seat), new(board, top), new(-2, top)]);
        barrow.OfferStuds(parts, BuildingPlaces.ON_PLATE, studs, top);
        var place = parts.Add<BuildASuperMarketWheelbarrowAttachPoint>("Seat", new(-.95f, 1.12f, 0), yaw: 180);
        place.BecomeSeat();
        barrow.attachPointVariations.Find(places => places.BaseTypeID == BaseType.Tottle)!.BuildAttachPoints.Add(place);
    });

    public override bool IsAttached => true;
    public override bool IsRooted => true;

    protected override void Start()
    {
        base.Start();
        touchable.IsDraggable = false;
        touchable.OnTap += HandleTap;
        brickBuildingController.AddAnchoredBrick(this);
    }

    /// <summary>It rocks with all that is on it.</summary>
    private void HandleTap(ITouchable touched)
    {
        Sounds.Play(SFX.sho_trolley_wiggle, Transform);
        Transform.BlendPunchRotation(new(0, 0, lean), seconds: .6f, vibrato: 5);
    }

    // Touched or not, it stands firmly.
    protected override void HandleTouchBegin(ITouchable touched, Finger finger) { }
}

/// <summary>A seat for somebody with free hands, unless a brick beside it reaches over it.</summary>
public class BuildASuperMarketWheelbarrowAttachPoint : BuildAttachPoint
{
    public override bool CanAttach(IAttachable item) =>
        item is MabboTottle { IsHoldingProp: false } && (IsAvailable || IsOccupiedBy(item) || IsReservedFor(item))
        && !brickBuildingController.OutlineCollidesAnchoredBricks(item, this);
}
