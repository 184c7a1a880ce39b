namespace Mabbo;

/// <summary>Sits for a photograph: begins its movement so that it is well under way at the right moment.</summary>
public sealed class Sitter : Component, IFigureRole
{
    public string trigger;
    /// <summary>How far into its movement it is photographed, in seconds.</summary>
    public float moment;

    private FigureBody body;

    public void TakeBody(FigureBody body) => this.body = body;

    protected override void Start() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        yield return Wait.Seconds(Snapshot.SETTLING_SECONDS - moment);
        body.Puppet.Trigger(trigger);
    }
}

public static class SitterWords
{
    /// <summary>A figure in the middle of a movement when its photograph is taken.</summary>
    public static Sitter Pose(this SetBuilder set, Figure figure, string trigger, float moment, Vector3 at = default, float yaw = 180)
    {
        var sitter = set.Figure<Sitter>(figure, at, yaw);
        (sitter.trigger, sitter.moment) = (trigger, moment);
        return sitter;
    }
}
