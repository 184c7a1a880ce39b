using System.Runtime.InteropServices;
using SDL;

namespace Diorama;

/// <summary>What the system tells of its user, and what it is told.</summary>
public static unsafe class Machine
{
    /// <summary>
    /// Pictures and half-made sounds that are no longer needed give their room back at once. Left to itself, Linux keeps more and more of it for
    /// the next. Only what every picture needs stays: with many figures, to ask for it each time took a third of the time. Called again, it also
    /// gives back the holes between what is still needed.
    /// </summary>
    public static void GiveBackRoom()
    {
        const int leastOwnBlock = -3, mostKept = -1, megabyte = 1 << 20;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetMemoryOption(leastOwnBlock, megabyte / 4);
            _ = SetMemoryOption(mostKept, 8 * megabyte);
            _ = GiveBackHoles(8 * megabyte);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries do so anyway.
        }
    }

    /// <summary>From here on this thread only takes what nobody else needs. .NET's own priorities mean nothing to Linux.</summary>
    internal static void StepBack()
    {
        const int thisThread = 0, late = 10;
        if (OperatingSystem.IsLinux()) _ = SetPriority(thisThread, thisThread, late);
        else Thread.CurrentThread.Priority = ThreadPriority.Lowest;
    }

    /// <summary>
    /// Without a graphics card Linux draws on the processor, with helpers on threads of their own. To be settled before the first window opens;
    /// what .NET writes into its environment never reaches the driver.
    /// </summary>
    public static void SetDrawingHelpers(int count) => _ = SDL3.SDL_setenv_unsafe("LP_NUM_THREADS", $"{count}", 1);

    [DllImport("libc.so.6", EntryPoint = "setpriority")]
    private static extern int SetPriority(int kind, int who, int priority);

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    private static extern int SetMemoryOption(int option, int value);

    [DllImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static extern int GiveBackHoles(nuint kept);

    /// <summary>What draws the pictures; nothing does without a window.</summary>
    public static string GraphicsCard => Game.Current.FindModule<Stage>()?.CardName ?? "";

    /// <summary>What the player can paste elsewhere. Without a window there is none.</summary>
    public static string Clipboard
    {
        set
        {
            if (!Game.Current.Options.Headless) SDL3.SDL_SetClipboardText(value);
        }
    }

    /// <summary>Language and country, such as "de-AT" or "ja", the favourite first. Without a window a run does not depend on the machine.</summary>
    public static IReadOnlyList<string> Languages
    {
        get
        {
            var found = new List<string>();
            if (Game.Current.Options.Headless) return found;
            int count;
            var locales = SDL3.SDL_GetPreferredLocales(&count);
            if (locales == null) return found;
            for (int i = 0; i < count; i++)
            {
                string? language = Marshal.PtrToStringUTF8((nint)locales[i]->language), country = Marshal.PtrToStringUTF8((nint)locales[i]->country);
                if (!string.IsNullOrEmpty(language)) found.Add(string.IsNullOrEmpty(country) ? language : $"{language}-{country}");
            }
            SDL3.SDL_free(locales);
            return found;
        }
    }
}
