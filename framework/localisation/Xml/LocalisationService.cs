/*
 * Loads locales and keyed texts at initialisation, then answers lookups from memory in the current
 * locale. GetText falls back from that locale to the first one in the list, and from there to the
 * key itself, so a gap in the data shows up as a key on screen instead of an exception. The
 * console commands use the same list, table and current locale as the callers in code.
 */
using Quillamar.Localisation.Serialization;
using Quillamar.UI;

namespace Quillamar.Localisation.Services
{
    /// <summary>Texts out of two XML files, for apps that keep theirs there.</summary>
    public sealed class LocalisationService : Singleton<LocalisationService>, ILocalisationService
    {
        public const string SupportedLocalesPath = "Data/Localisation/Locales", StringItemsPath = "Data/Localisation/Strings",
            LocalisationLogChannel = "Localisation";

        /// <summary>
        /// Holds at least one entry once OnInitialize has run, since ReadLocales never returns an
        /// empty list; the uses of locales[0] rely on that.
        /// </summary>
        private List<LocaleDefinition> locales = [];
        private Dictionary<string, StringItemDefinition> textStrings = [];
        private LocaleDefinition? currentLocale;

        public event Action<LocaleDefinition>? LocaleChanged;

        public IReadOnlyCollection<LocaleDefinition> SupportedLocales => locales;

        public LocaleDefinition CurrentLocale
        {
            get => currentLocale!;
            set
            {
                // LocaleDefinition defines no equality of its own, so this compares instances:
                // another object with the same identifier counts as a change. Whether the value is
                // among SupportedLocales is not checked.
                if (value == null || value == currentLocale) return;
                currentLocale = value;
                // The field is set before listeners run, so a listener that calls GetText already
                // gets the new language.
                LocaleChanged?.Invoke(value);
                Log.Note(LocalisationLogChannel, $"LocalisationService::SetCurrentLocale - Setting Locale to '{value}'.");
            }
        }

        protected override void OnInitialize()
        {
            locales = ReadLocales();
            textStrings = ReadStrings();
            // Needs the locales read above. A locale set earlier is kept, and writing the field
            // directly means that LocaleChanged is not raised for the default.
            currentLocale ??= locales[0];
            ConsoleView.RegisterCommand("set_lang", SetLanguage);
            ConsoleView.RegisterCommand("get_lang", _ => Log.Info($"Current Locale: {CurrentLocale}"));
            ConsoleView.RegisterCommand("get_string", TellStrings);
        }

        public string GetText(string key)
        {
            if (!textStrings.TryGetValue(key, out var item))
            {
                Log.Warning($"LocalisationService::GetValueFrom - The key '{key}' does not exist in the localisation data set.");
                return key;
            }
            if (In(CurrentLocale) is { } text) return text;
            Log.Warning($"LocalisationService::GetValueFrom - Cannot find StringItem value for '{key}' in locale '{CurrentLocale}'");
            // With "EN" first and "DE" current, an item with EN "Yes" and DE "" gives "Yes" here,
            // after the warning.
            return In(locales[0]) ?? key;

            // An empty translation counts as missing, so it too leads to the fallback.
            string? In(LocaleDefinition locale) => item.Translations.GetValueOrDefault(locale.UniqueIdentifier) is { Length: > 0 } found ? found : null;
        }

        private static List<LocaleDefinition> ReadLocales()
        {
            try
            {
                using var file = BuiltInResources.Open(SupportedLocalesPath);
                if (file != null && LocaleDeserializer.Deserialize(file) is { Count: > 0 } found) return found;
            }
            catch (Exception mistake)
            {
                Log.Error($"LocalisationManager::ReadLocales - An exception of type '{mistake.GetType().Name}' occurred loading 'Data/Locales'", mistake);
            }
            // Reached when the resource is absent, lists no locales or fails to be read; only the
            // last is logged.
            return [LocaleDefinition.Default];
        }

        private static Dictionary<string, StringItemDefinition> ReadStrings()
        {
            try
            {
                using var file = BuiltInResources.Open(StringItemsPath);
                if (file != null) return StringItemDeserializer.Deserialize(file);
            }
            catch (Exception mistake)
            {
                Log.Error($"LocalisationService::ReadStringsFrom - An exception of type '{mistake.GetType().Name}' occurred loading '{StringItemsPath}'",
                    mistake);
            }
            // With an empty table GetText hands back each key unchanged.
            return [];
        }

        private void SetLanguage(string[] words)
        {
            // The match is by exact identifier, case included: "EN" is found, "en" or "English" is
            // not. Assigning the property, not the field, is what notifies listeners.
            if (words.Length == 0) Log.Error("Please specify a language");
            else if (locales.Find(locale => locale.UniqueIdentifier == words[0]) is { } wanted) CurrentLocale = wanted;
            else Log.Error($"'{words[0]}' is not a recognised locale.");
        }

        private void TellStrings(string[] words)
        {
            if (words.Length == 0) Log.Info($"Strings Dataset:\n {string.Join("\n", textStrings.Keys)}");
            else if (textStrings.TryGetValue(words[0], out var item))
                Log.Info(string.Join("\n", item.Translations.Select(one => $"Locale: {one.Key} Translation: {one.Value}")));
            else Log.Error($"'{words[0]}' is not a recognised localised string.");
        }
    }
}

namespace Quillamar.Localisation
{
    public interface ILocalisationService
    {
        LocaleDefinition CurrentLocale { get; set; }
        event Action<LocaleDefinition> LocaleChanged;
        IReadOnlyCollection<LocaleDefinition> SupportedLocales { get; }
        string GetText(string key);
    }
}
