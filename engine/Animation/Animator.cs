using System.Collections.Concurrent;

namespace Diorama;

/// <summary>
/// Plays the movements of a figure or prop. It is told triggers ("laugh!"), bools ("you are sitting") and floats, and picks the clip that
/// answers to them best. Names can be given as text or as the number that <see cref="Id"/> makes of it.
/// </summary>
public class Animator : Component
{
    /// <summary>How long a trigger waits for a clip that answers to it.</summary>
    public const float TriggerSeconds = 0.3f;

    /// <summary>A finished movement stays for a moment, since whoever asked for it often has the next one ready.</summary>
    private const float restSeconds = 0.05f;

    private static readonly ConcurrentDictionary<string, int> ids = new();
    private static readonly ConcurrentDictionary<int, string> names = new();

    private readonly Dictionary<int, float> values = [];
    private readonly List<(int Id, long Step)> triggers = [];
    private Track[] tracks = [new()];
    private int seenChanges = -1;
    private bool isChanged = true;
    private Repertoire? repertoire;

    /// <summary>A clip says a word at a certain moment: the foot touches the ground, the stone leaves the hand.</summary>
    public event Action<string>? OnEvent;

    /// <summary>A clip begins on a layer.</summary>
    public event Action<Clip, int>? OnClip;

    /// <summary>What it can play; a figure's is shared, a prop's is its own.</summary>
    public Repertoire Repertoire { get => repertoire ??= new(); set => repertoire = value; }

    /// <summary>The number of a name: the same in every run.</summary>
    public static int Id(string name) => ids.GetOrAdd(name, static text =>
    {
        uint hash = 2166136261;
        foreach (char letter in text) hash = (hash ^ letter) * 16777619;
        int id = hash == 0 ? 1 : (int)hash;
        if (!names.TryAdd(id, text) && names[id] != text) throw new InvalidOperationException($"\"{text}\" and \"{names[id]}\" have one number; rename one");
        return id;
    });

    private static string NameOf(int id) => names.GetValueOrDefault(id, $"#{id}");

    /// <summary>Asks for a movement. Several asked for in one step are obeyed in order; one that nothing answers to lapses.</summary>
    public void Trigger(int id)
    {
        if (!Has(id)) triggers.Add((id, Time.Step));
    }

    /// <summary>Takes a trigger back that has not been obeyed yet.</summary>
    public void Reset(int id)
    {
        for (int i = triggers.Count - 1; i >= 0; i--)
            if (triggers[i].Id == id) triggers.RemoveAt(i);
    }

    /// <summary>Whether a trigger still waits.</summary>
    public bool Has(int id)
    {
        foreach (var trigger in triggers)
            if (trigger.Id == id) return true;
        return false;
    }

    public bool Is(int id) => MathF.Abs(Get(id)) > .1f;
    public float Get(int id) => values.GetValueOrDefault(id);
    public void Set(int id, bool value) => Set(id, value ? 1f : 0);

    public void Set(int id, float value)
    {
        if (Get(id) == value) return;
        values[id] = value;
        isChanged = true;
    }

    public void Trigger(string name) => Trigger(Id(name));
    public void Reset(string name) => Reset(Id(name));
    public bool Has(string name) => Has(Id(name));
    public bool Is(string name) => Is(Id(name));
    public float Get(string name) => Get(Id(name));
    public void Set(string name, bool value) => Set(Id(name), value);
    public void Set(string name, float value) => Set(Id(name), value);

    /// <summary>Ends a movement before its time: what lasts takes its place.</summary>
    public void BreakOff()
    {
        if (Playing() is { Trigger: not 0 }) TakePose(0);
    }

    /// <summary>How much a layer covers what lies below it: 0 to 1.</summary>
    public void SetLayerWeight(int layer, float weight) => At(layer).Weight = Math.Clamp(weight, 0, 1);
    public float LayerWeight(int layer) => layer < tracks.Length ? tracks[layer].Weight : 0;

    /// <summary>What plays on a layer.</summary>
    public Clip? Playing(int layer = 0) => layer < tracks.Length ? tracks[layer].Clip : null;

    /// <summary>How far the clip of a layer is: 1 when it has played once, 2.5 in the middle of its third pass.</summary>
    public float NormalisedTime(int layer = 0) => layer < tracks.Length && tracks[layer].Clip is { } clip ? (float)(tracks[layer].Time / clip.Seconds) : 0;

    /// <summary>How long a clip plays. An unknown one counts as a second, and the log says so.</summary>
    public float LengthOf(int id) => Repertoire.Find(id) is { } clip ? clip.Length : Unknown(id);
    public float LengthOf(string name) => LengthOf(Id(name));

    private float Unknown(int id)
    {
        Log.Warning($"There is no clip \"{NameOf(id)}\"; it counts as one second", this);
        return 1;
    }

    protected internal override void OnEnable() => Game.Current.Module<Animators>().Join(this);

    /// <summary>Puts the thing into the pose of this moment. <paramref name="weight"/> is that of the layer.</summary>
    protected virtual void Move(Clip clip, int layer, float t, float weight) => clip.Move?.Invoke(Transform, t);

    /// <summary>How many times faster than usual a clip plays at this moment.</summary>
    protected virtual float PaceOf(Clip clip) => clip.SpeedBy == null ? 1 : MathF.Abs(Get(clip.SpeedBy));

    /// <summary>All layers have moved.</summary>
    protected virtual void Finish() { }

    /// <summary>Called before another clip begins.</summary>
    protected virtual void HandleChange(int layer) { }

    internal void Step()
    {
        ObeyTrigger();
        if (isChanged || seenChanges != Repertoire.Changes) ChoosePoses();
        for (int layer = 0; layer < tracks.Length; layer++)
        {
            if (tracks[layer].Clip is not { } clip) continue;
            Advance(layer, clip);
            var track = tracks[layer];
            // A prop that has finished is left alone: others may move it now.
            if (track.Clip is not { } now || track.IsDone) continue;
            Move(now, layer, track.Moment, layer == 0 ? 1 : track.Weight);
            track.IsDone = !now.Loops && track.Time >= now.Seconds && now.Trigger != 0 && Repertoire.Pose(layer, this) == null;
        }
        Finish();
    }

    private void ObeyTrigger()
    {
        for (int i = 0; i < triggers.Count; i++)
        {
            var (id, step) = triggers[i];
            if (Repertoire.Answer(id, this) is { } clip)
            {
                triggers.RemoveAt(i);
                Begin(clip, 0);
                return;
            }
            if ((Time.Step - step) * Time.StepSeconds < TriggerSeconds) continue;
            triggers.RemoveAt(i--);
            if (!Repertoire.Knows(id)) Log.Warning($"No clip answers to the trigger \"{NameOf(id)}\"", this);
        }
    }

    /// <summary>Something it was told has changed: the pose, or the variant of a movement, may have to change too.</summary>
    private void ChoosePoses()
    {
        isChanged = false;
        seenChanges = Repertoire.Changes;
        if (Repertoire.Layers > tracks.Length) At(Repertoire.Layers - 1);
        for (int layer = 0; layer < tracks.Length; layer++)
        {
            var track = tracks[layer];
            if (track.Clip is { Trigger: not 0 } clip)
            {
                bool isOver = clip.Until != null && Is(clip.Until);
                var better = isOver ? null : Repertoire.Answer(clip.Trigger, this);
                if (better == clip) continue;
                // Sits down while laughing: laughs on, sitting.
                if (better != null && better.Layer == layer)
                {
                    Begin(better, track.Time / clip.Seconds * better.Seconds);
                    continue;
                }
            }
            TakePose(layer);
        }
    }

    private void TakePose(int layer)
    {
        var pose = Repertoire.Pose(layer, this);
        if (pose == null) tracks[layer].Clip = null;
        else if (pose != tracks[layer].Clip) Begin(pose, 0);
    }

    private void Begin(Clip clip, double time)
    {
        var track = At(clip.Layer);
        HandleChange(clip.Layer);
        track.Clip = clip;
        track.Time = time;
        track.IsNew = true;
        track.IsDone = false;
        OnClip?.Invoke(clip, clip.Layer);
    }

    private void Advance(int layer, Clip clip)
    {
        var track = tracks[layer];
        double before = track.Time / clip.Seconds;
        if (track.IsNew)
        {
            track.IsNew = false;
            before = -1;
        }
        else track.Time += Time.StepSeconds * MathF.Abs(clip.Speed) * PaceOf(clip);
        double now = track.Time / clip.Seconds;
        if (clip.Events.Count > 0) Say(clip, before, now);
        if (clip.Loops || clip.Until != null || track.Clip != clip || clip.Trigger == 0) return;
        if (track.Time > clip.Seconds + restSeconds * MathF.Abs(clip.Speed) && Repertoire.Pose(layer, this) != null) TakePose(layer);
    }

    private void Say(Clip clip, double before, double now)
    {
        foreach (var (at, name) in clip.Events)
        {
            bool isDue = clip.Loops && before >= 0 ? Math.Floor(now - at) > Math.Floor(before - at) : before < at && now >= at;
            if (isDue) OnEvent?.Invoke(name);
        }
    }

    private Track At(int layer)
    {
        while (layer >= tracks.Length) tracks = [.. tracks, new()];
        return tracks[layer];
    }

    /// <summary>What plays on one layer.</summary>
    private sealed class Track
    {
        public Clip? Clip;
        /// <summary>Exact after days, too: some poses never end.</summary>
        public double Time;
        public float Weight = 1;
        public bool IsNew, IsDone;

        public float Moment
        {
            get
            {
                double passes = Time / Clip!.Seconds;
                float t = (float)(Clip.Loops ? passes - Math.Floor(passes) : Math.Min(passes, 1));
                return Clip.Speed < 0 ? 1 - t : t;
            }
        }
    }
}
