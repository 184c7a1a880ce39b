/*
 * Feeds the pile of the base class from a fixed list: DoPictureEffect counts, flashes, hands one
 * picture to the next frame and starts the showing time anew.
 */
namespace Mabbo.Effects;

/// <summary>Shows its own pictures in turn.</summary>
public class PhotoEffect : AbstractPhotoEffect
{
    public static readonly Template<PhotoEffect> Template = TemplateOf<PhotoEffect>("Photos");

    public List<Picture> photos = [];
    /// <summary>Where the pictures come from.</summary>
    public Transform cameraTransform;

    public int numPhotos => photos.Count;

    public void DoPictureEffect()
    {
        // Counted first, since both the frame and the picture are picked by it. With three
        // pictures the order is 1, 2, 0, 1; an empty list fails at the remainder.
        counter++;
        Flash();
        AnimateNextFramedImage();
        ClearPicturesLater();
    }

    // Waits for its first user.
    public void DoDelyedPictureEffect(float delay) => StartRoutine(Utils.DoAfter(delay, DoPictureEffect));

    protected virtual void AnimateNextFramedImage() => Show(photos[counter % photos.Count]);

    protected void Show(Picture picture) => ShowPicture(photo => Develop(photo, picture), cameraTransform.Position);

    private static IEnumerator Develop(RenderTexturePhoto photo, Picture picture)
    {
        photo.SetTexture(picture);
        yield break;
    }
}

/// <summary>Shows the one that was chosen.</summary>
public sealed class PhotoEffectImageSelection : PhotoEffect
{
    public new static readonly Template<PhotoEffectImageSelection> Template = TemplateOf<PhotoEffectImageSelection>("Photos");

    public int photoChoice;

    /// <summary>
    /// The choice must be a valid index into photos; the counter still moves on, so the frames keep
    /// taking turns.
    /// </summary>
    protected override void AnimateNextFramedImage() => Show(photos[photoChoice]);
}
