namespace Quillamar.Core;

/// <summary>A name without meaning, by which support recognises this installation when a parent writes to it. It stays on the machine until then.</summary>
public sealed class SupportIdentifierService : Singleton<SupportIdentifierService>
{
    private const string file = "uuid.txt";

    private static string mUUID = "";

    private static string FilePath => UserData.At(file);

    protected override void OnInitialize()
    {
        Game.OnClosing += () => mUUID = "";
        Log.Guard(() => mUUID = File.Exists(FilePath) ? File.ReadAllText(FilePath).Trim() : "");
        if (mUUID == "") SetUUID(Guid.NewGuid().ToString());
        else SupportIdentifierController.SetUUID(mUUID);
    }

    public static string GetUUID() => mUUID;

    public static void SetUUID(string uuid)
    {
        mUUID = uuid;
        SupportIdentifierController.SetUUID(uuid);
        Log.Info($"[SupportIdentifierService::SetUUID] Saving new Support Identifier {uuid}.");
        Log.Guard(() =>
        {
            // At the very first start nothing has been kept yet.
            Directory.CreateDirectory(UserData.Folder);
            File.WriteAllText(FilePath, uuid);
        });
    }

    // Waits for its first user.
    public static void ClearUUID() => SetUUID("");
}

/// <summary>Shows the identifier on the label that it stands on.</summary>
public sealed class SupportIdentifierController : Component
{
    private static string mUUID = "";

    public static bool HasUUID => mUUID != "";

    public static void SetUUID(string uuid) => mUUID = uuid;

    protected override void Start()
    {
        if (Get<Text>() is { } label) label.Content = mUUID;
    }
}
