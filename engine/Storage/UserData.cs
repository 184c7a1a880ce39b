namespace Diorama;

/// <summary>The folder in which the app keeps what it wants to find again. A fresh run has one of its own that goes with it.</summary>
public static class UserData
{
    private static string? temporary;

    public static string Folder
    {
        get
        {
            var options = Game.Current.Options;
            if (options.DataFolder != null) return options.DataFolder;
            if (!options.IsFresh)
                return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                    options.AppName);
            if (temporary == null)
            {
                temporary = Directory.CreateTempSubdirectory(options.AppName + "-").FullName;
                Game.OnClosing += ClearUp;
            }
            return temporary;
        }
    }

    /// <summary>A file or folder in it; nothing is created.</summary>
    public static string At(params ReadOnlySpan<string> names) => Path.Combine([Folder, .. names]);

    private static void ClearUp()
    {
        string folder = temporary!;
        temporary = null;
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException)
        {
            // Somebody still writes there: the system clears its temporary files itself.
        }
    }
}
