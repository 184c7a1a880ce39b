using Mabbo.UI;

namespace Mabbo.Effects;

/// <summary>A picture in a toy frame.</summary>
public sealed class RenderTexturePhoto : InterfacePart
{
    /// <summary>What is seen within the frame, on a screen 1080 high.</summary>
    public const int WIDTH = 720, HEIGHT = 540;
    private const int frame = 84;

    public static readonly Template<RenderTexturePhoto> Template = new("Photo", (photo, parts) =>
    {
        photo.Rect.Pin(Side.LowerLeft, 0, 0, WIDTH + frame, HEIGHT + frame);
        photo.Rect.Pivot = Side.Middle;
        photo.photoImage = parts.Add<Image>("Picture");
        photo.photoImage.Rect.Size = new(WIDTH, HEIGHT);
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
