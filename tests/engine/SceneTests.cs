/*
 * Checks how scenes are loaded beside others, loaded alone and built ahead of need. The nested
 * SceneSets are those scenes: their Build fills them, and they are asked for by the name in the
 * attribute or by the class name without Set. Load and LoadAlone hand back a SceneLoading at once,
 * whose Scene or Failure is read after the game has run at least one step.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private sealed class Guest : Component
    {
        /// <summary>
        /// Keeps the main camera's place at the moment of Start, since another camera may be the
        /// main one afterwards.
        /// </summary>
        public Vector3 cameraAtStart;
        protected internal override void Start() => cameraAtStart = Camera.Main.Transform.Position;
    }

    [SceneName("SCN_Island")]
    internal sealed class IslandSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5, -20), lookAt: Vector3.Zero);
            set.Place<Guest>("guest", new(1, 0, 0));
            // Hidden while the set is still being built, which must not raise OnHiding.
            set.Spot("treasure").Active = false;
            set.Spot("shell", new(Dice.Range(-5f, 5f), 0, 0));
        }
    }

    internal sealed class WreckSet : SceneSet
    {
        protected override void Build(SetBuilder set) => throw new InvalidOperationException("sunk");
    }

    [Fact]
    public void A_neighbour_stands_where_it_is_told_and_starts_with_the_camera_at_its_own_place()
    {
        var home = Camera.Main.Transform.Position;
        var loading = Scene.Load("SCN_Island", at: new(50, 0, 0));
        game.Run(steps: 2);
        var guest = loading.Scene!.Find<Guest>()!;
        Assert.Equal(new(51, 0, 0), guest.Transform.Position);
        // During the guest's Start the main camera is that of his own scene, moved along by 50;
        // afterwards it is again the one from before.
        Assert.Equal(new(50, 5, -20), guest.cameraAtStart);
        Assert.Equal(home, Camera.Main.Transform.Position);
        Assert.Same(Scene.Permanent, Scene.Main);
    }

    [Fact]
    public void What_a_set_hides_is_no_news_to_the_game()
    {
        var hidden = new List<string>();
        Transform.OnHiding += thing => hidden.Add(thing.Name);
        Scene.Load("SCN_Island");
        game.Run(steps: 2);
        Assert.Empty(hidden);
    }

    [Fact]
    public void Chance_strews_a_scene_the_same_way_each_time_and_leaves_the_game_alone()
    {
        Dice.Seed = 3;
        float next = Dice.Value;
        // Begins the same series again, so next is what the game must draw even after two sets
        // have used Dice in their Build.
        Dice.Seed = 3;
        SceneLoading[] islands = [Scene.Load("SCN_Island"), Scene.Load("SCN_Island")];
        game.Run(steps: 1);
        Assert.Equal(next, Dice.Value);
        Assert.Equal(islands[0].Scene!.Find("shell")!.Position, islands[1].Scene!.Find("shell")!.Position);
    }

    internal sealed class HarbourSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Scene.LeadsTo = "SCN_Island";
            set.Place<Guest>("sailor");
        }
    }

    internal sealed class DesertSet : SceneSet
    {
        /// <summary>
        /// Never returns, so whoever waits for this set to be finished hangs.
        /// </summary>
        protected override void Build(SetBuilder set)
        {
            while (true) set.Spot("grain of sand");
        }
    }

    [Fact]
    public void What_is_expected_is_built_unseen_with_what_it_leads_to_and_comes_when_it_is_asked_for()
    {
        var loaded = new List<string>();
        Scene.OnLoaded += scene => loaded.Add(scene.Name);
        // Building ahead raises no OnLoaded, however long the game runs. When the scenes are asked
        // for, one step is enough for all three, and the second SCN_Island has to be a scene of
        // its own.
        Scene.Expect("Harbour");
        game.Run(steps: 60);
        Assert.Empty(loaded);
        SceneLoading harbour = Scene.Load("Harbour"), island = Scene.Load("SCN_Island"), another = Scene.Load("SCN_Island");
        game.Run(steps: 1);
        Assert.Equal(["Harbour", "SCN_Island", "SCN_Island"], loaded);
        Assert.NotSame(island.Scene, another.Scene);
        Assert.Single(harbour.Scene!.FindAll<Guest>());
    }

    [Fact]
    public void Nobody_waits_for_what_was_expected_and_forgotten()
    {
        Scene.Expect("Desert");
        game.Run(steps: 5);
        Scene.Expect("Harbour");
        var harbour = Scene.Load("Harbour");
        game.Run(steps: 1);
        Assert.Equal("Harbour", harbour.Scene?.Name);
        Scene.Expect("Desert");
        game.Run(steps: 5); // the game closes, and the next one opens, while the sand still trickles
    }

    [Fact]
    public void A_scene_loaded_alone_takes_the_others_place()
    {
        game.ExpectsErrors = true;
        var events = new List<string>();
        // Stands first among the listeners, so its exception would cut off those behind it if they
        // were called as one.
        Scene.OnLoaded += _ => throw new InvalidOperationException("Even if one listener stumbles, the others hear it");
        Scene.OnLoaded += scene => events.Add($"loaded {scene}");
        Scene.OnUnloaded += scene => events.Add($"unloaded {scene}");
        Scene.OnMainChanged += scene => events.Add($"main {scene}");

        var first = Scene.Load("SCN_Island");
        game.Run(steps: 1);
        var guest = first.Scene!.Find<Guest>()!;
        guest.Create(new Template<Guest>("second guest", (_, _) => { }));
        var keepsake = Scene.Permanent.Create("keepsake");
        Scene.LoadAlone("SCN_Island");
        game.Run(steps: 1);

        // The first line comes from the ordinary load. With LoadAlone the old scene goes, then the
        // main scene changes, and only then is the new one announced.
        Assert.Equal(["loaded SCN_Island", "unloaded SCN_Island", "main SCN_Island", "loaded SCN_Island"], events);
        Assert.False(guest.Exists());
        // The guest is already gone, so what he creates must not remain: the single guest found
        // below is the new island's own, and the second guest went with the old scene.
        guest.Create(new Template<Guest>("late guest", (_, _) => { }));
        Assert.True(keepsake.Exists());
        Assert.Single(Scene.FindAllAnywhere<Guest>());
        Assert.Equal(new(0, 5, -20), Camera.Main.Transform.Position);
    }

    [Fact]
    public void A_scene_loaded_alone_does_not_wait_for_those_that_it_sends_away()
    {
        var loaded = new List<string>();
        Scene.OnLoaded += scene => loaded.Add(scene.Name);
        Scene.Load("Harbour");
        Scene.LoadAlone("SCN_Island");
        game.Run(steps: 1);
        // Harbour was asked for first, yet the scene that replaces it must be the first to be
        // announced.
        Assert.Equal("SCN_Island", loaded[0]);
    }

    [Theory]
    [InlineData("Wreck", "sunk")]
    [InlineData("Nowhere", "There is no scene")]
    [InlineData("SCN_Island/../Beach", "There is no scene")]
    public void A_scene_that_cannot_be_loaded_says_why(string name, string reason)
    {
        game.ExpectsErrors = true;
        var loading = Scene.LoadAlone(name);
        game.Run(steps: 1);
        Assert.True(loading.IsDone);
        Assert.Contains(reason, loading.Failure!.Message);
        // A LoadAlone that fails leaves the main scene as it was.
        Assert.Same(Scene.Permanent, Scene.Main);
    }
}
