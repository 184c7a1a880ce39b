/*
 * Lays the vegetable models out on the meadow as props, before a fixed camera.
 */
namespace Mabbo.KitchenFun;

/// <summary>All vegetables in a row. They can be picked up.</summary>
public sealed class VegetablesExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 4.6f, -14), lookAt: new(0, 1.4f, 0), fieldOfView: 30);
        set.Place(Meadow.Ground);
        Model[] all = [Vegetables.Carrot, Vegetables.Tomato, Vegetables.Corn, Vegetables.Beetroot, Vegetables.Pumpkin, Vegetables.Onion, Vegetables.Aubergine,
            Vegetables.Radish, Vegetables.Turnip];
        // Five to a row, the next row shifted by half a place: i = 7 gives x = (0 + .5) * 1.9 =
        // .95 and z = -2.
        for (int i = 0; i < all.Length; i++)
            set.Place(all[i].As<BaseProp>((toy, _) => toy.dragRotation = default), new((i % 5 - 2 + i / 5 * .5f) * 1.9f, 0, i / 5 * -2));
    }
}
