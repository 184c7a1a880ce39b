namespace Mabbo.UI;

/// <summary>What leaving one screen, dialog or scene does.</summary>
public interface NavigationCommand
{
    void Back();
}

public class BaseNavigationCommand(Action backed) : NavigationCommand
{
    public void Back() => backed();
}

/// <summary>A scene with a way back; it begins a fresh stack.</summary>
public class SceneNavigationCommand(Action backed) : BaseNavigationCommand(backed);

/// <summary>A panel that has replaced another one.</summary>
public class ScreenNavigationCommand(Action backed) : BaseNavigationCommand(backed);

public class DialogNavigationCommand(Action backed) : BaseNavigationCommand(backed);

/// <summary>While it is on top, the back key does nothing.</summary>
public class NoBackButtonNavigationCommand(Action backed) : BaseNavigationCommand(backed);

/// <summary>Empties the stack and is not kept itself.</summary>
public class TerminatingNavigationCommand : NavigationCommand
{
    public void Back() { }
}
