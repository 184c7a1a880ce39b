/*
 * Lays out the oven, the mixer and four finished dishes before a fixed camera, building them from
 * the same templates that those classes publish.
 */
namespace Mabbo.KitchenFun;

/// <summary>Oven and mixer open at a tap; the dishes of all recipes stand before them.</summary>
public sealed class CookersExhibit : Exhibit
{
    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5, -14), lookAt: new(0, 2, 0), fieldOfView: 32);
        set.Place(Meadow.Ground);
        set.Place(MakeAndBakeCooker.Oven, new(2.6f, 0, 1.5f), yaw: 180);
        set.Place(MakeAndBakeMixer.Template, new(-2.4f, 0, .8f), yaw: 180, scale: 1.3f);
        ITemplate<MakeAndBakeFoodProp>[] dishes =
            [MakeAndBakeFoodProp.PumpkinPie, MakeAndBakeFoodProp.StrawberryShake, MakeAndBakeFoodProp.ChocolateCake, MakeAndBakeFoodProp.BlueberryShake];
        // Centres the row on x = 0 with steps of 1.9: four dishes stand at -2.85, -.95, .95 and
        // 2.85. Another dish needs another offset.
        for (int i = 0; i < dishes.Length; i++) set.Place(dishes[i], new(i * 1.9f - 2.85f, 0, -3.2f), yaw: 180, scale: 1.2f);
    }
}
