/*
 * Holds the eleven foods that can be found inside a patient, each with the two sounds that ask for
 * it and greet it. Seven are modelled here from simple solids, and the others come from Foods.
 * Hidden wraps each model in a template that scales and centres it and hands its renderer and
 * sounds to the WhatsInsideItem. All is the list to draw from; a new food needs a model, a line in
 * All and its pair of sounds.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>What has been swallowed whole.</summary>
public static class HiddenFoods
{
    private const float size = 1.02f;

    private static readonly Model
        grapes = new("Grapes", kit =>
        {
            // Rows of 4, 3, 2 and 1 make ten grapes. Subtracting half of (3 - row) centres each
            // row: the top one runs from -.3 to .3, the last grape hangs at 0. Odd grapes are
            // lighter and sit .06 further forward, so neighbours stand apart.
            for (int row = 0; row < 4; row++)
                for (int i = 0; i < 4 - row; i++) kit.Paint((row + i) % 2 == 0 ? 0x8E5BD0u : 0xA374E0u, .8f).At((i - (3 - row) / 2f) * .2f, .52f - row * .16f, (row + i) % 2 * .06f).Ball(.13f, 3);
            kit.Paint(Palette.Leaf).At(0, .7f, 0).Ball(.16f, .05f, .09f, 2).Paint(Palette.Bark).At(.02f, .68f, 0).Cylinder(.03f, .14f, .01f, 6);
        }),
        tomato = new("Tomato", kit => kit.Paint(0xE8402E, .8f).At(0, .3f, 0).Ball(.36f, .3f, .36f, 5).Paint(Palette.Leaf).At(0, .59f, 0).Slab(Outline.Star(.22f), .05f, .02f).Cylinder(.035f, .16f, .01f, 6)),
        watermelon = new("Watermelon", kit =>
        {
            // Each smaller slice is .02 thicker than the one round it. That lets white and red
            // stand out from the rind on both faces instead of vanishing inside it.
            Wedge(Palette.Leaf, .42f, .26f);
            Wedge(Palette.White, .37f, .28f);
            Wedge(0xF0505A, .33f, .30f);
            // The seeds sit at .15, half the red slice's depth, and so on its surface. The square
            // lifts the outer two to .31 while the middle one stays at .26, along the round edge.
            for (int i = -1; i <= 1; i++)
                foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa).At(i * .16f, .26f + .05f * i * i, side * .15f).Ball(.03f, .045f, .02f, 2);

            // Seventeen points from 180 to 360 degrees: the lower half of a disc, with the cut
            // edge on top.
            void Wedge(uint colour, float radius, float depth) => kit.Paint(colour, .6f).At(0, .5f, 0)
                .Extrude([.. Enumerable.Range(0, 17).Select(i => Outline.Angle(MathF.PI + i * MathF.PI / 16) * radius)], depth, .03f);
        }),
        jelly = new("Jelly", kit => kit.Paint(0x36C98F, .95f).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.36f, 0), new(.28f, .3f), new(.22f, .32f), new(.15f, .52f), new(0, .54f)], .05f, 3, closed: false)).Paint(Palette.Coral, .9f).At(0, .58f, 0).Ball(.08f, 3)),
        bottle = new("Bottle", kit => kit.Paint(Palette.White, .7f).At(0, 0, 0).Lathe(20, Outline.Fillet([new(0, 0), new(.2f, 0), new(.2f, .42f), new(.13f, .5f), new(0, .5f)], .04f, 3, closed: false))
            .Paint(Palette.Sky).At(0, .48f, 0).Cylinder(.15f, .1f, .03f).Paint(0xFFC48A).At(0, .62f, 0).Ball(.08f, .1f, .08f, 3)),
        // In their pod, which has burst open.
        beans = new("Beans", kit => kit.Group(ModelKit.PlaceOf(default, roll: 35), () =>
        {
            var pod = ModelKit.Curve(new(-.52f, .2f, 0), new(0, -.2f, 0), new(.52f, .2f, 0), 16);
            // The pod swells from .03 at its tips to .23 in the middle. At the far tip the sine of
            // a rounded pi comes out a hair below zero, and without the Max its root would be no
            // number.
            kit.Paint(Palette.Leaf, .6f).At(0, 0, 0).Tube(pod, t => .03f + .2f * MathF.Sqrt(MathF.Max(0, MathF.Sin(t * MathF.PI))), 12, 3);
            // Points 4, 8 and 12 of the 16 steps lie at the quarters of the pod. The beans are .36
            // deep against the pod's .23, so they bulge out of it.
            foreach (int i in new[] { 4, 8, 12 }) kit.Paint(0xE2F5A8, .8f).At(pod[i] + new Vector3(0, .06f, 0)).Ball(.15f, .17f, .36f, 4);
        })),
        spaghetti = new("Spaghetti", kit =>
        {
            // Five rings, each narrower, .08 higher and 40 degrees further round than the last,
            // tipped by -8, 0 or 8 degrees in turn: a loose heap that tapers upwards.
            for (int i = 0; i < 5; i++)
                kit.Paint(i % 2 == 0 ? 0xF7D774u : 0xEFC558u, .7f).At(0, .1f + i * .08f, 0, yaw: i * 40, pitch: 8 * (i % 3 - 1)).Tube(ModelKit.Ring(.34f - .05f * i, .28f - .04f * i, 0, 20), .055f, 7, 0);
            kit.Paint(0xD8412F, .9f).At(.02f, .54f, 0).Ball(.13f, .09f, .13f, 4);
        });

    /// <summary>
    /// Has to stay below the models. Static fields are filled from top to bottom, and Hidden asks
    /// for the food's name at once, so a model declared further down would still be null here.
    /// </summary>
    public static readonly ITemplate<WhatsInsideItem>[] All =
    [
        Hidden(Foods.Apple(), .6f, SFX.zuk_xray_apple_prompt, SFX.zuk_xray_apple_found),
        Hidden(Foods.Banana, .4f, SFX.zuk_xray_banana_prompt, SFX.zuk_xray_banana_found),
        Hidden(beans, .5f, SFX.zuk_xray_beans_prompt, SFX.zuk_xray_beans_found),
        Hidden(bottle, .7f, SFX.zuk_xray_bottle_prompt, SFX.zuk_xray_bottle_found),
        Hidden(Foods.Carrot, .3f, SFX.zuk_xray_carrot_prompt, SFX.zuk_xray_carrot_found),
        Hidden(grapes, .7f, SFX.zuk_xray_grapes_prompt, SFX.zuk_xray_grapes_found),
        Hidden(jelly, .6f, SFX.zuk_xray_jelly_prompt, SFX.zuk_xray_jelly_found),
        Hidden(Foods.Milk, .8f, SFX.zuk_xray_milk_prompt, SFX.zuk_xray_milk_found),
        Hidden(spaghetti, .6f, SFX.zuk_xray_spaghetti_prompt, SFX.zuk_xray_spaghetti_found),
        Hidden(tomato, .6f, SFX.zuk_xray_tomato_prompt, SFX.zuk_xray_tomato_found),
        Hidden(watermelon, .5f, SFX.zuk_xray_watermelon_prompt, SFX.zuk_xray_watermelon_found),
    ];

    /// <summary>All are equally large, and held in their middle.</summary>
    private static Template<WhatsInsideItem> Hidden(Model food, float height, string prompt, string found) => new(food.Name, (item, parts) =>
    {
        // The longer of width and height decides the scale; depth does not count. The height then
        // shifts it slightly: the apple's .6 gives 1.02 * .64, about .65 units, the carrot's .3
        // about .61 and the milk's .8 about .68. Moving by the scaled middle puts the food's
        // centre on the item's origin, whatever point its model was built round.
        var box = food.Mesh.Bounds;
        float scale = size / MathF.Max(box.Size.X, box.Size.Y) * (.55f + .15f * height);
        item.itemRenderer = parts.Add(food, -box.Middle * scale, scale: scale).Get<MeshRenderer>()!;
        (item.itemPrompAudio, item.itemFoundAudio) = (prompt, found);
    });
}
