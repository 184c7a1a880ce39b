using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// What a material paints on a sprite stays until one of them changes. So it is painted once, on a plate of its own, and only that is laid
/// into each picture.
/// </summary>
internal sealed class PaintedSprites(Gpu gpu, Painter painter)
{
    private const int patience = 120;

    /// <summary>Without a graphics card only so many pixels are painted for one picture; what has been waiting longest comes first.</summary>
    private const int mostPixels = 100_000;

    private sealed class Painting(SpriteRenderer sprite)
    {
        public SpriteRenderer Sprite => sprite;
        public Plate? Plate { get; set; }
        public long PaintedAt { get; set; }
        public (int Width, int Height, int Look) Shown { get; set; }
        public (int Width, int Height, int Look) Wanted { get; set; }
        public long LastUsed { get; set; }
    }

    private readonly Dictionary<Renderer, Painting> paintings = [];
    private readonly List<Painting> outdated = [];
    private long lateAt;

    /// <summary>In the last picture some were still missing or showed their older look.</summary>
    public bool AreLate => lateAt == gpu.Pictures;

    /// <summary>Pixels for each unit of the screen, on the plate that is drawn on.</summary>
    public float Fineness
    {
        get
        {
            Span<int> part = stackalloc int[4];
            gpu.Gl.GetInteger(GLEnum.Viewport, part);
            return part[3] / Screen.Height;
        }
    }

    public static bool Holds(Renderer thing) =>
        thing is SpriteRenderer { Sprite.ShowsAll: true } && ShaderText.Find(thing.Material.Shader) is { IsCover: true, UsesTime: false };

    /// <summary>Null until it has been painted.</summary>
    public Plate? PlateOf(Renderer sprite) => paintings.GetValueOrDefault(sprite)?.Plate;

    /// <param name="pixels">How large the sprite is in the picture.</param>
    public void Watch(SpriteRenderer sprite, Vector2 pixels)
    {
        if (!paintings.TryGetValue(sprite, out var painting)) paintings[sprite] = painting = new(sprite);
        painting.LastUsed = gpu.Pictures;
        painting.Wanted = (SizeFor(pixels.X), SizeFor(pixels.Y),
            HashCode.Combine(sprite.Changes, sprite.Values.Changes, sprite.Material.Values.Changes, sprite.Sprite, sprite.Sprite!.Picture.Changes));
        if (painting.Wanted != painting.Shown) outdated.Add(painting);
    }

    /// <summary>In steps, so that what grows is not painted anew for each picture.</summary>
    private static int SizeFor(float pixels) => (int)MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(pixels, 4, 2048)) * 3) / 3);

    /// <summary>What has changed, before anything else is drawn: to go from plate to plate takes time.</summary>
    public void Paint()
    {
        if (gpu.Pictures % patience == 0) ClearUp();
        if (outdated.Count == 0) return;
        var gl = gpu.Gl;
        Span<int> part = stackalloc int[4];
        gl.GetInteger(GLEnum.Viewport, part);
        int stage = gl.GetInteger(GLEnum.DrawFramebufferBinding);
        bool isCut = gl.IsEnabled(EnableCap.ScissorTest), isDeep = gl.IsEnabled(EnableCap.DepthTest);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        outdated.Sort(static (a, b) => a.PaintedAt.CompareTo(b.PaintedAt));
        int pixels = 0;
        foreach (var painting in outdated)
        {
            if (gpu.IsSoftware && pixels > mostPixels)
            {
                lateAt = gpu.Pictures;
                break;
            }
            pixels += painting.Wanted.Width * painting.Wanted.Height;
            Paint(painting);
        }
        outdated.Clear();
        if (isCut) gl.Enable(EnableCap.ScissorTest);
        if (isDeep) gl.Enable(EnableCap.DepthTest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)stage);
        gl.Viewport(part[0], part[1], (uint)part[2], (uint)part[3]);
    }

    private void Paint(Painting painting)
    {
        var sprite = painting.Sprite;
        if (gpu.CoverShader(sprite.Material, "ScreenVertex") is not { } shader) return;
        var (width, height, _) = painting.Wanted;
        if (painting.Plate?.Width != width || painting.Plate.Height != height)
        {
            painting.Plate?.Dispose();
            painting.Plate = new(gpu.Gl, width, height, depth: false);
        }
        painting.Plate.Bind();
        painter.Cover(shader, sprite.Material, sprite.Values, name => sprite.GetPicture(name) ?? (name == "_MainTex" ? sprite.MainPicture : null), aspect: 1);
        (painting.Shown, painting.PaintedAt) = (painting.Wanted, gpu.Pictures);
    }

    private void ClearUp()
    {
        foreach (var (sprite, painting) in paintings)
            if (painting.LastUsed < gpu.Pictures - patience && paintings.Remove(sprite)) painting.Plate?.Dispose();
    }
}
