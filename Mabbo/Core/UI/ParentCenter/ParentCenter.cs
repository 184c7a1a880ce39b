using Quillamar.Messaging;

namespace Mabbo.UI;

/// <summary>The pages for grown-ups, behind the gate.</summary>
public class ParentCenter : Component
{
    public const string SceneName = "SCN_ParentCenter";

    public Button exitButton;

    // The menu's message has led here; it must not find it again.
    protected override void Awake() => MessagingManager.Instance.CreateChannel(MainMenu.MessageChannel).ClearChannel();

    protected override void OnEnable() => exitButton.OnClick += Back;
    protected override void OnDisable() => exitButton.OnClick -= Back;

    public void Back() => ServiceContainer.GetService<INavigationService>()?.PopNavigationCommand();
}
