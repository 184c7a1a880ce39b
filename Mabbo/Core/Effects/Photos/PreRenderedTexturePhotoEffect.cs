/*
 * Puts a picture handed in by the caller on the pile of the base class, without a flash, and plays
 * a sound for each picture that leaves.
 */
namespace Mabbo.Effects;

/// <summary>Shows pictures that were taken before.</summary>
public sealed class PreRenderedTexturePhotoEffect : AbstractPhotoEffect
{
    public static readonly Template<PreRenderedTexturePhotoEffect> Template = TemplateOf<PreRenderedTexturePhotoEffect>("Photos");

    public string clearPhoto = "sfx_emb_photo_swish";

    /// <param name="cameraPosition">Where in the scene the picture comes from.</param>
    public void DisplayImage(Vector3 cameraPosition, Picture texture)
    {
        counter++;
        ShowPicture(photo => Develop(photo, texture), cameraPosition);
        ClearPicturesLater();
    }

    private static IEnumerator Develop(RenderTexturePhoto photo, Picture texture)
    {
        // The base class has hidden the frame before this wait and shows it only after Develop
        // ends, so the change of picture is not seen.
        yield return Wait.Drawn;
        photo.SetTexture(texture);
    }

    protected override void HandlePictureLeaves() => this.PlayFlat(clearPhoto);
}
