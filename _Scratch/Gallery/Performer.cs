namespace Mabbo.Scratch;

/// <summary>A figure that shows one movement after the other, with a breath between them.</summary>
public sealed class Performer : Component, IFigureRole
{
    /// <summary>Movements, or parts of their names; none for everything that a figure can do by itself.</summary>
    public string[] program = [];
    /// <summary>What it is all the while: sitting, holding something.</summary>
    public string[] always = [];
    public int first;
    /// <summary>How far the head turns to the left, in degrees.</summary>
    public float look;
    /// <summary>What flies up wherever it lands.</summary>
    public ParticleSystem? splash;

    private FigureBody body;

    public void TakeBody(FigureBody body) => this.body = body;

    protected override void Start()
    {
        foreach (string state in always) body.Puppet.Set(state, true);
        body.Puppet.Set("HeadRotationHorizontalAmount", look / 90);
        body.Puppet.SetLayerWeight(AnimationId.HeadRotationLayerWeight, 1);
        StartRoutine(Perform());
    }

    private IEnumerator Perform()
    {
        var clips = body.Puppet.Repertoire.Clips.OfType<FigureClip>()
            .Where(clip => clip.Layer == 0 && clip.On != null
                && (program.Contains(clip.Name) || !clip.IsVariant
                    && (program.Length == 0 ? CanAlways(clip) : program.Any(word => word != "" && clip.Name.Contains(word)))))
            .ToList();
        if (clips.Count == 0) yield break;
        yield return Wait.Seconds(.4f + first % 5 * .3f);
        for (int i = first; ; i++)
        {
            var clip = clips[i % clips.Count];
            body.Puppet.Set("IsIdle", false);
            body.Puppet.Trigger(clip.On!);
            yield return Wait.Seconds(clip.Loops ? 2 : clip.Length);
            splash?.Play();
            body.Puppet.Set("IsIdle", true);
            yield return Wait.Seconds(clips.Count > 1 ? .8f : .3f);
        }
    }

    private static bool CanAlways(FigureClip clip) => !clip.When.Contains("Is", StringComparison.Ordinal) || clip.When.Trim() == "!IsDragged !WalkSpeed";
}
