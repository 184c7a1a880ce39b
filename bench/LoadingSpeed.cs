using System.Diagnostics;
using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>How long a child waits between the tap on a playset and the play, and whether the loading picture lives meanwhile.</summary>
public sealed class LoadingSpeed : Command
{
    private const float stillMilliseconds = 50;

    public override string About => "times the way from the menu into a playset, and the moments in which nothing moves [playset]";

    public override int Run(string[] arguments)
    {
        string playset = arguments.Length > 0 ? arguments[0] : "GardenTreehouse";
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Rooms = ["Mabbo.Core", "Scratch"] });
        QVZ_GameLoader.InitializeGameLoader();
        var menu = Scene.LoadAlone(MainMenu.SceneName);
        game.Run(() => menu.IsDone);
        float tap = Time.RealNow + 2;
        game.Run(() => Time.RealNow >= tap);

        bool isRevealed = false;
        SceneLoader? loader = null;
        MainMenu.LoadScene(playset, showLoadingAnimation: true, isRemoteContent: false, MainMenu.SceneName, null);
        var pictures = new Meter();
        int still = 0;
        double standing = 0, ready = 0, readyWork = 0, last = 0;
        var worked = Environment.CpuUsage.TotalTime;
        var clock = Stopwatch.StartNew();
        while (!isRevealed && clock.Elapsed.TotalSeconds < 60)
        {
            var workedBefore = Environment.CpuUsage.TotalTime;
            double now = clock.Elapsed.TotalSeconds;
            game.Advance(now - last);
            last = now;
            // Time in which the program had to wait for others does not count.
            float took = (float)Math.Min((clock.Elapsed.TotalSeconds - now) * 1000, (Environment.CpuUsage.TotalTime - workedBefore).TotalMilliseconds);
            pictures.Add(took);
            if (took > stillMilliseconds)
            {
                still++;
                standing += took;
            }
            if (loader == null && SceneLoader.Instance is { } come) (loader = come).OnComplete += () => isRevealed = true;
            if (ready > 0 || Scene.Main.Name != playset || TransitionSystem.Instance is not { HasBegun: true }) continue;
            (ready, readyWork) = (clock.Elapsed.TotalSeconds, (Environment.CpuUsage.TotalTime - worked).TotalSeconds);
        }
        Console.WriteLine(FormattableString.Invariant(
            $"from the tap to play {clock.Elapsed.TotalSeconds:0.0} s, of which {ready:0.0} s load, with {readyWork:0.0} s of work; the longest picture took {pictures.Longest:0} ms, {still} took over {stillMilliseconds} ms, {standing:0} ms in all"));
        return isRevealed ? 0 : 1;
    }
}
