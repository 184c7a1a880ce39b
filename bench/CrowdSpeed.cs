/*
 * Measures how fast a scene full of acting figures can be stepped and drawn when the process is
 * held to a few cores. The cores are set first, then the game opens and warms up, and each sample
 * after that is one step with one drawing. It only reports: the exit code is 0 at any speed.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Bench;

/// <summary>A party on a machine with four cores and no graphics card.</summary>
public sealed class CrowdSpeed : Command
{
    private const int guests = 10, cores = 4, pictures = 400;

    public override string About => $"pictures a second with {guests} figures that all act, on {cores} cores";

    private sealed class Party : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Light(Moods.Garden);
            set.Place(Meadow.Ground);
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.2f, 0));
            // Two rows of five: guest 7 stands at x 2 * 2.6 - 5.2 = 0 and z 2.6 - 1.5 = 1.1.
            // Everyone must hold at least as many figures as there are guests.
            for (int i = 0; i < guests; i++)
                set.Figure<Performer>(FigureSheets.Everyone[i], new(i % 5 * 2.6f - 5.2f, 0, i / 5 * 2.6f - 1.5f)).first = i;
        }
    }

    public override int Run(string[] arguments)
    {
        // Before anything draws: its threads inherit it.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = (1 << cores) - 1;
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Rooms = ["Mabbo.Core"] });
        game.Show(new Party());
        // These steps are left out of the figures, so that the start does not weigh on them.
        for (int i = 0; i < 120; i++) game.Advance(Time.StepSeconds);
        var times = new Meter();
        // Processor time of all threads together, so the work for a picture can be more than the
        // time it took.
        var worked = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < pictures; i++)
        {
            times.Begin();
            game.Tick();
            game.DrawAtOnce();
            times.End();
        }
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / pictures;
        // Short times are high rates: a median of 10 ms makes 100 pictures a second, and the
        // fastest tenth is read at .1, not .9.
        Console.WriteLine(FormattableString.Invariant($"{guests} figures on {cores} cores: {1000 / times.At(.5f):0} pictures a second, the fastest tenth {1000 / times.At(.1f):0}; {work:0.0} ms of work each"));
        return 0;
    }
}
