using Quillamar.Messaging;

namespace Mabbo.UI;

/// <summary>The pages for grown-ups, behind the gate.</summary>
public class ParentCenter : Component
{
    private const string menuChannel = "MainMenuMessagingChannel";

    public Button exitButton;

    protected override void Awake()
    {
        // The menu's message has led here; it must not find it again.
        var channels = MessagingManager.Instance;
        channels.CreateChannel(menuChannel);
        if (!channels.HasQueueItems(menuChannel)) return;
        channels.DequeueMessage(menuChannel);
        channels.ClearChannel(menuChannel);
    }

    protected override void OnEnable() => exitButton.OnClick += Back;
    protected override void OnDisable() => exitButton.OnClick -= Back;

    public void Back() => ServiceContainer.GetService<INavigationService>()?.PopNavigationCommand();
}
