using Mabbo.UI;

namespace Mabbo.Effects;

/// <summary>A picture in a toy frame.</summary>
public sealed class RenderTexturePhoto : InterfacePart
{
    /// <summary>What is seen within the frame, on a screen 1080 high.</summary>
    public const int WIDTH = 720, HEIGHT = 540;
    private const int frame = 84;

    public static readonly Template<RenderTexturePhoto> Template = Of(size: 1, Side.Middle);
    /// <summary>Hangs in the sky, over nobody's face: the play goes on meanwhile.</summary>
    public static readonly Template<RenderTexturePhoto> Small = Of(size: .6f, Side.Lower);

    private static Template<RenderTexturePhoto> Of(float size, Vector2 pivot) => new("Photo", (photo, parts) =>
    {
        photo.Rect.Pin(Side.LowerLeft, default, new Vector2(WIDTH + frame, HEIGHT + frame) * size);
        photo.Rect.Pivot = pivot;
        photo.photoImage = parts.Add<Image>("Picture");
        photo.photoImage.Rect.Size = new Vector2(WIDTH, HEIGHT) * size;
        parts.Thing.Piece("photo-frame", photo.Rect.Size);
    });

    public Image photoImage;

    public void SetTexture(Picture? picture) => photoImage.Picture = picture;

    /// <summary>Gives back a photo that was taken for it; pictures of other kinds belong to others.</summary>
    public void Dispose()
    {
        if (photoImage.Picture is not CameraPicture taken) return;
        photoImage.Picture = null;
        taken.Release();
    }
}
