namespace Mabbo.Scratch;

/// <summary>The smallest scene there is: a lawn, and Zindle, who takes a walk on it.</summary>
public sealed class StrollSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
        set.Light(Moods.Garden);
        set.Place(Meadow.Ground);
        var zindle = set.Place<SCRATCH_VodoRiderSceneController>().zindle = set.Figure<MabboTottle>(Hobbins.Zindle);
        var lawn = set.Place<AgentBounds>("In the picture");
        (lawn.width, lawn.depth) = (14, 5);
        zindle.Transform.Add<SteeredAiAgent>(agent => (agent.Behavior, agent.Bounds) = (AiAgent.SteeringBehavior.None, lawn));
    }
}
