/*
 * Supplies the shapes of the door and the template that wires them to WelcomePartyCameoDoor. The
 * frame stands still while the leaf hangs under the hinges, so the door's code swings it by
 * turning doorPivot alone. The template also sets the angles, attach points and sounds which that
 * code reads; cameoExitPosition, cameoTottles and whoLooksIn are not set here, and Start needs
 * whoLooksIn.
 */
using Mabbo.Audio;

namespace Mabbo.BirthdayParty;

/// <summary>The door of the party room, three studs wide; its place is the foot of its hinges.</summary>
public static class GardenDoor
{
    private const float width = 3, height = 3.6f;

    private static readonly Model frame = new("Door frame", kit =>
    {
        kit.Paint(Palette.White);
        // The inner edges of the posts lie at .12 and 2.88. The leaf reaches from .15 to 2.85,
        // which leaves a gap of .03 on either side.
        foreach (float x in new[] { -.05f, width + .05f }) kit.At(x, height / 2, -.05f).Box(.34f, height + .2f, .5f, .12f, 2);
        kit.At(width / 2, height + .05f, -.05f).Box(width + .5f, .34f, .5f, .12f, 2);
        // Two steps of garden behind it.
        kit.Paint(Palette.Sand, .2f).At(width / 2, -.1f, 1).Box(width + 2, .2f, 2, .06f).Paint(Palette.Lawn, .2f).At(width / 2, -.1f, 4).Box(width + 9, .18f, 4, .06f);
    });

    private static readonly Model leaf = new("Door", kit =>
    {
        kit.Paint(Palette.Berry).At(width / 2, height / 2 - .02f, 0).Extrude(Outline.RoundRect(width - .3f, height - .2f, .18f, 4), .22f, .07f);
        kit.Paint(0xE8608E).At(width / 2, 1.05f, 0).Extrude(Outline.RoundRect(width - .9f, 1.5f, .16f, 3), .28f, .05f);
        // The pane is thicker than its white ring, and the ring thicker than the leaf, so the
        // window shows from both sides.
        kit.Paint(Palette.White).At(width / 2, 2.62f, 0).Extrude(Outline.Circle(.62f, 28), .30f, .07f).Paint(Palette.Sky, .9f).At(width / 2, 2.62f, 0).Extrude(Outline.Circle(.46f, 24), .34f, .05f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(width - .5f, 1.55f, side * .2f).Ball(.15f, 4);
    });

    public static readonly Template<WelcomePartyCameoDoor> Template = new("Door", (door, parts) =>
    {
        parts.Add(frame);
        // Awake takes the rotation it finds here as that of the closed door.
        door.doorPivot = parts.Spot("Hinges");
        parts.Add(leaf, under: door.doorPivot);
        (door.openRotation, door.cameoOpenRotation) = (new(0, 78, 0), new(0, 104, 0));
        // Close to the post away from the hinges, and one stud out into the garden.
        door.doorAttachPoint = parts.Add<AttachPoint>("Doorway", new(width - .1f, 0, 1));
        // The same pose as Lean(0): the visitor begins behind the jamb.
        door.doorAttachPoint.Transform.LocalEulerAngles = door.startAttachPointRotation;
        // Above the middle of the little rug. Whoever stands here is the one that OpenDoor lets
        // greet the visitor.
        door.attachPoint = parts.Add<AttachPoint>("Doormat", new(width + 1.8f, .1f, -3.2f), yaw: 180);
        parts.Add(Rooms.Rug(1.05f, Palette.Teal, Palette.White, Palette.Teal), new(width + 1.8f, 0, -3.2f));
        (door.doorOpenSFX, door.doorCloseSFX) = (Sound(SFX.emb_brick_window_open), Sound(SFX.emb_brick_window_close));

        AudioPlayer Sound(string id) => parts.With<AudioPlayer>(player => player.oneshotSFX = id);
    });
}
