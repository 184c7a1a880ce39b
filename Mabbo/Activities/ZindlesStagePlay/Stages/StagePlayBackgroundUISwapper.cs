/*
 * Keeps the cards in a list whose order is the order of the pile. A tap moves the first card to
 * the end, flicks it aside, then slides all cards into the slots of their new places, while OnSwap
 * tells listeners at once, before the cards have settled.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>A small pile of postcards, one for each stage. Tapped, the front one goes to the back and the stage changes.</summary>
public class StagePlayBackgroundUISwapper : AbstractTappable
{
    private const float pause = .6f, flickTime = .3f;
    private static readonly Vector3 flickedPosition = new(-14.1f, 109.1f, 0), flickedRotation = new(0, 0, -8.305f);

    /// <summary>The cards, the front one first.</summary>
    public List<Image> backgrounds = [];
    /// <summary>Where they lie, from the front to the back.</summary>
    public List<Transform> positions = [];
    public List<Picture> backgorundSprites = [];
    public int maxActiveBackgrounds = 3;

    private bool isSwapping;

    public event Action? OnSwap;

    public void AddBackgroundSprite(Picture sprite)
    {
        if (!backgorundSprites.Contains(sprite)) backgorundSprites.Add(sprite);
    }

    protected override void Start()
    {
        for (int i = 0; i < backgrounds.Count; i++)
        {
            if (i < backgorundSprites.Count) backgrounds[i].Picture = backgorundSprites[i];
            backgrounds[i].Transform.Active = i < maxActiveBackgrounds;
        }
    }

    protected override void HandleTap()
    {
        if (isSwapping) return;
        isSwapping = true;
        // The pause covers both movements, .3 for the flick and .3 for the slide, so a longer
        // flickTime needs a longer pause.
        StartRoutine(Utils.DoAfter(pause, () => isSwapping = false));
        StartRoutine(SwapImages());
        OnSwap?.Invoke();
    }

    private IEnumerator SwapImages()
    {
        var front = backgrounds[0];
        backgrounds.RemoveAt(0);
        backgrounds.Add(front);
        yield return Utils.DoActionForDuration(flickTime, t =>
        {
            front.Transform.LocalPosition = flickedPosition * t;
            front.Transform.LocalEulerAngles = flickedRotation * t;
        });
        for (int i = 0; i < backgrounds.Count; i++)
        {
            backgrounds[i].Transform.Active = i < maxActiveBackgrounds;
            // Cards beyond the last slot share it: with three slots the fifth card also goes to
            // the third. There has to be at least one slot.
            MoveToSlot(backgrounds[i].Transform, positions[Math.Min(i, positions.Count - 1)]);
        }
    }

    private void MoveToSlot(Transform card, Transform slot)
    {
        card.SetParent(slot);
        // Read after the change of parent, because the slide ends at the zero point of the new
        // slot.
        var (start, turn) = (card.LocalPosition, card.LocalRotation);
        StartRoutine(Utils.DoActionForDuration(flickTime, t =>
        {
            card.LocalPosition = start * (1 - t);
            card.LocalRotation = Quaternion.Slerp(turn, Quaternion.Identity, t);
        }));
    }
}
