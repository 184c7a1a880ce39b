/*
 * Checks that scenes are about equally loud and that speech stands out from the music. Run gives
 * each of several scenes a run of its own and counts those that fail, while a single scene goes
 * straight to Measure. Measure loads the scene, records a minute of random play and calls Listen
 * after each tick, which sums the power of the voices playing. At the end LoudnessMeter judges the
 * tape, and the sums tell how far each spoken line stood above the music.
 */
using Diorama;
using Mabbo.Audio;

namespace Mabbo.Bench;

/// <summary>Parents set the volume once: no scene may whisper or shout beside the others, and nobody speaks against the band.</summary>
public sealed class Loudness : Command
{
    private const int sideBySide = 4, loudOnes = 6;
    /// <summary>
    /// Loudness is in LUFS, differences in LU and the peak in dB. A value exactly on a limit still
    /// passes.
    /// </summary>
    private const float softest = -20, loudest = -17, softestAtBedtime = -24, loudestAtBedtime = -20, widest = 12, highest = -1, aboveMusic = 6;

    /// <summary>Whoever calls after a sled that has left him behind is no longer heard well.</summary>
    private const float fromAfar = .5f;

    // Here somebody is to fall asleep.
    private static readonly string[] bedtime = ["NapTime", "StarryIsland"];

    /// <summary>
    /// The power of each take at full volume, measured once, and the power summed over all ticks
    /// for each sound.
    /// </summary>
    private readonly Dictionary<string, double> powers = [], shares = [];
    /// <summary>
    /// For each spoken voice, its own power and that of the music beneath it, summed over the same
    /// ticks so that the two can be compared.
    /// </summary>
    private readonly Dictionary<Voice, (double Line, double Music)> lines = [];

    public override string About =>
        "[SCENE...]  plays scenes for a minute each with random fingers and fails where one is too loud, too soft or too uneven; one alone also tells what is loud in it";

    public override int Run(string[] arguments)
    {
        if (arguments is [var one]) return Measure(one, tellsMore: true);
        // A minus before a scene's name: it is one of several.
        if (arguments is ["-", var another]) return Measure(another, tellsMore: false);
        int faults = 0;
        // Scenes finish side by side, hence the interlocked sum. A scene counts once, however many
        // faults it has.
        Parallel.ForEach(arguments.Length > 0 ? arguments : AllScenes(), new ParallelOptions { MaxDegreeOfParallelism = sideBySide },
            scene => Interlocked.Add(ref faults, RunElsewhere("-", scene) == 0 ? 0 : 1));
        Console.WriteLine($"{faults} scenes sound unlike the others");
        return faults == 0 ? 0 : 1;
    }

    // All that are played. One scene's variation of another is only photographed, for a background.
    private static string[] AllScenes()
    {
        using var game = OpenUnseenGame();
        // Names group by what stands before the slash, so "A", "A/B" and "A/C" are one playset. A
        // scene that derives from a concrete one is a variation and drops out, as does a playset
        // without sounds.
        var playsets = SceneSet.Names().Where(static name => SceneSet.Find(name) is { BaseType.IsAbstract: true }).GroupBy(static name => name.Split('/')[0])
            .Where(playset => MabboSounds.IdsOf(playset.Key).Any());
        // Where there are several, the playset itself is the ring in which they stand.
        return [.. playsets.SelectMany(playset => playset.Count() == 1 ? playset : playset.Where(name => name != playset.Key))];
    }

    private int Measure(string scene, bool tellsMore)
    {
        using var game = OpenUnseenGame();
        QVZ_GameLoader.InitializeGameLoader();
        var loading = Scene.LoadAlone(scene);
        game.Run(() => loading.IsDone);
        // As in its ring: music and surroundings begin when the child comes in.
        foreach (var place in Scene.FindAllAnywhere<TransitionData>()) place.HandleTransitionIn();
        // Begins only now, so that loading is not measured.
        using var tape = Sounds.Record();
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        while (!fingers.IsDone)
        {
            game.Tick();
            Listen();
        }

        var heard = new LoudnessMeter(tape.Samples);
        // Takes the line that stands out least. Four times the power of the music is about 6 LU
        // above it, just enough. Lines without music beneath are left out, and if none remain, 99
        // passes the check.
        var (said, clearness) = lines.Where(line => line.Value.Music > 0)
            .Select(line => (Take: line.Key.Take ?? line.Key.Id, Above: LoudnessMeter.Lufs(line.Value.Line) - LoudnessMeter.Lufs(line.Value.Music)))
            .DefaultIfEmpty((Take: "", Above: 99)).MinBy(line => line.Above);
        // A part of the name is enough, so scenes within these playsets count too.
        bool isBedtime = bedtime.Any(scene.Contains);
        var faults = new List<string>();
        // At -21 LUFS a scene is too soft by day but right at bedtime. Complete silence measures
        // as minus infinity and fails here.
        if (heard.Loudness < (isBedtime ? softestAtBedtime : softest)) faults.Add("too soft");
        if (heard.Loudness > (isBedtime ? loudestAtBedtime : loudest)) faults.Add("too loud");
        if (heard.Range > widest) faults.Add("too uneven");
        if (heard.Peak > highest) faults.Add("peaks too high");
        if (clearness < aboveMusic) faults.Add($"music covers {said}");
        Console.WriteLine(FormattableString.Invariant($"{scene,-38} {heard.Loudness,5:0.0} LUFS, range {heard.Range,4:0.0} LU, peak {heard.Peak,4:0.0} dB, voices {clearness,2:0} LU above music  {string.Join(", ", faults)}"));
        if (tellsMore)
            foreach (var (id, share) in shares.OrderByDescending(entry => entry.Value).Take(loudOnes))
                Console.WriteLine(FormattableString.Invariant($"    {share / shares.Values.Sum(),4:0%} {id}"));
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Goes through the voices twice, since all the music has to be summed before any line is set
    /// against it.
    /// </summary>
    private void Listen()
    {
        double music = 0;
        foreach (var voice in Sounds.Playing())
        {
            double power = PowerOf(voice);
            shares[voice.Id] = shares.GetValueOrDefault(voice.Id) + power;
            if (voice.Id.StartsWith("mus_")) music += power;
        }
        foreach (var voice in Sounds.Playing())
        {
            // Leaves out ticks in which the line is faint or has no power, and the music of those
            // ticks with them.
            if (!MabboSounds.IsSpoken(voice.Id) || voice.VolumeHeard < fromAfar || PowerOf(voice) is not (> 0 and var power)) continue;
            var (line, beneath) = lines.GetValueOrDefault(voice);
            lines[voice] = (line + power, beneath + music);
        }
    }

    /// <summary>
    /// A take's average over its whole length stands for every moment of it. Power grows with the
    /// square of the volume, so half the volume leaves a quarter.
    /// </summary>
    private double PowerOf(Voice voice)
    {
        // Voices that are silent or whose take is not found count as nothing.
        if (voice.VolumeHeard == 0 || MabboSounds.GroupOf(voice.Id)?.Takes.FirstOrDefault(take => take.Name == voice.Take) is not { } take) return 0;
        if (!powers.TryGetValue(take.Name, out double power)) powers[take.Name] = power = LoudnessMeter.Of(take.Prepare().Result).MeanPower;
        return power * voice.VolumeHeard * voice.VolumeHeard;
    }
}
