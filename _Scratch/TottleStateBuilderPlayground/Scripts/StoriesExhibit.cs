/*
 * Sets the stage for StateBuilderTestSceneController, fills its public fields and puts up a row of
 * stars. A tap on a star calls one of the controller's examples, in the order of the array.
 */
namespace Mabbo.Scratch;

/// <summary>Four stars: each tells Zindle and Tobble a longer story than the one before.</summary>
public sealed class StoriesExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var stories = set.Place<StateBuilderTestSceneController>();
        stories.zindle = set.Figure<MabboTottle>(Hobbins.Zindle, new(-3, 0, 0));
        stories.tobble = set.Figure<MabboTottle>(Hobbins.Tobble, new(2, 0, 0));
        var lawn = set.Place<AgentBounds>("In the picture");
        (lawn.width, lawn.depth) = (14, 5);
        stories.zindle.Transform.Add<SteeredAiAgent>(agent => (agent.Behavior, agent.Bounds) = (AiAgent.SteeringBehavior.None, lawn));
        (stories.centerStage, stories.stageLeft, stories.stageRight) =
            (set.Spot("Middle", new(0, 0, 1)), set.Spot("Left", new(-5, 0, 2)), set.Spot("Right", new(5, 0, 2)));
        set.Place(Furniture.Chair(Palette.Coral, 1.25f), new(6, 0, 3), yaw: 180);
        // The seat is a thing apart from the chair and shares its place and turn by number only,
        // so move both together.
        stories.chairAttachPoint = set.Place<AttachPoint>("Seat", new(6, 1.25f, 2.9f), yaw: 180);
        stories.chairAttachPoint.BecomeSeat();
        stories.tobble.AddAttachPoints([stories.chairAttachPoint]);

        Action[] all = [stories.SimpleBuilderExample, stories.ComplexBuilderExample, stories.ComplexSequencerExample, stories.CustomBuilderExample];
        for (int i = 0; i < all.Length; i++)
        {
            // A variable for each pass: had the lambda caught i itself, every tap would ask for
            // all[4], past the end.
            var story = all[i];
            // Four stars stand at x -3.6, -1.2, 1.2 and 3.6, with 0 in their middle; another
            // number of stars needs another offset.
            set.Place(Toys.Star().As<Story>((star, _) => star.OnTap += _ => story()), new(i * 2.4f - 3.6f, .8f, -5), scale: .8f);
        }
    }

    private sealed class Story : AbstractTappable
    {
        protected override void HandleTap() => this.Wobble();
    }
}
