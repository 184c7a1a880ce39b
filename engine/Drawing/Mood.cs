namespace Diorama;

/// <summary>
/// A light that shines to all sides, such as a fire or a night light. At <paramref name="Reach"/> a quarter of it is left;
/// <paramref name="Halo"/> is the radius of the glow seen around it. Places count from the middle of the scene.
/// </summary>
public sealed record Lamp(Vector3 Place, Vector3 Colour, float Reach, float Halo = 0, float Flicker = 0)
{
    /// <summary>Its light at a time; null for what it gives on average.</summary>
    internal Vector3 At(float? now) => now is not { } time ? Colour : Colour * (1 + Flicker * (MathF.Sin(time * 13) + MathF.Sin(time * 7.3f + 1)));
}

/// <summary>Light that falls into a room through a window and draws its shape on whatever it hits: 2 x 2 panes, or a plain gap.</summary>
public sealed record Beam(Vector3 Window, float Width, float Height, Vector3 Towards, Vector3 Colour, bool Panes = true)
{
    /// <summary>From the world to the window: x and y from -1 to 1 across the panes, z is the way that the light has come.</summary>
    internal Matrix4x4 ToWindow(Vector3 origin)
    {
        Vector3 d = Vector3.Normalize(Towards), side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, d)) * Width / 2, at = Window + origin;
        Matrix4x4.Invert(new(side.X, 0, side.Z, 0, 0, Height / 2, 0, 0, d.X, d.Y, d.Z, 0, at.X, at.Y, at.Z, 1), out var inverse);
        return inverse;
    }
}

/// <summary>A level stretch of water in which the far bank and what floats is mirrored. Places count from the middle of the scene.</summary>
public sealed record MirroringWater(float Level, float Left, float Back, float Right, float Front);

/// <summary>All light of a scene. The defaults are a sunny day in the garden.</summary>
public sealed record Mood
{
    /// <summary>Towards the key light.</summary>
    public Vector3 Sun { get; init; } = new(-.48f, .74f, -.62f);
    public Vector3 Key { get; init; } = new(1.14f, 1.04f, .88f);

    /// <summary>Shade: the colour that comes from below, from above, and from the camera.</summary>
    public Vector3 Below { get; init; } = new(.74f, .56f, .46f);
    public Vector3 Above { get; init; } = new(.54f, .60f, .72f);
    public Vector3 Fill { get; init; } = new(.20f, .17f, .14f);

    /// <summary>What shiny edges mirror: the lower and the upper half of the surroundings.</summary>
    public Vector3 MirrorLow { get; init; } = new(1, .90f, .74f);
    public Vector3 MirrorHigh { get; init; } = new(.70f, .88f, 1);

    /// <summary>The colour that far things fade to, and how much.</summary>
    public Vector4 Haze { get; init; }

    /// <summary>How much the things that shine by themselves do so: 0 switches a night light off.</summary>
    public float Glow { get; init; } = 1;

    /// <summary>How much darker the corners of the picture are.</summary>
    public float Corners { get; init; } = .16f;

    public IReadOnlyList<Lamp> Lamps { get; init; } = [];
    public Beam? Beam { get; init; }
    public MirroringWater? Water { get; init; }

    /// <summary>How much the ground rises for each unit of x and z; it passes through the middle of the scene.</summary>
    public Vector2 Slope { get; init; }

    /// <summary>Half the width of the area around the middle that receives shadows.</summary>
    public float Reach { get; init; } = 16;

    /// <summary>The colours of the sky from its top to the horizon, where there is no <see cref="Backdrop"/>.</summary>
    public IReadOnlyList<Colour> Sky { get; init; } = [0x56B4F0, 0x9AD8FA, 0xE6F7F2];

    /// <summary>A painting that fills the picture behind everything.</summary>
    public Picture? Backdrop { get; init; }

    /// <summary>On the way from one light to another. Lamps and beams are those of the one with more lamps: no picture is ready for those of both.</summary>
    internal static Mood Between(Mood from, Mood to, float way)
    {
        var (lit, other, share) = to.Lamps.Count >= from.Lamps.Count ? (to, from, way) : (from, to, 1 - way);
        return to with
        {
            Sun = Vector3.Lerp(Vector3.Normalize(from.Sun), Vector3.Normalize(to.Sun), way),
            Key = Vector3.Lerp(from.Key, to.Key, way),
            Below = Vector3.Lerp(from.Below, to.Below, way),
            Above = Vector3.Lerp(from.Above, to.Above, way),
            Fill = Vector3.Lerp(from.Fill, to.Fill, way),
            MirrorLow = Vector3.Lerp(from.MirrorLow, to.MirrorLow, way),
            MirrorHigh = Vector3.Lerp(from.MirrorHigh, to.MirrorHigh, way),
            Haze = Vector4.Lerp(from.Haze, to.Haze, way),
            Glow = float.Lerp(from.Glow, to.Glow, way),
            Corners = float.Lerp(from.Corners, to.Corners, way),
            Lamps = [.. lit.Lamps.Select(Share)],
            Beam = lit.Beam is { } beam ? beam with { Colour = Vector3.Lerp(other.Beam?.Colour ?? default, beam.Colour, share) } : null,
        };

        // The same fire may only burn higher.
        Lamp Share(Lamp lamp)
        {
            var before = other.Lamps.FirstOrDefault(known => known.Place == lamp.Place) ?? lamp with { Colour = default };
            return lamp with { Colour = Vector3.Lerp(before.Colour, lamp.Colour, share), Reach = float.Lerp(before.Reach, lamp.Reach, share) };
        }
    }

    /// <summary>Light on open ground without and with the key light.</summary>
    internal Vector3 GroundShade => Above + Fill * .2f;
    internal Vector3 GroundLight => GroundShade + Key * .85f * MathF.Max(0, Vector3.Normalize(Sun).Y);

    /// <summary>What a shadow leaves of a colour in the finished picture: on the ground, and on what faces the viewer.</summary>
    internal Vector3 ShadowOnGround => Vector3.SquareRoot(GroundShade / GroundLight);
    internal Vector3 ShadowOnWalls
    {
        get
        {
            var shade = (Above + Below) / 2 + Fill;
            return Vector3.SquareRoot(shade / (shade + Key * .85f * MathF.Max(0, -Vector3.Normalize(Sun).Z)));
        }
    }
}
