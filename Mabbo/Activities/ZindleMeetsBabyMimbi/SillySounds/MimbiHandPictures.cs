/*
 * Models one hand in two poses, takes a cut-out picture of each and serves them as sprites.
 * SillySoundsMimbiHand picks them by index, so their order must stay.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's plump hand in its lilac sleeve, which reaches down from her: open, and with one finger out.</summary>
public static class MimbiHandPictures
{
    private const float height = 1.5f;

    public static readonly Snapshot OpenHand =
        Snapshot.CutOut("ZindleMeetsBabyMimbi/mimbi-hand-open", Hand("Baby's open hand", presses: false), size: 320, yaw: 180);
    public static readonly Snapshot PressingHand =
        Snapshot.CutOut("ZindleMeetsBabyMimbi/mimbi-hand-pressing", Hand("Baby's pressing hand", presses: true), size: 320, yaw: 180);

    /// <summary>At rest, on its way, pressing.</summary>
    public static Sprite[] Sprites => [Held(OpenHand), Held(OpenHand), Held(PressingHand)];

    /// <summary>
    /// The scale follows from the picture, so that either pose stands 1.5 units high: 300 dots
    /// would give 200 a unit.
    /// </summary>
    private static Sprite Held(Snapshot photo) => new(photo.Picture, dotsPerUnit: photo.Picture.Height / height);

    /// <summary>
    /// Built with the fingers up and the sleeve below, then rolled over as a whole to reach down.
    /// </summary>
    private static Model Hand(string name, bool presses) => new(name, kit => kit.Group(ModelKit.PlaceOf(default, roll: 180), () =>
    {
        const uint fur = 0xEDB478;
        kit.Paint(fur, .35f).At(0, 0, 0).Ball(.95f, .88f, .6f, 8);
        for (int i = -1; i <= 1; i++)
        {
            // The middle finger, i = 0, keeps .85 in both poses; pressing cuts its neighbours from
            // .7 to .25 and bends them in depth.
            float length = presses && i != 0 ? .25f : i == 0 ? .85f : .7f;
            kit.At(0, 0, 0).Tube([new(i * .5f, .35f, 0), new(i * .62f, .5f + length, presses && i != 0 ? .45f : .1f)], .34f, 16, 6);
        }
        kit.Tube([new(.6f, -.1f, .1f), new(presses ? .9f : 1.25f, .3f, .3f)], .32f, 16, 6);
        kit.Paint(Palette.White).At(0, -.85f, 0).Drum(.82f, .42f, .2f, 32, 4).Paint(Palette.Lavender).At(0, -1.45f, 0).Drum(.74f, .9f, .3f, 32, 4);
    }));
}
