/*
 * Follows requests for a scene through the loading scene until the wanted one is revealed, also
 * when they are doubled, broken off or bound to fail. The constructor starts the game loader
 * first, because the tests fetch their services from the container. Lines logged about scenes go
 * into a diary, from which a test can tell how often something was loaded.
 */
using Diorama;
using Mabbo.Scratch;
using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.Tests;

/// <summary>The road through the loading scene, from its request to the reveal.</summary>
public sealed class LoadingTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];

    public LoadingTests()
    {
        QVZ_GameLoader.InitializeGameLoader();
        Log.OnLine += line => { if (line.Kind == "scene") diary.Add(line.What.Replace("Scratch/", "")); };
    }

    public void Dispose() => game.Dispose();

    private static void Load(string scene) => ServiceContainer.GetService<ISceneLoadingService>()!.LoadScene(scene, true, false, null);

    /// <summary>
    /// The name alone is not enough: the new scene can be the main one while the loading scene is
    /// still there.
    /// </summary>
    private void RunUntilRevealed(string scene) =>
        game.RunUntil(() => Scene.Main.Name == scene && !Scene.All.Any(s => s.Name == SceneLoader.SceneName), within: 8);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_playset_is_revealed_when_its_first_scene_can_be_played(bool isExpected)
    {
        // Once the scene is announced beforehand, once it comes as a surprise; the outcome must be
        // the same.
        if (isExpected) Scene.Expect("Seasons");
        game.Run(steps: 30);
        Load("Seasons");
        game.RunUntil(() => SceneLoader.Instance != null, within: 1);
        int completions = 0;
        SceneLoader.Instance!.OnComplete += () =>
        {
            completions++;
            // Checked inside the handler, because the order matters: the first scene must have
            // arrived before completion is announced.
            Assert.Equal(SceneChangeState.InComplete, SpringSceneController.SceneChangeObservable.Value);
        };
        Load("Seasons"); // a double tap
        RunUntilRevealed("Seasons");
        Assert.Equal(1, completions);
        Assert.Single(diary, line => line == "loaded Seasons");
        // Spring with its two neighbours in the ring; Autumn lies opposite and is not loaded.
        Assert.Equal(["Permanent", "Seasons", "Spring", "Summer", "Winter"], Scene.All.Select(s => s.Name.Replace("Scratch/", "")));
    }

    [Fact]
    public void Home_leads_back_even_while_the_playset_is_still_coming()
    {
        ServiceContainer.GetService<INavigationService>()!.PushNavigationCommand(new SceneNavigationCommand(() => Load("Scratch/Winter")));
        Load("Seasons");
        game.Run(steps: 6);
        // Popping runs the command pushed above, so Winter is requested while Seasons is on its
        // way.
        ServiceContainer.GetService<INavigationService>()!.PopNavigationCommand();
        RunUntilRevealed("Scratch/Winter");
        Assert.Equal(["Permanent", "Scratch/Winter"], Scene.All.Select(s => s.Name));
        Assert.Equal(SceneChangeState.InComplete, WinterSceneController.SceneChangeObservable.Value);
    }

    [Fact]
    public void A_playset_that_was_opened_alone_leads_home_to_the_menu()
    {
        Scene.LoadAlone("Seasons");
        game.RunUntil(() => TransitionSystem.Instance is { IsReady: true }, within: 5);
        // No navigation command was pushed here, so the way home has to end at the main menu.
        TransitionSystem.Instance!.NavigateHome();
        RunUntilRevealed(MainMenu.SceneName);
    }

    [Fact]
    public void What_cannot_come_ends_in_the_menu()
    {
        game.ExpectsErrors = true;
        Load("Atlantis");
        game.RunUntil(() => Scene.FindAnywhere<UserDialogView>() != null, within: 3);
        Scene.FindAnywhere<UserDialogView>()!.PositiveButtonPressed();
        RunUntilRevealed(MainMenu.SceneName);
    }

    [Fact]
    public void The_back_key_leads_to_the_menu_at_any_moment_of_the_way()
    {
        // Twelve moments, from 0 to 220 steps after the request, all in the same game, so each
        // round also starts from what the last one left.
        for (int moment = 0; moment < 240; moment += 20)
        {
            MainMenu.LoadScene("Seasons", true, false, MainMenu.SceneName, null);
            game.Run(steps: moment);
            game.Press("Escape");
            RunUntilRevealed(MainMenu.SceneName);
            // Gives a scene that arrives late the time to show up in the list.
            game.Run(steps: 60);
            Assert.Equal(["Permanent", MainMenu.SceneName], Scene.All.Select(s => s.Name));
        }
    }
}
