namespace Diorama;

public sealed partial class ModelKit
{
    /// <summary>A round bar along a closed flat outline, such as the rim of a button.</summary>
    public ModelKit Hoop(Vector2[] outline, float radius, int sides = 14)
    {
        var line = WithNormals(outline, closed: true);
        int first = vertices.Count;
        for (int i = 0; i < sides; i++)
        {
            var a = Outline.Angle(i * MathF.Tau / sides);
            foreach (var (point, normal) in line) Add(new(point + normal * radius * a.X, radius * a.Y), new(normal * a.X, a.Y));
        }
        for (int i = 0; i < sides; i++) Band(first + i * line.Count, first + (i + 1) % sides * line.Count, line.Count, closed: true);
        return this;
    }
}
