/*
 * Switches between the tabs of the parent centre. Awake remembers each button's picture and
 * listens for taps; enabling the panel or tapping a tab hides all tabs and then selects one, which
 * shows its panel and fades the header and button backgrounds to its colours. There must be at
 * least one tab, since opening selects tabs[0].
 */
namespace Mabbo.UI;

/// <summary>The tabs of the parent centre. It always opens with the first; each has colours of its own.</summary>
public sealed class MenuButtonPanel : InterfacePart
{
    private const float fadeSeconds = .25f;

    public MenuTab[] tabs = [];
    public Image[] headerImages = [];
    public Image[] buttonPanelBGs = [];

    private Routine? headerFade, panelFade;

    public sealed class MenuTab
    {
        public Button button;
        /// <summary>Shown while the tab is selected.</summary>
        public Transform panel;
        public Picture selectedSprite;
        public Colour HeaderColor = new(0, 0, 1);
        public Colour buttonPanelBackingColor = new(1, 0, 0);
        public Picture? deselectedSprite;
        public Image image;
    }

    protected override void Awake()
    {
        foreach (var tab in tabs)
        {
            tab.image = tab.button.Get<Image>()!;
            // Has to be read before any tab is selected, because Select overwrites the button's
            // picture.
            tab.deselectedSprite = tab.image.Picture;
            tab.button.OnClick += () => OnTabSelect(tab);
        }
    }

    protected override void OnEnable()
    {
        HideAll();
        Select(tabs[0]);
    }

    protected override void OnDisable() => HideAll();

    protected override void OnDestroy()
    {
        foreach (var tab in tabs) tab.button.ForgetListeners();
    }

    /// <summary>For pages that belong to no tab: what is shown stays.</summary>
    public void DeselectAll()
    {
        foreach (var tab in tabs) tab.image.Picture = tab.deselectedSprite;
    }

    public void OnTabSelect(MenuTab tab)
    {
        // This also runs for the tab already selected, whose panel is thus switched off and on
        // again.
        HideAll();
        Select(tab);
    }

    private void HideAll()
    {
        DeselectAll();
        foreach (var tab in tabs) tab.panel.Active = false;
    }

    private void Select(MenuTab tab)
    {
        tab.panel.Active = true;
        tab.image.Picture = tab.selectedSprite;
        StartRoutine(ref headerFade, Fade(headerImages, tab.HeaderColor));
        StartRoutine(ref panelFade, Fade(buttonPanelBGs, tab.buttonPanelBackingColor));
    }

    private static IEnumerator Fade(Image[] images, Colour colour)
    {
        if (images.Length == 0) yield break;
        // The first image's present colour is the start for the whole group, so a fade begun in
        // the middle of another goes on from the colour reached.
        var from = images[0].Colour;
        yield return Utils.DoActionForDuration(fadeSeconds, t =>
        {
            foreach (var image in images) image.Colour = Colour.Mix(from, colour, t);
        });
    }
}

/// <summary>A row without anything in it is not shown.</summary>
public sealed class ScrollViewRowHider : InterfacePart
{
    public Transform parentObject;

    protected override void Start()
    {
        // Looks once, at direct children only, so whatever hides or adds them must have done so
        // before Start.
        if (!parentObject.Children.Any(child => child.Active)) Transform.Active = false;
    }
}
