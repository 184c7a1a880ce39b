/*
 * Prints how many milliseconds and bytes one step of a crowded page costs, in three cases. Run
 * fills a grid with images and texts in turn and hands Measure a different change for each case.
 * Measure runs its inner Play twice, first to warm up and then against the clock.
 */
using System.Diagnostics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>What a large page costs while nobody touches it, and when one word of it changes.</summary>
public sealed class InterfaceSpeed : Command
{
    private const int things = 200, rounds = 2000;

    public override string About => "times a page of 200 texts and 200 images, at rest and while it changes";

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        var grid = Scene.Permanent.Create<Canvas>("page").Transform.Add("grid").Add<GridLayout>();
        grid.Rect.Fill();
        (grid.cell, grid.columns) = (new(90, 50), 20);
        var texts = new List<Text>();
        for (int i = 0; i < things; i++)
        {
            grid.Transform.Add("image").Add<Image>();
            texts.Add(grid.Transform.Add("text").Add<Text>());
            (texts[i].Content, texts[i].Size) = ($"Find the duck {i}", 20);
        }
        var pages = game.Module<Interfaces>();
        Measure("at rest", _ => { });
        // The shift alternates between -1 and +1, so after an even number of steps the text is
        // back where it began.
        Measure("one thing moves", i => texts[5].Rect.LocalPosition += new System.Numerics.Vector3(i % 2 * 2 - 1, 0, 0));
        Measure("one text changes", i => texts[5].Content = $"{i}");
        return 0;

        void Measure(string what, Action<int> change)
        {
            // These 100 steps come before the clock and the byte count start, which keeps
            // first-time work out of the averages.
            Play(100);
            var clock = Stopwatch.StartNew();
            long before = GC.GetAllocatedBytesForCurrentThread();
            Play(rounds);
            // Whole-number division: fewer than 2000 bytes over all rounds print as 0.
            long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / rounds;
            Console.WriteLine($"{what,-20} {clock.Elapsed.TotalMilliseconds / rounds:F3} ms and {bytes} bytes a step with its picture");

            void Play(int count)
            {
                for (int i = 0; i < count; i++)
                {
                    change(i);
                    game.Tick();
                    _ = pages.Drawings.Count;
                }
            }
        }
    }
}
