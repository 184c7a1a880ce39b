/*
 * Plays the main menu with a simulated finger and checks the row of tiles, the drifting scenery,
 * the age gate and the back key. The constructor opens the menu, listens to the shelf and lets
 * half a second pass. From then on settled holds the indexes that the shelf reports, in order.
 * Drag and Tile are the tools of most tests: one moves the row and waits for it to rest, the other
 * finds a tile by its index in the current main scene.
 */
using System.Numerics;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;

namespace Mabbo.Tests;

public sealed class MainMenuTests : IDisposable
{
    private const float middle = 960, height = 600;

    private readonly TestGame game = TestGame.Open<MainMenuSet>();
    private readonly CoverFlowView shelf;
    private readonly List<float> settled = [];

    public MainMenuTests()
    {
        QVZ_GameLoader.InitializeGameLoader();
        shelf = game.Find<CoverFlowView>();
        shelf.layout.OnCurrentIndexSet += settled.Add;
        game.Run(seconds: .5f);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Single throws if no tile or more than one has the index. Only the tiles near the middle
    /// exist, so a far index cannot be asked for.
    /// </summary>
    private static AbstractCoverFlowCell Tile(int index) => Scene.Main.FindAll<AbstractCoverFlowCell>().Single(tile => tile.Index == index);

    /// <summary>
    /// Dragging to the left leafs forwards. The .6 s after lifting let the row come to rest before
    /// a test reads settled or a position.
    /// </summary>
    private void Drag(float from, float to, float seconds = .4f)
    {
        game.Finger.Press(new Vector2(from, height));
        game.Finger.MoveTo(new Vector2(to, height), seconds);
        game.Finger.Lift();
        game.Run(seconds: .6f);
    }

    [Fact]
    public void Leafing_settles_on_a_tile_and_goes_round()
    {
        Drag(from: 1300, to: 600);
        Assert.Equal([1f], settled);
        Assert.Equal(0, Tile(1).Transform.LocalPosition.X, tolerance: .01f);

        // The first drag back leads from 1 to 0, the second past the beginning to 12, the last
        // index. The five tiles are then 12 with two neighbours on either side: 10, 11, 0 and 1.
        Drag(from: 600, to: 1300);
        Drag(from: 600, to: 1300);
        Assert.Equal([1f, 0f, 12f], settled);
        Assert.Equal([0, 1, 10, 11, 12], Scene.Main.FindAll<AbstractCoverFlowCell>().Select(tile => tile.Index).Order());
    }

    [Fact]
    public void The_row_follows_a_slow_finger_from_its_first_movement()
    {
        game.Finger.Press(new Vector2(1300, height));
        float before = Tile(0).Transform.LocalPosition.X;
        // The finger stays down and goes 10 units in each step. The tile must move in every one of
        // them, so a dead zone at the start of a drag would fail at x = 1290.
        for (float x = 1290; x > 900; x -= 10)
        {
            game.Finger.MoveTo(new Vector2(x, height), seconds: .1f);
            float now = Tile(0).Transform.LocalPosition.X;
            Assert.True(now < before, $"at {x} the tile stood still");
            before = now;
        }
    }

    [Fact]
    public void An_empty_shelf_can_be_leafed_through()
    {
        // With no products there is no index to settle on: the drag must neither throw nor report
        // one.
        shelf.data.Clear();
        shelf.UpdateProductDataOrder();
        Drag(from: 1300, to: 600);
        Assert.Empty(settled);
    }

    [Fact]
    public void A_tap_brings_a_side_tile_to_the_middle_and_opens_the_middle_one()
    {
        LeadToPlayroom(shelf);
        game.Finger.Tap(Tile(1));
        game.Run(seconds: .6f);
        // One tap reports two indexes, 0 where the row stood and then 1. The scene is still the
        // menu, because a tile at the side is only brought to the middle.
        Assert.Equal([0f, 1f], settled);
        Assert.Equal(MainMenu.SceneName, Scene.Main.Name);

        game.Finger.Tap(Tile(1));
        game.RunUntil(() => Scene.Main.Name == Playroom.SceneName, within: 5);

        // The back key leads home, where the same tile is in the middle.
        game.Run(seconds: 3);
        game.Press("Escape");
        game.RunUntil(() => Scene.Main.Name == MainMenu.SceneName, within: 5);
        game.Run(seconds: .5f);
        Assert.Equal(0, Tile(1).Transform.LocalPosition.X, tolerance: .01f);

        // It can be tapped before the loading picture has quite faded.
        LeadToPlayroom(game.Find<CoverFlowView>());
        game.RunUntil(() => SceneLoader.Instance!.canvasGroup.Alpha < .4f, within: 2);
        game.Finger.Tap(Tile(1));
        game.RunUntil(() => Scene.Main.Name == Playroom.SceneName, within: 5);

        static void LeadToPlayroom(CoverFlowView shelf)
        {
            shelf.data[1].sceneName = Playroom.SceneName;
            // The tile exists already, so it is handed the changed entry itself.
            Tile(1).SetData(shelf.data[1]);
        }
    }

    [Fact]
    public void The_land_never_comes_apart_however_long_it_drifts()
    {
        game.Run(seconds: 240);
        foreach (var strip in Scene.Main.FindAll<MainMenuSceneryLayer>().Where(strip => strip.Transform.IsActive))
        {
            // Sorting puts neighbours side by side, whichever element is leftmost by now. With a
            // width of 10 the leftmost must lie between -15 and -5, and each following one 10
            // further on, or a gap or overlap would show.
            float[] places = [.. strip.parallaxingElements.Select(element => element.Transform.LocalPosition.X).Order()];
            float width = strip.parallaxingElements[0].Width;
            Assert.InRange(places[0], -1.5f * width, -.5f * width);
            for (int i = 1; i < places.Length; i++) Assert.Equal(width, places[i] - places[i - 1], tolerance: 1e-4f);
        }
    }

    [Fact]
    public void The_back_key_closes_the_gate_and_only_then_asks_whether_to_quit()
    {
        game.Finger.Tap(game.Find<MainMenu>().parentCenterButton);
        game.Run(seconds: .5f);
        Drag(from: 1300, to: 600);
        Assert.Empty(settled); // the shelf stays where it is behind the gate
        // The first press may only close the gate. The dialog about quitting must wait for the
        // second.
        game.Press("Escape");
        Assert.False(game.Find<AgeGate>().ageGateUI.Active);
        Assert.Null(Scene.FindAnywhere<UserDialogView>());
        game.Press("Escape");
        Assert.NotNull(Scene.FindAnywhere<UserDialogView>());
    }

    [Fact]
    public void The_end_of_a_flick_is_no_tap_and_a_sleeping_playset_stays_asleep()
    {
        // The tile leads to a real scene first, so a flick mistaken for a tap would leave the menu
        // and fail the last assertion. The second flick ends in the middle of the screen.
        shelf.data[0].sceneName = Playroom.SceneName;
        Tile(0).SetData(shelf.data[0]);
        Drag(from: middle, to: middle + 300, seconds: .1f);
        Drag(from: middle + 300, to: middle, seconds: .1f);
        // Now the tile is tapped properly but names a scene other than the playroom, and the menu
        // must stay for the whole second.
        Tile(0).SetData(new IAPProductData { iapProductId = IAPProductID.BoatTrip, sceneName = "Nowhere" });
        game.Finger.Tap(Tile(0));
        game.Run(seconds: 1);
        Assert.Equal(MainMenu.SceneName, Scene.Main.Name);
    }
}

/// <summary>
/// An empty scene for tiles to lead to. Its name is a constant because an attribute takes nothing
/// else, and the tests compare Scene.Main.Name with it.
/// </summary>
[SceneName(SceneName)]
public sealed class Playroom : SceneSet
{
    public const string SceneName = "SCN_TestPlayroom";

    protected override void Build(SetBuilder set) { }
}
