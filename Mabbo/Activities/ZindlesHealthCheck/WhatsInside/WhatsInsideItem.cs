/*
 * Carries one swallowed thing through a round of the search. HideItemInHidingSpot puts it under a
 * hiding place, Show and Hide switch it together with that place's billboard, and
 * UncoveredAnimation brings it forward once it is found. One item can serve several rounds, so
 * HideItemInHidingSpot has to set back what the animation alters, from the values kept in Awake.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>Something that somebody has swallowed, or so it seems.</summary>
public sealed class WhatsInsideItem : Component
{
    private static readonly Vector3 trembling = new(.02f), outOfPatient = -1.2f * Vector3.UnitZ;

    public Renderer itemRenderer;
    public string itemPrompAudio = "", itemFoundAudio = "";
    public float pulseScaleMultiplier = 1.4f, pulseDuration = .35f;

    private WhatsInsideHideSpot? hideSpot;
    private Sequence? uncoveredSequence;
    private Vector3 baseScale, insidePlace;

    public Renderer ItemRenderer => itemRenderer;

    protected override void Awake() => (baseScale, insidePlace) = (Transform.LocalScale, itemRenderer.Transform.LocalPosition);

    public void HideItemInHidingSpot(WhatsInsideHideSpot spot)
    {
        hideSpot = spot;
        Transform.SetParent(spot.Transform, keepPlace: false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, baseScale);
        // Undoes the step forward of UncoveredAnimation, which would otherwise add up whenever the
        // item is found again.
        itemRenderer.Transform.LocalPosition = insidePlace;
    }

    public void Show()
    {
        Transform.Active = true;
        hideSpot?.ActivateBillboard();
    }

    public void Hide()
    {
        uncoveredSequence?.Kill();
        Transform.Active = false;
        hideSpot?.DeactivateBillboard();
    }

    public void Shake() => this.ShakePosition(trembling, 1.5f, vibrato: 10, fades: false).With(Ease.InExpo);

    public void UncoveredAnimation()
    {
        Shake();
        // Behind pockets and seams one would hardly see what it is.
        itemRenderer.Transform.Position += outOfPatient;
        uncoveredSequence?.Kill();
        uncoveredSequence = new Sequence(this)
            .Append(this.ScaleTo(baseScale * pulseScaleMultiplier, pulseDuration, Ease.InOutSine))
            .Append(this.ScaleTo(baseScale, pulseDuration, Ease.InOutSine));
        // One pass lasts .35 + .35 = .7 s with the default duration, so three need 2.1 s; the
        // viewfinder calls Hide after 1.6 s, which kills the rest.
        uncoveredSequence.Loops(3, Loop.ThereAndBack);
    }

    public void PlayItemPromptAudio() => Sounds.Play(itemPrompAudio, Transform);
    public void PlayItemFoundAudio() => Sounds.Play(itemFoundAudio, Transform);
}
