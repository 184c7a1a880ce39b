using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.Scratch;

/// <summary>A tap on the ball leads through the loading scene to the four seasons; home leads back here.</summary>
public sealed class JourneyExhibit : Exhibit
{
    public override void Build(SetBuilder set) => set.Place(Toys.Ball().As<JourneyBall>(), scale: 2);

    private sealed class JourneyBall : AbstractTappable
    {
        protected override void HandleTap()
        {
            if (ServiceContainer.GetService<ISceneLoadingService>() is not { } loading) return;
            ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(new SceneNavigationCommand(() =>
                loading.LoadScene("Gallery", false, false, null)));
            loading.LoadScene("Seasons", true, false, null);
        }
    }
}
