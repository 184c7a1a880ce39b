using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>The tray of stamps. Those that are out already do not invite the child.</summary>
public class SnowStampsScrollViewController : StickerScrollViewController
{
    public override void HandleTimeOut()
    {
        int direction = 1;
        foreach (var element in content.AllInChildren<StickerUIElement>())
        {
            if (!element.IsInteractable) continue;
            element.Signal(direction);
            direction = -direction;
        }
    }
}
