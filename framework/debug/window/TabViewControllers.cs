/*
 * Runs the life of a debug tab: its button, and a view that is built when the tab is chosen and
 * torn down when it is left. TabViewController keeps the shared state and order, and subclasses
 * fill Parent in OnCreateView. CustomTabViewController leaves that to its factory, while
 * MemberTabViewController adds a reload button and then a heading and rows for each group.
 * CreateView must come before DestroyView, which needs the Parent it sets.
 */
using Quillamar.DebugWindow.DataProviders;
using Quillamar.DebugWindow.Models;

namespace Quillamar.DebugWindow.UI;

public sealed class TabButton : InterfacePart
{
    public Text titleUi;
    public Button button;

    public event Action? OnClick { add => button.OnClick += value; remove => button.OnClick -= value; }
    public bool Interactable { get => button.IsUsable; set => button.IsUsable = value; }

    public void Setup(string title) => titleUi.Content = Name = title;
}

/// <summary>A tab of the debug window. Its view exists only while it is chosen.</summary>
public abstract class TabViewController(TabButton tabButton)
{
    public bool IsActive { get; private set; }
    public TabButton TabButton => tabButton;
    protected RectTransform Parent { get; private set; } = null!;

    protected abstract void OnCreateView();

    public void CreateView(RectTransform viewParent)
    {
        // Set first, because OnCreateView builds into Parent.
        Parent = viewParent;
        OnCreateView();
        IsActive = true;
        // The chosen tab's button cannot be pressed, so its view is not built a second time on top
        // of the first.
        TabButton.Interactable = false;
    }

    public void DestroyView()
    {
        TabButton.Interactable = true;
        IsActive = false;
        // Removes everything under Parent, whoever made it, from last to first and from a copy of
        // the children.
        foreach (var child in Parent.Children.Reverse().ToArray()) child.Destroy();
    }

    public void DestroyTabButton()
    {
        TabButton.button.ForgetListeners();
        TabButton.Transform.Destroy();
    }
}

public sealed class CustomTabViewController(IEngineCustomViewFactory viewFactory, TabButton button) : TabViewController(button)
{
    protected override void OnCreateView() => viewFactory.CreateCustomView(Parent);
}

public sealed class MemberTabViewController(IMemberCollectionProvider dataProvider, IEngineMemberViewFactory viewFactory, TabButton button)
    : TabViewController(button)
{
    protected override void OnCreateView()
    {
        if (!viewFactory.TryCreateView(Parent, out var view))
        {
            Log.Error($"Could not spawn view for {viewFactory.GetType().FullName}");
            return;
        }
        var rows = viewFactory.UIFactory;
        // ReloadView is wrapped as a method member so that the usual row factory makes its button.
        // It must stay public, since GetMethod with only a name finds no private methods.
        var reload = MemberDescriptorUtilities.CreateMethodDescriptor(typeof(MemberTabViewController).GetMethod(nameof(ReloadView))!, null, null)!;
        rows.CreateDebugUIComponent(view.Transform, MemberInstanceUtilities.Create(reload, this)!);
        // The reload button already stands above, so the user can try again once members are
        // available.
        if (!dataProvider.TryGetMembers(out var groups))
        {
            rows.CreateLabel(view.Transform, "Could not create view, debug utility may still be parsing attributes.");
            return;
        }
        foreach (var group in groups)
        {
            rows.CreateLabel(view.Transform, group.Title);
            foreach (var member in group.MemberInstances) rows.CreateDebugUIComponent(view.Transform, member);
        }
    }

    /// <summary>
    /// Parent outlives DestroyView, so the new view goes into the same place; the button that was
    /// pressed is replaced too.
    /// </summary>
    public void ReloadView()
    {
        DestroyView();
        CreateView(Parent);
    }
}
