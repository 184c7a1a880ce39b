/*
 * Times steps of a scene in which figures steer round an obstacle. PromenadeSet places the
 * obstacle and the figures; Run lets the scene tick for a while, sets the figures wandering and
 * only then measures.
 */
using Diorama;
using Mabbo.Tottle;
using Mabbo.Tottle.AI;

namespace Mabbo.Bench;

/// <summary>Figures that stroll about among obstacles, as many as no scene has.</summary>
public sealed class SteeringSpeed : Command
{
    private const int count = 20;
    private const float most = .5f;

    public override string About => $"times a step with {count} figures that steer their way; it must stay below {most} ms";

    private sealed class PromenadeSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            var tree = set.Place<Mabbo.AI.AgentObstacle>();
            for (int i = 0; i < count; i++)
            {
                // A grid of five columns and four rows, 4 apart: figure 7 is a Tobble at x = 0, z
                // = -2.
                var figure = set.Figure<MabboTottle>(i % 2 == 0 ? Hobbins.Zindle : Hobbins.Tobble, new(i % 5 * 4 - 8, 0, i / 5 * 4 - 6));
                figure.Transform.Add<SteeredAiAgent>(agent => agent.AddObstacle(tree));
            }
        }
    }

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        game.Show(new PromenadeSet());
        // These ticks come before the measurement, so that the work of starting the scene stays
        // out of it.
        for (int i = 0; i < 300; i++) game.Tick();

        foreach (var figure in Scene.Main.FindAll<MabboTottle>()) figure.Wander(duration: 1000);
        return TimeSteps(game).Milliseconds < most ? 0 : 1;
    }
}
