/*
 * Stages breakfast in a kitchen. The places array ties chairs, plates, pancakes and sitters to
 * common x values, and tableTop and seat give their heights. Build sets the room and furniture
 * first, then the table and the figures. The last pancake is parented to the pan in Daddy's hand,
 * where the Tossed component moves it on each update.
 */
namespace Mabbo.Scratch;

/// <summary>Breakfast: the table is laid, one pancake sticks to the ceiling.</summary>
public sealed class KitchenExhibit : Exhibit
{
    private const float tableTop = 1.9f;
    private static readonly Opening pane = new(-5, 4, 3, 5);
    /// <summary>
    /// The places are 2.2 apart, and Build picks them by index: 1 and 2 have sitters, 1 and 3 have
    /// pancakes on the plate. Reordering the entries moves people and food.
    /// </summary>
    private static readonly (float X, uint Colour)[] places = [(-3.9f, Palette.Berry), (-1.7f, Palette.Sunflower), (.5f, Palette.Teal), (2.7f, Palette.Coral)];

    private static readonly Model room = new("Room", kit => kit
        .Room(new(0xC6F0EE, 0x7DD2CE, 0xFFF1DC, 0xF9DDBE, Tiled: true), pane).RoomWindow(pane, Palette.White, Palette.Wood).CurtainRod(-3, 7.5f, 5.6f)
        .AsDetail().Paint(0xF0C48E, .35f).At(0, 7.45f, 0).Box(30, .7f, 1.6f, .12f, 2).AsDetail(false));

    /// <summary>Flies up from the pan, turns over and comes back.</summary>
    private sealed class Tossed : Component
    {
        protected override void Update()
        {
            // A cycle lasts 1 / .7, about 1.43 seconds. Times 1.5 and clamped, t reaches 1 after
            // two thirds of it, and the pancake then rests in the pan for the last third.
            float t = Math.Clamp(Time.Now * .7f % 1 * 1.5f, 0, 1);
            // The curve is 0 at both ends and highest at t = .5, where 7.6 * .25 gives 1.9. The
            // place is local, so the toss follows the pan.
            Transform.LocalPosition = new(0, 7.6f * t * (1 - t), 1.4f);
            // A full turn ends as it began, so there is no jump when t falls back to 0.
            Transform.LocalEulerAngles = new(360 * t, 0, 0);
        }
    }

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -17.5f), lookAt: new(0, 2.75f, 0));
        set.Place(room);
        set.Place(Rooms.Curtain(1.5f, 3.7f, Palette.Coral, Palette.White, -1), new(-5.2f, 7.45f, Rooms.Back - 1));
        // Both curtains hang 2.2 from x -3, the middle of the rod.
        set.Place(Rooms.Curtain(1.5f, 3.7f, Palette.Coral, Palette.White, 1), new(-.8f, 7.45f, Rooms.Back - 1));
        set.Place(Furniture.Counter(8), new(-1.4f, 0, 4), yaw: 180);
        set.Place(Furniture.Fridge(), new(-9.4f, 0, 3.7f), yaw: 180);
        set.Place(Furniture.Oven(), new(7.6f, 0, 3.7f), yaw: 180);
        set.Place(Furniture.Shelf(3.6f, Palette.Berry, Palette.Sunflower, Palette.Leaf, Palette.Tangerine), new(2.6f, 5.2f, Rooms.Back), yaw: 180);
        set.Place(Furniture.Table(9.2f, 2.5f, tableTop), new(-.6f, 0, -2.1f));
        foreach (var (x, colour) in places)
        {
            set.Place(Furniture.Chair(colour), new(x, 0, -.45f), yaw: 180);
            set.Place(Foods.Plate(), new(x, tableTop, -2.2f));
        }
        set.Place(Foods.Pancakes(3), new(places[1].X, tableTop + .06f, -2.2f));
        set.Place(Foods.Pancakes(1), new(places[3].X, tableTop + .06f, -2.2f));
        // Place 2's pancake is the one on the ceiling: same x as its plate, but at 6.9, just under
        // the beam, which reaches down to 7.1.
        set.Place(Foods.Pancakes(1), new(places[2].X, 6.9f, -.4f));
        set.Place(Foods.Syrup, new(1.6f, tableTop, -1.7f), yaw: 180);
        set.Place(Foods.Mug(), new(-.6f, tableTop, -2.7f), yaw: 210);

        const float seat = 1.25f;
        set.Extra(Hobbins.Zindle, new(places[1].X, seat, -.5f), 174, "Sitting-Cheering", "IsSitting");
        set.Extra(Hobbins.Tobble, new(places[2].X, seat, -.5f), 176, "Sitting-Laughing", "IsSitting");
        var mummy = set.Extra(Hobbins.Mummy, new(-7.1f, 0, -.6f), 158, "Waving");
        set.Give(mummy, "Right hand holds", Foods.Banana);
        var daddy = set.Extra(Hobbins.Daddy, new(6.6f, 0, .6f), 214, "Amazed");
        // Give returns what the pancake below needs as its parent, so the pan must be given first.
        var pan = set.Give(daddy, "Right hand holds", Foods.FryingPan());
        set.Place(Foods.Pancakes(1), under: pan).Add<Tossed>();
        set.Place(SceneEffects.Steam(), new(7.6f, 3.1f, 3.6f));
    }
}
