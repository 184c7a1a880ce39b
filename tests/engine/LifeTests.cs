/*
 * Checks the order in which components come to life and die, what a new parent does to a thing's
 * place, and how errors are counted and logged. Tests build things in Scene.Permanent, advance the
 * game with Run and often read the diary, into which Witness components write a line for each
 * callback. The diary is static, so the constructor empties it; xUnit makes a new instance, and
 * with it a new game, for each test. A test that provokes errors sets ExpectsErrors first.
 */
using System.Collections;
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class LifeTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private static readonly List<string> diary = [];

    public LifeTests() => diary.Clear();

    public void Dispose() => game.Dispose();

    private class Witness : Component
    {
        public Action? onAwake, onDestroy;
        protected internal override void Awake() { diary.Add($"{Name} Awake"); onAwake?.Invoke(); }
        protected internal override void OnEnable() => diary.Add($"{Name} OnEnable");
        protected internal override void Start() => diary.Add($"{Name} Start");
        protected internal override void OnDisable() => diary.Add($"{Name} OnDisable");
        protected internal override void OnDestroy() { diary.Add($"{Name} OnDestroy"); onDestroy?.Invoke(); }
    }

    /// <summary>
    /// Wakes before the mother although it is added after the child: the order counts for more than
    /// the sequence of adding.
    /// </summary>
    [Order(-1)]
    private sealed class EarlyWitness : Witness;

    [Fact]
    public void A_family_wakes_together_even_if_one_hides_another()
    {
        var family = new Template<Witness>("mother", (mother, parts) =>
        {
            var child = parts.Add<Witness>("child");
            parts.Add<EarlyWitness>("early");
            mother.onAwake = () => child.Transform.Active = false;
        });
        // The mother hides the child in her own Awake, yet the child still wakes; it misses
        // OnEnable and Start until it is shown again.
        var mother = Scene.Permanent.Create(family);
        Assert.Equal(["early Awake", "mother Awake", "child Awake", "early OnEnable", "mother OnEnable"], diary);

        diary.Clear();
        game.Run(steps: 1);
        Assert.Equal(["early Start", "mother Start"], diary);

        diary.Clear();
        mother.Transform.Children[0].Active = true;
        // Destroy takes effect in the next step. Until then the mother exists, and the child shown
        // just before still gets its OnEnable and Start ahead of the first OnDisable.
        mother.Transform.Destroy();
        Assert.True(mother.Exists());
        game.Run(steps: 1);
        Assert.False(mother.Exists());
        Assert.Equal(["child OnEnable", "child Start", "early OnDisable", "mother OnDisable", "child OnDisable"], diary[..5]);
        Assert.Equal(3, diary.Count(line => line.EndsWith("OnDestroy")));
    }

    [Fact]
    public void Nothing_comes_to_life_on_a_thing_that_says_goodbye()
    {
        var mother = Scene.Permanent.Create<Witness>("mother");
        mother.onDestroy = () =>
        {
            mother.Create(new Template<Witness>("late child", (_, _) => { }), under: mother);
            mother.StartRoutine(Haunt());
        };
        mother.Transform.Add("child").Add<Witness>().onDestroy = () => mother.Create(new Template<Witness>("late brother", (_, _) => { }), under: mother);
        mother.Transform.Destroy();
        game.Run(steps: 3);
        // A witness writes its line before onDestroy runs, so a late child's Awake or the
        // routine's boo would stand behind this one.
        Assert.Equal("mother OnDestroy", diary[^1]);

        static IEnumerator Haunt()
        {
            diary.Add("boo");
            yield break;
        }
    }

    [Fact]
    public void Who_is_let_go_by_a_dying_neighbour_lives_on()
    {
        var boat = Scene.Permanent.Create("boat");
        Transform[] riders = [boat.Add("one"), boat.Add("two")];
        // The riders leave only when the bench is already dying, yet they must survive the step
        // that ends the boat.
        boat.Add("bench").Add<Witness>().onDestroy = () => Array.ForEach(riders, rider => rider.SetParent(null));
        boat.Destroy();
        game.Run(steps: 1);
        Assert.All(riders, rider => Assert.True(rider.IsActive));
    }

    [Fact]
    public void Samples_can_be_read_while_scenes_are_built_side_by_side()
    {
        var samples = new Witness[2000];
        Parallel.For(0, samples.Length, i => samples[i] = new Template<Witness>("sample", (_, _) => { }).Sample);
        Assert.All(samples, sample => Assert.True(sample.Transform.Index >= 0));
    }

    [Fact]
    public void A_new_parent_changes_nothing_but_who_carries_the_thing()
    {
        var carrier = Scene.Permanent.Create("carrier", new(3, 1, -2));
        carrier.EulerAngles = new(0, 90, 0);
        carrier.LocalScale = new(2);
        var brick = Scene.Permanent.Create("brick", new(4, 0, 0));
        brick.EulerAngles = new(10, 200, 30);

        brick.SetParent(carrier);
        Near(new(4, 0, 0), brick.Position);
        Near(new(10, 200, 30), brick.EulerAngles);
        Near(Vector3.One, brick.Scale);

        carrier.Position += Vector3.UnitY;
        Near(new(4, 1, 0), brick.Position);

        brick.LocalPosition = new(0, 0, 1);
        Near(new(5, 2, -2), brick.Position);   // one unit ahead of a carrier twice as large that looks to the right

        // The brick already hangs on the carrier, so this would make a ring; it is refused and the
        // carrier stays without a parent.
        carrier.SetParent(brick);
        Assert.Null(carrier.Parent);

        // Angles are compared as plain numbers, so the same turn written as -160 instead of 200
        // would fail.
        static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{expected} expected, {actual} found");
    }

    private sealed class Stumbler : Component
    {
        /// <summary>
        /// The step number makes the text differ each time, so repeats cannot be recognised by the
        /// whole message alone.
        /// </summary>
        protected internal override void Update() => throw new InvalidOperationException($"at step {Time.Step}");
    }

    [Fact]
    public void An_error_in_every_step_is_said_once_and_what_happens_again_later_is_said_again()
    {
        game.ExpectsErrors = true;
        int lines = 0;
        Log.OnLine += line => lines += line.Kind == Log.ERROR ? 1 : 0;
        Scene.Permanent.Create<Stumbler>("stumbler");
        game.Run(steps: 150);
        Assert.Equal((150, 1), (Log.Errors, lines));

        // A warning does not use up the line of an error with the same text, so the count goes
        // from 1 to 2. Two seconds later the same error earns a third line, while the stumbler,
        // which never paused, stays silent.
        Log.Warning("no answer");
        Log.Error("no answer");
        Assert.Equal(2, lines);
        game.Run(seconds: 2);
        Log.Error("no answer");
        Assert.Equal(3, lines);
    }

    private sealed class Lonely : Component
    {
        public Transform friend = null!;
        protected internal override void Start() => friend.Position = default;
    }

    [Fact]
    public void A_field_that_the_set_forgot_is_named_first()
    {
        game.ExpectsErrors = true;
        Scene.Permanent.Create<Lonely>("hermit");
        game.Run(steps: 1);
        Assert.StartsWith("Permanent:hermit Lonely: friend is empty", Log.FirstError);
    }

    [Fact]
    public void An_error_ends_only_what_was_called()
    {
        game.ExpectsErrors = true;
        // The exception leaves onAwake during Create, which still returns; the error is logged
        // once and Start follows in the next step.
        var broken = Scene.Permanent.Create<Witness>("broken", before: w => w.onAwake = () => throw new InvalidOperationException("dropped"));
        game.Run(steps: 2);
        Assert.Equal(1, Log.Errors);
        Assert.Contains("broken", Log.FirstError);
        Assert.Contains("broken Start", diary);
    }
}
