namespace Mabbo.UI;

/// <summary>Builds screens from photographed pieces. A piece is named after its file in data/interface; "-pressed" is its other state.</summary>
public static class Pieces
{
    public static Picture Picture(string piece) => Diorama.Picture.Load($"interface/{piece}.webp");

    /// <summary>A picture of a piece on another thing, with its shadow beyond the edges.</summary>
    public static Image Piece(this Transform on, string piece, Vector2 size, Vector2? side = null, Vector2 distance = default)
    {
        var image = on.Add(piece).Add<Image>();
        image.Picture = Picture(piece);
        image.Overhang = Style.MARGIN;
        image.Rect.Pin(side ?? Side.Middle, distance, size);
        return image;
    }

    /// <summary>A quiet view behind everything else, wide enough for any screen.</summary>
    public static void Landscape(this Transform on)
    {
        var landscape = on.Add("Landscape").Add<Image>();
        landscape.Picture = Picture("quiet-landscape");
        landscape.Rect.Pin(Side.Middle, default, new(Screen.Height * 21 / 9, Screen.Height));
    }

    /// <summary>A cap in a rim that sinks under the finger.</summary>
    public static Button Button(this Transform on, string piece, Vector2 size, Vector2 side, Vector2 distance) =>
        on.Button<Button>(piece, size, side, distance);

    public static T Button<T>(this Transform on, string piece, Vector2 size, Vector2 side, Vector2 distance) where T : Button, new()
    {
        var button = on.Piece(piece, size, side, distance).Transform.Add<T>().Clicking();
        button.pressedPicture = Picture(piece + "-pressed");
        return button;
    }

    /// <summary>The same with a text printed on the cap.</summary>
    public static Button AnswerButton(this Transform on, string piece, Vector2 size, Vector2 side, Vector2 distance, string text = "")
    {
        var button = on.Button(piece, size, side, distance);
        var label = button.Transform.Write(text, Style.ANSWER, Style.Light, isBold: true);
        label.Rect.Fill(left: 40, bottom: 6, right: 40, top: 0);
        label.Shrinks = true;
        label.Wraps = false;
        button.sign = label.Rect;
        return button;
    }

    /// <summary>Is heard when it is tapped.</summary>
    public static T Clicking<T>(this T cap) where T : Pressable
    {
        cap.OnTapped += () => Sounds.Play(SFX.emb_clickselect);
        return cap;
    }

    /// <summary>A board of any size and colour, with soft edges.</summary>
    public static Image Field(this Transform on, Colour colour, Vector2 size = default)
    {
        var field = on.Piece("slab-numbers", size);
        field.Borders = new(Style.MARGIN + 60);
        field.Colour = colour;
        return field;
    }

    /// <summary>A patch of colour printed on a board, with round corners.</summary>
    public static Image Patch(this Transform on, Colour colour, Vector2 size = default)
    {
        var patch = on.Add("Patch").Add<Image>();
        patch.Picture = round;
        patch.Borders = new(PATCH_CORNER);
        patch.Colour = colour;
        patch.Rect.Size = size;
        return patch;
    }

    private const int PATCH_CORNER = 30;
    private static readonly Picture round = PaintRound();

    private static Picture PaintRound()
    {
        const int side = 2 * PATCH_CORNER + 8;
        var picture = new Picture(side, side) { Name = "round patch" };
        picture.Paint(canvas =>
        {
            using var white = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColors.White };
            canvas.DrawRoundRect(0, 0, side, side, PATCH_CORNER, PATCH_CORNER, white);
        });
        return picture;
    }

    public static Text Write(this Transform on, string text, float size, Colour? colour = null, bool isBold = false, TextSide side = TextSide.Centre)
    {
        var words = on.Add("Text").Add<Text>();
        words.Content = text;
        words.Size = size;
        words.IsBold = isBold;
        words.Side = side;
        words.Colour = colour ?? Style.Ink;
        return words;
    }

    /// <summary>What is written on it is a term, in whatever language is chosen.</summary>
    public static void Reads(this Component label, string term) =>
        label.InChildren<Text>(withInactive: true)!.Transform.Add<TermLabel>(bound => bound.term = term);

    /// <summary>Steps everything behind a message back, and keeps fingers away from it.</summary>
    public static Image Veil(this Transform on)
    {
        var veil = on.Add("Veil").Add<Image>();
        veil.Colour = Style.Veil;
        veil.Rect.Fill(-2);
        return veil;
    }
}
