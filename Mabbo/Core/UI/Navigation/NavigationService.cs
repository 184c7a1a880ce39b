namespace Mabbo.UI;

/// <summary>The way back: the newest screen, dialog or scene is left first.</summary>
public interface INavigationService
{
    void PushNavigationCommand(NavigationCommand command);
    void PopNavigationCommand();

    /// <summary>Takes one command out, wherever it lies, without running it: for views that close themselves.</summary>
    void RemoveNavigationCommand(NavigationCommand command);
}

/// <summary>Keeps the ways back and answers the back key, before anybody else sees it.</summary>
[Order(-500)]
public class NavigationService : Singleton<NavigationService>, INavigationService
{
    private readonly List<NavigationCommand> navCommands = [];

    protected override void Start() => StartRoutine(WatchWhileTimeStandsStill());

    protected override void Update() => HandleBackKey();

    public virtual void PushNavigationCommand(NavigationCommand command)
    {
        if (command is TerminatingNavigationCommand or SceneNavigationCommand) navCommands.Clear();
        if (command is not TerminatingNavigationCommand) navCommands.Add(command);
    }

    public virtual void PopNavigationCommand()
    {
        if (navCommands.Count == 0) return;
        var command = navCommands[^1];
        // Gone before it runs: what it opens comes to lie on what remains.
        navCommands.RemoveAt(navCommands.Count - 1);
        command.Back();
    }

    public virtual void RemoveNavigationCommand(NavigationCommand command) => navCommands.Remove(command);

    private void HandleBackKey()
    {
        if (navCommands.Count == 0 || !Keys.Consume("Escape")) return;
        if (navCommands[^1] is not NoBackButtonNavigationCommand) PopNavigationCommand();
    }

    private IEnumerator WatchWhileTimeStandsStill()
    {
        while (true)
        {
            HandleBackKey();
            yield return Wait.Tick;
        }
    }
}
