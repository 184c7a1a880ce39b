/*
 * Builds a garden bench with two seats, which clicks and bounces when tapped. The template creates
 * a plain outer seat and an inner SeatBehindCustomer that knows the outer one, and Awake makes
 * seats of both. From then on the inner seat decides by the state of the outer one whom it admits.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Here one eats what one has bought.</summary>
public class GardenBench : AbstractTappable
{
    /// <summary>
    /// Height of the sitting surface. The legs reach from 0 to .68 and the board from there to .78,
    /// where the attach points lie, too.
    /// </summary>
    private const float seat = .78f;

    private static readonly Model look = new("Garden bench", kit =>
    {
        kit.Paint(Palette.Teal, .5f).At(0, seat - .1f, .1f).Box(3.5f, .2f, 1, .08f, 2);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White, .5f).At(side * 1.45f, seat / 2 - .05f, .1f).Box(.24f, seat - .1f, .95f, .08f, 2).At(side * 1.45f, 1.35f, -.42f).Box(.22f, 1.5f, .2f, .08f, 2);
        foreach (float y in new[] { 1.4f, 1.86f }) kit.Paint(Palette.Teal, .5f).At(0, y, -.32f).Box(3.3f, .34f, .16f, .07f, 2);
        kit.Paint(Palette.Coral, .5f).At(0, 1.86f, -.22f).Extrude(Outline.Heart(.2f), .08f, .03f);
    });

    public static readonly Template<GardenBench> Template = look.As<GardenBench>((bench, parts) =>
    {
        // Created before the inner seat, which needs it as its other; in the list it comes second.
        var outer = parts.Add<AttachPoint>("Seat", new(-1.05f, seat, 0));
        bench.seats = [parts.Add<SeatBehindCustomer>("Seat", new(1.05f, seat, 0)).With(inner => inner.other = outer), outer];
    }, yaw: 0);

    public List<AttachPoint> seats = [];

    protected override void Awake()
    {
        base.Awake();
        seats.ForEach(point => point.BecomeSeat());
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_clickselect_02, Transform);
        Transform.BlendPunchScale(new(.05f, -.1f, .05f), seconds: .5f, vibrato: 5);
    }
}

/// <summary>Who sits here sends away the customer who stands before him: those who sell take the other seat first.</summary>
public class SeatBehindCustomer : AttachPoint
{
    public AttachPoint other;

    /// <summary>
    /// With both seats free, Zindle is refused here and accepted once the outer seat can no longer
    /// take her. A customer is spared that test, and so is whoever sits here already: he keeps his
    /// place when the outer seat becomes free.
    /// </summary>
    public override bool CanAttach(IAttachable item) => base.CanAttach(item)
        && (item is ZindleShopKeeperCustomer || IsOccupiedBy(item) || !other.CanAttach(item));
}
