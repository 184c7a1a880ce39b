/*
 * Shows one product as a tile and opens its page once the age gate is passed. Init sets texts and
 * tabs at once and starts LoadIcon, which puts in the picture when its request has ended. Only
 * then is initializationDone set; OnEnable uses it to choose between renewing the texts and
 * calling Init again with the kept product and service.
 */
using Quillamar.Crosspromo;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.CrossPromoUI;

/// <summary>One app: its icon, its name and what is special about it now. Behind the gate it leads to the store.</summary>
public class CrosspromoProductView : Component, ICrosspromoProductView
{
    public Text title;
    public Image icon;
    public Transform loadingIcon;
    public Picture? failToLoadIcon;
    public IHostAppServices? hostAppServices;
    public ILocalizationService? localizationService;
    /// <summary>
    /// At most one of the two tabs is shown: a product in preorder hides its offer.
    /// </summary>
    public Transform saveTab, preorderTab;
    public Text saveTabText, preorderTabText;

    private bool initializationDone;
    private Routine? loading;
    private IProduct? product;
    private IIconTextureDownloadService<IProduct> iconTextureDownloadService;

    protected override void Awake()
    {
        if (hostAppServices == null) Log.Error("hostAppServices not set in CrosspromoProductView, further errors will probably occur!", about: this);
    }

    protected override void OnEnable()
    {
        // The tile can be enabled before Init has given it a product, and then has nothing to show
        // yet.
        if (product == null) return;
        if (initializationDone) SetTexts();
        else Init(product, iconTextureDownloadService);
    }

    /// <summary>
    /// If the icon was still loading, initializationDone is still false, so the next OnEnable
    /// starts the load afresh.
    /// </summary>
    protected override void OnDisable() => loading = null;

    public void Init(IProduct product, IIconTextureDownloadService<IProduct> iconTextureDownloadService)
    {
        (this.product, this.iconTextureDownloadService) = (product, iconTextureDownloadService);
        SetTexts();
        (saveTab.Active, preorderTab.Active) = (product.HasPromotionalOffer && !product.InPreorder, product.InPreorder);
        initializationDone = false;
        // An icon still on its way for an earlier product could otherwise arrive late and replace
        // the new one.
        loading?.Stop();
        loading = StartRoutine(LoadIcon());
    }

    public void OpenProductLink()
    {
        // The product is held in a local, so the answer of the gate opens the one that was chosen,
        // even if Init has put another in the tile since.
        if (product is not { } shown) return;
        // Without a host the call is skipped: there is no gate, and nothing opens.
        hostAppServices?.ShowAgeGate(isPassed =>
        {
            if (isPassed) Open(shown);
        });
    }

    protected virtual void Open(IProduct shown) => WebLinks.Open(shown.HasPromotionalOffer ? shown.PromotionalUrl : shown.Url);

    private void SetTexts()
    {
        title.Content = localizationService?.GetLocalizedProductName(product!) ?? product!.Name;
        saveTabText.Content = localizationService?.GetLocalizedText(ILocalizationService.LocalizationKey.Sale) ?? "";
        preorderTabText.Content = localizationService?.GetLocalizedText(ILocalizationService.LocalizationKey.Preorder) ?? "";
    }

    private IEnumerator LoadIcon()
    {
        var request = iconTextureDownloadService.GetIconTexture(product!, preferSmallerVersion: false);
        yield return request;
        // A failed load ends here too: the substitute picture is set, or none if that is missing,
        // and the loading sign goes away in either case.
        icon.Picture = request.Texture ?? failToLoadIcon;
        loadingIcon.Active = false;
        (loading, initializationDone) = (null, true);
    }
}
