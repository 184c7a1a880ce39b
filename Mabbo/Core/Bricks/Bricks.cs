namespace Mabbo;

/// <summary>The brick system: one stud is one unit wide, one brick is 1.2 units high, a plate a third of that.</summary>
public static class Bricks
{
    public const float Height = 1.2f, Plate = .4f, StudRadius = .31f, StudHeight = .24f, Gap = .03f, Edge = .07f;

    private const int studSides = 14;

    /// <summary>A stud on its place.</summary>
    public static ModelKit Stud(this ModelKit kit, float x, float y, float z, float size = 1, int sides = studSides) =>
        kit.AsDetail().At(x, y, z).Cylinder(StudRadius * size, StudHeight, .06f, sides).AsDetail(false);

    /// <summary>A brick whose corner with the smallest x, y and z is at the given place, in whole studs, within the current group.</summary>
    public static ModelKit Brick(this ModelKit kit, float x, float y, float z, int width, int depth, float height = Height, bool studs = true) =>
        kit.Group(x + width / 2f, y, z + depth / 2f, 0, () => new BrickShape(width, depth, height, studs ? BrickForm.Block : BrickForm.Tile).Build(kit));

    /// <summary>A wall in running bond along x, leaving out the cells that are <paramref name="open"/>. Its top row shows studs.</summary>
    public static ModelKit Wall(this ModelKit kit, int width, int rows, int depth, Func<int, int, bool> open, Func<int, int, uint> paint)
    {
        for (int row = 0; row < rows; row++)
            for (int x = 0, length; x < width; x += length)
            {
                length = 1;
                if (open(x, row)) continue;
                int longest = x == 0 && row % 2 == 1 ? 1 : 2;
                while (length < longest && x + length < width && !open(x + length, row)) length++;
                kit.Paint(paint(x, row)).Brick(x, row * Height, 0, length, depth, studs: row == rows - 1);
            }
        return kit;
    }

    /// <summary>Texture places that darken the ground a little around each stud; studs stand at half numbers.</summary>
    public static Vector2 StudGrid(Vector3 place, Vector3 normal) => new(place.X, place.Z);
}
