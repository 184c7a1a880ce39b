namespace Mabbo.UI;

/// <summary>A message over everything. It has a place among the ways back, and takes itself away when it is closed, wherever that lies.</summary>
public abstract class AbstractDialogView : InterfacePart
{
    public Text textComponent;

    protected INavigationService? navService;
    private NavigationCommand? command;
    private bool isClosed;

    protected override void Awake() => navService = ServiceContainer.GetService<INavigationService>();

    protected void Open(string? content, bool swallowsBackKey = false)
    {
        textComponent.Content = content ?? "";
        command = swallowsBackKey ? new NoBackButtonNavigationCommand(Leave) : new DialogNavigationCommand(Leave);
        navService?.PushNavigationCommand(command);
    }

    protected void Close()
    {
        if (command != null) navService?.RemoveNavigationCommand(command);
        Leave();
    }

    /// <summary>Tells whoever waits for the answer. The view is already gone.</summary>
    protected virtual void HandleClosed() { }

    private void Leave()
    {
        if (isClosed) return;
        isClosed = true;
        Vanish();
    }

    protected virtual void Vanish()
    {
        Farewell.Of(this, Transform.Find("Panel"));
        Transform.Active = false;
        Transform.Destroy();
        HandleClosed();
    }
}
