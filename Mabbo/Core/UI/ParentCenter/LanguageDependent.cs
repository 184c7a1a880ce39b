namespace Mabbo.UI
{
    /// <summary>For words that exist in English only.</summary>
    public sealed class ShowOnlyInEnglish : InterfacePart
    {
        private Text text;

        protected override void Awake() => text = Get<Text>()!;

        protected override void OnEnable() => text.Enabled = Terms.Language == Terms.ENGLISH;
    }

    /// <summary>Repairs Arabic texts whose lines come in the wrong order. The game's own texts stand in reading order and need none.</summary>
    public sealed class MultiLineArabicFixer : InterfacePart
    {
        protected override void Start() => FixArabic();

        public void FixArabic()
        {
            if (Terms.Language == "Arabic") StartRoutine(FixSoon());
        }

        public static void FixArabic(Text textComponent) => textComponent.Content = string.Join("\n", textComponent.Lines.Reverse());

        private IEnumerator FixSoon()
        {
            yield return Wait.NextStep;
            FixArabic(Get<Text>()!);
        }
    }

    /// <summary>Turns the marks of a text round that was mirrored as a whole.</summary>
    public static class ArabicFormattingResolver
    {
        private const string opening = "{<", closing = "}>";

        public static string ResolveArabicTextFormatting(string text) => IsTextValid(text, closing, opening) ? text : string.Concat(text.Select(Turned));

        public static bool IsTextValid(string text, string closingTags, string openingTags)
        {
            for (int i = 0; i < closingTags.Length; i++)
                if (text.IndexOf(closingTags[i]) is var end and > 0) return text.IndexOf(openingTags[i]) < end;
            return true;
        }

        private static char Turned(char letter) =>
            opening.IndexOf(letter) is var open and >= 0 ? closing[open] : closing.IndexOf(letter) is var close and >= 0 ? opening[close] : letter;
    }
}

namespace Quillamar.UI
{
    /// <summary>Moves a label up or down in languages whose letters sit higher or lower.</summary>
    public sealed class LanguageBasedTextOffset : InterfacePart
    {
        public List<OffsetLanguage> offsetLanguages = [];
        public Text? textObject;
        public Vector3 BasePosition;

        /// <param name="SelectedSourceIndex">The place of the language in the list of those that can be chosen.</param>
        public sealed record OffsetLanguage(int SelectedSourceIndex, float Offset);

        protected override void OnEnable() => SetLanguageOverride();

        public void SetLanguageOverride()
        {
            if (offsetLanguages.Count == 0 || textObject == null) return;
            float offset = offsetLanguages.Find(other => Terms.Languages.ElementAtOrDefault(other.SelectedSourceIndex) == Terms.Language)?.Offset ?? 0;
            textObject.Rect.AnchoredPosition = new(BasePosition.X, BasePosition.Y + offset);
        }
    }
}

/// <summary>Shows another picture in some languages.</summary>
public sealed class LangaugeBasedImageChanger : InterfacePart
{
    public List<LanguageChanger> languageOptions = [];
    public Image? imageObject;
    public Picture? baseSprite;

    public sealed record LanguageChanger(int SelectedSourceIndex, Picture NewSprite);

    protected override void OnEnable() => SetLanguageOverride();

    public void SetLanguageOverride()
    {
        if (languageOptions.Count == 0 || imageObject == null) return;
        imageObject.Picture = languageOptions.Find(other => Terms.Languages.ElementAtOrDefault(other.SelectedSourceIndex) == Terms.Language)?.NewSprite
            ?? baseSprite;
    }
}
