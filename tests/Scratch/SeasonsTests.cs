/*
 * Tests the carousel that leads round a ring of four scenes and keeps the current one and its two
 * neighbours loaded. Lines logged about scenes go into a diary, so the tests can check the order
 * in which scenes are left, entered and loaded. Go empties the diary, starts a move and runs until
 * it has ended, so what stands there afterwards belongs to that move. Small sets at the end try a
 * ring of one and a ring with a scene that does not exist.
 */
using Diorama;
using Mabbo.Audio;
using Mabbo.Scratch;

namespace Mabbo.Tests;

/// <summary>The road from scene to scene, tried with four small ones.</summary>
public sealed class SeasonsTests : IDisposable
{
    /// <summary>
    /// The order is that of the ring, as the tests use the index modulo 4 to name a scene.
    /// </summary>
    private static readonly string[] seasons = ["Spring", "Summer", "Autumn", "Winter"];

    private readonly TestGame game = TestGame.Open<SeasonsSet>();
    private readonly List<string> diary = [];
    private readonly TransitionSystem carousel;

    public SeasonsTests()
    {
        carousel = game.Find<TransitionSystem>();
        Log.OnLine += line => { if (line.Kind == "scene") diary.Add(line.What.Replace("Scratch/", "")); };
        game.RunUntil(() => carousel.IsReady, within: 3);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Leaves out the permanent scene and the playset's own, which are loaded as well.
    /// </summary>
    private static IEnumerable<string> Loaded => Scene.All.Select(scene => scene.Name.Replace("Scratch/", "")).Where(seasons.Contains);

    private void Go(Action direction)
    {
        diary.Clear();
        direction();
        game.RunUntil(() => !carousel.IsTransitionInProgress, within: 3);
        game.Run(steps: 5);
    }

    [Fact]
    public void The_first_scene_plays_while_its_neighbours_come_one_after_the_other()
    {
        // The right neighbour comes first, then the left one, which lies round the end of the
        // ring. The exact list also shows that neither comes twice.
        Assert.Equal(["loaded Summer", "loaded Winter"], diary);
        Assert.Equal(["Spring", "Summer", "Winter"], Loaded.Order());
        Assert.Equal(SceneChangeState.InComplete, SpringSceneController.SceneChangeObservable.Value);
        // A neighbour is loaded but must not play yet.
        Assert.False(SummerSceneController.Instance!.IsActiveScene);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_lies_on_a_page_goes_with_it_and_is_back_where_it_was(bool isHeldBeforeCamera)
    {
        // The sheet belongs to Spring, once tied to the camera and once not; in both cases it must
        // leave the picture with its scene.
        var sheet = SpringSceneController.Instance!.Scene.Create<Canvas>("Sheet", before: canvas => canvas.Camera = isHeldBeforeCamera ? Camera.Main : null);
        var sticker = sheet.Transform.Add("Sticker").Add<Image>().Rect.Pin(Side.Middle, default, new(200));
        game.Run(steps: 2);
        Assert.Equal(sticker, Interfaces.At(Screen.Size / 2));
        Go(carousel.TransitionRight);
        Assert.Null(Interfaces.At(Screen.Size / 2));
        Go(carousel.TransitionLeft);
        Assert.Equal(sticker, Interfaces.At(Screen.Size / 2));
    }

    [Fact]
    public void Arrows_lead_round_the_ring_and_back_with_three_scenes_at_rest()
    {
        // Five steps lead once past the end of the ring: step 4 is Spring again and step 5 Summer.
        for (int i = 1; i <= 5; i++)
        {
            Go(carousel.TransitionRight);
            Check(i, from: i - 1);
        }
        for (int i = 4; i >= 0; i--)
        {
            Go(carousel.TransitionLeft);
            Check(i, from: i + 1);
        }

        void Check(int at, int from)
        {
            // For at 4 and from 3 this gives Spring now, Winter before and Autumn across, with the
            // camera back at 0.
            string now = seasons[at % 4], before = seasons[from % 4], across = seasons[(at + 2) % 4];
            // The old scene is told before the new one, and completion comes last; loading may be
            // noted in between.
            Assert.Equal([$"away {before}", $"in {now}"], diary[..2]);
            Assert.Equal($"complete {now}", diary[^1]);
            Assert.Equal(seasons.Where(season => season != across), Loaded.OrderBy(name => Array.IndexOf(seasons, name)));
            Assert.Equal(at % 4, carousel.CurrentTransitionIndex);
            Assert.Equal(from % 4, carousel.PreviousTransitionIndex);
            Assert.Equal(at % 4 * 50, Camera.Main.Transform.Position.X, tolerance: .001f);
        }
    }

    [Fact]
    public void The_view_travels_on_beyond_the_last_scene_and_comes_from_before_the_first()
    {
        // Goes to Winter, index 3, so that the next step to the right crosses the end of the ring.
        Go(carousel.TransitionLeft);
        float furthest = 0;
        carousel.OnTransitionProgress += _ => furthest = MathF.Max(furthest, carousel.FloatTransitionValue);
        carousel.TransitionRight();
        carousel.TransitionRight(); // one at a time
        bool wasBefore = false;
        while (carousel.IsTransitionInProgress)
        {
            // The value climbs from 3 to about 3.6, then drops by the four scenes of the ring to
            // about -.4 and climbs on to 0, so the view never runs back through the scenes
            // between.
            wasBefore |= carousel.FloatTransitionValue is < 0 and > -.6f;
            game.Run(steps: 1);
        }
        Assert.InRange(furthest, 3.5f, 3.7f);
        Assert.True(wasBefore);
        // Had the second request counted as well, this would be 1.
        Assert.Equal(0, carousel.CurrentTransitionIndex);
    }

    [Fact]
    public void Something_invites_the_child_after_eight_idle_seconds_until_it_leaves()
    {
        var tree = SpringSceneController.Instance!.tree.Transform;
        game.Run(seconds: 7.9f);
        Assert.Equal(0, tree.Position.Y);
        // 7.9 and .3 make 8.2 seconds, so the two checks lie just before and just after the
        // eighth.
        game.Run(seconds: .3f);
        Assert.True(tree.Position.Y > 0);

        Go(carousel.TransitionRight);
        game.Run(seconds: 6);
        Assert.Equal(0, tree.Position.Y);
    }

    [Fact]
    public void Leaving_the_playset_tells_the_scene_and_stops_whoever_is_still_on_the_way()
    {
        // Summer is being entered when the playset is replaced, and the diary is cleared after
        // that start. The first scene to be told away is therefore Summer, not Spring.
        carousel.TransitionRight();
        diary.Clear();
        Scene.LoadAlone("Scratch/Winter");
        game.Run(seconds: 1);
        Assert.Equal("away Summer", diary.First(line => !line.Contains("loaded")));
        Assert.Equal(["Winter"], Loaded);
        // Instance and observable are static and outlive the scene, so they must be reset when it
        // goes.
        Assert.Equal((null, SceneChangeState.None), (SummerSceneController.Instance, SummerSceneController.SceneChangeObservable.Value));
        Assert.Equal(SceneChangeState.InComplete, WinterSceneController.SceneChangeObservable.Value);
        Assert.Equal(0, Camera.Main.Transform.Position.X);
    }

    private sealed class RingOfOne : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("Scratch/Winter");
    }

    [Fact]
    public void Where_there_is_only_one_scene_nothing_leads_away_from_it()
    {
        Scene.LoadAlone(nameof(RingOfOne));
        game.RunUntil(() => TransitionSystem.Instance is { IsReady: true, SceneCount: 1 }, within: 3);
        diary.Clear();
        TransitionSystem.Instance!.TransitionRight();
        TransitionSystem.Instance.TransitionLeft();
        game.Run(seconds: 1);
        // Not even an away may be noted, or the one scene would have been told to stop.
        Assert.Empty(diary);
        Assert.True(WinterSceneController.Instance!.IsActiveScene);
    }

    private sealed class HoledRing : SceneSet
    {
        /// <summary>
        /// Seen from Spring, the missing scene is the right neighbour and Winter the left one, so
        /// one way is blocked and the other open.
        /// </summary>
        protected override void Build(SetBuilder set) => set.Carousel("Scratch/Spring", "Scratch/Atlantis", "Scratch/Winter");
    }

    [Fact]
    public void A_neighbour_that_cannot_come_is_fetched_again_and_the_child_stays_where_it_is()
    {
        game.ExpectsErrors = true;
        Scene.LoadAlone(nameof(HoledRing));
        game.RunUntil(() => TransitionSystem.Instance is { IsReady: true, SceneCount: 3 }, within: 3);
        diary.Clear();
        TransitionSystem.Instance!.TransitionRight();
        game.Run(seconds: 1);
        Assert.Empty(diary);
        Assert.Equal(0, TransitionSystem.Instance.CurrentTransitionIndex);
        TransitionSystem.Instance.TransitionLeft();
        game.Run(seconds: 2);
        Assert.Equal(SceneChangeState.InComplete, WinterSceneController.SceneChangeObservable.Value);
    }

    [Fact]
    public void Whoever_stumbles_on_the_way_does_not_keep_the_child_between_two_scenes()
    {
        game.ExpectsErrors = true;
        carousel.OnTransitionTo += _ => throw new InvalidOperationException("stumbles");
        carousel.OnTransitionProgress += _ => throw new InvalidOperationException("falls");
        // Sits on the first scene's own event, so the first move meets all three exceptions and
        // the second only the two of the carousel. Both moves must still arrive, at Summer and
        // then Autumn.
        carousel.Transitions[0]!.OnTransitionAway += () => throw new InvalidOperationException("stays");
        Go(carousel.TransitionRight);
        Go(carousel.TransitionRight);
        Assert.Equal(SceneChangeState.InComplete, AutumnSceneController.SceneChangeObservable.Value);
    }

    /// <summary>
    /// The list is static, so the listeners of all scenes write into the same one and their order
    /// can be compared. Each test that reads it has to clear it first.
    /// </summary>
    private sealed class Listener : AbstractSceneAudioPlayer
    {
        public static readonly List<string> heard = [];
        /// <summary>
        /// Three characters from the middle of the id stand for it; an id shorter than seven would
        /// throw.
        /// </summary>
        public override void PlayBackgroundMusic(string id) => heard.Add($"music {id[4..7]}");
        public override void StopBackgroundMusic(string id) => heard.Add($"no music {id[4..7]}");
        public override void PlayAmbientLoop(string id) => heard.Add($"surroundings {id[4..7]}");
        public override void StopAmbientLoop(string id) => heard.Add($"no surroundings {id[4..7]}");
        public override void SetSceneEnvironment(SceneEnvironment env) { }
    }

    [Fact]
    public void Music_and_surroundings_change_with_the_scene_and_end_with_the_playset()
    {
        // A slot can be null, and then it gets no listener.
        foreach (var data in carousel.Transitions) data?.audioPlayer = data.Transform.Add<Listener>();
        Listener.heard.Clear();
        Go(carousel.TransitionLeft);
        carousel.NavigateHome();
        Scene.LoadAlone("Scratch/Summer");
        game.Run(seconds: 1);
        // The first pair ends Spring, the second starts Winter with the surroundings before the
        // music, and the last ends Winter when the playset is left.
        Assert.Equal(["no music gth", "no surroundings emb", "surroundings sno", "music sno", "no music sno", "no surroundings sno"], Listener.heard);
    }
}
