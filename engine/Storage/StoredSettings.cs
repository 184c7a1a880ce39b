using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Diorama;

/// <summary>
/// Small values that outlive the program, by key. <see cref="Save"/> makes them safe at once; an orderly end does so too.
/// The file is written beside the old one and then takes its place, so that a crash or a full disk never loses what was saved.
/// Only what this game has changed is written over what is there: a second game on the same folder keeps its own.
/// </summary>
public static partial class StoredSettings
{
    private const string fileName = "settings.json";

    private static readonly Lock gate = new();
    private static Content? content;
    private static readonly HashSet<string> changed = [];

    // Most letters stay what they are: escaped, a long text would be up to six times as long.
    private static readonly JavaScriptEncoder letters = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;
    private static readonly SettingsForm form = new(new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals, Encoder = letters });

    [JsonSerializable(typeof(Content))]
    private sealed partial class SettingsForm : JsonSerializerContext;

    private sealed record Content(Dictionary<string, int> Ints, Dictionary<string, float> Floats, Dictionary<string, string> Texts)
    {
        /// <summary>A key has one value, whatever its kind was before.</summary>
        public void Remove(string key)
        {
            Ints.Remove(key);
            Floats.Remove(key);
            Texts.Remove(key);
        }

        public void Take(string key, Content from)
        {
            Remove(key);
            if (from.Ints.TryGetValue(key, out int whole)) Ints[key] = whole;
            if (from.Floats.TryGetValue(key, out float number)) Floats[key] = number;
            if (from.Texts.TryGetValue(key, out string? text)) Texts[key] = text;
        }
    }

    public static int GetInt(string key, int otherwise = 0) { lock (gate) return Open().Ints.GetValueOrDefault(key, otherwise); }
    public static float GetFloat(string key, float otherwise = 0) { lock (gate) return Open().Floats.GetValueOrDefault(key, otherwise); }
    public static string GetText(string key, string otherwise = "") { lock (gate) return Open().Texts.GetValueOrDefault(key, otherwise); }

    /// <summary>How many bytes such a text takes in the file: some letters, such as smileys, grow there.</summary>
    public static int RoomFor(string text) => JsonEncodedText.Encode(text, letters).EncodedUtf8Bytes.Length;

    public static void SetInt(string key, int value) => Set(key, c => c.Ints[key] = value);
    public static void SetFloat(string key, float value) => Set(key, c => c.Floats[key] = value);
    public static void SetText(string key, string value) => Set(key, c => c.Texts[key] = value);

    public static bool Has(string key)
    {
        lock (gate) return Open() is var c && (c.Ints.ContainsKey(key) || c.Floats.ContainsKey(key) || c.Texts.ContainsKey(key));
    }

    public static void Delete(string key) => Set(key, _ => { });

    /// <summary>Writes what has changed. False, and a line in the log, if the disk refuses; the old file then stays as it was.</summary>
    public static bool Save()
    {
        lock (gate)
        {
            if (changed.Count == 0 || content == null) return true;
            string path = UserData.At(fileName), beside = path + ".new";
            try
            {
                Directory.CreateDirectory(UserData.Folder);
                using var turn = WaitForTurn(path + ".lock");
                if (Read() is { } stored)
                {
                    foreach (string key in changed) stored.Take(key, content);
                    content = stored;
                }
                using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
                {
                    JsonSerializer.Serialize(file, content, form.Content);
                    file.Flush(flushToDisk: true);
                }
                File.Move(beside, path, overwrite: true);
                changed.Clear();
                return true;
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Settings cannot be saved: {refusal.Message}");
                return false;
            }
        }
    }

    private static void Set(string key, Action<Content> store)
    {
        lock (gate)
        {
            var c = Open();
            c.Remove(key);
            store(c);
            changed.Add(key);
        }
    }

    /// <summary>One game writes at a time. The system lets go of the file when its owner ends, however that happens.</summary>
    private static FileStream WaitForTurn(string path)
    {
        for (int tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 50 && File.Exists(path))
            {
                Thread.Sleep(10);
            }
        }
    }

    private static Content Open()
    {
        if (content != null) return content;
        Game.OnClosing += Close;
        return content = Read() ?? new([], [], []);
    }

    private static Content? Read()
    {
        string path = UserData.At(fileName);
        try
        {
            if (!File.Exists(path)) return null;
            using var file = File.OpenRead(path);
            if (JsonSerializer.Deserialize(file, form.Content) is { Ints: not null, Floats: not null, Texts: not null } found
                && !found.Texts.ContainsValue(null!)) return found;
            throw new JsonException("it holds no settings");
        }
        catch (Exception damage) when (damage is JsonException or IOException or UnauthorizedAccessException)
        {
            string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            Log.Warning($"Stored settings cannot be read and begin anew; the old file is kept as {Path.GetFileName(aside)} ({damage.Message})");
            Log.Guard(() => File.Move(path, aside, overwrite: true));
            return null;
        }
    }

    private static void Close()
    {
        Save();
        content = null;
        changed.Clear();
    }
}
