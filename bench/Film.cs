/*
 * Films scenes while a script or a patient child plays them, with the pictures going to the folder
 * named last. Run gathers the options in Wishes, then gives each name a Cameraman and a Visit of
 * its own. A script is played as it stands; without one, GoRound leads through a scene that has a
 * ring, and PlayIn plays any other.
 */
using System.Globalization;
using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>Shows a scene, or a whole playset with its comings and goings, as somebody sees it who looks over a child's shoulder.</summary>
public sealed class Film : Command
{
    private const float closeBeat = .25f;

    public override string About =>
        "lays what a patient child sees on contact sheets, a picture a second: SCENE or PLAYSET... FOLDER [shape=4:3 or 21:9] [from=30, the first picture] "
        + "[seconds=120 from there, shared by the scenes of a PLAYSET] [every=1] [seed=1] [wild=240 seconds of wild play before] [script=FILE instead of the child] [quick, faster than life]";

    private sealed record Wishes(string Shape = "16:9", float Seconds = 120, float Every = 1, float From = 0, int Seed = 1, float Wild = 0,
        string? Script = null, bool IsQuick = false)
    {
        /// <summary>
        /// Gives a copy with one wish changed, or null for a word it does not know or cannot read.
        /// Run keeps that null through all later words, so one bad word stops the command before
        /// anything is filmed.
        /// </summary>
        public Wishes? With(string word) => word.Split('=') switch
        {
            ["quick"] => this with { IsQuick = true },
            ["shape", "16:9" or "4:3" or "21:9"] => this with { Shape = word[6..] },
            ["seconds", var text] when Number(text) is { } number => this with { Seconds = number },
            ["every", var text] when Number(text) is { } number => this with { Every = number },
            ["from", var text] when Number(text) is { } number => this with { From = number },
            ["wild", var text] when Number(text) is { } number => this with { Wild = number },
            ["seed", var text] when int.TryParse(text, out int number) => this with { Seed = number },
            ["script", var file] when File.Exists(file) => this with { Script = file },
            _ => null,
        };

        public (int, int) Size => Shape switch { "4:3" => (960, 720), "21:9" => (1280, 548), _ => (1280, 720) };

        private static float? Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
    }

    public override int Run(string[] arguments)
    {
        Wishes? wishes = new();
        var names = new List<string>();
        foreach (string word in arguments)
            if (word == "quick" || word.Contains('=')) wishes = wishes?.With(word);
            else names.Add(word);
        if (wishes == null || names.Count < 2)
        {
            Console.WriteLine("film " + About);
            return Performance.WRONG_WORDS;
        }
        // The last name is the folder. Each scene is checked only when its turn comes, so those
        // before a missing one have been filmed already.
        foreach (string name in names[..^1])
        {
            if (!IsThere(name)) return Performance.WRONG_WORDS;
            // The visit is disposed before the cameraman, since usings end in reverse order.
            using var cameraman = new Cameraman(names[^1], name) { IsInHurry = wishes.IsQuick, Beat = wishes.Every, From = wishes.From };
            using var visit = new Visit(name, wishes.Seed, wishes.Size, cameraman: cameraman);
            if (wishes.Script is { } script) visit.Play(File.ReadAllLines(script));
            else if (TransitionSystem.Instance is { } ring) GoRound(ring, visit, cameraman, wishes);
            else PlayIn(name, visit, cameraman, wishes);
        }
        return 0;
    }

    private static void PlayIn(string scene, Visit visit, Cameraman cameraman, Wishes wishes)
    {
        var child = new PatientChild(visit, scene, wishes.Seed, turnsInPanel: 8, isGentle: true);
        if (wishes.Wild > 0)
        {
            // The camera is away during the wild play: about one turn in three is the child's, the
            // others are pranks. The dice have the wish's seed, so the same seed throws the same
            // again.
            cameraman.IsAway = true;
            var dice = new Random(wishes.Seed);
            for (float calm = Time.Now + wishes.Wild; Time.Now < calm && !visit.IsOver;)
                if (dice.Next(3) == 0) child.TakeTurn();
                else visit.Play([.. GoesOnPlaying.Prank(scene, dice)]);
            cameraman.IsAway = false;
        }
        // Counts from the first picture if that is still to come: from=30 at time 0 plays until
        // 150, but after 240 seconds of wild play until about 360. The end is checked only between
        // turns, so the last one may run over.
        for (float end = MathF.Max(Time.Now, wishes.From) + wishes.Seconds; Time.Now < end && !visit.IsOver;) child.TakeTurn();
    }

    /// <summary>Plays in each scene, goes on, is back at once, and goes on again: around each arrow the pictures follow closer upon one another.</summary>
    private static void GoRound(TransitionSystem ring, Visit visit, Cameraman cameraman, Wishes wishes)
    {
        // The scenes share the seconds, 120 among 4 being 30 each. From is set to 0 here because
        // PlayIn would otherwise stretch the early scenes up to the first picture; the cameraman
        // has kept his own.
        foreach (string scene in ring.SceneNames)
        {
            // The same game, wherever the pictures begin.
            PlayIn(scene, visit, cameraman, wishes with { Seconds = wishes.Seconds / ring.SceneCount, From = 0 });
            if (visit.IsOver) return;
            cameraman.Beat = closeBeat;
            // Right, left and right again come to one step to the right, so that the next round
            // begins in the next scene.
            visit.Play("tap button-right", "wait 1.5");
            visit.Play("tap button-left", "wait 3");
            visit.Play("tap button-right", "wait 3");
            cameraman.Beat = wishes.Every;
        }
    }
}
