/*
 * Build sets an easel, a board before it and one pot for each brush colour. The board turns the
 * finger's place into a pixel of its picture and lets a TexturePainter draw there, from the
 * beginning of the touch through each drag update.
 */
namespace Mabbo.Scratch;

/// <summary>A board to paint on; each stroke has a new colour, and a long touch wipes it clean.</summary>
public sealed class FingerPaintingExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Easel, new(0, 0, 1));
        set.Place(PaintingBoard.Template, new(0, 4, .7f));
        for (int i = 0; i < PaintingBoard.colours.Length; i++) set.Place(PaintPot(PaintingBoard.colours[i]), new(i * 1.2f - 3, 1.3f, .3f));
    }

    private static readonly Model Easel = new("Easel", kit => kit
        .Paint(Palette.Wood).At(0, 4, 0).Box(8.5f, 5.5f, .4f, .15f, 2)
        .Paint(Palette.Bark).At(-3.2f, 2, .35f).Box(.5f, 4, .5f, .12f).At(3.2f, 2, .35f).Box(.5f, 4, .5f, .12f)
        .Paint(Palette.Wood).At(0, 1.2f, -.45f).Box(8.5f, .25f, .9f, .1f, 2));

    private static Model PaintPot(uint colour) => Model.Shared("Paint pot", colour, kit => kit
        .Paint(colour, .6f).At(0, .14f, 0).Cylinder(.32f, .28f, .06f));
}

/// <summary>
/// The picture of 800 by 500 dots at 100 per unit covers 8 by 5 units, just as the collider does;
/// change these sizes together.
/// </summary>
public sealed class PaintingBoard : AbstractTouchable
{
    private const int brushSize = 14;
    private const float dotsPerUnit = 100;
    public static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Leaf, Palette.Sky, Palette.Lavender, Palette.Berry];

    public static readonly Template<PaintingBoard> Template = new("Board", (board, parts) =>
    {
        board.picture = new Picture(800, 500);
        parts.With<SpriteRenderer>(sprite => sprite.Sprite = new(board.picture, dotsPerUnit: dotsPerUnit));
        parts.With<BoxCollider>(box => box.Size = new(8, 5, .1f));
    });

    public Picture picture;

    private TexturePainter painter = null!;
    /// <summary>
    /// Starts at -1 since each touch counts up before it paints: the first stroke takes colour 0,
    /// and the seventh, with strokes at 6, takes colour 0 again. Brush must not be read before the
    /// first touch, as the index would be negative.
    /// </summary>
    private int strokes = -1;

    private Colour Brush => colours[strokes % colours.Length];

    protected override void Awake()
    {
        base.Awake();
        // Needs the picture, which the template sets on the board.
        painter = new(picture, Palette.White);
    }

    protected override void HandleTouchBegin(Finger finger)
    {
        strokes++;
        // Moves the brush to the finger first, so the new stroke begins there and not where the
        // last one ended.
        painter.SetBrushPosition(PixelUnder(finger));
        painter.TryApplyBrush(Brush, brushSize);
    }

    protected override void HandleDragUpdate(Finger finger) => painter.TryApplyBrush(PixelUnder(finger), Brush, brushSize);

    protected override bool HearsLongPress => true;
    /// <summary>
    /// The touch has already counted as a stroke by now, so the next one takes the following
    /// colour.
    /// </summary>
    protected override void HandleLongPressBegin() => painter.Clear();

    private Vector2 PixelUnder(Finger finger)
    {
        var place = Transform.Position;
        finger.TryGetPointOn(GeometryClasses.PlaneFacingViewer(Transform.Position), ref place);
        // Local places count from the middle of the board and pixels from a corner, hence the half
        // size: (1, .5) becomes (500, 300).
        return Transform.ToLocal(place).XY() * dotsPerUnit + picture.Size / 2;
    }
}
