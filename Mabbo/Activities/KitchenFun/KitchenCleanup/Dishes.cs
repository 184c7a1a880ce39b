/*
 * Makes the templates of the dishes that are washed up and stacked. Each hands its measures and
 * its shape to Dish, which builds one white model for the kind, lays the shared dirt over it as a
 * second texture, and wires up a KitchenCleanupDirtyDish with its renderer, sparkles, touch box
 * and the point where the next one stands. The measures are given unscaled, and Dish multiplies
 * them by size, so that look, box and stacking point stay together.
 */
using SkiaSharp;

namespace Mabbo.KitchenFun;

/// <summary>Cups, plates, pots and teapots that shine under their dirt. They stand on each other.</summary>
public static class Dishes
{
    private const float size = .94f;
    /// <summary>So one sees handle and spout, whether somebody carries it past or holds it out.</summary>
    private const float halfTurned = 50, sizeInHand = .75f;
    /// <summary>Both paws are seen over the rim, and above it the belly.</summary>
    private static readonly Vector3 atRim = new(0, -.13f, .17f);

    /// <summary>Smears, drips and crumbs, without a seam at its edges.</summary>
    private static readonly Picture dirt = new(256, 256, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // The fixed seed gives the same smears each time the picture is drawn.
        var dice = new Random(5);
        for (int i = 0; i < 11; i++)
        {
            float x = dice.Next(256), y = dice.Next(256), reach = 17 + dice.Next(20);
            for (int blot = 0; blot < 6; blot++) Everywhere(x + dice.Next(-20, 20), y + dice.Next(-14, 14), reach * (.45f + .5f * dice.NextSingle()));
        }
        for (int i = 0; i < 30; i++) Everywhere(dice.Next(256), dice.Next(256), 2.5f + dice.Next(4));

        // Draws each blot nine times, a picture's width and height apart, so what runs over one
        // edge comes in at the opposite one: a blot at x = 250 that reaches 20 is also drawn at
        // -6. The offsets must equal the size of the picture.
        void Everywhere(float x, float y, float reach)
        {
            foreach (int right in new[] { -256, 0, 256 })
                foreach (int down in new[] { -256, 0, 256 }) canvas.DrawOval(x + right, y + down, reach, reach * .8f, paint);
        }
    })
    { Name = "dirt" };

    /// <summary>
    /// The profile climbs the outside to the rim at .78 and comes down the inside to a floor at
    /// .12, which makes the cup hollow. The height handed over is that of the rim.
    /// </summary>
    public static readonly Template<KitchenCleanupStackable> Cup = Dish("Cup", DishType.Cup, .78f, .52f, new(9, 0, -12), kit => kit
        .Lathe(26, new(0, 0), new(.34f, 0), new(.42f, .05f), new(.50f, .22f), new(.52f, .74f), new(.49f, .78f), new(.45f, .74f), new(.43f, .25f), new(0, .12f))
        .Tube(ModelKit.Curve(new(.48f, .62f, 0), new(1.02f, .42f, 0), new(.47f, .18f, 0)), .075f, 9, 2));

    public static readonly Template<KitchenCleanupStackable> Plate = Dish("Plate", DishType.Plate, .2f, .95f, new(14, 0, -16), kit => kit
        .Lathe(38, new(0, 0), new(.50f, 0), new(.56f, .05f), new(.90f, .16f), new(.97f, .21f), new(.94f, .24f), new(.86f, .22f), new(.56f, .11f), new(0, .10f)));

    public static readonly Template<KitchenCleanupStackable> Pot = Dish("Pot", DishType.Pot, .82f, .78f, new(12, 0, -13), kit =>
    {
        kit.Lathe(34, new(0, 0), new(.60f, 0), new(.72f, .08f), new(.74f, .70f), new(.80f, .74f), new(.80f, .82f), new(.72f, .84f), new(.66f, .78f), new(.65f, .16f), new(0, .12f));
        foreach (int side in new[] { -1, 1 }) kit.Tube([new(side * .70f, .60f, -.22f), new(side * .98f, .62f, -.16f), new(side * .98f, .62f, .16f), new(side * .70f, .60f, .22f)], .075f, 9, 2);
    });

    public static readonly Template<KitchenCleanupStackable> Teapot = Dish("Teapot", DishType.Teapot, .98f, .68f, new(10, 0, -15), kit =>
    {
        // The profile closes over a lid, so the next dish stands on its knob at .98.
        kit.Lathe(32, new(0, 0), new(.40f, 0), new(.52f, .06f), new(.68f, .34f), new(.64f, .62f), new(.46f, .80f), new(.44f, .82f), new(.40f, .92f), new(.16f, .95f), new(0, .98f));
        kit.Tube(ModelKit.Curve(new(-.56f, .26f, 0), new(-.92f, .34f, 0), new(-1.02f, .78f, 0)), t => .15f - .06f * t, 10, 2);
        kit.Tube(ModelKit.Curve(new(.52f, .68f, 0), new(1.16f, .62f, 0), new(.58f, .22f, 0)), .08f, 9, 2);
    });

    public static ITemplate<KitchenCleanupStackable>[] All => [Plate, Pot, Cup, Teapot];

    /// <param name="height">Where the next one stands.</param>
    private static Template<KitchenCleanupStackable> Dish(string name, DishType type, float height, float radius, Vector3 tilt, Action<ModelKit> shape)
    {
        // Where the dirt lies: across, it goes twice round the dish, a whole number, so its ends
        // meet at the back. Upwards it counts height and also distance from the axis, because a
        // flat plate hardly rises and would otherwise show stretched streaks.
        var look = new Model(name, kit => shape(kit.Paint(Palette.White, .75f).Tinted()
            .Printed((place, _) => new(MathF.Atan2(place.X, place.Z) / MathF.Tau * 2, place.Y * .7f + new Vector2(place.X, place.Z).Length() * .45f))
            .At(0, 0, 0)));
        return new(name, (stackable, parts) =>
        {
            var dish = parts.With<KitchenCleanupDirtyDish>();
            dish.group = parts.Spot("Look");
            dish.turn = type is DishType.Cup or DishType.Teapot ? halfTurned : 0;
            // A spot of its own between group and look, so that InHand can be given the look
            // without the group. The plate goes without InHand.
            var held = parts.Spot("Held", under: dish.group);
            if (type != DishType.Plate) parts.With<InHand>(hand => (hand.look, hand.place, hand.size) = (held, atRim, sizeInHand));
            var skin = parts.Add(look, yaw: dish.turn, scale: size, under: held).Get<MeshRenderer>()!;
            skin.Set("_SecondaryTex", dirt);
            skin.Set("_SecondaryTex_Scale", Vector2.One);
            skin.Set("_SecondaryTexColor", Colour.Hex(Palette.Mud));
            (dish.dishRenderers, dish.dishType, dish.bottomOffset) = ([skin], type, tilt);
            dish.sparkles = parts.Add(SceneEffects.Glitter, new(0, height * size / 2, 0));
            (dish.sparkles.PlaysAtOnce, dish.sparkles.Transform.Layer) = (false, Layers.Default);
            (dish.holdPosition, dish.dragRotation, dish.useDragOffset) = (HoldPosition.BothHands, Vector3.Zero, true);
            stackable.stackPoint = parts.Add<AttachPoint>("Top", new(0, height * size, 0));
            // Flat ones are as easy to hit as others.
            float tall = MathF.Max(height, .5f) * size;
            // The least height counts only for the box: a plate of .2 gets .47 instead of .188.
            // The box stays centred on the dish, so it reaches a little below it as well.
            parts.TouchBox(new(0, height * size / 2, 0), new(2 * radius * size, tall, 2 * radius * size));
        });
    }
}
