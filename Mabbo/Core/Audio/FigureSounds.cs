using Mabbo.Audio.Recipes;

namespace Mabbo.Audio;

/// <summary>Figures are heard as well as seen: they laugh aloud, munch, snore, and their feet patter.</summary>
public sealed class FigureSounds : MabboAnimatorStateSounds
{
    // A line that belongs to the story comes first.
    private const float patience = .12f;
    private const string snore = "sleeping_snoring", yawn = "sleeping_yawning";

    private static readonly string[] roars = ["catchphrase_grrr", "animalsound_cat_grr", "animalsound_roar"];

    // What is uttered with a movement, by its name or the trigger that starts it: by turns what the speaker has of it.
    private static readonly Dictionary<string, string[]> utterances = new()
    {
        ["Laugh"] = ["happy_laugh", "happy_giggle", "laugh", "giggle"], ["ROFL"] = ["happy_rofl", "happy_laugh_rofl", "happy_laugh_roll_over_floor", "laugh"],
            ["SleepingLaugh"] = ["happy_giggle"],
        ["Wave"] = ["greet_hi", "attention_yoohoo"], ["Cheer"] = ["fun", "fun_woohoo", "celebrate"], ["Celebrate"] = ["celebrate"],
        ["CelebrationSpin"] = ["fun", "fun_wee"],
        ["Freak"] = ["surprised_gasp", "shocked_woah"], ["Surprised"] = ["surprised_wow", "giggle"], ["Amazed"] = ["amazed_woo"],
        ["Impressed"] = ["impressed_wow"], ["Curious"] = ["frustration_emm", "babble_light"],
        ["Fret"] = ["sad_awww", "frustrated"], ["Oops"] = ["impact_oops", "annoyed_uhoh"], ["Dizzy"] = ["shocked_woah"], ["Sick"] = ["disgust_yuck"],
        ["ShowDisgust"] = ["disgust_yuck"], ["BiteTimeout"] = ["sad_awww"],
        ["Fart"] = ["raspberry_blow", "raspberry"], ["Burp"] = ["hiccup", "raspberry"], ["Sneeze"] = ["sneeze", "sniff"],
        ["Eat"] = ["eating_munch"], ["Drink"] = ["drinking_sipping"], ["Digging"] = ["effort_huh"], ["Throw"] = ["effort_huh"],
        ["PullCatch"] = ["effort_struggling", "effort_huh"],
        ["Yawn"] = [yawn], ["Babble"] = ["babble_light"], ["Crying"] = ["cry_long"], ["ExcitedWaiting"] = ["fun"],
        ["Sleep"] = [yawn], ["FallAsleep"] = [yawn], ["SleepingSnort"] = ["snort", "animalsound_snort"], ["WakeUpStartled"] = ["startled_wakeup"],
        ["NodHead"] = ["agree_aha"], ["Relieved"] = ["relief_ahh", "relief_phew"], ["LoseBalance"] = ["impact_oops"], ["FallOver"] = ["impact_oof"],
        ["Exasperated"] = ["annoyed_ugh"],
        ["Tiger-Roar"] = roars, ["Dinosaur-Roar"] = roars,
    };

    private static readonly HashSet<string> jumps =
        ["Jump", "JumpInPlace_small", "JumpInPlace_medium", "JumpInPlace_large", "JumpSpin", "StarJump", "Single-Jump"];

    /// <summary>How the voice lines call the figure; null for one without a voice.</summary>
    public string? speaker;
    /// <summary>What the ground sounds like under it.</summary>
    public string footstep = SFX.emb_footstep, landing = SFX.emb_drop_character;

    private int beat, turn;

    protected override void HandleOnClip(Clip clip, int layer)
    {
        base.HandleOnClip(clip, layer);
        // A movement that only goes on in another variant has been heard.
        if (clip.On == null || Animator!.NormalisedTime(layer) > 0) return;
        // A jump is heard as the feet leave the ground, not as they bend.
        if (jumps.Contains(clip.On)) StartRoutine(Utils.DoAfter((clip as FigureClip)?.FlightOf(Animator).TakeOff ?? 0, () => Play(SFX.emb_jump)));
        if (clip.On == "Land") Play(landing);
        if (!utterances.TryGetValue(clip.Name, out string[]? wanted) && !utterances.TryGetValue(clip.On, out wanted)) return;
        // Nobody snores or yawns on over his own words.
        if (speaker != null)
            foreach (string sleepy in new[] { snore, yawn }) Sounds.FadeOut(VoiceSounds.IdOf(speaker, sleepy), seconds: .1f, Transform);
        Say(wanted);
    }

    protected override void Update()
    {
        if (Animator?.Playing() is not { Loops: true } clip) return;
        bool isWalking = clip.SpeedBy != null, isAsleep = clip.When.Contains("IsSleeping");
        if (!isWalking && !isAsleep) return;
        // Two steps in each round of a walk, one snore in each breath.
        int now = (int)(Animator.NormalisedTime() * (isWalking ? 2 : 1) + .5f);
        if (now == beat) return;
        beat = now;
        if (isWalking) Play(footstep);
        else Say(snore);
    }

    private void Say(params string[] wanted)
    {
        if (speaker == null) return;
        string[] lines = [.. wanted.Select(words => VoiceSounds.IdOf(speaker, words)).Where(id => MabboSounds.GroupOf(id) != null)];
        // Who has no growl of his own borrows the greatest of all.
        if (lines.Length == 0 && wanted == roars) lines = [VO.rem_drgorrel_animalsound_roar];
        if (lines.Length == 0) return;
        string line = lines[turn++ % lines.Length];
        StartRoutine(Utils.DoAfter(patience, () =>
        {
            if (!Sounds.PlayingAt(Transform).Any(voice => voice.Id.StartsWith("vo_"))) Play(line);
        }));
    }
}
