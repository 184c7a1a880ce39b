/*
 * Builds the painting panel from flat interface parts and small solid models that lie over them.
 * The template lays down frame, glass and bulbs, then the clear area for the face, the row of
 * paints and the buttons, and wires them to the panel and its screen. Reflects is called apart
 * from that, once for each tottle, and enters its portrait in the panel's dictionary. Area makes
 * the clear places that fingers can hit, and Toy hangs the models in them.
 */
using Mabbo.UI;

namespace Mabbo.DayAtTheFair;

/// <summary>Puts up the panel: the mirror with its lights, the paints below the face, and the two buttons at its right edge.</summary>
public static class FacePaintingMirror
{
    /// <summary>Behind confetti and photos.</summary>
    private const float distance = 23;
    /// <summary>
    /// Measured from the middle of the panel: the frame ends 505 to the right, so the buttons at
    /// 597 stand outside it, while the paints, from -454 to -342, stay above its lower edge at
    /// -490.
    /// </summary>
    private const float width = 1010, height = 980, paint = 112, paintsApart = 128, paintsBelow = -398, face = -232, bulb = 27, beside = width / 2 + 92;
    /// <summary>
    /// SetPalette reads one colour for each button, so a design with fewer colours than this makes
    /// it throw.
    /// </summary>
    private const int paints = 6;

    private static readonly Colour glass = 0xD6F1F4;

    /// <summary>Two bands of light across the glass.</summary>
    private static readonly Picture shine = new(256, 256, canvas =>
    {
        using var light = new SkiaSharp.SKPaint { IsAntialias = true, Color = new(255, 255, 255, 110), Style = SkiaSharp.SKPaintStyle.Stroke };
        foreach (var (x, wide) in new[] { (24f, 40f), (78f, 15f) })
        {
            light.StrokeWidth = wide;
            // Both ends lie beyond the 256 dots of the picture, so its edge cuts the bands and no
            // blunt ends are seen.
            canvas.DrawLine(x - 20, 290, x + 130, -50, light);
        }
    })
    { Name = "gleam of the mirror" };

    /// <summary>
    /// The cake is white and tinted because SetPalette gives it its colour later. The board is
    /// divided by 56 since Paints scales it by 56 again: 6.15 * 128 makes it about 787 wide, a
    /// little more than the six paints.
    /// </summary>
    private static readonly Model
        cake = new("Paint", kit => kit.Paint(0xFFFFFF, .9f).Tinted().At(0, 0, 0).Ball(.86f, .86f, .36f, 8)),
        pan = new("Pan", kit => kit.Paint(Palette.White, .6f).At(0, 0, -.12f).Extrude(Outline.Circle(1, 36), .3f, .12f, 3)),
        ring = new("Ring", kit => kit.Paint(Palette.Coral, .8f).At(0, 0, .05f).Hoop(Outline.Circle(1.12f, 40), .13f, 10)),
        board = new("Painter's board", kit => kit.Paint(Palette.Wood, .5f).At(0, 0, -.5f).Extrude(Outline.RoundRect((paints + .15f) * paintsApart / 56, 2.75f, 1.3f, 10), .4f, .16f, 3)),
        light = new("Bulb", kit => kit.Paint(Palette.Sunflower, .9f, glow: .3f).At(0, 0, 0).Ball(1, 1, .9f, 8));

    public static readonly Template<FacePaintingPanel> Template = new("Face painting", (panel, parts) =>
    {
        // The panel's Awake fetches this canvas to give it the camera.
        parts.With<Canvas>(canvas => canvas.Distance = distance);
        panel.Transform.Veil();
        var frame = panel.Transform.Field(Palette.White, new(width, height)).Rect;
        // Leaves a rim of 55 on each side for the bulbs, whose middles are 36 from the outer edge.
        var mirror = frame.Field(glass, new(width - 110, height - 110)).Rect;
        mirror.Name = "Mirror";
        var gleam = mirror.Add("Gleam").Add<Image>();
        (gleam.Picture, gleam.CatchesFingers) = (shine, false);
        gleam.Rect.Fill();
        Lights(parts, frame);

        // Reaches from -320 to 460 in height, so it ends above the paints and takes no touches
        // from them.
        var screen = panel.facePaintingScreen = Area(parts, "Face", panel, new(0, 70), new(860, 780)).Add<FacePaintingScreen>();
        panel.facePaints = [.. FacePaints.All];
        screen.colourPalette = Paints(parts, panel);
        foreach (var (button, _) in screen.colourPalette.colourButtons) button.Transform.Add<DipsBrush>(dips => dips.screen = screen);

        var other = panel.Transform.Button("button-picture", new(Style.BIG), Side.Middle, new(beside, 200));
        other.Transform.Name = "Another face";
        other.OnClick += panel.NextConfiguration;
        screen.iconImage = other.Transform.Add("Sign").Add<Image>();
        (screen.iconImage.KeepsShape, screen.iconImage.CatchesFingers) = (true, false);
        other.sign = screen.iconImage.Rect.Pin(Side.Middle, 0, 8, Style.BIG * .72f, Style.BIG * .72f);

        var done = panel.Transform.Button("button-check", new(Style.BIG), Side.Middle, new(beside, -30));
        done.Transform.Name = "Done";
        done.OnClick += panel.Close;
        panel.facePaintingButtonRect = done.Rect;
    });

    /// <summary>Somebody looks into the mirror.</summary>
    public static void Reflects(this FacePaintingPanel panel, FacePaintingTottle tottle, Figure figure, SetBuilder set)
    {
        var portrait = set.Place(FacePaintingPortrait.Of(figure), new(0, face, 0), yaw: 180, under: panel);
        portrait.Transform.SetLayerBelow(Layers.OverInterface);
        // Open looks the sitter up here and throws if it has no portrait; a second call for the
        // same tottle replaces the entry.
        panel.portraits[tottle] = portrait;
    }

    private static FacePaintingColourPalette Paints(Parts parts, Transform panel)
    {
        var palette = parts.Add<FacePaintingColourPalette>("Paints", new(0, paintsBelow, 0));
        palette.Rect.Pin(Side.Middle, new(0, paintsBelow), new(paints * paintsApart, paint));
        Toy(parts, board, palette, 56);
        for (int i = 0; i < paints; i++)
        {
            // Centred on the row: the six places are at -320, -192, -64, 64, 192 and 320.
            var place = Area(parts, $"Paint {i + 1}", palette, new((i - (paints - 1) / 2f) * paintsApart, 0), new(paint));
            Toy(parts, pan, place, paint / 2);
            // The order counts: the button at place i gets colour i of the palette.
            palette.colourButtons.Add(new(place.Add<Button>(), Toy(parts, cake, place, paint / 2)));
        }
        // Sits on the first paint for now; SetPalette hangs it under whichever button is chosen.
        palette.selectionIndicator = Toy(parts, ring, palette.colourButtons[0].Button, paint / 2).Transform;
        return palette;
    }

    /// <summary>All around the glass.</summary>
    private static void Lights(Parts parts, Transform frame)
    {
        const int across = 7, up = 6;
        float x = width / 2 - 36, y = height / 2 - 36;
        for (int i = 0; i < across; i++)
        {
            // Seven bulbs from about -431 to 431, some 144 apart; the factor .92 keeps the row
            // clear of the corners.
            float at = (i - (across - 1) / 2f) * 2 * x / (across - 1) * .92f;
            Light(at, y);
            // The paints are in the middle.
            if (i is 0 or across - 1) Light(at, -y);
        }
        // Six on each side, from about -354 to 354 and some 142 apart, nearly as close as those
        // above.
        for (int i = 0; i < up; i++)
            foreach (int side in new[] { -1, 1 }) Light(side * x, (i - (up - 1) / 2f) * 2 * y / (up - 1) * .78f);

        // Here height is the bulb's own place and hides the constant of that name.
        void Light(float at, float height) => Toy(parts, light, parts.Spot("Light", new(at, height, 0), under: frame), bulb);
    }

    private static RectTransform Area(Parts parts, string name, Transform under, Vector2 at, Vector2 size)
    {
        // An image though nothing is seen of it: it gives fingers something to hit.
        var area = parts.Add<Image>(name, under: under);
        area.Colour = Colour.Clear;
        return area.Rect.Pin(Side.Middle, at, size);
    }

    private static Renderer Toy(Parts parts, Model look, Transform under, float size)
    {
        var toy = parts.Add(look, yaw: 180, scale: size, under: under);
        toy.Layer = Layers.OverInterface;
        var renderer = toy.Get<MeshRenderer>()!;
        renderer.CastsShadow = false;
        return renderer;
    }
}
