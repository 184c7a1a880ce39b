/*
 * Sets out one children's room in two versions. Build in the abstract base places the camera, room
 * and furniture, then branches on IsMorning for the curtains and the figures. The two sealed
 * classes supply that flag and a Mood, so flag and mood must be kept in agreement. Pane,
 * NightLight and Clock are shared: the room and the moods read the same points, so moving one
 * shifts the model and its light together.
 */
namespace Mabbo.Scratch;

/// <summary>The children's room at night: the clock is the brightest thing, so one wants to touch it.</summary>
public sealed class BedroomNightExhibit : BedroomExhibit
{
    /// <summary>
    /// The lights are offset from the models' own points: the night light's comes to (-1, 2.5,
    /// 2.8), above the lamp and 1.1 nearer the camera, which stands at negative z.
    /// </summary>
    public override Mood Mood => Moods.Night(Pane, NightLight + new Vector3(0, 1.1f, -1.1f), Clock + new Vector3(0, .2f, -1.3f));
    protected override bool IsMorning => false;
}

/// <summary>The same room just after the curtains opened.</summary>
public sealed class BedroomMorningExhibit : BedroomExhibit
{
    public override Mood Mood => Moods.Morning(Pane);
    protected override bool IsMorning => true;
}

public abstract class BedroomExhibit : Exhibit
{
    protected static readonly Opening Pane = new(-2, 4, 2, 4);
    protected static readonly Vector3 NightLight = new(-1.0f, 1.4f, 3.9f), Clock = new(4.15f, 5.35f, Rooms.Back - .4f);

    private static readonly Model room = new("Room", kit =>
    {
        kit.Room(Rooms.Decor.Nursery, Pane).RoomWindow(Pane).CurtainRod(0, 6.65f, 5.8f);
        kit.Paint(Palette.White).At(0, .62f, 4).Box(3.6f, 1.24f, 1.5f, .14f, 2);
        // Each entry is x, y and size. The .04 keeps the stars just in front of the back wall, and
        // the roll taken from x gives them different tilts.
        foreach (var (x, y, size) in new[] { (-4.1f, 6.5f, .3f), (-5.3f, 5.3f, .4f), (-7.0f, 7.0f, .3f), (6.1f, 6.9f, .32f), (6.9f, 4.9f, .38f),
            (-3.7f, 4.5f, .24f) })
            kit.Paint(0xFFE9A0, .3f, .8f).At(x, y, Rooms.Back - .04f, roll: x * 57).Extrude(Outline.Star(size), .12f, .05f, 1);
    });

    protected abstract bool IsMorning { get; }

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -16.4f), lookAt: new(0, 2.6f, 0));
        set.Place(room);
        foreach (int side in new[] { -1, 1 })
        {
            // By day the pieces hang 2.0 from the middle and are tied to their own side. At night
            // they are larger and move in to 1.46, untied, so that they close over the window.
            set.Place(Rooms.Curtain(IsMorning ? 1.7f : 2.55f, 4.7f, tied: IsMorning ? side : 0), new(side * (IsMorning ? 2.0f : 1.46f), 6.55f, Rooms.Back - 1));
            set.Place(Furniture.Bed(side < 0 ? Palette.Pink : Palette.Sky), new(side * 5.4f, 0, 2.7f), yaw: 180 + side * 13);
            // The blanket repeats the bed's position and yaw (167 left, 193 right), so change both
            // lines together.
            set.Place(Furniture.Blanket(side < 0 ? Palette.Berry : Palette.Teal), new(side * 5.4f, 0, 2.7f), yaw: 180 + side * 13);
            set.Place(side < 0 ? Furniture.Wardrobe() : Furniture.Wardrobe(Palette.Teal, 0x7FD8D0), new(side * 9.7f, 0, 3.9f), yaw: 180 + side * 8);
        }
        // 1.4 less .16 is 1.24, the top of the white box in the room model. The boombox stands at
        // the same height.
        set.Place(Furniture.NightLight, NightLight - new Vector3(0, .16f, 0), yaw: 180);
        set.Place(Rooms.Rug(2.7f, Palette.Coral, Palette.White, Palette.Sunflower, Palette.White), new(0, 0, -1.9f));
        set.Place(Furniture.CuckooClock, Clock, yaw: 180);
        set.Place(Toys.Boombox(), new(.75f, 1.24f, 3.9f), yaw: 180, scale: .85f);
        set.Place(Toys.Teddy(), new(-3.2f, 0, -.6f), yaw: 160, scale: .95f);
        set.Place(Toys.Dinosaur(), new(3.1f, 0, -.6f), yaw: 250, scale: .85f);
        if (IsMorning)
        {
            set.Extra(Hobbins.Zindle, new(-5.2f, 1.75f, 2.2f), 167, "Jump-In-Place-Medium");
            set.Extra(Hobbins.Tobble, new(5.4f, 1.2f, 2.6f), 193, "Reach-For-Sky");
            set.Extra(Hobbins.Mummy, new(-2.7f, 0, 2.9f), 172, "Waving");
        }
        else
            foreach (int side in new[] { -1, 1 })
            {
                // The pillow holds the head up.
                var sleeper = set.Extra(side < 0 ? Hobbins.Zindle : Hobbins.Tobble, new(side * 5.3f, .95f, 1.75f), 0, "", "IsSleeping");
                // This replaces the yaw of 0 given above, so it must come after Extra. The yaw
                // matches the bed's, and the 14 tips the sleeper.
                sleeper.Transform.LocalEulerAngles = new(14, 180 + side * 13, 0);
                set.Place(SceneEffects.Dream, new(side * 5.9f, 2.6f, 2.6f));
            }
    }
}
