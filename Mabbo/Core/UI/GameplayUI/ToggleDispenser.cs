/*
 * Plays a sound and toggles the dispenser on a tap, while LateUpdate keeps the arrow matched to
 * the dispenser's state, whoever changed it.
 */
namespace Mabbo.UI;

/// <summary>The arrow below a cloud: it points where the cloud will go.</summary>
public class ToggleDispenser : AbstractTappable
{
    public CloudDispenserController dispenserController;
    public RectTransform arrowImage;
    public Vector3 baseScale = Vector3.One;
    public string toggleClickSFX = SFX.emb_clickselect_02;

    protected override void Awake()
    {
        base.Awake();
        // The arrow's own scale replaces whatever the field held before.
        baseScale = arrowImage.LocalScale;
    }

    protected override void HandleTap()
    {
        Sounds.Play(toggleClickSFX);
        dispenserController.Toggle();
    }

    protected override void LateUpdate() => UpdateArrowScale();

    /// <summary>
    /// Mirrors Y alone, so X and Z keep their current scale.
    /// </summary>
    protected virtual void UpdateArrowScale() =>
        arrowImage.LocalScale = arrowImage.LocalScale with { Y = dispenserController.IsMinimized ? baseScale.Y : -baseScale.Y };
}
