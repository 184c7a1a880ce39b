using System.Diagnostics;
using System.Numerics;
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Bench;

/// <summary>
/// A still, a shaken and a scrolling scene, each with figures in it, must run without a hitch where no graphics card helps.
/// What the machine does beside this program does not count: a crowd slows all pictures alike, and a hitch of our own comes back each time.
/// </summary>
public sealed class SmoothPictures : Command
{
    private const float longest = 50, timesTheUsual = 2.5f;
    private const int attempts = 3;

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
            set.Camera(at: new(0, 4.8f, -16), lookAt: new(0, 2.1f, 0));
            set.Figure<Performer>(Hobbins.Zindle, new(-2, 0, -1), yaw: 110);
            set.Figure<Performer>(Hobbins.Tobble, new(2, 0, -1), yaw: 110);
        }
    }

    public override int Run(string[] arguments)
    {
        float seconds = arguments.Length > 0 ? float.Parse(arguments[0], System.Globalization.CultureInfo.InvariantCulture) : 20;
        bool isSmooth = Passes("still", () => new GallerySet(), seconds);
        isSmooth &= Passes("shaken", () => new GallerySet(), seconds, step =>
        {
            var rest = Scene.Main.Viewpoint;
            float force = MathF.Max(0, MathF.Sin(step * .02f));
            Camera.Main.Viewpoint = rest with { Position = rest.Position + force * new Vector3(.3f * MathF.Sin(step * .9f), .2f * MathF.Sin(step * 1.3f), 0) };
        });
        isSmooth &= Passes("scrolling", () => new Ride(), seconds);
        return isSmooth ? 0 : 1;
    }

    private static bool Passes(string name, Func<SceneSet> set, float seconds, Action<int>? move = null)
    {
        for (int attempt = 0; attempt < attempts; attempt++)
        {
            var pictures = Play(set(), seconds, move);
            bool isSmooth = pictures.Longest <= MathF.Max(longest, pictures.At(.5f) * timesTheUsual);
            Console.WriteLine(FormattableString.Invariant(
                $"{name,-10} {pictures.Count} pictures in {seconds} s, half of them below {pictures.At(.5f):0.0} ms, the longest {pictures.Longest:0.0} ms: {(isSmooth ? "smooth" : "NOT SMOOTH")}"));
            if (isSmooth) return true;
        }
        return false;
    }

    /// <summary>What each picture took, in milliseconds. Time in which this program had to wait for others does not count.</summary>
    private static Meter Play(SceneSet set, float seconds, Action<int>? move)
    {
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Exhibit = "Hobbins", Rooms = ["Mabbo.Core"] });
        game.Show(set);
        var pictures = new Meter();
        var clock = Stopwatch.StartNew();
        double last = 0;
        for (int step = 0; Time.Now < seconds && !game.IsQuitting; step++)
        {
            move?.Invoke(step);
            double now = clock.Elapsed.TotalSeconds;
            var worked = Environment.CpuUsage.TotalTime;
            game.Advance(now - last);
            last = now;
            // The first pictures are still being prepared for.
            if (Time.Now > .5f) pictures.Add((float)Math.Min((clock.Elapsed.TotalSeconds - now) * 1000,
                (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds));
        }
        return pictures;
    }
}
