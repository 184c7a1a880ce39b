/*
 * Measures how fast pictures are drawn, first for a pile of bricks drawn together, then for the
 * same pile one by one, then for named scenes. Measure opens a new game for each, lets it warm up,
 * and times only the drawing, not the step before it. How bricks are drawn hangs on a static
 * switch, which Run sets for the second pile and takes back before the scenes.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Bench;

/// <summary>What pictures cost: 500 bricks in 20 colours, drawn together and one by one, then the gallery's scenes.</summary>
public sealed class PictureSpeed : Command
{
    private const int bricks = 500, colours = 20, pictures = 60;

    public override string About => "pictures a second, draw calls and triangles [quality] [exhibits or scenes...]";

    private sealed class BrickPile : SceneSet
    {
        private static readonly Model brick = new("Brick", kit => kit.Tinted().Brick(0, 0, 0, 2, 2));

        private sealed class Held : Component;

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 9, -30), lookAt: new(0, 6, 0));
            for (int i = 0; i < bricks; i++)
            {
                // 25 bricks side by side, ten rows high, two layers deep. Brick 260 stands at 10 *
                // 1.1 - 13 = -2 across, at height 0 and in the second layer, at depth 3.
                var held = set.Place<Held>("Brick", new(i % 25 * 1.1f - 13, i / 25 % 10 * 1.3f, i / 250 * 3), yaw: i * 7);
                brick.Furnish(held.Transform);
                // The colours repeat after 20 bricks, and the mix runs from 0 to .95. The division
                // needs the cast, or each share would be 0.
                held.Get<MeshRenderer>()!.Colour = Colour.Mix(0xE54B3C, 0x2F6FD0, i % colours / (float)colours);
            }
        }
    }

    public override int Run(string[] arguments)
    {
        // The first argument is the place of the quality, 1 if it is no number; names are read
        // from the second on.
        int quality = arguments.Length > 0 && int.TryParse(arguments[0], out int level) ? level : 1;
        Measure($"{bricks} bricks", new BrickPile(), quality);
        PictureCost.DrawsOneByOne = true;
        Measure("one by one", new BrickPile(), quality);
        PictureCost.DrawsOneByOne = false;
        string[] names = arguments.Length > 1 ? arguments[1..] : ["Garden", "Campfire", "Sled", "River", "Kitchen", "BedroomNight"];
        foreach (string name in names) Measure(name, null, quality, name);
        return 0;
    }

    private static void Measure(string name, SceneSet? set, int quality, string? exhibit = null)
    {
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Quality = quality, Exhibit = exhibit, Rooms = ["Mabbo.Core"] });
        var clock = Stopwatch.StartNew();
        // A name that is no scene is shown in the gallery, which gets it as its exhibit through
        // the options above.
        game.Show(set ?? (SceneSet)Activator.CreateInstance(SceneSet.Find(name) ?? typeof(GallerySet))!);
        double built = clock.Elapsed.TotalSeconds;
        // Thirty pictures go unmeasured, so that what is done only at the start does not spoil the
        // times.
        for (int i = 0; i < 30; i++)
        {
            game.Tick();
            game.Draw();
        }
        var times = new Meter();
        // Processor time of the whole process, all threads together: it can exceed the time that
        // passed. Unlike the picture times it includes the steps.
        var worked = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < pictures; i++)
        {
            game.Tick();
            times.Begin();
            game.DrawAtOnce();
            times.End();
        }
        // On a busy machine only the work tells two pictures apart.
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / pictures;
        Console.WriteLine(FormattableString.Invariant(
            $"{name,-14} {1000 / times.At(.5f),6:0} pictures/s ({times.At(.5f):0.0} ms, longest {times.Longest:0.0}; {work:0} ms of work), {PictureCost.Calls} calls, {PictureCost.Triangles} triangles, ready in {built:0.0} s"));
    }
}
