/*
 * Measures the way from the menu into a playset in real time and returns 0 for a pass and 1 for a
 * failure. Without a second argument, Run starts three processes: one that taps at once, one that
 * looks at the tile for a while first, and one that closes the game during the loading. In such a
 * process, Enter or Close opens the menu through OpenMenu, starts the loading and takes the time.
 */
using System.Diagnostics;
using System.Globalization;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>How long a child waits between the tap on a playset and the play, and whether the loading picture lives meanwhile.</summary>
public sealed class LoadingSpeed : Command
{
    private const float stillMilliseconds = 50, mostSeconds = 3.2f, mostSecondsToClose = .5f;
    /// <summary>
    /// Kept as text because they are handed to the new processes as arguments; Enter's two are read
    /// back as seconds.
    /// </summary>
    private const string atOnce = "0", lookedAt = "8", closed = "closed";

    public override string About =>
        $"times the way from the menu into a playset; fails over {mostSeconds} s from a tile that was looked at, or if closing has to wait: [playset] [seconds that it is looked at]";

    public override int Run(string[] arguments)
    {
        // The three results are added up, so the sum is 0 only if all three ways have passed.
        string playset = arguments.ElementAtOrDefault(0) ?? "GardenTreehouse";
        // Each way in a process of its own: what was opened once comes more quickly.
        if (arguments.Length < 2) return RunElsewhere(playset, atOnce) + RunElsewhere(playset, lookedAt) + RunElsewhere(playset, closed);
        // The word has to be compared first, since it cannot be read as a number.
        return arguments[1] == closed ? Close(playset) : Enter(playset, float.Parse(arguments[1], CultureInfo.InvariantCulture));
    }

    /// <summary>The menu, with this playset in its middle.</summary>
    private static (Game Game, IAPProductData Entry) OpenMenu(string playset)
    {
        // The caller owns the game that is returned and has to dispose of it. The menu must have
        // finished loading before it can be searched for and set to the playset; an unknown
        // playset name ends in an exception at First.
        var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Rooms = ["Mabbo.Core", "Scratch"] });
        QVZ_GameLoader.InitializeGameLoader();
        var menu = Scene.LoadAlone(MainMenu.SceneName);
        game.Run(() => menu.IsDone);
        var entry = Playset.All.First(one => one.Scene == playset).Entry;
        menu.Scene!.Find<MainMenu>()!.SetMenuFor(entry.IAPProductId);
        return (game, entry);
    }

    /// <summary>Somebody closes the window while the playset is on its way.</summary>
    private static int Close(string playset)
    {
        var (game, entry) = OpenMenu(playset);
        MainMenu.LoadActivity(entry);
        // The game runs on for a second, so that the closing falls into the loading. Only Dispose
        // is timed.
        float end = Time.RealNow + 1;
        game.Run(() => Time.RealNow >= end);
        var clock = Stopwatch.StartNew();
        game.Dispose();
        double took = clock.Elapsed.TotalSeconds;
        Console.WriteLine(FormattableString.Invariant($"{playset}, closed while it loads: gone after {took:0.00} s"));
        return took <= mostSecondsToClose ? 0 : 1;
    }

    private static int Enter(string playset, float secondsOfLooking)
    {
        var (game, entry) = OpenMenu(playset);
        using var opened = game;
        // Half a second passes before the tap even if nobody looks at the tile.
        float tap = Time.RealNow + .5f + secondsOfLooking;
        game.Run(() => Time.RealNow >= tap);

        bool isRevealed = false;
        SceneLoader? loader = null;
        MainMenu.LoadActivity(entry);
        var pictures = new Meter();
        int still = 0;
        double standing = 0, ready = 0, last = 0;
        var clock = Stopwatch.StartNew();
        // After 60 seconds the loop gives up; isRevealed is then still false and the run fails.
        while (!isRevealed && clock.Elapsed.TotalSeconds < 60)
        {
            var workedBefore = Environment.CpuUsage.TotalTime;
            double now = clock.Elapsed.TotalSeconds;
            // The game moves on by the real time since the last picture began, so a slow picture
            // is followed by a long step, as it would be in play.
            game.Advance(now - last);
            last = now;
            // Time in which the program had to wait for others does not count.
            float took = (float)Math.Min((clock.Elapsed.TotalSeconds - now) * 1000, (Environment.CpuUsage.TotalTime - workedBefore).TotalMilliseconds);
            pictures.Add(took);
            if (took > stillMilliseconds)
            {
                still++;
                // Whole pictures are added, not just what exceeds the limit: 60 and 70 ms make
                // 130.
                standing += took;
            }
            // The loader may appear only some pictures after the tap, so it is looked for each
            // time until found, and subscribed to once.
            if (loader == null && SceneLoader.Instance is { } come) (loader = come).OnComplete += () => isRevealed = true;
            // Zero means not ready yet, so only the first moment is kept. The playset must be the
            // main scene, and a transition, if there is one, must have begun.
            if (ready == 0 && Scene.Main.Name == playset && TransitionSystem.Instance is not { HasBegun: false }) ready = clock.Elapsed.TotalSeconds;
        }
        double all = clock.Elapsed.TotalSeconds;
        Console.WriteLine(FormattableString.Invariant(
            $"{playset}, looked at for {secondsOfLooking} s: from the tap to play {all:0.0} s, ready after {ready:0.0} s; the longest picture took {pictures.Longest:0} ms, {still} took over {stillMilliseconds} ms, {standing:0} ms in all"));
        // The limit of 3.2 s holds only from 8 s of looking on: 5 s pass after a tap at once, but
        // fail after a long look. Play must be reached in either case.
        return isRevealed && (secondsOfLooking < float.Parse(lookedAt) || all <= mostSeconds) ? 0 : 1;
    }
}
