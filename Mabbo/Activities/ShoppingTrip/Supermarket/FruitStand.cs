/*
 * Draws a round fruit stand in one recipe, from the panels at its foot to the pineapple on top,
 * and makes it a rocking template. The local helpers draw into the same kit, so each sets its own
 * place.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Fruit in three storeys, like a cake. It sways when it is tapped.</summary>
public static class FruitStand
{
    private static readonly Model look = new("Fruit stand", kit =>
    {
        // An even number, so that the colours also alternate where the last panel meets the first.
        const int panels = 18;
        for (int i = 0; i < panels; i++)
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.White, .5f).Group(0, 0, 0, i * 360f / panels, () => kit.At(0, .48f, 1.34f).Box(.47f, .9f, .14f, .06f, 2));
        Storey(.9f, 1.5f, Palette.Coral);
        // The storey is .16 thick around .9, so its fruit stands at .9 + .08 = .98.
        Ring(Foods.Orange, 9, 1.12f, .98f, 1.05f);
        kit.Paint(Palette.White, .5f).At(0, .9f, 0).Cylinder(.3f, 1.1f, .05f, 16);
        Storey(1.95f, .88f, Palette.Teal);
        Ring(Foods.Apple(Palette.Leaf), 6, .56f, 2.03f, .95f);
        kit.Add(Foods.Pineapple, 0, 2.05f, 0, scale: 1.25f);

        void Storey(float y, float radius, uint colour) => kit.Paint(colour, .6f).At(0, y, 0).Drum(radius, .16f, .07f, 36, 2);

        void Ring(Model fruit, int count, float radius, float y, float size)
        {
            for (int i = 0; i < count; i++)
            {
                float turn = MathF.Tau * i / count;
                kit.Add(fruit, radius * MathF.Sin(turn), y, radius * MathF.Cos(turn), yaw: i * 67, scale: size);
            }
        }
    });

    public static readonly ITemplate<RockingThing> Template = RockingThing.Of(look, SFX.emb_brick_click, lean: 3);
}
