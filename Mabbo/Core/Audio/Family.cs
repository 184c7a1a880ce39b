namespace Mabbo.Audio;

/// <summary>What sounds of one kind have in common: voices lead, effects answer, music and surroundings stay behind them.</summary>
internal sealed record Family(string Bus, float Volume, int Most)
{
    private static readonly Family voices = new("Voices", .8f, 2), effects = new("Effects", .62f, 5), ambience = new("Ambience", .4f, 1),
        music = new("Music", .38f, 1);

    // Surroundings that do not say so in their names.
    private static readonly string[] endless = ["winter_cold", "audience_quiet"];

    // Sounds whose pitch or loudness a scene turns by itself.
    private static readonly (string Word, string Bus)[] buses =
        [("boombox", "Boombox"), ("curtains_open_musical_loop", "Curtains"), ("ferriswheel_spin_loop", "Ferris_Wheel"), ("board_sound", "SoundBoard"),
            ("soundboard", "SoundBoard")];

    public static Family Of(string id)
    {
        var family = id.StartsWith("vo_") ? voices : id.StartsWith("mus_") ? music
            : id.Contains("ambience") && (id.Contains("loop") || Array.Exists(endless, id.EndsWith)) ? ambience : effects;
        // The band hears who speaks, also beside it.
        if (family == voices) return family;
        foreach (var (word, bus) in buses)
            if (id.Contains(word)) return family with { Bus = bus, Most = 4 };
        return family;
    }

    public SoundGroup Group(string id, IReadOnlyList<Take> takes, float volume, float spread, bool? loops = null, bool isInParts = false) => new(id, takes)
    {
        Bus = Bus,
        // Nobody has to speak against the band.
        YieldsTo = id.StartsWith("mus_") ? "Voices" : null,
        Most = Most,
        Volume = Volume * volume,
        Spread = spread,
        IsInParts = isInParts,
        Loops = loops ?? (id.Contains("loop") || this == ambience),
        Chance = id.Contains("lowchance") || id.Contains("low_chance") ? .3f : id.Contains("high_prob") ? .8f : 1,
        Delay = id.Contains("delayed") ? .6f : 0,
    };
}
