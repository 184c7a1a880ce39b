namespace Mabbo.KitchenFun;

/// <summary>A dish that comes out of a cooker. Out of the oven it steams, until somebody takes it.</summary>
public class MakeAndBakeFoodProp : BaseProp
{
    private static readonly Model pie = new("Pumpkin pie", kit =>
    {
        kit.Paint(Palette.Sky, .6f).At(0, 0, 0).Lathe(30, new(0, 0), new(.42f, 0), new(.62f, .10f), new(.66f, .13f), new(.60f, .14f), new(0, .08f));
        kit.Paint(0xF0B860, .35f).At(0, .08f, 0).Lathe(30, new(.40f, 0), new(.52f, .26f), new(.57f, .32f), new(.52f, .37f), new(.44f, .32f), new(0, .30f));
        for (int i = 0; i < 14; i++) kit.At(.52f * MathF.Cos(i * MathF.Tau / 14), .42f, .52f * MathF.Sin(i * MathF.Tau / 14)).Ball(.10f, .07f, .10f, 4);
        kit.Paint(Palette.Tangerine, .6f).At(0, .37f, 0).Cylinder(.45f, .05f, .02f, 28);
        kit.Paint(Palette.White, .5f).At(0, .46f, 0).Ball(.19f, .10f, .19f, 5).At(0, .55f, 0).Ball(.12f, .08f, .12f, 5).At(0, .62f, 0).Ball(.05f, .06f, .05f, 4);
    });

    private static readonly Model cake = new("Chocolate cake", kit =>
    {
        kit.Paint(Palette.Pink, .6f).At(0, 0, 0).Lathe(30, new(0, 0), new(.42f, 0), new(.62f, .08f), new(.66f, .11f), new(.60f, .12f), new(0, .07f));
        foreach (float y in new[] { .07f, .38f }) kit.Paint(0x8A4F2E, .4f).At(0, y, 0).Cylinder(.50f, .26f, .06f, 30, 2).Paint(Palette.White, .5f).At(0, y + .24f, 0).Cylinder(.515f, .09f, .04f, 30, 2);
        kit.Paint(0x6B3A22, .75f).At(0, .68f, 0).Cylinder(.50f, .08f, .035f, 30, 2);
        for (int i = 0; i < 8; i++) kit.At(.46f * MathF.Cos(i * MathF.Tau / 8), .62f - .05f * (i % 2), .46f * MathF.Sin(i * MathF.Tau / 8)).Ball(.09f, .15f, .09f, 4);
        kit.Paint(Palette.White, .5f).At(0, .79f, 0).Ball(.17f, .08f, .17f, 5).Paint(Palette.Coral, .8f).At(0, .93f, 0).Ball(.13f, 6).Paint(Palette.Fern).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 1.02f, 0), new(0, 1.16f, 0), new(.10f, 1.22f, 0)), .02f, 6);
    });

    private static readonly Model swirl = new("Cream swirl", kit => kit
        .Paint(Palette.White, .5f).At(0, 0, 0).Tube(ModelKit.Path(40, t => new(.24f * (1 - t) * MathF.Cos(t * 17), .06f + .36f * t, .24f * (1 - t) * MathF.Sin(t * 17))), t => .115f * (1 - .45f * t), 9)
        .Paint(Palette.Coral, .8f).At(0, .52f, 0).Ball(.11f, 6));

    public static readonly ITemplate<MakeAndBakeFoodProp>
        PumpkinPie = Baked(pie, 0xF08A2C, Palette.Butter), ChocolateCake = Baked(cake, 0x7A4426, Palette.White),
        StrawberryShake = Mixed("Strawberry shake", 0xFF9DB8, Palette.Coral), BlueberryShake = Mixed("Blueberry shake", 0xA99BEA, Palette.Sunflower);

    private const float fadeDelay = 4.5f, fadeTime = .8f, revealTime = 3, smell = .5f;
    private const int helpings = 3;

    public CookingSmells? cookingSmells;

    private Routine? fadeCookingSmellsRoutine;

    private static Template<MakeAndBakeFoodProp> Baked(Model look, uint colour, uint crumbs) => new(look.Name, (dish, parts) =>
    {
        parts.Add(look);
        dish.cookingSmells = parts.Add(CookingSmells.Template, new(0, .6f, 0), scale: .7f);
        parts.With<Food>(food => (food.color1, food.color2, food.numBitesRequiredToConsume) = (Colour.Hex(colour), Colour.Hex(crumbs), helpings));
        Furnish(dish, parts);
    });

    private static Template<MakeAndBakeFoodProp> Mixed(string name, uint colour, uint straw)
    {
        var glass = new Model(name, kit => kit
            .Paint(colour, .7f).At(0, 0, 0).Lathe(28, new(0, 0), new(.26f, 0), new(.28f, .05f), new(.12f, .12f), new(.14f, .18f), new(.28f, .34f), new(.37f, .92f), new(.35f, .95f), new(0, .93f))
            .Paint(Palette.White, .8f).At(0, .90f, 0).Lathe(28, new(.35f, 0), new(.385f, .02f), new(.385f, .07f), new(.35f, .09f)).At(0, 0, 0).Lathe(28, new(0, 0), new(.27f, 0), new(.29f, .04f), new(.10f, .11f))
            .Paint(straw, .6f).At(0, 0, 0).Tube([new(.14f, .6f, -.05f), new(.28f, 1.40f, -.08f), new(.44f, 1.50f, -.08f)], .045f, 8));
        return new(name, (dish, parts) =>
        {
            parts.Add(glass);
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
        dish.draggingPlane = new(0, 0, -2.6f);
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
        if (point is PropHoldPoint) HideCookingSmells();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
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
        StopRoutine(ref fadeCookingSmellsRoutine);
        cookingSmells?.HideCookingSmell(0, fadeTime);
    }
}
