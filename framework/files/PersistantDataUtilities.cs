namespace Quillamar.FileUtilities;

/// <summary>The folder of what the app keeps, and the streams into it.</summary>
public static class PersistantDataUtilities
{
    public static string PersistentDataPath { get; private set; } = "";
    public static IFileStreamService? PersistentDataFileStreamService { get; private set; }

    public static void InitializePersistentDataUtilities(string persistentDataPath)
    {
        PersistentDataPath = persistentDataPath;
        PersistentDataFileStreamService = new FileStreamService(persistentDataPath);
    }

    /// <summary>Moves a file within the folder. What cannot be done is logged, and nothing changes.</summary>
    public static void Move(string source, string destination, bool overwrite)
    {
        string from = Path.Combine(PersistentDataPath, source), to = Path.Combine(PersistentDataPath, destination);
        if (!File.Exists(from)) Log.Warning($"Cannot move '{source}' to '{destination}, no file at source.");
        else if (!overwrite && File.Exists(to)) Log.Error($"Cannot move '{source}' to '{destination}', file already exists");
        else
        {
            try
            {
                File.Move(from, to, overwrite);
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Cannot move '{source}' to '{destination}': {refusal.Message}");
            }
        }
    }
}
