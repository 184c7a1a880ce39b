/*
 * Assembles the booth out of a fixed model, a turning door and the points that the game uses
 * around it. The booth covers the back half of a ring and the door shell the front half, both cut
 * by Shell around the same upright axis, with the front towards +z. Template nests Pane as the
 * door and fills the fields of WhatsInsideXRayDoor: where a toy stands, where the camera goes and
 * where one jumps to. Radius, Floor and Height tie all of this together, so a change to one moves
 * walls, door, face and points alike.
 */
using Mabbo.Audio;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>A round booth with a friendly face. Its door is a shell that turns around whoever stands inside.</summary>
public static class XRayMachine
{
    /// <summary>The inside, above a floor that one jumps onto.</summary>
    public const float Radius = 2.3f, Floor = .3f, Height = 5.1f;

    /// <summary>
    /// 5.4, where the walls end and the head begins.
    /// </summary>
    private const float roof = Floor + Height;

    private static readonly Model booth = new("X-ray machine", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Cylinder(Radius + .38f, Floor, .12f, 40, 2);
        kit.Paint(0x2B7FA6, .4f).At(0, Floor - .04f, 0).Cylinder(Radius - .05f, .08f, .03f, 40);
        // Wall, lining and strips all begin outside Radius, where the door shell ends, so the
        // shell can turn to the back in front of them.
        kit.Paint(Palette.White).At(0, Floor, 0).Slab(Shell(Radius + .14f, Radius + .3f, 180), Height, .05f);
        kit.Paint(0x0F2B4A, .3f).At(0, Floor, 0).Slab(Shell(Radius + .06f, Radius + .13f, 176), Height, .01f);
        for (int i = 1; i < 6; i++) kit.Paint(0x1C5C86, .2f, .5f).At(0, Floor + i * Height / 6, 0).Slab(Shell(Radius + .03f, Radius + .07f, 168), .035f, .01f);
        foreach (int side in new[] { -1, 1 })
        {
            // The columns stand at the sides, where the back half of the ring ends and the door
            // begins, and cover the seam.
            kit.Paint(Palette.Teal).At(side * (Radius + .22f), Floor, 0).Cylinder(.24f, Height, .08f, 18);
            for (int i = 0; i < 3; i++) kit.Paint(i == 0 ? Palette.Coral : i == 1 ? Palette.Sunflower : Palette.Sky, .8f).At(side * (Radius + .22f), Floor + 1.5f + i * .55f, .22f).Ball(.14f, .14f, .1f, 3);
        }

        // Without a ceiling one would see the wall behind the machine.
        kit.Paint(0x0F2B4A, .3f).At(0, roof + .04f, 0).Drum(Radius + .4f, .08f, .02f, 40);

        // The head, which looks down at whoever comes.
        kit.Paint(Palette.Teal).At(0, roof, 0).Cylinder(Radius + .45f, .5f, .18f, 40, 3);
        // The profile starts and ends at radius 0, which closes the turned head at both ends.
        kit.Paint(Palette.White).At(0, roof + .45f, 0).Lathe(40, Outline.Fillet([new(0, 0), new(Radius + .2f, 0), new(Radius - .1f, .85f), new(1, 1.25f), new(0, 1.3f)], .3f, 4, closed: false));
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Cocoa, .9f).At(side * .62f, roof + .98f, Radius - .12f, pitch: -16).Ball(.17f, .22f, .08f, 4);
            kit.Paint(Palette.White, .9f).At(side * .62f + .05f, roof + 1.06f, Radius - .05f).Ball(.055f, 3);
            kit.Paint(0xFF9EB0).At(side * 1.05f, roof + .74f, Radius - .17f, pitch: -16).Ball(.17f, .12f, .05f, 3);
        }
        kit.Paint(Palette.Cocoa).At(0, roof + .82f, Radius - .02f).Tube(ModelKit.Curve(new(-.26f, .05f, -.03f), new(0, -.16f, .03f), new(.26f, .05f, -.03f)), .045f, 8, 2);
        kit.Paint(Palette.White).At(0, roof + 1.65f, 0).Cylinder(.08f, .6f, .03f, 10).Paint(Palette.Coral, .9f).At(0, roof + 2.35f, 0).Ball(.24f, 4);
    });

    private static readonly Model shell = new("Shell", kit =>
    {
        // The .08 less in height, with the lift of .04 in Pane, leaves a gap of .04 below the
        // roof.
        kit.Paint(0x9EDCBE, .6f).At(0, 0, 0).Slab(Shell(Radius - .14f, Radius, 178, isFront: true), Height - .08f, .05f);
        // A big heart, so that nobody is afraid of it.
        kit.Paint(Palette.White, .6f).Deform(OnShell, () => kit.At(0, Height * .56f, 0).Extrude(Outline.Heart(.72f), .1f, .04f));
        kit.Paint(Palette.Coral, .6f).Deform(OnShell, () => kit.At(0, Height * .56f, .08f).Extrude(Outline.Heart(.52f), .08f, .04f));

        // Bends a flat drawing around the shell: X becomes the way along the curve, Z the distance
        // out from it. At X = .72 the angle is .72 / 2.3 = .313 rad, which gives x = .71 and z =
        // 2.19.
        static Vector3 OnShell(Vector3 p) => new(MathF.Sin(p.X / Radius) * (Radius + p.Z), p.Y, MathF.Cos(p.X / Radius) * (Radius + p.Z));
    });

    private static readonly Template<TappableWindowOrDoor> Pane = new("Door", (door, parts) =>
    {
        // XRayLight switches off just this transform to show who is inside; the door and its
        // sounds are not under it.
        door.swingingTransform = parts.Add(shell, new(0, Floor + .04f, 0));
        (door.OpenRotation, door.doAutoClose) = (new(0, 180, 0), false);
        // Fingers mean the machine.
        parts.With<BoxCollider>(none => none.Enabled = false);
        door.openSFX = parts.With<AudioPlayer>(sound => sound.oneshotSFX = SFX.zuk_xray_door_opens);
        // A player of its own, since the one on the door already holds the opening sound.
        door.closeSFX = parts.Spot("Closing").Add<AudioPlayer>(sound => sound.oneshotSFX = SFX.zuk_xray_door_swing_close);
    });

    public static readonly Template<WhatsInsideXRayDoor> Template = new("X-ray machine", (machine, parts) =>
    {
        parts.Add(booth);
        // Reaches from the ground to 6.8, over the head as well. In depth it ends at z = 1.5,
        // behind the front of the door at 2.3.
        parts.SolidBox(new(0, roof / 2 + .7f, -.3f), new(2 * Radius + .9f, roof + 1.4f, 3.6f));
        machine.tottleAttachPoint = parts.Add<AttachPoint>("Inside", new(0, Floor, 0));
        machine.tottleAttachPoint.snapDistance = .2f;
        machine.doorPane = parts.Add(Pane);
        // Far out in front and turned by 180 degrees, so that it looks back at the machine.
        machine.cameraPanTransform = parts.Spot("Near", new(0, Floor + Height / 2 + .08f, Radius + 31), yaw: 180);
        machine.jumpTarget = parts.Spot("Before the machine", new(0, 0, Radius + 2.4f));
    });

    /// <summary>A part of a ring: around the back, or around the front where the door is.</summary>
    private static Vector2[] Shell(float inner, float outer, float degrees, bool isFront = false)
    {
        const int steps = 28;
        // Centred on the front or the back: 178 degrees in front run from 1 to 179, in 28 equal
        // steps.
        float from = ((isFront ? 90 : -90) - degrees / 2) * Motion.DegreesToRadians, turn = degrees * Motion.DegreesToRadians / steps;
        // Out along the outer edge and back along the inner one; without the reversal the outline
        // would cross itself.
        return [.. Enumerable.Range(0, steps + 1).Select(i => Outline.Angle(from + i * turn) * outer), .. Enumerable.Range(0, steps + 1)
            .Select(i => Outline.Angle(from + (steps - i) * turn) * inner)];
    }
}
