namespace Mabbo.DayAtTheFair;

/// <summary>A row of paints. The chosen one has a ring around it.</summary>
public class FacePaintingColourPalette : InterfacePart
{
    /// <summary>A paint: where a finger finds it, and its colour.</summary>
    public sealed record Paint(Button Button, Renderer Cake);

    private const float bump = .1f, bumpTime = 1;

    public List<Paint> colourButtons = [];
    public Transform selectionIndicator;

    public Colour ActiveBrushColor { get; private set; }

    public void SetPalette(IReadOnlyList<Colour> colours, Action<Colour> onColorChanged)
    {
        for (int i = 0; i < colourButtons.Count; i++)
        {
            var (button, colour) = (colourButtons[i].Button, colours[i]);
            colourButtons[i].Cake.Colour = colour;
            button.ForgetListeners();
            button.OnClick += () =>
            {
                Sounds.Play(SFX.daf_paint_button);
                Choose(button, colour);
            };
        }
        Choose(colourButtons[0].Button, colours[0]);

        void Choose(Button button, Colour colour)
        {
            selectionIndicator.SetParent(button.Transform, keepPlace: false);
            ActiveBrushColor = colour;
            onColorChanged(colour);
        }
    }

    /// <summary>Points to one paint after the other, within a second.</summary>
    public void InviteToPlay() => StartRoutine(Utils.RepeatActionAtInterval(i =>
    {
        Sounds.Play(SFX.daf_paint_button_sequence);
        colourButtons[i].Button.Transform.BlendPunchScale(new(bump), bumpTime);
    }, 1f / colourButtons.Count, colourButtons.Count));
}

/// <summary>A finger that slides off a paint has dipped its brush, and goes on to the face.</summary>
public sealed class DipsBrush : Component
{
    public FacePaintingScreen screen;

    protected override void OnBeginDrag(Finger finger)
    {
        Get<Button>()!.Press();
        finger.HandTo(screen.Transform);
    }
}
