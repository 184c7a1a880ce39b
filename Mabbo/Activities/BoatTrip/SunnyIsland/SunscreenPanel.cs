/*
 * Assembles the sunscreen panel: a slab with a group of pages for each of the two figures, and
 * over these the tabs, the close button and the check mark. Pages makes a head and a body portrait
 * with the buttons that choose between them, and returns them in a SunnyIslandPanel.Hobbin for the
 * panel to work with. Choice, Ring and Blinking are the pieces from which the buttons are made.
 * Parts added later lie over earlier ones, so the order of calls decides what is seen and what a
 * finger meets first. Clicks end in panel.SetContent or panel.Close.
 */
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.BoatTrip;

/// <summary>Builds the panel in which one puts on sunscreen: two tabs on top, the portrait in the middle, and beside it head or body.</summary>
public static class SunscreenPanel
{
    private const float width = 940, height = 850, portrait = 640, tab = 150, cap = Style.SMALL, ring = 14;
    private static readonly Colour board = 0xBFE9EE;

    public static readonly Template<SunnyIslandPanel> Template = new("Sunscreen panel", (panel, parts) =>
    {
        // Home and the arrows stay in reach.
        parts.With<Canvas>().Order = -1;
        panel.Transform.Veil();
        var slab = panel.Transform.Field(board, new(width, height));
        slab.Rect.AnchoredPosition = new(0, -44);
        // Must come before the tabs, which write their blinkHobbinTab into the Hobbin returned
        // here.
        panel.zindle = Pages(panel, slab.Rect, SunnyIslandPanel.ZINDLE, SunscreenPictures.ZindleHead, SunscreenPictures.ZindleTorso);
        panel.grandpa = Pages(panel, slab.Rect, SunnyIslandPanel.GRANDPA, SunscreenPictures.GrandpaHead, SunscreenPictures.GrandpaTorso);
        // All buttons lie over the pages, on which fingers may rub anywhere.
        panel.zindle.blinkHobbinTab = Tab(panel, slab.Rect, SunnyIslandPanel.ZINDLE, SunscreenPictures.ZindleHead);
        panel.grandpa.blinkHobbinTab = Tab(panel, slab.Rect, SunnyIslandPanel.GRANDPA, SunscreenPictures.GrandpaHead);
        slab.Rect.Button("button-close", new(cap), Side.UpperRight, new(34, 34)).OnClick += panel.Close;
        // Closes the panel just as the cross does; the panel also gets hold of it as checkmark.
        var check = slab.Rect.Button("button-check", new(Style.BIG), Side.LowerRight, new(2, -30));
        check.OnClick += panel.Close;
        panel.checkmark = check.Rect;
    });

    private static SunnyIslandPanel.Hobbin Pages(SunnyIslandPanel panel, RectTransform slab, int who, SunscreenPictures head, SunscreenPictures torso)
    {
        var pages = new SunnyIslandPanel.Hobbin();
        var content = slab.Add($"Page {who}").Add<Group>().Rect;
        content.Fill();
        pages.contentHobbin = content;
        // Shows whose pages these are.
        ((RectTransform)Ring(content, tab, Palette.Sunflower)).Pin(Side.Upper, TabPlace(who) + new Vector2(0, ring), new(tab + 2 * ring));
        (pages.contentHead, pages.linesHead) = Portrait(content, "Head", head);
        (pages.contentTorso, pages.linesTorso) = Portrait(content, "Body", torso);
        // A face that is white stays so when one goes on to the body, and there, too, it can be rubbed on.
        var face = pages.contentTorso.Add("Face").Add<Image>();
        // Added after the portrait, so it lies over the body's sunscreen. It starts unseen and
        // lets fingers through, or strokes on the face would not reach the screen beneath.
        face.CatchesFingers = face.Enabled = false;
        var (at, size) = torso.Find(head);
        // Find counts dots downwards from the top, while positions here grow upwards, hence the
        // minus. No scaling is needed, since the page is laid out in the dots of its picture.
        face.Rect.Pin(Side.UpperLeft, at.X, -at.Y, size.X, size.Y);
        // Links the two screens: the body's screen knows the head's, and the head's knows the
        // image that repeats it on the body. Both portraits must exist by now.
        Screen(pages.contentTorso).mirrored = Screen(pages.contentHead);
        Screen(pages.contentHead).mirror = face;
        (pages.buttonHead, pages.buttonHeadSelect, pages.blinkHeadSelect) = Part(head, 60, SunnyIslandPanel.HEAD);
        (pages.buttonTorso, pages.buttonTorsoSelect, pages.blinkTorsoSelect) = Part(torso, -110, SunnyIslandPanel.TORSO);
        return pages;

        // Portrait puts exactly one painting screen on a page, so the first is the right one.
        static SunnyIslandPaintingScreen Screen(Transform page) => page.AllInChildren<SunnyIslandPaintingScreen>(withInactive: true)[0];

        (Button, Transform, BlinkBehaviour) Part(SunscreenPictures picture, float y, int part)
        {
            var button = Choice(content, part == SunnyIslandPanel.HEAD ? "Choose head"
                : "Choose body", picture, cap, Side.Right, new(-38, y), () => panel.SetContent(who, part));
            // Two rings of equal size on one button: the yellow one marks the choice, the coral
            // one blinks.
            return (button, Ring(button, cap, Palette.Sunflower), Blinking(button, cap));
        }
    }

    /// <summary>
    /// The centres are 230 apart and a ring around a tab is 150 + 2 * 14 = 178 wide, which leaves
    /// 52 between the two.
    /// </summary>
    private static Vector2 TabPlace(int who) => new(who == SunnyIslandPanel.ZINDLE ? -115 : 115, 74);

    /// <summary>
    /// A tab leads to the head page of its figure, whichever part was shown before.
    /// </summary>
    private static BlinkBehaviour Tab(SunnyIslandPanel panel, RectTransform slab, int who, SunscreenPictures head) =>
        Blinking(Choice(slab, $"Tab {who}", head, tab, Side.Upper, TabPlace(who), () => panel.SetContent(who, SunnyIslandPanel.HEAD)), tab);

    private static Button Choice(Transform on, string name, SunscreenPictures picture, float size, Vector2 side, Vector2 at, Action choose)
    {
        var button = on.Button("button-picture", new(size), side, at);
        button.Transform.Name = name;
        button.OnClick += choose;
        var sign = button.Transform.Add("Sign").Add<Image>();
        (sign.Picture, sign.KeepsShape, sign.CatchesFingers) = (picture.Picture, true, false);
        // The sign takes up 70 percent of the button, 105 of 150 on a tab, and catches no fingers,
        // so that the click goes to the button.
        sign.Rect.Pin(Side.Middle, 0, 8, size * .70f, size * .70f);
        button.sign = sign.Rect;
        return button;
    }

    private static BlinkBehaviour Blinking(Button on, float size)
    {
        var blinker = Ring(on, size, Palette.Coral);
        return on.Transform.Add<BlinkBehaviour>(blink => blink.blinker = blinker);
    }

    private static Transform Ring(IPart around, float size, Colour colour)
    {
        var image = around.Transform.Add("Ring").Add<Image>();
        (image.Picture, image.Colour, image.CatchesFingers) = (circle, colour, false);
        image.Rect.Pin(Side.Middle, 0, 0, size + 2 * ring, size + 2 * ring);
        return image.Transform;
    }

    /// <summary>
    /// A radius of 118 and half the stroke of 17 reach 126.5 of the 128 dots, so the edge is not
    /// cut off. White lets each ring take its own colour.
    /// </summary>
    private static readonly Picture circle = new(256, 256, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 17 };
        canvas.DrawCircle(128, 128, 118, paint);
    })
    { Name = "ring" };

    /// <summary>The portrait on its white rim, and over it the sunscreen: one dot of the picture for each unit of its own.</summary>
    private static (Transform Content, Transform Lines) Portrait(Transform page, string name, SunscreenPictures pictures)
    {
        var size = pictures.Picture.Size;
        var content = page.Add(name).Add<Group>().Rect;
        content.Pin(Side.Middle, -88, -14, size.X, size.Y);
        // Brings the longer side to 640: a picture 320 dots high would be doubled. The children
        // keep measuring in dots of the picture.
        content.LocalScale = new(portrait / MathF.Max(size.X, size.Y));
        // Rim, portrait and sunscreen are stacked in this order, the last on top.
        var lines = Show("Rim", pictures.Rim, SunscreenPictures.RIM);
        Show("Portrait", pictures.Picture, 0);
        var sunscreen = Show("Sunscreen", null, 0);
        // Asking for Mask here makes the dyed photograph be searched for fur, if that has not
        // happened yet.
        sunscreen.Add<SunnyIslandPaintingScreen>(screen => screen.mask = pictures.Mask);
        return (content, lines);

        Transform Show(string part, Picture? picture, float overhang)
        {
            // Only the sunscreen takes fingers; rim and portrait are there to be seen.
            var image = content.Add(part).Add<Image>();
            (image.Picture, image.Overhang, image.CatchesFingers) = (picture, overhang, part == "Sunscreen");
            image.Rect.Fill();
            // A stroke may begin far beside the portrait.
            image.Reach = 2000;
            return image.Transform;
        }
    }
}
