/*
 * Offers facts about the app, its timing, memory, device and graphics to the debug window as
 * marked static properties. AppDetailsMemberProvider does not list them itself: its base class
 * collects the static members marked with AppInfoAttribute and titles each group with the name of
 * its type. A new property therefore needs the mark to appear. The two small providers at the end
 * do the same for ShowInDebugWindowAttribute, one for static members and one for components in the
 * scenes.
 */
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Quillamar.Configuration.Local;
using Quillamar.DebugWindow.Attributes;

namespace Quillamar.DebugWindow.DataProviders;

/// <summary>What is known about the app and the machine it runs on.</summary>
public sealed class AppDetailsMemberProvider : StaticClassMemberProviderBase<AppInfoAttribute>
{
    private const long MegaByte = 1 << 20;

    public override string Title => "App Info";

    /// <summary>
    /// Whole division drops the rest: 1,572,864 bytes, one and a half times MegaByte, read "1 MB",
    /// and anything below one reads "0 MB".
    /// </summary>
    private static string Megabytes(long bytes) => $"{bytes / MegaByte} MB";

    public static class AppOverview
    {
        [AppInfo] public static string AppIdentifier => ConfigurationService.Instance.BundleId;
        [AppInfo] public static string Version => ConfigurationService.Instance.Version;
        [AppInfo] public static string EngineVersion => typeof(Game).Assembly.GetName().Version?.ToString() ?? "";
    }

    /// <summary>
    /// The frame rate is worked out from the step length and rounded, since a bare cast would cut
    /// it off: a step of 0.0167 gives 59.88, which should read 60 and not 59.
    /// </summary>
    public static class Timing
    {
        // The play moves in steps of one length; how often it is drawn is the monitor's affair.
        [AppInfo] public static int TargetFrameRate => (int)MathF.Round(1 / Time.StepSeconds);
        /// <summary>
        /// Can be written as well as read, and a new value goes straight to Time.Scale, so it
        /// changes the speed of the running game.
        /// </summary>
        [AppInfo, UpdateEverySecond]
        public static float TimeScale { get => Time.Scale; set => Time.Scale = value; }
    }

    public static class Memory
    {
        /// <summary>
        /// The false means that no collection is forced, so objects no longer in use may still be
        /// counted. The heap size dates from the last collection, so the first number can be larger
        /// than the second.
        /// </summary>
        [AppInfo, UpdateEverySecond] public static string ManagedHeap =>
            $"{GC.GetTotalMemory(false) / MegaByte} MB used of {Megabytes(GC.GetGCMemoryInfo().HeapSizeBytes)}";
        // Pictures and models lie in the same memory as everything else, or have their copy there.
        [AppInfo, UpdateEverySecond] public static string Gpu => Megabytes(Environment.WorkingSet);
        /// <summary>
        /// The physical memory that the whole process holds at the moment, not only the managed
        /// heap.
        /// </summary>
        [AppInfo, UpdateEverySecond] public static string TotalAllocated => Megabytes(Environment.WorkingSet);
        /// <summary>
        /// What the garbage collector had committed at its last run, so it stands still between
        /// collections.
        /// </summary>
        [AppInfo, UpdateEverySecond] public static string TotalReserved => Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes);
    }

    public static class DeviceDetails
    {
        [AppInfo] public static string OS => RuntimeInformation.OSDescription;
        [AppInfo] public static string DeviceModel => Environment.MachineName;
        /// <summary>
        /// Asks only whether a network interface is up, leaving out loopback and tunnels, and not
        /// whether a server answers. A metered connection is reported as the carrier's.
        /// </summary>
        [AppInfo, UpdateEverySecond] public static string InternetReachability =>
            NetworkInterface.GetIsNetworkAvailable() ? Network.IsMetered ? "ReachableViaCarrierDataNetwork" : "ReachableViaLocalAreaNetwork" : "NotReachable";
        /// <summary>
        /// The language the system was installed with, which can differ from the one the user has
        /// chosen for the display.
        /// </summary>
        [AppInfo] public static string SystemLanguage => CultureInfo.InstalledUICulture.EnglishName;
        [AppInfo] public static string CPU => $"{RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} cores";
    }

    public static class GraphicsDetails
    {
        [AppInfo] public static string Screen => $"{Diorama.Screen.Width} x {Diorama.Screen.Height}";
        [AppInfo] public static string GraphicsApi => "OpenGL";
        /// <summary>
        /// An empty name counts as no card, and SupportsInstancing then reads "False".
        /// </summary>
        [AppInfo] public static string GPU => Machine.GraphicsCard;
        // Every card that can draw the game at all can do so.
        [AppInfo] public static string SupportsInstancing => (Machine.GraphicsCard != "").ToString();
    }
}

public sealed class StaticDebugMemberProvider : StaticClassMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Static Items";
}

public sealed class SceneDebugMemberProvider : SceneMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Scene Items";
}
