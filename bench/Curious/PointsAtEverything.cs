using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Points all over the picture: whoever is seen there is the one who answers, and nobody stands there whom no finger reaches.</summary>
internal sealed class PointsAtEverything : ChildsGame
{
    /// <summary>In points of the screen. What is seen right beside the finger may be meant as well.</summary>
    private const int apart = 30, beside = 28;
    /// <summary>At so many points a figure is in plain sight.</summary>
    private const int plain = 12;
    /// <summary>So many of a hundred places may go wrong.</summary>
    private const int bearable = 3;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        return [.. Findings(scene).Select(finding => $"{finding} in {visit.Script}")];
    }

    /// <summary>How it is at this moment.</summary>
    public static IEnumerable<string> Findings(string scene)
    {
        List<(Vector2 Point, MabboTouchInput Seen, MabboTouchInput? Answering)> places = [];
        var figures = new Dictionary<MabboTottle, int>();
        for (int y = apart / 2; y < Screen.Height; y += apart)
            for (int x = apart / 2; x < Screen.Width; x += apart)
            {
                var point = new Vector2(x, y);
                if (Interfaces.At(point) != null || Aim.SeenAt(point) is not { } look) continue;
                var answering = OwnerOf(Aim.MeantAt(point));
                if (look.InParents<MabboTottle>() is { } figure)
                    figures[figure] = answering != null && figure.Transform.IsBelow(answering.Transform) ? int.MinValue / 2 : figures.GetValueOrDefault(figure) + 1;
                if (OwnerOf(look) is { } seen) places.Add((point, seen, answering));
            }
        var wrong = places.Where(place => place.Answering != place.Seen && !IsFlat(place.Answering) && !IsBeside(place.Point, place.Answering) && !RightAsItIs.Has(scene, Told(place))).ToList();
        if (wrong.Count * 100 > places.Count * bearable)
            foreach (var same in wrong.GroupBy(Told).OrderByDescending(same => same.Count()))
                yield return $"{same.Key} | at {same.Count()} of {places.Count} places, as {Visit.WordFor(same.First().Point)},";
        foreach (var (figure, count) in figures)
            if (count >= plain) yield return $"no finger reaches {figure.Name} |";

        static string Told((Vector2, MabboTouchInput Seen, MabboTouchInput? Answering) place) =>
            $"{place.Answering?.Name ?? "nobody"} answers where {place.Seen.Name} is seen";
    }

    /// <summary>The eye looks for models only.</summary>
    private static bool IsFlat(MabboTouchInput? thing) => thing?.InChildren<SpriteRenderer>() != null;

    private static bool IsBeside(Vector2 point, MabboTouchInput? thing)
    {
        for (int i = 0; i < 8; i++)
        {
            var (across, up) = MathF.SinCos(i * MathF.Tau / 8);
            if (thing != null && OwnerOf(Aim.SeenAt(point + new Vector2(across, up) * beside)) == thing) return true;
        }
        return false;
    }

    private static MabboTouchInput? OwnerOf(Transform? thing)
    {
        while (thing != null && thing.Get<MabboTouchInput>() is not { FeelsFingers: true }) thing = thing.Parent;
        return thing?.Get<MabboTouchInput>();
    }
}
