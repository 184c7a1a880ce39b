/*
 * Measures with FreeHead how deep arms, hands and held things sink into a figure's head during its
 * movements. Run chooses clips and figures by the arguments, and Examine poses one mannequin per
 * figure through each clip, once for each thing that ThingsFor offers. Only the deepest moment of
 * each such round is kept, and only if it exceeds the limit. Run prints the findings, deepest
 * first, and returns 1 if there are any.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Props;
using Mabbo.ZindleMeetsBabyMimbi;

namespace Mabbo.Bench;

/// <summary>Puts every figure into every moment of every movement, and looks whether anything that it moves or holds is inside its head.</summary>
public sealed class HandsAndHeads : Command
{
    private const int moments = 24;
    /// <summary>Studs: a hand on a cheek or an arm along an ear, and a lollipop between the lips.</summary>
    private const float touch = .26f, mouthful = .33f;

    /// <summary>
    /// Searched at first use and then kept for all figures; by that time Run has opened the game.
    /// </summary>
    private static readonly Lazy<List<(bool IsFood, ThingInHand Thing)>> treats = new(() => [.. FindTreats()]);

    public override string About =>
        "fails when a hand, an arm or what it holds is inside the head of whoever moves: [FIGURE or \"all\"] [part of a movement's name]";

    public override int Run(string[] arguments)
    {
        // An empty part of a name is contained in every name, so without arguments everybody goes
        // through all movements of layer 0.
        string name = arguments.ElementAtOrDefault(0) ?? "all", part = arguments.ElementAtOrDefault(1) ?? "";
        var clock = Stopwatch.StartNew();
        using var game = OpenUnseenGame();
        var clips = AnimationNames.Movements().OfType<FigureClip>()
            .Where(clip => clip.Layer == 0 && clip.Name.Contains(part, StringComparison.OrdinalIgnoreCase)).ToList();
        var figures = FigureSheets.Everyone.Where(figure => name == "all" || figure == FigureSheets.Find(name)).ToList();
        var findings = figures.SelectMany(figure => Examine(figure, game, clips)).OrderByDescending(finding => finding.Depth).ToList();
        foreach (var (clip, who, what, moment, depth) in findings)
            Say($"{clip.Name}: after {moment * clip.Length:0.0} s {what} is {depth:0.00} deep in the head of {who}");
        Say($"{findings.Count} findings in {clips.Count} movements of {figures.Count} figures, {clock.Elapsed.TotalSeconds:0} s");
        return findings.Count == 0 ? 0 : 1;
    }

    private static void Say(FormattableString what) => Console.WriteLine(FormattableString.Invariant(what));

    private static IEnumerable<(FigureClip Clip, Figure Who, string What, float Moment, float Depth)> Examine(Figure figure, Game game,
        List<FigureClip> clips)
    {
        var body = Mannequin.Of(figure);
        game.Tick();
        var head = new FreeHead(body.Renderer);
        // A long muzzle is touched by whatever comes to the face.
        float muzzle = figure.MouthDepth / Hobbins.Zindle.MouthDepth;
        foreach (var clip in clips)
        {
            body.Puppet.Set("WalkSpeed", clip.SpeedBy == null ? 0 : 1f);
            // With nothing to hold the list gets a single null, so that the movement is still
            // examined once with empty hands.
            foreach (var thing in ThingsFor(clip, figure).DefaultIfEmpty())
            {
                var held = thing?.Give(body);
                var (moment, what, depth) = Enumerable.Range(0, moments).Select(i =>
                {
                    // The end of a loop is its beginning, so loops stop at 23/24. Other movements
                    // divide by 23 and so include their last pose, 1.
                    float t = i / (clip.Loops ? moments : moments - 1f);
                    body.Puppet.PoseAs(clip, t);
                    // A thing counts only while the movement has it in hand; the limbs are
                    // measured at every moment.
                    var (what, depth) = head.Deepest(thing?.IsHeldAt(t * clip.Length) == true ? [held!] : []);
                    return (t, what, depth);
                }).MaxBy(one => one.depth);
                // It is destroyed only at the end of a step.
                held?.Active = false;
                held?.Destroy();
                // Eating and drinking get the wider limit, as something has to enter the mouth.
                if (depth > muzzle * (clip.On is "Eat" or "Drink" ? mouthful : touch)) yield return (clip, figure, what, moment, depth);
            }
        }
    }

    /// <summary>Whatever playsets have to eat and to drink, and else what belongs to the movement. A baby has its bottle.</summary>
    private static IEnumerable<ThingInHand> ThingsFor(FigureClip clip, Figure figure) => clip.On switch
    {
        _ when clip.When.Contains("IsHoldingItem") => Known(clip),
        "Drink" when figure == Hobbins.Mimbi => [new([], BabyBottle.Model, body => body.RightHand, BabyBottle.PlaceInHand)],
        "Eat" when figure != Hobbins.Mimbi => treats.Value.Where(treat => treat.IsFood).Select(treat => treat.Thing),
        "Drink" => treats.Value.Where(treat => !treat.IsFood).Select(treat => treat.Thing),
        _ => Known(clip),
    };

    private static IEnumerable<ThingInHand> Known(FigureClip clip) => ThingInHand.For(clip) is { } thing ? [thing] : [];

    /// <summary>
    /// Keeps only treats that the right hand can hold. Whatever is not Food counts as a drink.
    /// Without an InHand the thing gets the default place and its natural size.
    /// </summary>
    private static IEnumerable<(bool IsFood, ThingInHand Thing)> FindTreats() =>
        from template in NamedByPlaysets<ITemplate<BaseProp>>()
        let prop = template.Sample
        where prop.CanHoldInPosition(HoldPosition.RightHand) && prop.Get<AbstractTreat>() != null
        let grip = prop.Get<InHand>()
        select (prop.Get<Food>() != null, new ThingInHand([], template, body => body.RightHand, grip?.place ?? default, Scale: grip?.size ?? 1));
}
