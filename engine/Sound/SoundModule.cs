using System.Reflection;

namespace Diorama;

/// <summary>Keeps the voices that play, counts their time in the game's steps, and hands them to the mixer if anybody listens.</summary>
internal sealed class SoundModule : GameModule
{
    private const int samplesAStep = Mixer.Rate / 60;
    private const float farewellSeconds = .5f, moment = .04f;

    private readonly List<Voice> voices = [];
    private readonly Dictionary<string, Bus> buses = [];
    private readonly HashSet<string> unknown = [], prepared = [], joined = [];
    private readonly Mixer mixer = new();
    private readonly float[] step = new float[samplesAStep * 2];
    private List<SoundBank>? banks;
    private Random dice = new();
    private Speaker? speaker;
    private Tape? tape;
    private float loudness;

    public IReadOnlyList<Voice> Voices => voices;

    public float Loudness
    {
        get => loudness;
        set
        {
            loudness = value;
            mixer.Volume = MathF.Pow(10, value / 20);
        }
    }

    private bool IsHeard => tape != null || speaker is { IsOpen: true };

    protected internal override void Open()
    {
        // Chances of its own: another take of a footstep must not change the game.
        dice = new Random(Game.Options.Seed ?? Environment.TickCount);
        if (!Game.Options.Headless) speaker = new Speaker(mixer);
        Scene.OnLoaded += HandleSceneLoaded;
        Scene.OnUnloaded += HandleSceneUnloaded;
    }

    // When a playset's first scene stands, its banks join in, and what its play may need is made in the background: nobody waits for sounds.
    private void HandleSceneLoaded(Scene scene)
    {
        string playset = scene.Name.Split('/')[0];
        if (joined.Add(playset) && !Game.Options.Rooms.Contains(playset) && SceneSet.Room(playset) is { } room)
            lock (prepared) banks = [.. Banks, .. BanksIn(room)];
        if (speaker is not { IsOpen: true } || !prepared.Add(playset)) return;
        foreach (var bank in Banks) Task.Run(() => bank.Prepare(playset));
    }

    // What still plays leaves with the last of the scenes that heard it begin.
    private void HandleSceneUnloaded(Scene _)
    {
        foreach (var voice in voices)
            if (!voice.IsFadingOut && voice.Scenes.Length > 0 && voice.Scenes.All(static scene => scene.IsUnloaded)) voice.FadeOut(farewellSeconds);
    }

    protected internal override void Poll()
    {
        if (speaker != null) speaker.IsResting = Game.Current.IsPaused;
    }

    protected internal override void Close() => speaker?.Dispose();

    public void AddBank(SoundBank bank) => Banks.Insert(0, bank);

    public Bus Bus(string name)
    {
        if (!buses.TryGetValue(name, out var bus)) buses[name] = bus = new Bus(name);
        return bus;
    }

    public void Announce(string name, Transform? from)
    {
        Log.Note("sound", $"event {name}");
        foreach (var bank in Banks) bank.HandleEvent(name, from);
    }

    public Voice Play(string id, Transform? at, bool isFollowing, string? take)
    {
        if (Find(id) is not { } group)
        {
            if (unknown.Add(id)) Log.Warning($"Nobody knows the sound \"{id}\"");
            return Voice.Silent;
        }
        // Asked for twice in one moment, or while it goes on without an end there, it is heard once.
        if (voices.Find(v => v.Group == group && v.At == at && !v.IsFadingOut && !v.IsSilenced && v.IsPlaying
            && (v.Age < moment || group.Loops && at != null)) is { } already) return already;
        if (group.Takes.Count == 0 || dice.NextSingle() >= group.Chance) return Voice.Silent;
        var chosen = group.Takes.FirstOrDefault(t => t.Name == take) ?? group.Takes[group.IsInParts ? 0 : dice.Next(group.Takes.Count)];
        Log.Note("sound", at == null ? id : $"{id} at {at.Name}");

        var same = voices.Where(v => v.Group == group && !v.IsFadingOut).ToList();
        if (same.Count >= group.Most) same[0].Stop();
        // Five splashes at once are one big splash, not five times as loud.
        int together = same.Count(v => v.Played < .06f);

        var voice = new Voice(group, chosen, Bus(group.Bus), at)
        {
            IsFollowing = isFollowing, Share = 1 / (1f + together), Scenes = [.. Scene.All.Where(static scene => scene != Scene.Permanent)],
        };
        if (group.Spread > 0) voice.Pitch = 1 + group.Spread * (dice.NextSingle() * 2 - 1);
        voices.Add(voice);
        if (IsHeard) Sound(voice);
        else if (!voice.IsLengthKnown && !Game.Options.Repeatable) chosen.Prepare();
        return voice;
    }

    public void Prepare(string[] ids)
    {
        if (speaker is not { IsOpen: true } || Building.Postpones(() => Prepare(ids))) return;
        foreach (string id in ids)
            if (id != "" && Find(id) is { Takes: [var first, ..] }) first.Prepare();
    }

    public Tape Record()
    {
        tape?.Dispose();
        // Only one can take the mix.
        speaker?.Dispose();
        speaker = null;
        tape = new Tape();
        tape.OnStopped += () => tape = null;
        return tape;
    }

    protected internal override void StepInterface()
    {
        for (int i = 0; i < voices.Count; i++)
        {
            var voice = voices[i];
            if (voice.Group.YieldsTo is { } leader) voice.StepBack(IsHeardOn(leader));
            voice.Step();
            if (IsHeard && !voice.WasStopped && (voice.Strand == null || voice.ComesToNextPart(mayWait: tape != null))) Sound(voice);
        }
        voices.RemoveAll(static voice => voice.WasStopped || (voice.IsLengthKnown && !voice.IsPlaying));
        if (tape == null) return;
        mixer.Mix(step);
        tape.Add(step);
    }

    private bool IsHeardOn(string bus)
    {
        foreach (var voice in voices)
            if (voice.Group.Bus == bus && voice.IsHeard) return true;
        return false;
    }

    // A sound that is still being made begins when it is ready: play never waits for it, only a tape does.
    private void Sound(Voice voice)
    {
        if (!voice.IsDue || voice.Recording is not { } making) return;
        if (tape == null && !making.IsCompleted) return;
        voice.Strand = new Mixer.Strand(making.Result, voice.Loops, before: voice.Strand);
        voice.Tune();
        mixer.Add(voice.Strand);
    }

    private SoundGroup? Find(string id)
    {
        foreach (var bank in Banks)
            if (bank.Find(id) is { } group) return group;
        return null;
    }

    // Also asked for on the threads that build scenes.
    private List<SoundBank> Banks
    {
        get
        {
            lock (prepared) return banks ??= [.. FindBanks()];
        }
    }

    private IEnumerable<SoundBank> FindBanks() => Game.Options.Rooms
        .Where(room => File.Exists(Path.Combine(AppContext.BaseDirectory, room + ".dll")))
        .SelectMany(room => BanksIn(Assembly.Load(room)));

    private static IEnumerable<SoundBank> BanksIn(Assembly room) => room.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(SoundBank)) && !type.IsAbstract)
        .Select(type => (SoundBank)Activator.CreateInstance(type)!);
}
