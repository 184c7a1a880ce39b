/*
 * Builds a nursery with a window, a bed and a teddy, and adds a Glow to a draggable night light,
 * so that the light moves with the lamp's transform.
 */
namespace Mabbo.Scratch;

/// <summary>A night light in a dark room: carry it about, and its light goes along.</summary>
public sealed class LampExhibit : Exhibit
{
    /// <summary>
    /// The room's wall, its window and the morning mood all use this one opening, so they stay in
    /// line when it is changed.
    /// </summary>
    private static readonly Opening pane = new(-2, 4, 2, 4);
    private static readonly Model room = new("Room", kit => kit.Room(Rooms.Decor.Nursery, pane).RoomWindow(pane));

    public override Mood Mood => Moods.Morning(pane) with { Beam = null };

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -16.4f), lookAt: new(0, 2.6f, 0));
        set.Place(room);
        set.Place(Furniture.Bed(Palette.Sky), new(5.4f, 0, 2.7f), yaw: 193);
        set.Place(Toys.Teddy(), new(-3.6f, 0, 0), yaw: 160);
        var lamp = set.Place(Furniture.NightLight.As<BaseProp>(), new(-1, 0, -1));
        lamp.Transform.Add<Glow>(glow => (glow.Radius, glow.Flicker) = (5, .03f));
        set.Place<Darkness>();
    }
}
