using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Something to draw on that is not the window, with colour, depth or both. Those with several samples can only be copied from.</summary>
internal sealed unsafe class Plate : IDisposable
{
    private readonly GL gl;
    private readonly uint id, flat;
    private readonly List<uint> buffers = [];

    /// <summary>Both together are copied as they lie; the depth alone would have to be picked out.</summary>
    public const ClearBufferMask COLOUR = ClearBufferMask.ColorBufferBit, DEPTH = ClearBufferMask.DepthBufferBit,
        DEPTH_AND_STENCIL = DEPTH | ClearBufferMask.StencilBufferBit;

    public Plate(GL gl, int width, int height, int samples = 1, bool colour = true, bool depth = true, bool compare = false)
    {
        this.gl = gl;
        (Width, Height, Samples) = (width, height, samples);
        id = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, id);
        if (samples > 1)
        {
            if (colour) Store(InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
            if (depth) Store(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
        }
        else
        {
            // Without a size drivers keep the order that windows have: whole pictures are then laid over each other many times faster.
            if (colour) Attach(Colour = Make(InternalFormat.Rgba, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev), FramebufferAttachment.ColorAttachment0);
            if (depth && compare) Attach(Depth = Make(InternalFormat.DepthComponent16, PixelFormat.DepthComponent, PixelType.UnsignedShort, compare),
                FramebufferAttachment.DepthAttachment);
            else if (depth) Attach(Depth = Make(InternalFormat.Depth24Stencil8, PixelFormat.DepthStencil, PixelType.UnsignedInt248),
                FramebufferAttachment.DepthStencilAttachment);
        }
        if (!colour)
        {
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
        }
        flat = id;
        if (Colour == 0 || !depth) return;
        flat = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, flat);
        Attach(Colour, FramebufferAttachment.ColorAttachment0);

        uint Make(InternalFormat format, PixelFormat pixels, PixelType type, bool isCompared = false)
        {
            uint texture = gl.GenTexture();
            // Where no shader looks, so that nothing is taken from those that are being drawn with.
            gl.ActiveTexture(TextureUnit.Texture15);
            gl.BindTexture(TextureTarget.Texture2D, texture);
            gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, pixels, type, null);
            Filter((int)(pixels == PixelFormat.DepthStencil ? GLEnum.Nearest : GLEnum.Linear));
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
            if (isCompared) gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
            return texture;
        }
        void Store(InternalFormat format, FramebufferAttachment place)
        {
            uint buffer = gl.GenRenderbuffer();
            buffers.Add(buffer);
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)width, (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        }
        void Attach(uint texture, FramebufferAttachment place) =>
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, texture, 0);
    }

    private void Filter(int filter)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
    }

    private Plate(GL gl, int width, int height)
    {
        this.gl = gl;
        Width = width;
        Height = height;
        Samples = 1;
    }

    /// <summary>Read between its pixels it gives what lies there. Where each is read by itself that only takes time. Its colours have to be bound.</summary>
    public bool MixesPixels
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Filter((int)(value ? GLEnum.Linear : GLEnum.Nearest));
        }
    } = true;

    /// <summary>A picture that is drawn in haste takes only so much of its width and height, from the lower left.</summary>
    public float Share { get; set; } = 1;

    public PixelArea Whole => new(0, 0, Width, Height);
    public PixelArea Filled => new(0, 0, (int)MathF.Round(Width * Share), (int)MathF.Round(Height * Share));

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Colour { get; }
    public uint Depth { get; }

    /// <summary>The window itself.</summary>
    public static Plate Window(GL gl, int width, int height) => new(gl, width, height);

    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, id);
        gl.Viewport(0, 0, (uint)Filled.Width, (uint)Filled.Height);
    }

    /// <summary>Only a part of it is drawn on, as if it were the whole.</summary>
    public void Bind(PixelArea part)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, id);
        gl.Viewport(part.X, part.Y, (uint)part.Width, (uint)part.Height);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(part.X, part.Y, (uint)part.Width, (uint)part.Height);
    }

    /// <summary>For what only lies over the picture: it is drawn much faster where no depth takes part.</summary>
    public void BindFlat()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, flat);
        gl.Viewport(0, 0, (uint)Filled.Width, (uint)Filled.Height);
    }

    public void CopyTo(Plate target, ClearBufferMask what) => CopyTo(target, what, Whole, target.Whole);

    /// <summary>Only a part of it, to the same place.</summary>
    public void CopyTo(Plate target, ClearBufferMask what, PixelArea part) => CopyTo(target, what, part, part);

    public void CopyTo(Plate target, ClearBufferMask what, PixelArea from, PixelArea to)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, id);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target.id);
        bool isSame = from.Width == to.Width && from.Height == to.Height;
        gl.BlitFramebuffer(from.X, from.Y, from.X + from.Width, from.Y + from.Height, to.X, to.Y, to.X + to.Width, to.Y + to.Height, what,
            isSame ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    /// <summary>Where it goes instead of being given up.</summary>
    public Action<Plate>? OnReturn { get; set; }

    public void Dispose()
    {
        if (OnReturn is { } takeBack)
        {
            takeBack(this);
            return;
        }
        if (id == 0) return;
        gl.DeleteFramebuffer(id);
        if (flat != id) gl.DeleteFramebuffer(flat);
        foreach (uint buffer in buffers) gl.DeleteRenderbuffer(buffer);
        if (Colour != 0) gl.DeleteTexture(Colour);
        if (Depth != 0) gl.DeleteTexture(Depth);
    }
}
