/*
 * Lets the user choose the app's language from a list of toggles. LanguageSelectDropdown makes a
 * button for each entry of Terms.Languages; a choice closes the list, sets Terms.Language, saves
 * it and raises LanguageSelected. The buttons rewrite their names when Terms reports a change,
 * while SetCurrentLanguage follows the dropdown's event.
 */
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>The languages that can be chosen, one below the other.</summary>
public sealed class LanguageSelectDropdown : InterfacePart
{
    public ITemplate<LanguageSelectButton> languageSelectButtonPrefab;
    public ITemplate<Image> dividerPrefab;
    public ToggleGroup toggleGroup;
    /// <summary>Hidden after a choice.</summary>
    public Transform languageSelectorView;

    private readonly List<Toggle> languageButtonToggles = [];
    private NavigationCommand way;

    /// <summary>A language has been chosen and holds; its plain English name.</summary>
    public event Action<string>? LanguageSelected;

    protected override void Awake()
    {
        // Kept in a field because OnDisable must remove the very command that OnEnable pushed.
        way = new DialogNavigationCommand(Close);
        var names = Terms.Languages;
        for (int i = 0; i < names.Count; i++)
        {
            var button = Create(languageSelectButtonPrefab, under: Transform);
            button.LanguageKey = names[i];
            var toggle = button.Get<Toggle>()!;
            toggle.Group = toggleGroup;
            // Set before OnChanged gets its handler, so that marking the present language does not
            // count as a choice.
            toggle.IsOn = names[i] == Terms.Language;
            toggle.OnChanged += _ => OnLanguageSelected(toggle);
            // Whoever taps the present language is content with it.
            toggle.OnTapped += Close;
            languageButtonToggles.Add(toggle);
            // Dividers stand between languages, none after the last: 10 languages get 9.
            if (i < names.Count - 1) Create(dividerPrefab, under: Transform);
        }
    }

    protected override void OnEnable()
    {
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(way);
        ShowPresentLanguage();
    }

    protected override void OnDisable() => ServiceContainer.GetService<INavigationService>()?.RemoveNavigationCommand(way);

    public void OnLanguageSelected(Toggle toggle)
    {
        // The toggle that loses its mark reports a change too; only the newly marked one may set
        // the language.
        if (!toggle.IsOn) return;
        Close();
        string name = toggle.Get<LanguageSelectButton>()!.LanguageKey;
        // Must come before the event, whose listeners look up their words in the language that
        // holds at that moment.
        Terms.Language = name;
        MabboSettingsService.Instance.SaveChoice();
        LanguageSelected?.Invoke(name);
    }

    public void Close() => languageSelectorView.Active = false;

    /// <summary>Whoever has chosen a language that he cannot read finds his own near it again.</summary>
    private void ShowPresentLanguage()
    {
        if (Get<ColumnLayout>() is not { } lines || InParents<ScrollView>() is not { } view) return;
        // The heights below are read at once, so the layout has to be up to date first.
        lines.Rebuild();
        int present = languageButtonToggles.FindIndex(toggle => toggle.IsOn);
        float above = (present + .5f) / languageButtonToggles.Count * lines.Rect.Height - view.Rect.Height / 2, hidden = lines.Rect.Height - view.Rect.Height;
        view.Place = new(0, hidden > 0 ? 1 - Math.Clamp(above / hidden, 0, 1) : 1);
    }
}

/// <summary>One language, by the name that those who speak it give it.</summary>
public sealed class LanguageSelectButton : InterfacePart
{
    public const float Height = 92;

    public static readonly Template<LanguageSelectButton> Template = new("Language", (button, parts) =>
    {
        var line = parts.With<Image>();
        (line.Colour, line.Rect.Size) = (Colour.Clear, new(100, Height));
        var chosen = parts.Thing.Patch(0xFFE08A);
        chosen.Rect.Fill(10, 6, 10, 6);
        chosen.CatchesFingers = false;
        button.label = parts.Thing.Write("", Style.TEXT, isBold: true);
        button.label.Rect.Fill(30, 4, 30, 0);
        (button.label.Shrinks, button.label.IsRightToLeft) = (true, false);
        parts.With<Toggle>(toggle => (toggle.mark, toggle.face) = (chosen, line)).Clicking();
    });

    public static readonly Template<Image> Divider =
        new("Divider", (line, _) => (line.Colour, line.Rect.Size, line.CatchesFingers) = (0xF2D29B, new(100, 3), false));

    public Text label;

    private string languageKey = "";

    public string LanguageKey
    {
        get => languageKey;
        set
        {
            languageKey = value;
            UpdateDisplay();
        }
    }

    /// <summary>
    /// Listens from Awake to OnDestroy and not just while enabled, because the list is closed
    /// before the language changes.
    /// </summary>
    protected override void Awake() => Terms.OnLanguageChanged += OnLocalize;

    protected override void OnDestroy() => Terms.OnLanguageChanged -= OnLocalize;

    public void OnLocalize() => UpdateDisplay();

    public void UpdateDisplay()
    {
        // Without a key there is no term to look up, as when the language changes before
        // LanguageKey is set.
        if (languageKey == "") return;
        label.Content = Terms.Get("Languages/" + languageKey);
        Transform.Name = languageKey;
    }
}

/// <summary>Names the present language on the button that opens the list.</summary>
public sealed class SetCurrentLanguage : InterfacePart
{
    public LanguageSelectDropdown languageSelector;

    private Text label;

    protected override void Awake()
    {
        label = Get<Text>()!;
        languageSelector.LanguageSelected += OnLanguageSelect;
    }

    /// <summary>
    /// The event tells of later choices only, so the first name is fetched here.
    /// </summary>
    protected override void Start() => OnLanguageSelect(Terms.Language);

    public void OnLanguageSelect(string languageInEnglish) => label.Content = Terms.Get("Languages/" + languageInEnglish);
}
