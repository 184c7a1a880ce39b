using System.Diagnostics;
using System.Numerics;
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Bench;

/// <summary>
/// A still, a shaken and a scrolling scene, each with figures in it, must run without a hitch where no graphics card helps.
/// What the machine does beside this program does not count: a picture is as slow as the work that it takes.
/// </summary>
public sealed class SmoothPictures : Command
{
    private const float longest = 50;

    public override string About => $"fails if a picture of a still, a shaken or a scrolling scene takes over {longest} ms [seconds of each]";

    /// <summary>Trees pass by behind two children, as if they rode along.</summary>
    private sealed class Ride : SceneSet
    {
        private sealed class Passing : Component
        {
            protected override void Update()
            {
                float x = Transform.LocalPosition.X - .09f;
                Transform.LocalPosition = Transform.LocalPosition with { X = x < -15 ? x + 30 : x };
            }
        }

        protected override void Build(SetBuilder set)
        {
            set.Light(Moods.Snow);
            set.Place(Meadow.Ground);
            for (int i = 0; i < 12; i++)
            {
                var tree = set.Place<Passing>("Passing", new(i * 2.5f - 15, 0, 4 + i % 3 * 2));
                Plants.Fir(snow: true).Furnish(tree.Transform);
            }
            new HobbinsExhibit().Build(set);
        }
    }

    public override int Run(string[] arguments)
    {
        float seconds = arguments.Length > 0 ? float.Parse(arguments[0], System.Globalization.CultureInfo.InvariantCulture) : 20;
        bool isSmooth = Play("still", new GallerySet(), seconds, _ => { });
        isSmooth &= Play("shaken", new GallerySet(), seconds, step =>
        {
            var rest = Scene.Main.Viewpoint;
            float force = MathF.Max(0, MathF.Sin(step * .02f));
            Camera.Main.Viewpoint = rest with { Position = rest.Position + force * new Vector3(.3f * MathF.Sin(step * .9f), .2f * MathF.Sin(step * 1.3f), 0) };
        });
        isSmooth &= Play("scrolling", new Ride(), seconds, _ => { });
        return isSmooth ? 0 : 1;
    }

    private static bool Play(string name, SceneSet set, float seconds, Action<int> move)
    {
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Exhibit = "Hobbins" });
        game.Show(set);
        var (times, work) = (new Meter(), new Meter());
        var clock = Stopwatch.StartNew();
        double last = 0;
        for (int step = 0; Time.Now < seconds && !game.IsQuitting; step++)
        {
            move(step);
            double now = clock.Elapsed.TotalSeconds;
            var before = Environment.CpuUsage.TotalTime;
            game.Advance(now - last);
            last = now;
            // The first pictures are still being prepared for.
            if (Time.Now < .5f) continue;
            times.Add((float)(clock.Elapsed.TotalSeconds - now) * 1000);
            work.Add((float)(Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
        }
        bool isSmooth = MathF.Min(times.Longest, work.Longest) <= longest;
        Console.WriteLine(FormattableString.Invariant(
            $"{name,-10} {times.Count} pictures in {seconds} s, half of them below {times.At(.5f):0.0} ms, the longest {times.Longest:0.0} ms with {work.Longest:0.0} ms of work: {(isSmooth ? "smooth" : "NOT SMOOTH")}"));
        return isSmooth;
    }
}
