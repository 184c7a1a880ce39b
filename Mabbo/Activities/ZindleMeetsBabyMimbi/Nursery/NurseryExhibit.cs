/*
 * Shows the nursery at dusk, with its furniture set out around the middle of the rug's wall and
 * lit by the lamp.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A corner of the baby's room, with the things that hang and stand there.</summary>
public sealed class NurseryExhibit : Exhibit
{
    /// <summary>
    /// Light is relative to the lamp, so the lamp's place in Build is added to it, which gives
    /// (2.6, 1.95, -.4). Move both together.
    /// </summary>
    public override Mood Mood =>
        Nursery.Dusk(Nursery.Window, new Lamp(new Vector3(2.6f, 0, .4f) + MoonLamp.Light, new(1.8f, 1.05f, .5f), Reach: 6, Halo: 2.4f));

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.2f, -16.4f), lookAt: new(0, 2.6f, 0));
        set.Place(Nursery.Room());
        set.Place(Nursery.Rug(), new(0, 0, -1));
        set.Place(BabyMobile.Template, new(0, 6.4f, 0));
        set.Place(MoonLamp.Template, new(2.6f, 0, .4f));
        set.Place(NaptimeCradle.Template, new(-1.2f, 0, 0));
        set.Place(BabyBottle.Model, new(.9f, 0, -1.6f), yaw: 180);
    }
}
