using Quillamar.DebugWindow.DataProviders;

namespace Quillamar.DebugWindow.UI;

/// <summary>A row of tabs and what the chosen one shows, over the whole screen or in a window that can be moved.</summary>
public sealed partial class DebugOverlay : InterfacePart, IDebugOverlay
{
    private const int mostCounted = 99;

    public ITemplate<TabButton> tabButtonTemplate;
    public List<IEngineMemberViewFactory> defaultViewFactories = [];
    public List<IEngineCustomViewFactory> defaultCustomViewFactories = [];
    public Canvas rootCanvas;
    public Text notificationCountLabel;
    public Transform notificationRoot, overlayRoot, compactOverlayRoot, tabContent;
    /// <summary>Where the content goes in either layout.</summary>
    public RectTransform viewRoot, compactViewRoot;
    public RowLayout consoleButtonLayoutGroup;

    private readonly IDataProvider[] defaultDataProviders = [new AppDetailsMemberProvider(), new SceneDebugMemberProvider(), new StaticDebugMemberProvider()];
    private readonly List<IEngineMemberViewFactory> viewFactories = [];
    private readonly List<IDataProvider> dataProviders = [];
    private readonly List<IEngineCustomViewFactory> customViewFactories = [];
    private readonly List<TabViewController> tabViewControllers = [];
    private int notificationCount;
    private ILogHistory? history;

    public bool IsWindowed { get; private set; }

    private RectTransform ActiveViewRoot => IsWindowed ? compactViewRoot : viewRoot;
    private TabViewController? ActiveTab => tabViewControllers.Find(tab => tab.IsActive);

    public static DebugOverlay Create(int canvasSortingOrder) =>
        Scene.Permanent.Create(Template, before: overlay => overlay.rootCanvas.Order = canvasSortingOrder);

    protected override void Start()
    {
        ClearNotifications();
        customViewFactories.AddRange(defaultCustomViewFactories);
        foreach (var factory in defaultViewFactories) AddViewFactory(factory);
        foreach (var provider in defaultDataProviders) AddViewForDataProvider(provider);
        history = DebugServiceContainer.Instance?.LogHistory;
        if (history != null) history.LogReceived += OnLogReceived;
    }

    protected override void OnDestroy()
    {
        if (history != null) history.LogReceived -= OnLogReceived;
    }

    public void Show()
    {
        ActiveTab?.DestroyView();
        ShowLayout();
        UpdateTabView();
    }

    public void Hide()
    {
        ClearUI();
        overlayRoot.Active = compactOverlayRoot.Active = false;
    }

    public void UpdateTabView()
    {
        ClearAllTabs();
        if (!IsActiveAndEnabled) return;
        foreach (var factory in customViewFactories) AddTab(factory.Title, button => new CustomTabViewController(factory, button));
        foreach (var provider in dataProviders)
        {
            var factory = viewFactories.Find(one => one.DataProviderType.IsInstanceOfType(provider));
            if (provider is not IMemberCollectionProvider members)
                Log.Error($"Cannot create view for {provider.GetType().FullName}, currently only {typeof(IMemberCollectionProvider).FullName} providers are supported.");
            else if (factory == null) Log.Error("No view provider matching data provider " + provider.Title);
            else AddTab(provider.Title, button => new MemberTabViewController(members, factory, button));
        }
        if (tabViewControllers.Count == 0) Log.Warning("No tabs to show!");
        else SelectTab(tabViewControllers[0]);
    }

    public void SetIsWindowed(bool isWindowed)
    {
        IsWindowed = isWindowed;
        if (!IsActiveAndEnabled) return;
        ShowLayout();
        if (tabViewControllers.Count == 0)
        {
            UpdateTabView();
            return;
        }
        var shown = ActiveTab ?? tabViewControllers[0];
        shown.DestroyView();
        SelectTab(shown);
    }

    public void SetIconAlignment(IconAlignment alignment) => consoleButtonLayoutGroup.gather = alignment switch
    {
        IconAlignment.UpperLeft => Side.UpperLeft,
        IconAlignment.UpperCentre => Side.Upper,
        IconAlignment.UpperRight => Side.UpperRight,
        IconAlignment.MiddleLeft => Side.Left,
        IconAlignment.MiddleRight => Side.Right,
        IconAlignment.LowerLeft => Side.LowerLeft,
        IconAlignment.LowerCentre => Side.Lower,
        IconAlignment.LowerRight => Side.LowerRight,
        _ => throw new ArgumentOutOfRangeException(nameof(alignment), alignment, null),
    };

    public void AddObjectInstanceAsTab<T>(T instance, string? title = null) where T : class =>
        dataProviders.Add(new InstanceDataProvider(instance, typeof(T), title));

    public void RemoveObjectInstanceTab(object instance)
    {
        int index = dataProviders.FindIndex(provider => provider is InstanceDataProvider one && one.Instance == instance);
        if (index >= 0) dataProviders.RemoveAt(index);
    }

    public void AddViewForDataProvider(IDataProvider provider) => dataProviders.Add(provider);
    public void RemoveViewForDataProvider(IDataProvider provider) => dataProviders.Remove(provider);
    public void AddViewFactory(IEngineMemberViewFactory factory) => viewFactories.Add(factory);
    public Canvas? GetRootDebugCanvas() => rootCanvas;

    [ShowInDebugWindow] public void DestroyDebugOverlay() => Transform.Destroy();

    private void ShowLayout() => (overlayRoot.Active, compactOverlayRoot.Active) = (!IsWindowed, IsWindowed);

    private void AddTab(string title, Func<TabButton, TabViewController> make)
    {
        var button = Create(tabButtonTemplate, under: tabContent);
        button.Setup(title);
        var tab = make(button);
        button.OnClick += () => SelectTab(tab);
        tabViewControllers.Add(tab);
    }

    private void SelectTab(TabViewController tab)
    {
        ActiveTab?.DestroyView();
        tab.CreateView(ActiveViewRoot);
    }

    private void ClearAllTabs()
    {
        ActiveTab?.DestroyView();
        foreach (var tab in tabViewControllers) tab.DestroyTabButton();
        tabViewControllers.Clear();
    }

    private void ClearUI()
    {
        ClearAllTabs();
        ClearNotifications();
    }

    private void OnLogReceived(LogMessage message)
    {
        if (message.IsErrorType) AddNotification();
    }

    private void AddNotification()
    {
        notificationCount++;
        notificationRoot.Active = true;
        notificationCountLabel.Content = notificationCount < mostCounted ? notificationCount.ToString() : "+99";
    }

    private void ClearNotifications()
    {
        notificationCount = 0;
        notificationRoot.Active = false;
    }
}
