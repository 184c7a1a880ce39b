/*
 * Tells its listeners that the activity is left, then asks the navigation service, if any, to go
 * back.
 */
using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The way out of the theatre.</summary>
public class StagePlayHomeButton : Component
{
    public event Action? OnActivityExited;

    public void NavigateHome()
    {
        OnActivityExited?.Invoke();
        ServiceContainer.GetService<INavigationService>()?.PopNavigationCommand();
    }
}
