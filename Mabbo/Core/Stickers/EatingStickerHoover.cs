/*
 * Clears stickers off a page with two hands. HooverStickers chooses by the size of the page: up to
 * three stickers are fetched by tweens that move one hand at a time, while four or more start the
 * Hand-Pull clip and fly off together. Both ways move the same two transforms, so the animator is
 * off for the first and on for the second. Template builds the hands and fills the fields that
 * both ways rely on.
 */
using Mabbo.Audio;

namespace Mabbo.Stickers;

/// <summary>Two hands come from below: they fetch up to three stickers one by one, and pull down a fuller page at once.</summary>
public class EatingStickerHoover : StickerHoover
{
    private static readonly int handPullAnimationTrigger = Animator.Id("Hand-Pull");
    /// <summary>
    /// Stands above Template because static fields are initialised in the order of the text, and
    /// Template's recipe reads it.
    /// </summary>
    private static readonly Repertoire movements = Movements();

    public static readonly Template<EatingStickerHoover> Template = new("Hungry hands", (hoover, parts) =>
    {
        (hoover.openTexture, hoover.closedTexture) = HandPictures.Zindle;
        hoover.handsAnimator = parts.With<Animator>();
        hoover.handsAnimator.Repertoire = movements;
        hoover.individualHandSweepSFX = parts.With<AudioPlayer>();
        hoover.individualHandSweepSFX.oneshotSFX = SFX.emb_swish_small;
        (hoover.left, hoover.leftRenderer) = Hand("Left hand", -1);
        (hoover.right, hoover.rightRenderer) = Hand("Right hand", 1);

        (Transform, SpriteRenderer) Hand(string name, int side)
        {
            var hand = parts.Spot(name, new(side * 330, belowPicture, 0));
            // Before the page, which lies over the world.
            hand.Layer = Layers.OverInterface;
            var renderer = hand.Add<SpriteRenderer>();
            (renderer.Sprite, renderer.FlipX) = (hoover.openTexture, side > 0);
            return (hand, renderer);
        }
    });

    private const float belowPicture = -900, highest = 90, reachSeconds = .5f;
    private const int mostOneByOne = 3;

    public Animator handsAnimator;
    public Sprite openTexture, closedTexture;
    public SpriteRenderer leftRenderer, rightRenderer;
    public Transform left, right;
    public AudioPlayer individualHandSweepSFX;

    public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker)
    {
        handsAnimator.Enabled = false;
        // Counts the whole page, not just what Take returns, so four placed stickers are swept
        // even if some are already on their way.
        bool isFull = placedStickers.Count > mostOneByOne;
        var taken = Take(placedStickers);
        if (isFull) Sweep(taken, removeSticker);
        else GrabOneByOne(taken, removeSticker);
    }

    private void GrabOneByOne(List<Sticker> stickers, Action<Sticker> removeSticker)
    {
        var meal = new Sequence(this);
        foreach (var sticker in stickers)
        {
            var place = sticker.Transform.LocalPosition;
            // A sticker exactly in the middle, at x = 0, goes to the right hand.
            var (hand, renderer) = place.X < 0 ? (left, leftRenderer) : (right, rightRenderer);
            var below = new Vector3(place.X, belowPicture, 0);
            // This runs while the sequence is being built, not when its step plays. Between two
            // stickers it is the end of the hand's way down that opens it again.
            renderer.Sprite = openTexture;
            meal.Append(Tweens.To(() => below, at => hand.LocalPosition = at, place, .33f, Ease.OutExpo, hand)
                .OnComplete(() => renderer.Sprite = closedTexture));
            meal.Append(hand.LocalMoveTo(below, .66f, Ease.OutCubic).OnComplete(() => renderer.Sprite = openTexture));
            // Joined to the hand's way down, but twice as fast: the sticker is gone after .33 s,
            // while the hand takes .66 s.
            meal.Join(sticker.LocalMoveTo(below, .33f, Ease.OutExpo).OnStart(() => individualHandSweepSFX.PlayAudio2D())
                .OnComplete(() => removeSticker(sticker)));
        }
    }

    /// <summary>Each flies through the middle of the page and leaves on the other side.</summary>
    private void Sweep(List<Sticker> stickers, Action<Sticker> removeSticker)
    {
        leftRenderer.Sprite = rightRenderer.Sprite = openTexture;
        handsAnimator.Enabled = true;
        handsAnimator.Trigger(handPullAnimationTrigger);
        Tweens.After(reachSeconds, () =>
        {
            float top = AbovePicture;
            foreach (var sticker in stickers)
                SendOff(sticker, sticker.LocalMoveTo(new(-sticker.Transform.LocalPosition.X, -top, 0), Dice.Range(.75f, 1), Ease.InOutCubic), mostTurn: 33,
                    removeSticker);
        }, this);
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        // Up past the stickers, together, and down with them.
        all.Add(new Clip("Hand-Pull", 1.5f, (hands, t) =>
        {
            float up = Easing.Back.Out(Math.Clamp(t / .33f, 0, 1)), down = Easing.Sinusoidal.InOut(Math.Clamp((t - .36f) / .5f, 0, 1));
            for (int i = 0; i < 2; i++)
            {
                // Child 0 is the left hand, because Template creates it first; swapping the two
                // there would cross them here.
                float side = i == 0 ? -1 : 1;
                // At t = .33 up is 1 and the hands are at 90; by t = .86 down is 1 as well, which
                // gives 90 - 990 = -900, below the picture again. Meanwhile x closes in from 430
                // to 230 on either side.
                hands.Children[i].LocalPosition = new(side * (430 - 200 * down), Motion.Lerp(belowPicture, highest, up) - (highest - belowPicture) * down, 0);
                hands.Children[i].LocalEulerAngles = new(0, 0, side * (14 - 30 * down));
            }
        }, on: "Hand-Pull"));
        return all;
    }
}
