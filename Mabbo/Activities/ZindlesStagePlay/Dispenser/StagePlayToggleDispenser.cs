using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The arrow on the chest. While the chest is down, a tap anywhere on its lid does the same.</summary>
public class StagePlayToggleDispenser : ToggleDispenser
{
    public Button largerTapPanel;

    protected override void Awake()
    {
        base.Awake();
        largerTapPanel.OnClick += HandleLargerPanelTapped;
    }

    protected override void HandleTap()
    {
        if (dispenserController.IsMinimized) Sounds.Play(SFX.emb_brick_dispenser_open);
        base.HandleTap();
    }

    private void HandleLargerPanelTapped()
    {
        if (dispenserController.IsMinimized) ForceTap();
    }
}
