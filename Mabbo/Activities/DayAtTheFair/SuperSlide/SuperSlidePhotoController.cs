/*
 * Flash and DisplayPhotoOfFig work independently: the first gives the flash and then rests, the
 * second looks up the rider's own pictures in photoMappings and shows the next one where he is.
 * Both do nothing while the component is not shown.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Half way down there is a flash; soon after the landing everyone sees how he looked on the slide.</summary>
public class SuperSlidePhotoController : Component
{
    public sealed record TottlePhotoMapping(MabboTottle tottle, Picture[] photos)
    {
        private int photoIndex;

        public bool IsTottleMatching(MabboTottle other) => other == tottle;
        /// <summary>
        /// The index moves on before it is used: three photos come as 1, 2, 0, then 1 again. An
        /// empty array would throw, because of the remainder by zero.
        /// </summary>
        public Picture GetPhoto() => photos[photoIndex = (photoIndex + 1) % photos.Length];
    }

    private const float flashPause = 5;

    public PreRenderedTexturePhotoEffect photoEffect;
    public List<TottlePhotoMapping> photoMappings = [];

    private bool isFlashReady = true;

    public void Flash()
    {
        // Riders who follow within five seconds of a flash get none; their calls are dropped, not
        // saved up.
        if (!isFlashReady || !this.IsShown) return;
        isFlashReady = false;
        photoEffect.Flash();
        this.PlayFlat(SFX.emb_camera_click);
        StartRoutine(Utils.DoAfter(flashPause, () => isFlashReady = true));
    }

    public void DisplayPhotoOfFig(MabboTottle tottle)
    {
        if (!this.IsShown) return;
        if (photoMappings.Find(mapping => mapping.IsTottleMatching(tottle)) is not { } photos)
        {
            Log.Warning($"A collection of photos for {tottle.Name} was not found.", this);
            return;
        }
        photoEffect.DisplayImage(tottle.Transform.Position, photos.GetPhoto());
        this.PlayFlat(SFX.emb_camera_click);
    }
}
