/*
 * Switches one icon of the board between hidden, revealed, active and done. Reset shrinks it to
 * nothing, RevealStep grows it, and then ActivateStep and DeactivateStep set size and colour
 * outright. Just one of the two number icons is on at a time.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Shows one step of the washing, with its number; the step that is on is bright and a little larger.</summary>
public class BusyBathroomMenuIconStep : InterfacePart
{
    private const float growSeconds = .5f, activeSize = 1.1f;

    public Image menuIcon, activatedNumberIcon, inactiveNumberIcon;
    public Colour deactivatedColor = new(1, 1, 1, .5f);

    protected override void Awake() => Reset();
    protected override void OnDisable() => Reset();

    public void Reset()
    {
        ShowNumber(isActive: false);
        // RevealStep grows them from here; without this, a second opening would show the icons at
        // once.
        inactiveNumberIcon.Transform.LocalScale = menuIcon.Transform.LocalScale = Vector3.Zero;
        inactiveNumberIcon.Colour = menuIcon.Colour = Colour.White;
    }

    public void RevealStep()
    {
        menuIcon.ScaleTo(1, growSeconds, Ease.OutBack);
        inactiveNumberIcon.ScaleTo(1, growSeconds, Ease.OutBack);
    }

    public void ActivateStep()
    {
        inactiveNumberIcon.Colour = menuIcon.Colour = Colour.White;
        ShowActiveNumber();
    }

    public void ShowActiveNumber()
    {
        // It is hidden right after this, but DeactivateStep shows it again without setting its
        // size.
        inactiveNumberIcon.Transform.LocalScale = Vector3.One;
        menuIcon.Transform.LocalScale = new(activeSize);
        ShowNumber(isActive: true);
    }

    public void DeactivateStep()
    {
        ShowNumber(isActive: false);
        inactiveNumberIcon.Colour = menuIcon.Colour = deactivatedColor;
        menuIcon.Transform.LocalScale = activatedNumberIcon.Transform.LocalScale = Vector3.One;
    }

    private void ShowNumber(bool isActive) => (activatedNumberIcon.Transform.Active, inactiveNumberIcon.Transform.Active) = (isActive, !isActive);
}
