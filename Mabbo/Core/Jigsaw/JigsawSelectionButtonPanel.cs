/*
 * Lets a child choose the number of pieces and shows that choice on the preview. A changed toggle
 * reaches ToggleButtonHandler, which reports each new level once through OnDifficultySelected;
 * SetDifficultyLevel works the other way, switching a toggle on from code and redrawing border and
 * sketch.
 */
using Mabbo.UI;

namespace Mabbo.Jigsaw;

/// <summary>Four switches for 4, 9, 16 and 25 pieces; the one that is on gives the sketch over the picture its cuts and its colour.</summary>
public sealed class JigsawSelectionButtonPanel : InterfacePart
{
    public Toggle toggle4, toggle9, toggle16, toggle25;
    public JigsawPieceOverlay jigsawUiOverlay;
    public Image previewBorder;

    private JigsawToggle jigsawToggle;
    /// <summary>
    /// No level is -1, so the first choice is always reported.
    /// </summary>
    private int previousSelection = -1;

    public event Action<JigsawSelectionData>? OnDifficultySelected;

    public void SetDifficultyLevel(int value)
    {
        var toggle = value switch { 4 => toggle4, 9 => toggle9, 16 => toggle16, 25 => toggle25, _ => null };
        if (toggle == null)
        {
            Log.Error($"[SelectionButtonPanel:SetDifficultyLevel] Invalid level set ({value})");
            return;
        }
        toggle.IsOn = true;
        ChangeJigsawOverlay(toggle, value);
    }

    public void ChangeJigsawOverlay(Toggle toggle, int value)
    {
        // Must come first: the next two lines read their colour from the jigsawToggle it stores.
        GetConnectedJigsawToggle(toggle);
        previewBorder.Colour = jigsawToggle.Value.Color;
        jigsawUiOverlay.ChangeSizeAndColor(GetJigsawSize(value), jigsawToggle.Value.Color);
    }

    public void GetConnectedJigsawToggle(Toggle toggle) => jigsawToggle = toggle.Get<JigsawToggle>()!;

    /// <summary>
    /// Pieces along each side: 16 gives (4, 4), and a number that is no square is rounded down, 10
    /// to (3, 3).
    /// </summary>
    public static Vector2 GetJigsawSize(int value) => new(MathF.Floor(MathF.Sqrt(value)));

    public void ToggleButtonHandler(JigsawToggle jToggle)
    {
        jToggle.EvaluateToggleState();
        // Drops the call from a toggle that went off, and a repeat of the level reported last.
        if (!jToggle.IsOn || jToggle.Value.Level == previousSelection) return;
        previousSelection = jToggle.Value.Level;
        OnDifficultySelected?.Invoke(jToggle.Value);
    }
}

/// <summary>The switch for one number of pieces.</summary>
public sealed class JigsawToggle : QMToggle
{
    public JigsawSelectionData value = JigsawSelectionData.DefaultData;

    public bool IsOn => toggle.IsOn;
    public JigsawSelectionData Value => value;

    // Waits for its first user.
    public void TriggerUpdate() => EvaluateToggleState();
    public override void EvaluateToggleState() => Show(toggle.IsOn);
}
