using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>All prints in the snow as one relief: where two of them cross, they run into each other.</summary>
public sealed class PressedSnow : Component
{
    public static readonly Template<PressedSnow> Template =
        new("Pressed snow", (snow, parts) => (snow.prints, snow.covered) = (Layer(parts, "Prints"), Layer(parts, "Covered prints")));

    /// <summary>From the new snow to the last trace.</summary>
    public const float COVER_SECONDS = 1;

    private const float dots = SnowPrint.DOTS_PER_STUD;

    private static readonly Vector2 size = new(25, 11);
    private static readonly Material relief = new Material("SnowPrint") { Blending = Blending.Cover }.With("_Color", Vector4.One);

    /// <summary>What can be seen, and what the snow just covers.</summary>
    public SpriteRenderer prints, covered;

    private readonly List<SnowMark> marks = [];
    /// <summary>The part of the sheet on which there is anything: only that is drawn.</summary>
    private SKRectI pressed;
    private bool isOutdated, fades;
    private Tween? fading;

    private static SpriteRenderer Layer(Parts parts, string name) => parts.Add<SpriteRenderer>(name).With(layer =>
        (layer.Sprite, layer.Material, layer.Enabled) = (new(new((int)(size.X * dots), (int)(size.Y * dots)), dotsPerUnit: dots), relief, false));

    public void Add(SnowMark mark) => marks.Add(mark);

    /// <summary>It goes at once, or little by little.</summary>
    public void Remove(SnowMark mark, bool slowly)
    {
        if (!marks.Remove(mark)) return;
        isOutdated = true;
        fades |= slowly;
    }

    /// <summary>Changes the relief within a box of the world.</summary>
    public void Press(Vector3 from, Vector3 to, Vector2 reach, Action<SKCanvas> print)
    {
        Vector2 a = OnSheet(from), b = OnSheet(to), least = (Vector2.Min(a, b) - reach) * dots, most = (Vector2.Max(a, b) + reach) * dots;
        var picture = prints.Sprite!.Picture;
        var where = SKRectI.Intersect(new((int)least.X - 1, (int)least.Y - 1, (int)most.X + 2, (int)most.Y + 2), SKRectI.Create(picture.Width, picture.Height));
        if (where.IsEmpty) return;
        Show(pressed.IsEmpty ? where : SKRectI.Union(pressed, where));
        picture.Paint(canvas =>
        {
            canvas.Scale(dots);
            print(canvas);
        }, where);
    }

    /// <summary>A point of the world in studs from the upper left corner of the sheet.</summary>
    public Vector2 OnSheet(Vector3 point)
    {
        var own = Transform.ToLocal(point);
        return new(own.X + size.X / 2, size.Y / 2 - own.Y);
    }

    private void Show(SKRectI part)
    {
        prints.Enabled = true;
        if (part == pressed) return;
        pressed = part;
        var picture = prints.Sprite!.Picture;
        // The middle of the sheet stays where it is.
        Vector2 middle = new(picture.Width / 2f - part.Left, part.Bottom - picture.Height / 2f);
        prints.Sprite = new(picture, part, dots, middle / new Vector2(part.Width, part.Height));
    }

    protected override void LateUpdate()
    {
        if (!isOutdated) return;
        if (fades)
        {
            // The old sheet fades away over a new one.
            fading?.Kill();
            (prints, covered) = (covered, prints);
            fading = covered.FadeTo(0, COVER_SECONDS).OnComplete(() => covered.Enabled = false);
        }
        isOutdated = fades = false;
        prints.Colour = Colour.White;
        prints.Sprite!.Picture.Paint(canvas => canvas.Clear(SKColors.Black));
        prints.Enabled = false;
        pressed = default;
        foreach (var mark in marks) mark.Press();
    }
}
