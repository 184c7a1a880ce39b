using Mabbo.Analytics;
using Mabbo.Commercial;
using Mabbo.InAppReview;
using Mabbo.Settings;
using Quillamar.AgeGate;
using Quillamar.AnnouncementsUI;
using Quillamar.Messaging;
using Quillamar.RemoteServicesToolkit;
using Quillamar.UI;
using R3;

namespace Mabbo.UI;

/// <summary>The toy shelf: what a child sees first and comes back to. One playset is in the middle, the others wait to both sides.</summary>
public sealed class MainMenu : Component
{
    public const string MessageChannel = "MainMenuMessagingChannel";
    public const string SceneName = "SCN_MainMenu";

    private const string openParentCenterHome = "screen_parent_center_home";
    private const int mostCells = 5;
    private const float promptRest = .25f;

    public Button parentCenterButton;
    // What nobody has configured an address for is missing.
    public Button? announcementButton, crossPromoButton, crossPromoCloseButton, privacyPolicyButton;
    public HomeScreenCanvas? announcementCanvas;
    /// <summary>The studio's other apps; hidden until somebody opens it.</summary>
    public Transform? crossPromoScreen;
    public CoverFlowView coverFlowView;
    public CoverFlowLayout coverFlowLayout;
    public string bgMusic = Music.menu_loop;
    /// <summary>Null where there is no store to rate the app in.</summary>
    public InAppReviewController? inAppReview;

    private bool isExitPromptOpen, isCrossPromoOpen;
    private Voice? music;

    /// <summary>The menu has not been shown yet since the app began.</summary>
    public static bool EnteredApp { get; private set; } = true;

    /// <summary>The tile that the child brought to the middle last.</summary>
    public static float LastMenuIndex { get; private set; }

    protected override void Awake()
    {
        Game.OnClosing += Forget;
        MessagingManager.Instance.CreateChannel(MessageChannel);
        int count = coverFlowView.Data.Count;
        coverFlowLayout.SetMaxCells(Math.Min(count, mostCells));
        coverFlowLayout.SetWrap(count > 3);

        // Measured at 4:3 and at the widest telephone; all between them and beyond lies on the same line.
        float aspect = Screen.Aspect;
        coverFlowLayout.SetCentralGap(Utils.RemapValue(aspect, 4 / 3f, 2.16f, .35f, .75f));
        coverFlowLayout.SetDragOffset(Utils.RemapValue(aspect, 2.16f, 4 / 3f, 2.25f, 4));
    }

    protected override void OnEnable()
    {
        coverFlowView.UpdateProductDataOrder();
        CentreTile();
        parentCenterButton.OnClick += ShowParentCenter;
        announcementButton?.OnClick += ShowAnnouncements;
        crossPromoButton?.OnClick += ShowCrossPromoScreen;
        crossPromoCloseButton?.OnClick += CloseCrossPromoScreen;
        privacyPolicyButton?.OnClick += ShowPrivacyPolicy;
        if (!RemoteDocument.IsReachable(Feeds.Address)) announcementButton?.Transform.Active = false;
        coverFlowLayout.OnCurrentIndexSet += HandleMenuIndexSet;
        SetMenuMusicActive(ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.BackgroundMusic) is not false);
        EnteredApp = false;
    }

    protected override void Start()
    {
        LogHomeScreen();
        inAppReview?.ShowInAppReview();
    }

    protected override void OnDisable()
    {
        coverFlowLayout.OnCurrentIndexSet -= HandleMenuIndexSet;
        parentCenterButton.OnClick -= ShowParentCenter;
        announcementButton?.OnClick -= ShowAnnouncements;
        crossPromoButton?.OnClick -= ShowCrossPromoScreen;
        crossPromoCloseButton?.OnClick -= CloseCrossPromoScreen;
        privacyPolicyButton?.OnClick -= ShowPrivacyPolicy;
        StopAllRoutines();
        SetMenuMusicActive(false);
    }

    // The way back out of dialogs and gates is the navigation service's; what it leaves of the key is for the menu.
    protected override void Update()
    {
        if (isExitPromptOpen || !Keys.Consume("Escape")) return;
        if (isCrossPromoOpen)
        {
            CloseCrossPromoScreen();
            return;
        }
        isExitPromptOpen = true;
        ServiceContainer.GetService<IDialogService>()?.ShowUserDialog(ScriptLocalization.UI.ui_exit_prompt, DialogButtonOptions.YesNo, answer =>
        {
            if (answer == DialogResult.Yes) Game.Current.Quit();
            else if (this.Exists()) StartRoutine(Utils.DoAfter(promptRest, () => isExitPromptOpen = false));
        });
    }

    /// <summary>The one road by which a scene is opened with a way back to where the child came from.</summary>
    public static void LoadScene(string sceneName, bool showLoadingAnimation, bool isRemoteContent, string returnToScene, IAPProductData? product)
    {
        string pack = product?.IAPProductId.ToString() ?? "";
        if (!string.IsNullOrEmpty(returnToScene)) LeadBackTo(returnToScene, pack);
        if (product != null)
        {
            IAPHelper.MarkUpdatedContentPlayed(product.IAPProductId);
            (AnalyticsConstants.CurrentActivity, AnalyticsConstants.CurrentScene) = (pack, "");
            ServiceContainer.GetService<AnalyticsService>()?.LogPackEntered(pack);
        }
        ServiceContainer.GetService<ISceneLoadingService>()?.LoadScene(sceneName, showLoadingAnimation, isRemoteContent, product);
    }

    /// <summary>The home button and the back key now lead there.</summary>
    /// <param name="pack">The playset that is left then, if it is one.</param>
    public static void LeadBackTo(string sceneName, string pack = "") =>
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(new SceneNavigationCommand(() =>
    {
        if (pack != "") ServiceContainer.GetService<AnalyticsService>()?.LogPackExited(pack);
        ServiceContainer.GetService<ISceneLoadingService>()?.LoadScene(sceneName, showLoadingAnimation: false, isRemoteContent: false, null);
    }));

    public static void LoadActivity(IAPProductData entry) => LoadScene(entry.SceneName, showLoadingAnimation: true, entry.IsRemoteContent, SceneName, entry);

    public static void HandleMenuIndexSet(float index)
    {
        if (index != LastMenuIndex) Sounds.Play(SFX.menu_tile_swish);
        LastMenuIndex = index;
    }

    public static void ShowAgeGateThen(AnalyticsConstants.LocationNames location, Action onSuccess, Action? onError = null) =>
        AgeGateObservable.ShowAgeGate(location, onSuccess, onError);

    /// <summary>For whoever goes on with a stream: "success", or its end if the gate was left in any other way.</summary>
    public static Observable<string> WithAgeGate()
    {
        var outcome = new ReplaySubject<string>(1);
        if (ServiceContainer.GetService<IAgeGateService>() is not { } gate)
        {
            Log.Error("[MainMenu] AgeGate is null - has it been added to services?");
            Answer("");
        }
        else if (!gate.ShowAgeGate(Answer)) Answer("");
        return outcome;

        void Answer(string? result)
        {
            bool isPassed = string.Equals(result, "success", StringComparison.OrdinalIgnoreCase);
            if (isPassed) outcome.OnNext(result!);
            outcome.OnCompleted(isPassed ? Result.Success : Result.Failure(new InvalidOperationException("Invalid AgeGate")));
        }
    }

    // Waits for its first user.
    /// <summary>One panel has replaced another: the way back shows the other again.</summary>
    public static void PushScreenToScreenNavigationCommand(Transform nextScreen, Transform previousScreen) =>
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(new ScreenNavigationCommand(() =>
    {
        previousScreen.Active = true;
        nextScreen.Active = false;
    }));

    public void SetMenuFor(IAPProductID id) => SetMenuFor(Math.Max(0, coverFlowView.data.FindIndex(entry => entry.IAPProductId == id)));

    public void SetMenuFor(float index) => coverFlowLayout.SetCurrentIndex(index, notify: false);

    public void ShowParentCenter() => ShowAgeGateThen(AnalyticsConstants.LocationNames.homescreen_to_parent_center, () =>
    {
        MessagingManager.Instance.QueueMessage(MessageChannel, new SimpleBroadcast(0, openParentCenterHome));
        LoadScene(ParentCenter.SceneName, showLoadingAnimation: false, isRemoteContent: false, SceneName, null);
    });

    public void CloseCrossPromoScreen()
    {
        isCrossPromoOpen = false;
        LogHomeScreen();
        crossPromoScreen?.Active = false;
    }

    public void SetMenuMusicActive(bool on)
    {
        if (on) music = Sounds.Play(bgMusic);
        else if (music != null) Sounds.FadeOut(bgMusic, .3f);
    }

    private void ShowCrossPromoScreen()
    {
        ServiceContainer.GetService<AnalyticsService>()?.LogScreenView(AnalyticsConstants.ScreenNames.CrossPromo, AnalyticsConstants.ClassNames.HomeScreen);
        isCrossPromoOpen = true;
        crossPromoScreen?.Active = true;
    }

    private void ShowAnnouncements()
    {
        Sounds.Play(SFX.menu_tile_open);
        announcementCanvas?.Show();
    }

    private static void ShowPrivacyPolicy() => ShowAgeGateThen(AnalyticsConstants.LocationNames.homescreen_to_privacy_policy, BuildUtils.OpenPrivacyPolicy);

    private static void LogHomeScreen() =>
        ServiceContainer.GetService<AnalyticsService>()?.LogScreenView(AnalyticsConstants.ScreenNames.HomeScreen, AnalyticsConstants.ClassNames.HomeScreen);

    /// <summary>A request that somebody left comes first; then, once, something new; else the tile of last time.</summary>
    private void CentreTile()
    {
        var channel = MessagingManager.Instance.CreateChannel(MessageChannel);
        if (channel.HasQueuedItens())
        {
            switch (channel.Dequeue().m_Data)
            {
                case IAPProductID wanted: SetMenuFor(wanted); break;
                case string: SetMenuFor(IAPProductID.Invalid); break;
                default: SetMenuFor(LastMenuIndex); break;
            }
            return;
        }
        var news = coverFlowView.data.FindAll(entry => entry.CanBePlayed).ConvertAll(entry => entry.IAPProductId)
            .FindAll(id => !IAPHelper.HasPlayedUpdatedContent(id));
        if (EnteredApp && news.Count > 0) SetMenuFor(Dice.Pick(news));
        else SetMenuFor(LastMenuIndex);
    }

    private static void Forget()
    {
        EnteredApp = true;
        LastMenuIndex = 0;
    }
}
