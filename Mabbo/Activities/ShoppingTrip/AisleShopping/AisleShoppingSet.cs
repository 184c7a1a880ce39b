using Mabbo.Audio;

namespace Mabbo.ShoppingTrip;

/// <summary>An aisle of the supermarket: shelves full of food, and before them Daddy with the trolley.</summary>
public sealed class AisleShoppingSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17.4f), lookAt: new(0, 2.75f, 0));
        set.Light(ShopFloor.Light);
        set.Title("ShoppingTrip/SS_header");
        set.Loops(ambience: SFX.sho_ambience_scene01_loop, music: Music.sho_scene01_loop, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors);
        set.Place(ShopFloor.Wall);
        set.Place(ShopFloor.Tiles(32));
        set.Place(Shelves.Rack(14, Palette.Coral), new(0, 0, 4), yaw: 180);
        set.Place(Stock.Packets(4, Palette.Sunflower, Palette.Coral), new(-4, Shelves.HIGH, 3.2f), yaw: 180);
        set.Place(Stock.Tins(Palette.Coral, Palette.Butter), new(-1, Shelves.HIGH, 3.2f), yaw: 180);
        set.Place(Stock.Jars(Palette.Berry, Palette.Tangerine, Palette.Sunflower), new(2, Shelves.HIGH, 3.2f), yaw: 180);
        int i = 0;
        foreach (var (food, size) in new[] { (Foods.Carrot, 1f), (Foods.Orange, 1f), (Foods.Pineapple, 1), (Foods.Cheese, 1), (Foods.Bread, 1), (Foods.Milk, 1) })
            set.Place(food, new(-5 + i++ * 2, Shelves.MIDDLE, 3), yaw: 180, scale: size * 1.2f);
        set.Place(Stock.Crate(Foods.Apple(), 1), new(-4, Shelves.LOW, 3.2f), yaw: 180);
        set.Place(Stock.Crate(Foods.Orange, .9f), new(-1, Shelves.LOW, 3.2f), yaw: 180);
        set.Place(Trolley.Look, new(-2.6f, Trolley.HANDLE, -1.5f), yaw: 90);
        foreach (var axle in Trolley.Axles) set.Place(Trolley.Wheel, new Vector3(-2.6f, Trolley.HANDLE, -1.5f) + new Vector3(axle.Z, axle.Y, -axle.X), yaw: 90);
        set.Figure<MabboTottle>(Hobbins.Daddy, new(-3.6f, 0, -1.5f), yaw: 100);
        set.Figure<MabboTottle>(Hobbins.Zindle, new(4, 0, -1.5f), yaw: 180);
    }
}
