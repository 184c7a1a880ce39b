using System.Globalization;
using System.Numerics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>
/// Plays wildly with both hands, taps twice, leaves and is back at once, and in between takes up what the scene invites to, so that it is also
/// disturbed in the middle; then a patient child goes on. Whatever has happened: the scene's great moment must come, and once more after that.
/// Where there is none, everybody must still answer and every tray still give.
/// </summary>
internal sealed class GoesOnPlaying : ChildsGame
{
    private const float wildSeconds = 100, longestWait = 1200, idle = 60;
    private const int rounds = 2;

    public override bool IsWild => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = Visit.Through(scene, seed);
        var child = new PatientChild(visit, scene, seed);
        var dice = new Random(seed);
        float end = Time.Now + wildSeconds;
        while (Time.Now < end && !visit.IsOver)
        {
            if (dice.Next(3) == 0) child.TakeTurn();
            else visit.Play([.. Prank(scene, dice)]);
        }

        var findings = new List<string>();
        if (GreatMoments.SignOf(scene) is { } sign)
        {
            for (int round = 1; round <= rounds && findings.Count == 0; round++)
                if (!Comes(sign, visit, child)) findings.Add($"{sign} does not come {(round == 1 ? "after wild play" : "a second time")} |");
        }
        else
        {
            end = Time.Now + idle;
            while (Time.Now < end && !visit.IsOver) child.TakeTurn();
            if (!visit.IsOver) findings.AddRange(child.FindSilent());
        }
        return findings.ConvertAll(finding => $"{finding} in {visit.Start}: {visit.Script}");
    }

    private static bool Comes(string sign, Visit visit, PatientChild child)
    {
        int from = visit.Notes.Count;
        float end = Time.Now + longestWait;
        while (Time.Now < end && !visit.IsOver)
        {
            child.TakeTurn();
            for (; from < visit.Notes.Count; from++)
                if (visit.Notes[from] is { Kind: "sound" or "state" } note && note.What.Contains(sign)) return true;
        }
        return visit.IsOver;
    }

    /// <summary>What quick hands do next.</summary>
    public static IEnumerable<string> Prank(string scene, Random dice)
    {
        if (!PatientChild.IsAt(scene)) return ["tap button-left", $"wait {Seconds(.1f, 1)}"];
        string one = Somewhere(), other = Somewhere(), third = Somewhere();
        string[] prank = dice.Next(10) switch
        {
            0 => [$"tap {one}", $"tap {one}"],
            1 => [$"tap {one}", $"tap {other}", $"tap {one}"],
            2 => [$"drag {one} to {other} in {Seconds(.1f, .5f)}"],
            3 => [$"drag {one} to {other} in {Seconds(.5f, 2)}", $"tap {other}"],
            4 => [$"press2 {one}", $"move2 to {other} in 0.4", $"tap {third}", $"move2 to {third} in {Seconds(.5f, 3)}", "lift2"],
            5 => [$"press2 {one}", $"move2 to {other} in 0.4", $"drag {third} to {other} in 0.4", $"wait {Seconds(0, 3)}", "lift2"],
            6 => [$"drag {one} to {other} in 0.3", $"drag {other} to {third} in 0.3"],
            // Through the ring: away, and back after a moment.
            7 when TransitionSystem.Instance.Exists() => ["tap button-right", $"wait {Seconds(.8f, 4)}"],
            _ => [$"tap {one}"],
        };
        return [.. prank, $"wait {Seconds(0, 2)}"];

        string Seconds(float least, float most) => (least + dice.NextSingle() * (most - least)).ToString("0.00", CultureInfo.InvariantCulture);

        string Somewhere()
        {
            var things = PatientChild.Touchables().ToList();
            return things.Count > 0 && dice.Next(4) > 0 ? Visit.WordFor(PatientChild.PointOn(things[dice.Next(things.Count)]))
                : Visit.WordFor(new Vector2(dice.Next(200, (int)Screen.Width - 200), dice.Next(200, (int)Screen.Height - 200)));
        }
    }
}
