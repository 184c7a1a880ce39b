/*
 * Checks that a scene opened by itself calls HandleTransitionIn only after the components in it
 * have had their Start. The director notes what it finds at that moment, and the test reads the
 * note.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class SceneControllerTests
{
    private sealed class Toy : Component
    {
        public bool isAtHome;
        protected override void Start() => isAtHome = true;
    }

    private sealed class Director : AbstractSceneController<Director>
    {
        public bool foundToyAtHome;
        public override void HandleTransitionIn() => foundToyAtHome = Scene.Find<Toy>()!.isAtHome;
        public override void HandleTimeOut() { }
    }

    private sealed class LonelySet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            // The director is placed before the toy, so a transition run straight from its own
            // start could meet a toy that has not started.
            set.Place<Director>();
            set.Place<Toy>();
        }
    }

    [Fact]
    public void A_scene_opened_alone_begins_when_everything_in_it_is_at_home()
    {
        using var game = TestGame.Open<LonelySet>();
        Assert.True(game.Find<Director>().foundToyAtHome);
    }
}
