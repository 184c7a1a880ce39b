namespace Diorama;

/// <summary>All that an animator can play. Many figures share one.</summary>
public class Repertoire
{
    private readonly List<Clip> clips = [];
    private readonly Dictionary<int, Clip> byId = [];
    private readonly Dictionary<int, List<Clip>> byTrigger = [];
    private readonly Dictionary<int, List<Clip>> poses = [];

    public IReadOnlyList<Clip> Clips => clips;

    /// <summary>Grows with every clip: whoever has chosen one looks again.</summary>
    internal int Changes { get; private set; }
    internal int Layers { get; private set; } = 1;

    public void Add(Clip clip)
    {
        if (!byId.TryAdd(clip.Id, clip))
        {
            Log.Warning($"There are two clips \"{clip.Name}\"; the first one is played");
            return;
        }
        clips.Add(clip);
        var shelf = clip.Trigger != 0 ? byTrigger : poses;
        int key = clip.Trigger != 0 ? clip.Trigger : clip.Layer;
        if (!shelf.TryGetValue(key, out var list)) shelf[key] = list = [];
        if (list.Find(clip.AsksLike) is { } earlier)
            Log.Warning($"The clip \"{clip.Name}\" never answers: \"{earlier.Name}\" does so under the same conditions");
        // Those that ask for most come first; among equals the earlier one.
        int place = list.FindIndex(other => other.Rank < clip.Rank || other.Rank == clip.Rank && other.Conditions.Length < clip.Conditions.Length);
        list.Insert(place < 0 ? list.Count : place, clip);
        Layers = Math.Max(Layers, clip.Layer + 1);
        Changes++;
    }

    public Clip? Find(int id) => byId.GetValueOrDefault(id);
    public Clip? Find(string name) => Find(Animator.Id(name));

    /// <summary>Whether any clip answers to this trigger.</summary>
    public bool Knows(int trigger) => byTrigger.ContainsKey(trigger);

    /// <summary>Whether any clip asks for this trigger, bool or float.</summary>
    public bool HasParameter(int id) => Knows(id) || clips.Exists(clip => Array.Exists(clip.Conditions, condition => condition.Id == id));

    internal Clip? Answer(int trigger, Animator animator) => FirstThatFits(byTrigger, trigger, animator);
    internal Clip? Pose(int layer, Animator animator) => FirstThatFits(poses, layer, animator);

    private static Clip? FirstThatFits(Dictionary<int, List<Clip>> shelf, int key, Animator animator)
    {
        if (shelf.TryGetValue(key, out var list))
            foreach (var clip in list)
                if (clip.Fits(animator)) return clip;
        return null;
    }
}
