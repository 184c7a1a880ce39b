/*
 * Measures the processor time that playing many loops adds to a running game. Measure is called
 * first without the loops and again with them, and the difference is their share; 3% of a core or
 * more fails.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Audio;

namespace Mabbo.Bench;

public sealed class SoundCost : Command
{
    private const int voices = 32, seconds = 30;

    public override string About => $"mixes {voices} loops, each at its own pitch, and tells what part of a core that takes";

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        using var tape = Sounds.Record();
        var loops = MabboSounds.Ids.Where(id => id.StartsWith("sfx_") && id.EndsWith("_loop") && MabboSounds.GroupOf(id)!.Loops).Order().Take(voices).ToList();
        float silent = Measure(game);
        // Pitches run from 1 to 1.31, so no two voices advance alike.
        for (int i = 0; i < voices; i++) Sounds.Play(loops[i]).Pitch = 1 + i * .01f;
        game.Tick(); // makes them all
        float share = Measure(game) - silent;
        Console.WriteLine($"{voices} voices: {share:P2} of one core");
        return share < .03f ? 0 : 1;
    }

    private static float Measure(Game game)
    {
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        for (int i = 0; i < seconds * 60; i++) game.Tick();
        // 1800 ticks stand for 30 seconds: .6 s of processor time, over all threads, gives .02.
        return (float)((Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / seconds);
    }
}
