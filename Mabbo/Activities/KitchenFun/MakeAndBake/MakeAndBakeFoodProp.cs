/*
 * Builds the four dishes and lets the baked ones steam. Baked puts three slices on a plate and
 * adds the smells, Mixed makes a glass with cream and a straw, and Furnish gives both what holding
 * and dragging need. Afterwards the attach points drive the steam: leaving the oven's point
 * reveals it, while a hand, a drag or the end of a timer hides it.
 */
namespace Mabbo.KitchenFun;

/// <summary>A dish that comes out of a cooker. Out of the oven it steams, until somebody takes it.</summary>
public class MakeAndBakeFoodProp : BaseProp
{
    /// <summary>
    /// Both cuts the dish and counts the bites or sips: at 3, each slice spans 120 degrees and the
    /// third bite is the last.
    /// </summary>
    private const int helpings = 3;

    private static readonly Model piePlate = Plate(Palette.Sky), cakePlate = Plate(Palette.Pink);

    /// <summary>A helping of each, around +z.</summary>
    private static readonly Model
        pie = new("Pumpkin pie", kit =>
        {
            kit.Paint(0xF0B860, .35f).At(0, .08f, 0).Slab(Helping(.55f), .3f, .05f).Paint(Palette.Tangerine, .6f).At(0, .36f, 0).Slab(Helping(.47f), .07f, .02f, 1);
            // The crust balls are spread over one slice, not the whole pie, as the slice is
            // repeated around the plate.
            for (int i = 0; i < 5; i++) kit.Paint(0xF0B860, .35f).At(OnRim(.52f, .42f, i, 5)).Ball(.10f, .07f, .10f, 4);
            kit.Paint(Palette.White, .5f).At(0, .46f, .24f).Ball(.13f, .08f, .13f, 5).At(0, .54f, .24f).Ball(.07f, .07f, .07f, 4);
        }),
        cake = new("Chocolate cake", kit =>
        {
            foreach (float y in new[] { .07f, .38f }) kit.Paint(0x8A4F2E, .4f).At(0, y, 0).Slab(Helping(.50f), .26f, .04f).Paint(Palette.White, .5f).At(0, y + .24f, 0).Slab(Helping(.515f), .09f, .03f);
            kit.Paint(0x6B3A22, .75f).At(0, .68f, 0).Slab(Helping(.50f), .08f, .03f);
            for (int i = 0; i < 3; i++) kit.At(OnRim(.46f, .62f - .05f * (i % 2), i, 3)).Ball(.09f, .15f, .09f, 4);
            kit.Paint(Palette.White, .5f).At(0, .78f, .27f).Ball(.13f, .06f, .13f, 5).Paint(Palette.Coral, .8f).At(0, .89f, .27f).Ball(.10f, 6);
        });

    /// <summary>
    /// The cream winds up a cone: 17 radians are about 2.7 turns, while the radius shrinks from .24
    /// to 0 and the height grows from .06 to .42.
    /// </summary>
    private static readonly Model swirl = new("Cream swirl", kit => kit
        .Paint(Palette.White, .5f).At(0, 0, 0).Tube(ModelKit.Path(40, t => new(.24f * (1 - t) * MathF.Cos(t * 17), .06f + .36f * t, .24f * (1 - t) * MathF.Sin(t * 17))), t => .115f * (1 - .45f * t), 9)
        .Paint(Palette.Coral, .8f).At(0, .52f, 0).Ball(.11f, 6));

    /// <summary>
    /// Has to stay below the plates and slices: static fields are filled from top to bottom, and
    /// Baked reads the name of its slice at once.
    /// </summary>
    public static readonly ITemplate<MakeAndBakeFoodProp>
        PumpkinPie = Baked(piePlate, pie, 0xF08A2C, Palette.Butter), ChocolateCake = Baked(cakePlate, cake, 0x7A4426, Palette.White),
        StrawberryShake = Mixed("Strawberry shake", 0xFF9DB8, Palette.Coral), BlueberryShake = Mixed("Blueberry shake", 0xA99BEA, Palette.Sunflower);

    /// <summary>
    /// The delay counts from the start of the reveal, so the smell stands at full strength for 4.5
    /// - 3 = 1.5 seconds before it fades.
    /// </summary>
    private const float fadeDelay = 4.5f, fadeTime = .8f, revealTime = 3, smell = .5f;

    /// <summary>
    /// Null for the shakes, as only Baked adds it.
    /// </summary>
    public CookingSmells? cookingSmells;

    private Routine? fadeCookingSmellsRoutine;

    private static Template<MakeAndBakeFoodProp> Baked(Model plate, Model helping, uint colour, uint crumbs) => new(helping.Name, (dish, parts) =>
    {
        // Plate and slices hang under this spot, so that InHand can shift them together without
        // moving the smells or the touch box.
        var look = parts.Spot("Look");
        parts.Add(plate, under: look);
        // Fingers are below the plate and behind it, not through it.
        parts.With<InHand>(held => (held.look, held.place) = (look, new(0, .17f, .35f)));
        dish.cookingSmells = parts.Add(CookingSmells.Template, new(0, .6f, 0), scale: .7f);
        // Slices are added in the order in which they are eaten, at yaws of -120, -240 and -360
        // degrees. The last one therefore lies as modelled, around +z.
        parts.With<SlicedFood>(food =>
        {
            (food.color1, food.color2, food.numBitesRequiredToConsume) = (Colour.Hex(colour), Colour.Hex(crumbs), helpings);
            // The one beside the face first, the one in front last.
            for (int i = 1; i <= helpings; i++) food.slices.Add(parts.Add(helping, yaw: -i * 360f / helpings, under: look));
        });
        Furnish(dish, parts);
        // Must follow Furnish, which sets .8 for every dish.
        dish.armLiftAmount = .65f;
    });

    private static Model Plate(uint colour) => new("Plate", kit => kit
        .Paint(colour, .6f).At(0, 0, 0).Lathe(30, new(0, 0), new(.42f, 0), new(.62f, .10f), new(.66f, .13f), new(.60f, .14f), new(0, .08f)));

    /// <summary>
    /// The tip at the centre and 13 points along the rim, which makes 12 steps of 10 degrees each.
    /// </summary>
    private static Vector2[] Helping(float radius) => [default, .. Enumerable.Range(0, 13).Select(i => radius * Rim(i / 12f))];

    private static Vector3 OnRim(float radius, float y, int i, int count)
    {
        // The half step keeps things off the cuts: three of them sit at 1/6, 1/2 and 5/6 of the
        // arc, 40 degrees apart.
        var place = radius * Rim((i + .5f) / count);
        return new(place.X, y, place.Y);
    }

    /// <summary>Round a helping from one cut to the other. Slabs lie flat: its y is the model's z.</summary>
    private static Vector2 Rim(float along) => Outline.Angle(MathF.PI / 2 + (along - .5f) * MathF.Tau / helpings);

    private static Template<MakeAndBakeFoodProp> Mixed(string name, uint colour, uint straw)
    {
        var glass = new Model(name, kit => kit
            .Paint(colour, .7f).At(0, 0, 0).Lathe(28, new(0, 0), new(.26f, 0), new(.28f, .05f), new(.12f, .12f), new(.14f, .18f), new(.28f, .34f), new(.37f, .92f), new(.35f, .95f), new(0, .93f))
            .Paint(Palette.White, .8f).At(0, .90f, 0).Lathe(28, new(.35f, 0), new(.385f, .02f), new(.385f, .07f), new(.35f, .09f)).At(0, 0, 0).Lathe(28, new(0, 0), new(.27f, 0), new(.29f, .04f), new(.10f, .11f))
            .Paint(straw, .6f).At(0, 0, 0).Tube([new(.14f, .6f, -.05f), new(.28f, 1.40f, -.08f), new(.44f, 1.50f, -.08f)], .045f, 8));
        return new(name, (dish, parts) =>
        {
            parts.Add(glass);
            // Kept apart from the glass, so that SwirlDrink can hide the cream and let it appear
            // during mixing.
            var cream = parts.Add(swirl, new(0, .93f, 0));
            parts.With<SwirlDrink>(drink =>
            {
                drink.swirl = cream;
                drink.color1 = Colour.Hex(Palette.White);
                drink.color2 = Colour.Hex(colour);
                drink.numDrinksRequiredToConsume = helpings;
            });
            Furnish(dish, parts);
        });
    }

    private static void Furnish(MakeAndBakeFoodProp dish, Parts parts)
    {
        dish.holdPosition = HoldPosition.RightHand;
        dish.armLiftAmount = .8f;
        dish.draggingPlane = new(0, 0, MakeAndBakeSet.FRONT);
        dish.dragRotation = new(0, 180, 0);
        parts.TouchBox(new(0, .55f, 0), new(1.4f, 1.3f, 1.2f));
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        HideCookingSmells();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        // Only a hand counts. Food set down on the table goes on steaming until its timer runs
        // out.
        if (point is PropHoldPoint) HideCookingSmells();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        // Told by the type of the point. The mixer uses a plain AttachPoint, so nothing that
        // leaves it steams.
        if (point is MakeAndBackOvenAttachPoint) RevealCookingSmells();
    }

    public void RevealCookingSmells()
    {
        if (cookingSmells == null) return;
        cookingSmells.RevealCookingSmell(smell, revealTime);
        StartRoutine(ref fadeCookingSmellsRoutine, Utils.DoAfter(fadeDelay, HideCookingSmells));
    }

    public void HideCookingSmells()
    {
        // Stops a fade still waiting, so that it cannot cut a later reveal short. The timer itself
        // ends here too.
        StopRoutine(ref fadeCookingSmellsRoutine);
        cookingSmells?.HideCookingSmell(0, fadeTime);
    }
}
