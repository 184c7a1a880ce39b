/*
 * Opens the main menu at a fixed window size, turns it to one playset after the other and measures
 * memory and picture times. For each tile Run looks twice: first for the peak while the playset is
 * expected, then for one second after that expectation is withdrawn, to read what stays. Look
 * drives the game in real time and returns the highest working set with its picture times. The
 * exit code comes from memory alone; the times are only printed.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Leafs through the menu and looks at each tile until its playset is built. Whatever nobody opens must be forgotten, and no picture may wait
/// for the building.
/// </summary>
public sealed class MenuRoom : Command
{
    private const int mostAtRest = 330, mostWhileBuilding = 420, mostLeftBehind = 30;
    private const float secondsForEach = 5;

    public override string About =>
        $"looks at one tile after the other; fails if the menu takes over {mostAtRest} MB, {mostWhileBuilding} while it builds, or keeps what nobody opened: [tiles]";

    public override int Run(string[] arguments)
    {
        int tiles = arguments.Length > 0 ? int.Parse(arguments[0]) : Playset.All.Count;
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Rooms = ["Mabbo.Core", "Scratch"] });
        QVZ_GameLoader.InitializeGameLoader();
        var loading = Scene.LoadAlone(MainMenu.SceneName);
        game.Run(() => loading.IsDone);
        var menu = loading.Scene!.Find<MainMenu>()!;

        long first = 0, rest = 0, most = 0;
        foreach (var playset in Playset.All.Take(tiles))
        {
            menu.SetMenuFor(playset.Id);
            var (building, pictures) = Look(secondsForEach);
            Scene.Expect(null);
            Look(1);
            rest = Megabytes;
            // The first tile is the base, so what the menu itself needs does not count as left
            // behind: 300 MB after the first and 325 after the last are 25, within the limit.
            if (first == 0) first = rest;
            most = Math.Max(most, building);
            Console.WriteLine(FormattableString.Invariant(
                $"{playset.Scene,-22} {building} MB, forgotten {rest} MB; half of the pictures took below {pictures.At(.5f):0} ms, 99 % below {pictures.At(.99f):0}, the longest {pictures.Longest:0}"));
        }
        return rest <= mostAtRest && most <= mostWhileBuilding && rest - first <= mostLeftBehind ? 0 : 1;

        (long Megabytes, Meter Pictures) Look(float seconds)
        {
            long most = 0;
            var pictures = new Meter();
            var clock = Stopwatch.StartNew();
            // Each step is as long as the pass before it took, so game time keeps up with the
            // clock however slow a picture is.
            for (double last = 0, now = 0; now < seconds; last = now)
            {
                now = clock.Elapsed.TotalSeconds;
                game.Advance(now - last);
                pictures.Add((float)(clock.Elapsed.TotalSeconds - now) * 1000);
                most = Math.Max(most, Megabytes);
            }
            return (most, pictures);
        }
    }

    private static long Megabytes => Environment.WorkingSet >> 20;
}
