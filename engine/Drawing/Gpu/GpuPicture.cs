using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

/// <summary>A picture on the graphics card. Only the rectangle that has changed is sent again.</summary>
internal sealed unsafe class GpuPicture : IDisposable
{
    /// <summary>Pictures that are painted more often would spend more on their smaller copies than these gain.</summary>
    private const int seldom = 6;

    private readonly GL gl;
    private readonly bool isSoftware;
    private bool hasSmaller;
    private int changes;

    /// <param name="takesRoomAtOnce">Room for all of it is asked for once, instead of more for each smaller copy.</param>
    /// <param name="isSoftware">Without a graphics card, what lies on the screen is drawn ten times faster if its colours have the same order there.</param>
    public GpuPicture(GL gl, Picture picture, bool takesRoomAtOnce, bool isSoftware)
    {
        (this.gl, this.isSoftware) = (gl, isSoftware);
        Id = gl.GenTexture();
        var pixels = picture.Developed;
        bool isLikeScreen = isSoftware && picture.IsFlat;
        takesRoomAtOnce &= !isLikeScreen;
        hasSmaller = picture.Changes <= 1;
        Bind();
        int sizes = hasSmaller ? BitOperations.Log2((uint)Math.Max(pixels.Width, pixels.Height)) + 1 : 1;
        // Drivers that know how many copies will come take room for all of them when the first one does.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, sizes - 1);
        if (takesRoomAtOnce) gl.TexStorage2D(TextureTarget.Texture2D, (uint)sizes, SizedInternalFormat.Rgba8, (uint)pixels.Width, (uint)pixels.Height);
        Send(pixels, 0);
        for (int i = 1; i < sizes; i++) Send(picture.Smaller[i - 1], i);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        // Between two of the smaller copies both could be read: smoother, but dear without a graphics card.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter,
            (int)(!hasSmaller ? GLEnum.Linear : isSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear));
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        Take(picture);
        picture.HandOver();

        void Send(SKBitmap copy, int size)
        {
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, copy.RowBytes / 4);
            if (isLikeScreen) gl.TexImage2D(TextureTarget.Texture2D, size, InternalFormat.Rgba, (uint)copy.Width, (uint)copy.Height, 0, PixelFormat.Bgra,
                PixelType.UnsignedInt8888Rev, null);
            if (takesRoomAtOnce || isLikeScreen) Replace(copy, size, copy.Info.Rect);
            else gl.TexImage2D(TextureTarget.Texture2D, size, InternalFormat.Rgba8, (uint)copy.Width, (uint)copy.Height, 0, PixelFormat.Rgba,
                PixelType.UnsignedByte, (void*)copy.GetPixels());
        }
    }

    public uint Id { get; }
    public long LastUsed { get; set; }

    /// <summary>Beyond its edge it begins again; otherwise the edge goes on.</summary>
    public bool Repeats
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Bind();
            int wrap = (int)(value ? GLEnum.Repeat : GLEnum.ClampToEdge);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        }
    } = true;

    /// <summary>Without a graphics card its smaller copies are looked at only then, since it takes time.</summary>
    public bool IsShrunk
    {
        get;
        set
        {
            if (field == value || !hasSmaller || !isSoftware) return;
            field = value;
            Bind();
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)(value ? GLEnum.LinearMipmapNearest : GLEnum.Linear));
        }
    } = true;

    public void Refresh(Picture picture)
    {
        if (picture.Changes == changes) return;
        var where = SKRectI.Intersect(picture.Changed, SKRectI.Create(picture.Width, picture.Height));
        if (!where.IsEmpty)
        {
            Bind();
            if (hasSmaller && picture.Changes > seldom) GiveUpSmaller();
            Replace(picture.Pixels, 0, where);
            for (int i = 0; hasSmaller && i < picture.Smaller.Count; i++) Replace(picture.Smaller[i], i + 1, picture.Smaller[i].Info.Rect);
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
            picture.HandOver();
        }
        Take(picture);
    }

    private void GiveUpSmaller()
    {
        hasSmaller = false;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
    }

    /// <summary>Sends a part of the picture, or of one of its smaller copies, to where there is room for it already.</summary>
    private void Replace(SKBitmap copy, int size, SKRectI part)
    {
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, copy.RowBytes / 4);
        gl.TexSubImage2D(TextureTarget.Texture2D, size, part.Left, part.Top, (uint)part.Width, (uint)part.Height, PixelFormat.Rgba, PixelType.UnsignedByte,
            (void*)copy.GetAddress(part.Left, part.Top));
    }

    public void Dispose() => gl.DeleteTexture(Id);

    /// <summary>Where no shader looks, so that nothing is taken from those that are being drawn with.</summary>
    private void Bind()
    {
        gl.ActiveTexture(TextureUnit.Texture15);
        gl.BindTexture(TextureTarget.Texture2D, Id);
    }

    private void Take(Picture picture)
    {
        changes = picture.Changes;
        picture.Changed = SKRectI.Empty;
    }
}
