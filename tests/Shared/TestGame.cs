using Diorama;

namespace Mabbo.Tests;

/// <summary>A whole game without a window, stepped as fast as the machine can, with the same result each time.</summary>
public sealed partial class TestGame : IDisposable
{
    /// <summary>Played again with other chances, a test must still pass: CHANCE=7 ./test</summary>
    private static readonly int otherChance = int.TryParse(Environment.GetEnvironmentVariable("CHANCE"), out int number) ? number : 0;

    private readonly Game game;

    // Its many warnings, such as of services that no test needs, would bury what has failed; an error fails its test.
    static TestGame() => Console.SetError(TextWriter.Null);

    private TestGame(int seed, (int, int)? size) => game = new Game(new GameOptions
    {
        Headless = true,
        IsFresh = true,
        Repeatable = true,
        Seed = seed + otherChance,
        Size = size,
        Rooms = ["Mabbo.Core", "Scratch", typeof(TestGame).Assembly.GetName().Name!],
    });

    /// <summary>A game with nothing in it but the permanent scene.</summary>
    public static TestGame Empty(int seed = 1, (int, int)? size = null) => new(seed, size);

    /// <summary>Opens a scene and waits until it is awake.</summary>
    public static TestGame Open<TSet>(int seed = 1, (int, int)? size = null) where TSet : SceneSet => Open(typeof(TSet), seed, size);

    public static TestGame Open(Type set, int seed = 1, (int, int)? size = null) => Show((SceneSet)Activator.CreateInstance(set)!, seed, size);

    public static TestGame Show(SceneSet set, int seed = 1, (int, int)? size = null)
    {
        var test = new TestGame(seed, size);
        test.game.Show(set);
        test.Run(steps: 1);
        return test;
    }

    /// <summary>An error was expected: the test does not fail for it.</summary>
    public bool ExpectsErrors { get; set; }

    public Scene Scene => Scene.Main;

    public T Find<T>() where T : class =>
        Scene.FindAnywhere<T>(withInactive: true) ?? throw new InvalidOperationException($"Nobody on the stage is a {typeof(T).Name}");

    public void Run(float seconds) => Run((int)MathF.Round(seconds * 60));

    public void Run(int steps)
    {
        for (int i = 0; i < steps; i++) game.Tick();
    }

    /// <summary>Presses a key for a moment.</summary>
    public void Press(string key)
    {
        InputFeed.KeyDown(key);
        Run(steps: 1);
        InputFeed.KeyUp(key);
        Run(steps: 1);
    }

    /// <summary>Steps until something is true, and fails if that takes too long.</summary>
    public void RunUntil(Func<bool> condition, float within)
    {
        for (int i = 0; i < within * 60; i++)
        {
            if (condition()) return;
            game.Tick();
        }
        Assert.True(condition(), $"Did not happen within {within} s");
    }

    public void Dispose()
    {
        string? error = ExpectsErrors ? null : Log.FirstError;
        game.Dispose();
        if (error != null) Assert.Fail(error);
    }
}
