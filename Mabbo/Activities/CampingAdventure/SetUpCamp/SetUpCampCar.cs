namespace Mabbo.CampingAdventure;

/// <summary>The family car, packed high. It bounces when it is tapped, and somebody comes to unpack.</summary>
public class SetUpCampCar : BaseProp
{
    private const float deck = 1.98f, upperDeck = 3.2f, deckMiddle = -3.75f, front = .74f, back = -.8f, cushion = .42f;

    private static readonly Clip bounce = new("Bouncing", .7f, (body, t) =>
    {
        float fade = 1 - t, stretch = -.07f * MathF.Sin(t * 4 * MathF.PI) * fade;
        (body.LocalPosition, body.LocalEulerAngles, body.LocalScale) = (new(0, .25f * MathF.Abs(MathF.Sin(t * 2 * MathF.PI)) * fade, 0),
            new(3 * MathF.Sin(t * 4 * MathF.PI) * fade, 0, 4 * MathF.Sin(t * 3 * MathF.PI) * fade), new(1 - stretch / 2, 1 + stretch, 1 - stretch / 2));
    }, on: "Animate");

    /// <summary>A deck over the boot, and a shelf on it for what lies on top: both plainly belong to the car, also when it is empty.</summary>
    private static readonly Model rack = new("Luggage rack", kit =>
    {
        const float half = .62f, end = 1.5f;
        kit.Paint(Palette.Wood, .35f).At(0, deck - .08f, deckMiddle).Box(3.2f, .18f, 3.4f, .07f, 2);
        kit.At(back, upperDeck - .08f, deckMiddle).Box(1.45f, .18f, 3.3f, .07f, 2);
        kit.Paint(Palette.White);
        foreach (int z in new[] { -1, 1 })
            kit.At(back, 0, deckMiddle + z * end).Tube([new(-half, deck, 0), new(-half, upperDeck - .1f, 0), new(half, upperDeck - .1f, 0), new(half, deck, 0)], .08f, 8);
    });

    public static readonly Template<SetUpCampCar> Template = new("Car", (car, parts) =>
    {
        var body = FamilyCar.Assemble(parts);
        parts.Add(rack, under: body);
        car.carAnimator = body.Add<Animator>(animator => animator.Repertoire.Add(bounce));
        parts.TouchBox(new(0, .9f, 0), new(3.2f, 1.7f, FamilyCar.LENGTH));
        car.seats = [.. FamilyCar.ParentsSeats.Concat(FamilyCar.ChildrensSeats)
            .Select(seat => parts.Add<AttachPoint>("Seat", seat.Place, seat.Yaw, under: body))];
        foreach (var seat in car.seats) seat.BecomeSeat();
        // Toys sit high enough to look out.
        Vector3[] places =
        [
            .. FamilyCar.ChildrensSeats.Select(seat => seat.Place + Vector3.UnitY * cushion),
            new(front, deck, -3), new(front, deck, -4.65f), new(back, upperDeck, -2.95f), new(back, upperDeck, -4.6f), new(.74f, 1.2f, 1.7f),
            FamilyCar.ParentsSeats[1].Place,
        ];
        car.packingAttachPoints = [.. places.Select(place => parts.Add<SetUpCampPropAttachPoint>("Packed", place, yaw: 90, under: body))];
    });

    public AttachPoint[] seats = [];
    /// <summary>Where one stands to take things out.</summary>
    public Transform carPickerPosition;
    public Animator carAnimator;
    public SetUpCampPropAttachPoint[] packingAttachPoints = [];

    private readonly int honkAnimationTrigger = Animator.Id("Animate");

    /// <summary>Somebody is just unpacking.</summary>
    public bool IsBusy { get; set; }
    public Transform CarPickerPosition => carPickerPosition;

    // It bounces instead.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        IsDraggable = IsSwipeable = IsLongPressable = false;
        base.Awake();
    }

    public void Honk()
    {
        carAnimator.Trigger(honkAnimationTrigger);
        Sounds.Play(SFX.cmp_car_beep, Transform);
    }

    // Waits for its first user.
    public void SeatTottles(IReadOnlyList<MabboTottle> tottles)
    {
        for (int i = 0; i < tottles.Count; i++)
        {
            seats[i].Attach(tottles[i]);
            (tottles[i].Transform.LocalPosition, tottles[i].Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        }
    }
}
