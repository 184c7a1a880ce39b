/*
 * Builds a tappable desk from one fixed model and six separate knobs. What stays still is part of
 * the desk model, while Template adds the knobs as parts of their own and hands them to the
 * instance, because HandleTap scales them one by one. A tap plays a sound and sends a bump along
 * the knobs, and touches nothing else here.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>The desk from which the machine is run, or so it looks: a tap, and a light runs along its knobs.</summary>
public class XRayDesk : AbstractTappable
{
    private const float top = 1.75f, ripple = .07f;

    private static readonly uint[] colours = [Palette.Coral, Palette.Tangerine, Palette.Sunflower, Palette.Leaf, Palette.Sky, Palette.Lavender];

    private static readonly Model desk = new("Desk", kit =>
    {
        kit.Paint(Palette.White).At(0, top / 2 - .1f, 0).Box(3.5f, top - .2f, 1.4f, .16f, 3);
        kit.Paint(Palette.Teal).At(0, top * .45f, .68f).Extrude(Outline.RoundRect(2.9f, .95f, .2f), .12f, .05f);
        kit.Paint(Palette.White, .6f).At(0, top * .45f, .74f).Extrude(Outline.Heart(.27f), .1f, .04f);
        // The board leans towards whoever stands before it.
        kit.Group(ModelKit.PlaceOf(new(0, top, 0), pitch: 28), () =>
        {
            kit.Paint(Palette.Teal).At(0, 0, 0).Box(3.7f, .34f, 1.7f, .15f, 3);
            kit.Paint(Palette.Silver, .8f).At(1.25f, .2f, -.1f).Cylinder(.09f, .6f, .03f, 10).Paint(Palette.Coral, .9f).At(1.25f, .92f, -.1f).Ball(.22f, 5);
        });
        // A screen on which a heart beats.
        kit.Paint(Palette.White).At(-.7f, top + 1.05f, -.45f).Box(1.9f, 1.4f, .4f, .18f, 4).Cylinder(.1f, .1f, .03f);
        kit.Paint(0x123A5E, .9f, .2f).At(-.7f, top + 1.05f, -.27f).Extrude(Outline.RoundRect(1.5f, 1.0f, .14f), .1f, .03f);
        // The points are offsets from the middle of the screen, and Select moves them there; if
        // the screen moves, this shift has to follow.
        kit.Paint(0x8CF5D2, .3f, .9f).At(0, 0, 0).Tube([.. new Vector2[] { new(-.6f, 0), new(-.28f, 0), new(-.14f, .3f), new(.04f, -.3f), new(.18f, .12f), new(.28f, 0), new(.6f, 0) }.Select(p => new Vector3(p.X - .7f, p.Y + top + 1.05f, -.2f))], .045f, 8);
    });

    private static Model Knob(uint colour) => Model.Shared("Knob", colour, kit => kit.Paint(Palette.White, .5f).At(0, 0, 0).Cylinder(.19f, .06f, .02f, 18).Paint(colour, .9f, .35f).At(0, .08f, 0).Ball(.14f, .12f, .14f, 4));

    public static readonly Template<XRayDesk> Template = new("X-ray desk", (it, parts) =>
    {
        parts.Add(desk);
        var board = parts.Spot("Board", new(0, top, 0));
        // Same height and same 28 degrees as the group in the desk model; if only one changes, the
        // knobs sink into the board or float.
        board.LocalEulerAngles = new(28, 0, 0);
        // Two rows of three: i % 3 is the column, i / 3 the row. Knob 4 gets x = -1.3 + .62 = -.68
        // and z = .42 - .55 = -.13. The .17 is half the board's thickness.
        it.knobs = [.. colours.Select((colour, i) => parts.Add(Knob(colour), new(-1.3f + i % 3 * .62f, .17f, .42f - i / 3 * .55f), under: board))];
        parts.TouchBox(new(0, 1.7f, 0), new(3.7f, 3.4f, 1.8f));
    });

    public Transform[] knobs = [];

    protected override void HandleTap()
    {
        Sounds.Play(SFX.zuk_xray_ui_ontap, Transform);
        // Knob 5 starts after 5 * .07 = .35 s, while knob 0 is still in its .4 s, so the bumps
        // overlap into a wave.
        for (int i = 0; i < knobs.Length; i++) knobs[i].BlendPunchScale(new(.9f), seconds: .4f, vibrato: 3).Delay(i * ripple);
    }
}
