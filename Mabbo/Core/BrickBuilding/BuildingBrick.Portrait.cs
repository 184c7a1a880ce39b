using SkiaSharp;

namespace Mabbo;

public sealed partial record BuildingBrick
{
    private const int studSize = 48, room = 20;

    /// <summary>What lies in a tray for it.</summary>
    public Picture Picture => field ??= new(Shape.Width * studSize + room, (int)((Shape.Height + Bricks.StudHeight) * studSize) + room, canvas =>
    {
        canvas.Translate((Shape.Width * studSize + room) / 2f, (Shape.Height + Bricks.StudHeight) * studSize + room / 2f);
        canvas.Scale(IsTurned ? -studSize : studSize, -studSize);
        using var paint = new SKPaint { IsAntialias = true, Color = new(Colour | 0xff000000) };
        foreach (float x in Shape.Studs.Select(stud => stud.X).Distinct()) canvas.DrawRect(x - Bricks.StudRadius, Shape.Height - .1f, 2 * Bricks.StudRadius, Bricks.StudHeight + .1f, paint);
        using var line = new SKPathBuilder();
        line.AddPoly([.. Shape.Front.Select(p => new SKPoint(p.X, p.Y))], close: true);
        using var path = line.Detach();
        canvas.DrawPath(path, paint);
    });
}
