namespace Mabbo;

/// <summary>What a set stands on. Built in the set's own measures: x to the right, z away from the viewer, its surface at y = 0.</summary>
public static class Grounds
{
    /// <summary>Beyond this, studs are so small that fewer sides do.</summary>
    private const float far = 3;

    /// <summary>A floor of whole cells around the middle, with a stud wherever <paramref name="studded"/> says so. Leave the lanes of play smooth.</summary>
    public static ModelKit Lawn(this ModelKit kit, int width, int depth, Func<float, float, bool> studded, float z = 0, Func<float, float, bool>? seen = null)
    {
        for (float row = .5f - depth / 2; row < depth / 2; row++)
            for (float x = .5f - width / 2; x < width / 2; x++)
            {
                if (seen?.Invoke(x, row + z) == false) continue;
                bool stud = studded(x, row + z);
                if (stud) kit.Print = Bricks.StudGrid;
                kit.At(x, 0, row + z).Sheet(1, 1, row + z < far ? .25f : .34f);
                kit.Print = null;
                if (stud) kit.Stud(x, 0, row + z, sides: row + z < far ? 14 : 10);
            }
        return kit;
    }

    /// <summary>Whether any screen can show the ground there, as wide as it may be: a camera that moves on may only rise or come nearer.</summary>
    public static Func<float, float, bool> SeenGround(this SetBuilder set)
    {
        const float widest = 21 / 9f, spare = 1.5f;
        // Photographers stand elsewhere.
        if (set.Scene.Viewpoint == Viewpoint.Default) return (_, _) => true;
        var (place, turn, lens) = set.Scene.Viewpoint;
        var (eye, ahead, half) = (place - set.Scene.Origin, Vector3.Transform(Vector3.UnitZ, turn), MathF.Tan(lens / 2 * Motion.DegreesToRadians) * widest);
        return (x, z) => MathF.Abs(x - eye.X) < Vector3.Dot(new Vector3(eye.X, 0, z) - eye, ahead) * half + spare;
    }

    /// <summary>Smooth ground with soft humps, such as snow or sand, from one colour near the viewer to another far away.</summary>
    public static ModelKit Drifts(this ModelKit kit, float width, float depth, uint near, uint far, float height = .12f, float z = 0)
    {
        kit.Paint(near, .25f).Dye = p => Palette.Mix(near, far, (p.Z - z) / depth + .5f);
        kit.At(0, 0, 0).Deform(p => p with { Y = p.Y + height * (MathF.Sin(p.X * .55f + p.Z * .3f) + MathF.Sin(p.X * -.31f + p.Z * .62f + 1.3f)) }, () => kit.At(0, 0, z).Sheet(width, depth, .4f));
        kit.Dye = null;
        return kit;
    }

    /// <summary>Water with plump little waves, light at the far bank and deeper towards the viewer.</summary>
    public static ModelKit Water(this ModelKit kit, float left, float right, float near, float far, float level = 0, uint shallow = 0x8FE6DF, uint deep = 0x2FA6D8)
    {
        float width = right - left, depth = far - near;
        kit.Paint(deep, .75f).Dye = p => Palette.Mix(shallow, deep, (far - p.Z) / (depth * .6f));
        kit.At(0, 0, 0).Deform(p => p + new Vector3(0, .035f * (MathF.Sin(p.X * 1.1f - p.Z * 2.1f) + MathF.Sin(p.X * -.7f - p.Z * 3.3f + 1)), 0),
            () => kit.At((left + right) / 2, level, (near + far) / 2).Sheet(width, depth, .34f));
        kit.Dye = null;
        return kit;
    }

    /// <summary>A far bank of sand and grass from z on, the same all along so that scenery can pass over it; its top is at .62.</summary>
    public static ModelKit Bank(this ModelKit kit, float z) => kit
        .Paint(Palette.Sand, .25f).At(0, .05f, z + .4f).Box(50, .62f, 1.6f, .2f, 3)
        .Paint(Palette.Lawn, .2f).At(0, .42f, z + .95f).Box(50, .4f, .5f, .12f, 2).At(0, .62f, z + 6.2f).Sheet(50, 10.5f, .5f);

    /// <summary>Two soft hills where the ground ends, so that no edge shows against the sky.</summary>
    public static ModelKit Hills(this ModelKit kit, uint left, uint right, float z = 13) => kit
        .Paint(left, .3f).At(-9, -1.6f, z).Ball(11, 4.2f, 4, 8)
        .Paint(right, .3f).At(8, -1.8f, z + .5f).Ball(13, 4.0f, 4, 8);

    /// <summary>A studded plate to stand trees on, around its place.</summary>
    public static ModelKit Plate(this ModelKit kit, int width, int depth, uint colour, float top = .25f) =>
        kit.Paint(colour, .25f).Brick(-width / 2f, top - Bricks.Plate, -depth / 2f, width, depth, Bricks.Plate);

    /// <summary>A flat piece with a soft rim: a path, a beach, bare earth around a fire.</summary>
    public static ModelKit Patch(this ModelKit kit, float x, float z, float width, float depth, uint colour, float height = .1f, float wobble = .03f, float seed = 0) =>
        kit.Paint(colour, .2f).At(x, 0, z).Slab(Outline.Blob(width / 2, depth / 2, wobble, seed: seed), height, MathF.Min(height * .45f, .07f), 3);

    /// <summary>Rings that run outwards over a puddle from the kit's present place.</summary>
    public static ModelKit Rings(this ModelKit kit, float radius) => kit.Lathe(40, [.. Enumerable.Range(0, 25)
        .Select(i => i / 24f).Select(t => new Vector2(radius * (1 - .9f * t), .05f * (1 - MathF.Cos(t * 3 * MathF.Tau)) * MathF.Sin(t * MathF.PI)))]);

    /// <summary>A white rim where something stands in the water.</summary>
    public static ModelKit Foam(this ModelKit kit, float x, float z, float radiusX, float radiusZ) => kit
        .Paint(0xF2FCFC, .5f).At(Matrix4x4.CreateScale(1, .5f, 1) * Matrix4x4.CreateTranslation(x, .05f, z))
        .Tube(ModelKit.Ring(radiusX, radiusZ, steps: 24), t => .10f + .03f * MathF.Sin(t * 44), 5, 0);

    /// <summary>
    /// Tilts whatever <paramref name="build"/> adds into a slope that rises by these amounts for each unit of x and z; trees and studs stay
    /// upright.
    /// </summary>
    public static ModelKit Uphill(this ModelKit kit, float x, float z, Action build) => kit.Group(new(1, x, 0, 0, 0, 1, 0, 0, 0, z, 1, 0, 0, 0, 0, 1), build);
}
