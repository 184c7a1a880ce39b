/*
 * Gives the figures their wordless sounds, from laughs and sobs to the cries of animals. The
 * constructor only pairs names with utterances and mostly leaves open who utters them. When such a
 * recipe runs, Says asks Who for the speakers in the cue's name, builds a Throat for each from the
 * size and pitch in cast, and mixes the voices into one sound. SpeakerOf and IdOf go the other
 * way, from a figure to the id that asks for a sound in its voice.
 */
namespace Mabbo.Audio.Recipes;

/// <summary>What everybody utters without words. Whatever can be written down is recorded, giggles and babble too.</summary>
internal sealed class VoiceSounds : RecipeBook
{
    // The size of the throat and the pitch of the voice, as in the recorded lines (SPEAKERS in bench/voices/voices.py).
    private static readonly Dictionary<string, (float Size, float Pitch)> cast = new()
    {
        ["zindle"] = (1.12f, 290), ["tobble"] = (1.28f, 315), ["babymimbi"] = (1.36f, 370), ["mummyhobbin"] = (1, 215), ["daddyhobbin"] = (.87f, 125),
        ["grandpa"] = (.84f, 118), ["drgorrel"] = (.81f, 92), ["misspimble"] = (1, 190), ["harlo"] = (1.08f, 240), ["lomira"] = (1.12f, 262),
        ["velkacat"] = (1.18f, 300), ["fennickdog"] = (1.05f, 215),
    };

    /// <summary>
    /// Searched from the top; the first name contained in the cue's wins. An entry is needed where
    /// a name spells out no key of cast: "mummydaddy" contains neither "mummyhobbin" nor
    /// "daddyhobbin" and would otherwise end as Zindle alone. Each member must be a key of cast,
    /// because Says looks it up unchecked.
    /// </summary>
    private static readonly (string Name, string[] Who)[] companies =
    [
        ("all_characters", ["zindle", "tobble", "mummyhobbin"]), ("allcharacters", ["zindle", "tobble", "mummyhobbin"]), ("both", ["zindle", "tobble"]),
        ("harloandlomira", ["harlo", "lomira"]), ("mummydaddy", ["mummyhobbin", "daddyhobbin"]),
    ];

    public VoiceSounds()
    {
        Says("happy_laugh", t => t.Laugh(), takes: 3);
        Says("laugh", t => t.Laugh(4), takes: 3);
        foreach (string rolling in (string[])["rofl", "happy_laugh_rofl", "happy_laugh_roll"])
            Says(rolling, t => t.Laugh(6, .18f).Then(t.Giggle(6), .8f).Then(t.Laugh(3), .7f), takes: 2);
        Says("gasp", t => t.Gasp());
        Says("snort", t => t.Snort(), takes: 2);
        Says("snort_double", t => t.Snort().Add(t.Snort(), .4f));
        Says("snort_triple", t => t.Snort().Add(t.Snort(), .36f).Add(t.Snort(), .7f));
        Says("snort_after", t => t.Giggle(5).Then(t.Snort()).Then(t.Giggle(4), .8f), takes: 2);
        Says("yawning", t => t.Yawn());
        // Differs from the short snore below only by its set length of 2.6.
        Says("snoring", t => t.Snore().Length(2.6f));
        Says("snoring_short", t => t.Snore());
        Says("raspberry", t => t.Raspberry());
        Says("crying_long", t => t.Cry(2.2f).Add(t.Sob(), 2.3f, .8f).Add(t.Sob(), 2.9f, .6f));
        Says("crying_short", t => t.Cry(1.1f));
        Says("cry_long", t => t.Cry(1.4f).Add(t.Cry(1.6f), 1.6f, .9f));
        Says("drinking_sipping", t => t.Sip());
        Says("gulping", t => t.Gulp(3));
        Says("eating_munch", t => t.Munch(), takes: 2);
        Says("eating_munch_hoover", t => t.Munch(6));
        Says("effort_huh", t => t.Effort(.35f), takes: 2);
        Says("effort_struggling", t => t.Effort(.45f).Add(t.Effort(.7f), .6f));
        Says("effort_outofbreath", t => t.Pant());
        Says("hiccup", t => t.Hiccup());
        Says("shivering", t => t.Shiver());
        Says("sniff", t => t.Sniff().Add(t.Sniff(), .42f, .8f));
        Says("sneeze", t => t.Sneeze());
        Says("cake_blow", t => t.Blow(1));
        Says("cake_blow_small", t => t.Blow(.5f));
        Says("idle_humming", t => t.Hum(.3f, 0, 4, 7, 9, 7, 4, 5, 2, 0));
        Says("idle_whistling", t => t.Whistle(.22f, 0, 4, 7, 12, 7, 4, 0));
        Says("theme_whistle", t => t.Whistle(.2f, 0, 2, 4, 7, 7, 4, 2, 4, 0, 0));
        // The same ten steps as the whistled tune below, so a change to the melody belongs in
        // both.
        Says("birthday_tune_humming", t => t.Hum(.28f, 0, 4, 7, 7, 9, 7, 5, 4, 2, 0));
        Says("birthday_tune_whistling", t => t.Whistle(.24f, 0, 4, 7, 7, 9, 7, 5, 4, 2, 0));

        Says("neigh", t => t.Neigh());
        Says("baa", t => t.Baa());
        Says("cat_meow", t => t.Meow());
        Says("cat_grr", t => t.Growl(.6f));
        Says("woof", t => t.Woof());
        Says("woof_double", t => t.Woof().Add(t.Woof(), .34f));
        Says("roar", t => t.Growl(1.1f));

        // The baby has no words yet.
        Says("babymimbi babbling_rocked_loop", t => t.Babble(5).Add(t.Hum(.35f, 0, 3, 5, 3), 1.3f, .6f).Length(3.6f));
        Says("babymimbi frustrated", t => t.Effort(.5f).Add(t.Cry(.7f), .6f, .7f));
    }

    /// <summary>How the lines of a figure call it; null if it has none.</summary>
    internal static string? SpeakerOf(Figure figure) =>
        cast.Keys.FirstOrDefault(who => who.Contains(figure.Name.Replace(" ", ""), StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// IdOf("harlo", "gasp") gives "vo_rem_harlo_gasp". Who later finds "harlo" in it again, so the
    /// speaker must be spelled as in cast.
    /// </summary>
    internal static string IdOf(string speaker, string words) => $"vo_{(speaker is "zindle" or "tobble" ? "emb" : "rem")}_{speaker}_{words}";

    private void Says(string words, Func<Throat, Sound> utter, int takes = 1) => When(words, cue =>
    {
        Sound? all = null;
        string[] who = Who(cue.Name);
        for (int i = 0; i < who.Length; i++)
        {
            var (size, pitch) = cast[who[i]];
            // The index shifts the seed, so no two voices of a company share one. It also sets the
            // delay: three voices begin at 0, .06 and .12.
            var one = utter(new Throat(size, pitch, cue.Seed + i));
            // Nobody begins quite together.
            all = all == null ? one : all.Add(one, i * .06f);
        }
        // Not null here, since Who names at least one speaker and the loop has therefore run.
        return all!;
    }).With(takes: takes, spread: .025f);

    private static string[] Who(string name)
    {
        foreach (var (company, members) in companies)
            if (name.Contains(company)) return members;
        // A name may hold several keys, and then all of them speak. Case counts: "Harlo" would
        // match nobody and fall through to Zindle.
        string[] named = [.. cast.Keys.Where(name.Contains)];
        return named.Length > 0 ? named : ["zindle"];
    }
}
