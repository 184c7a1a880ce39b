using Quillamar.DebugWindow.DataProviders;

namespace Quillamar.DebugWindow.UI;

public enum IconAlignment { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleRight, LowerLeft, LowerCentre, LowerRight }

/// <summary>The window for developers. New tabs are seen when it is shown again.</summary>
public interface IDebugOverlay
{
    void Show();
    void Hide();
    void SetIconAlignment(IconAlignment alignment);
    void AddObjectInstanceAsTab<T>(T instance, string? title = null) where T : class;
    void RemoveObjectInstanceTab(object instance);
    void AddViewForDataProvider(IDataProvider provider);
    void RemoveViewForDataProvider(IDataProvider provider);
    void AddViewFactory(IEngineMemberViewFactory factory);
    Canvas? GetRootDebugCanvas();
    void DestroyDebugOverlay();
}

/// <summary>Fills a tab in its own way.</summary>
public interface IEngineUIViewFactory;

public interface IEngineCustomViewFactory : IEngineUIViewFactory
{
    string Title { get; }
    void CreateCustomView(RectTransform parent);
}

/// <summary>Fills a tab with the members that a provider of its kind names.</summary>
public interface IEngineMemberViewFactory : IEngineUIViewFactory
{
    Type DataProviderType { get; }
    IMemberUIFactory UIFactory { get; }
    bool TryCreateView(RectTransform parent, [NotNullWhen(true)] out IContentView? view);
}

/// <summary>Where the rows go.</summary>
public interface IContentView
{
    Transform Transform { get; }
}
