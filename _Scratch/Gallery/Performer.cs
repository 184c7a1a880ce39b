using Mabbo.Tottle;

namespace Mabbo.Scratch;

/// <summary>A figure that shows one movement after the other, with a breath between them.</summary>
public sealed class Performer : Component, IFigureRole
{
    /// <summary>Names or parts of names; none for everything that a figure can do by itself.</summary>
    public string[] program = [];
    /// <summary>What it is all the while: sitting, holding something.</summary>
    public string[] always = [];
    public int first;

    private FigureBody body;

    public void TakeBody(FigureBody body) => this.body = body;

    protected override void Start()
    {
        foreach (string state in always) body.Puppet.Set(state, true);
        StartRoutine(Perform());
    }

    private IEnumerator Perform()
    {
        var clips = body.Puppet.Repertoire.Clips.OfType<FigureClip>()
            .Where(clip => clip.Layer == 0 && !clip.IsVariant && clip.On != null && (program.Length == 0 ? !clip.When.Contains("Is", StringComparison.Ordinal) || clip.When.Trim() == "!IsDragged !WalkSpeed" : program.Any(clip.Name.Contains)))
            .ToList();
        if (clips.Count == 0) yield break;
        yield return Wait.Seconds(.4f + first % 5 * .3f);
        for (int i = first; ; i++)
        {
            var clip = clips[i % clips.Count];
            body.Puppet.Set("IsIdle", false);
            body.Puppet.Trigger(clip.On!);
            yield return Wait.Seconds(clip.Loops ? 2 : clip.Length);
            body.Puppet.Set("IsIdle", true);
            yield return Wait.Seconds(.8f);
        }
    }
}
