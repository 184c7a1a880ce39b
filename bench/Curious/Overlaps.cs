using System.Numerics;
using Diorama;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>
/// Everybody in the picture, also who sits, hangs or is held: whose head, body or feet stay within something else, furniture, brick, toy or
/// figure, for longer than one takes for a moment?
/// </summary>
/// <param name="only">Looks at nobody else, and not at his legs: as he lands they may touch something.</param>
internal sealed class Overlaps(Visit visit, float longest = 1.5f, MabboTottle? only = null)
{
    private const int stepsBetweenLooks = 15;

    /// <summary>Deeper than that nobody sees what is in the seat, the boat or the bag that holds somebody.</summary>
    private const float skinDeep = .5f;

    /// <summary>Places in the middle of each part, at these shares of its height: thin boards would pass between them.</summary>
    private static readonly (BodyPart Part, float Height)[] body =
    [
        (BodyPart.Hips, .5f), (BodyPart.Torso, .15f), (BodyPart.Torso, .5f), (BodyPart.Torso, .85f), (BodyPart.Head, .15f), (BodyPart.Head, .5f), (BodyPart.Head, .85f),
        (BodyPart.LegLeft, .5f), (BodyPart.LegRight, .5f), (BodyPart.FootLeft, .5f), (BodyPart.FootRight, .5f),
    ];

    private const int headAndBody = 7;

    /// <summary>Those in the middle of hips, torso and head. Whatever crosses the line between them goes through him, also a board without an underside.</summary>
    private static readonly int[] spine = [0, 2, 5];

    private readonly Dictionary<(MabboTottle Figure, MeshRenderer Thing), float> since = [];
    private Dictionary<(MabboTottle Figure, MeshRenderer Thing), Sight> seen = [];
    private readonly Dictionary<string, string> findings = [];

    public IEnumerable<string> Findings => findings.Select(finding => $"{finding.Key} | {finding.Value}");

    public void Look()
    {
        if (Time.Step % stepsBetweenLooks != 0) return;
        var things = Scene.FindAllAnywhere<MeshRenderer>().Where(look => look.Mesh != null && !Hurdles.IsFleeting(look.Transform))
            .Select(look => (Look: look, look.Bounds)).ToList();
        var now = new Dictionary<(MabboTottle Figure, MeshRenderer Thing), Sight>();
        foreach (var figure in Scene.FindAllAnywhere<MabboTottle>())
        {
            if (only != null && figure != only) continue;
            if (figure.IsDragging || !Aim.IsOnScreen(figure.Transform) || figure.visibilityRenderer is not MeshRenderer { Parts.Count: > 0 } skin) continue;
            Vector3[] body = [.. Overlaps.body.Take(only != null ? headAndBody : int.MaxValue).Select(one => PlaceIn(skin.Parts[(int)one.Part], one.Height))];
            foreach (var (look, bounds) in things)
            {
                Vector3[] places = [.. body.Select(place => Hurdles.SeenBeside(look.Transform, skin.Transform, place))];
                if (Hurdles.Touch(places.Aggregate(Bounds.None, (all, place) => all.With(place)), bounds) && !BelongTogether(figure.Transform, look.Transform))
                    now[(figure, look)] = seen.TryGetValue((figure, look), out var before) && before.IsStillSo(places, bounds) ? before
                        : new(places, bounds, FindPartIn(look, bounds, places, deepest: figure.Transform.Parent != null ? skinDeep : float.MaxValue));
            }
        }
        seen = now;
        foreach (var ended in since.Keys.Where(pair => now.GetValueOrDefault(pair)?.Part == null).ToList()) since.Remove(ended);
        foreach (var (pair, sight) in now)
            if (sight.Part != null && !since.TryAdd(pair, Time.Now) && Time.Now - since[pair] > longest)
                findings.TryAdd($"{pair.Figure.Name} is in {pair.Thing.Transform.Path}", FormattableString.Invariant(
                    $"{sight.Part}, after {Time.Now:0} s at {pair.Figure.Transform.Position.X:0.0}, {pair.Figure.Transform.Position.Z:0.0} in {visit.Script}"));
    }

    /// <summary>What somebody wears or holds, and who carries him.</summary>
    private static bool BelongTogether(Transform figure, Transform thing) =>
        thing.IsBelow(figure) || thing.InParents<MabboTottle>() is { } other && figure.IsBelow(other.Transform);

    private static BodyPart? FindPartIn(MeshRenderer thing, Bounds bounds, Vector3[] places, float deepest)
    {
        for (int i = 0; i < places.Length; i++)
            if (bounds.Contains(places[i]) && IsWithin(thing, places[i], deepest)) return body[i].Part;
        if (thing.Parts.Count > 0) return null;
        foreach (var (lower, upper) in spine.Zip(spine.Skip(1)))
            if (IsBetween(thing, bounds, places[lower], places[upper])) return body[upper].Part;
        return null;
    }

    private static bool IsBetween(MeshRenderer thing, Bounds bounds, Vector3 from, Vector3 to)
    {
        var way = to - from;
        return bounds.Meet(from, way) <= 1 && Matrix4x4.Invert(thing.Transform.ToWorldMatrix, out var inwards)
            && Cross(thing.Mesh!, null, Vector3.Transform(from, inwards), Vector3.TransformNormal(way, inwards)).Nearest <= 1;
    }

    private static Vector3 PlaceIn(PartRenderer part, float height)
    {
        var extent = part.Extent!.Value;
        return Vector3.Transform(extent.Middle with { Y = extent.Least.Y + extent.Size.Y * height }, part.Transform.ToWorldMatrix);
    }

    private static bool IsWithin(MeshRenderer thing, Vector3 place, float deepest)
    {
        if (thing.Parts.Count == 0) return IsWithin(thing.Mesh!, null, thing.Transform, place, deepest);
        // Whoever stands close beside somebody bends his tail.
        int tail = thing.Transform.InParents<MabboTottle>() != null ? (int)BodyPart.Tail : -1;
        for (int part = 0; part < thing.Parts.Count; part++)
            if (part != tail && thing.Parts[part].Bounds.Contains(place) && IsWithin(thing.Mesh!, part, thing.Parts[part].Transform, place, deepest)) return true;
        return false;
    }

    private static bool IsWithin(Mesh mesh, int? part, Transform thing, Vector3 place, float deepest)
    {
        if (!Matrix4x4.Invert(thing.ToWorldMatrix, out var inwards)) return false;
        var here = Vector3.Transform(place, inwards);
        // Straight up, and down too, one leaves more shells than one enters: there is room below a canopy.
        var up = Vector3.TransformNormal(Vector3.UnitY, inwards);
        if (Cross(mesh, part, here, up).Shells <= 0 || Cross(mesh, part, here, -up).Shells <= 0) return false;
        var toEye = Vector3.Normalize(Camera.Main.Transform.Position - place);
        return Cross(mesh, part, here, Vector3.TransformNormal(toEye, inwards)).Farthest < deepest;
    }

    public static float Nearest(Mesh mesh, Vector3 from, Vector3 way) => Cross(mesh, null, from, way).Nearest;

    /// <summary>How many more shells one leaves on the way than one enters, and how far it is to the first and to the last.</summary>
    private static (int Shells, float Nearest, float Farthest) Cross(Mesh mesh, int? part, Vector3 from, Vector3 way)
    {
        var (shells, nearest, farthest) = (0, float.MaxValue, 0f);
        for (int i = 0; i < mesh.BodyCount; i += 3)
        {
            ref readonly var first = ref mesh.Vertices[mesh.Indices[i]];
            if (part != null && first.Part != part) continue;
            Vector3 one = mesh.Vertices[mesh.Indices[i + 1]].Position - first.Position, other = mesh.Vertices[mesh.Indices[i + 2]].Position - first.Position;
            var across = Vector3.Cross(way, other);
            float turned = Vector3.Dot(one, across);
            if (turned == 0) continue;
            var start = from - first.Position;
            float u = Vector3.Dot(start, across) / turned;
            if (u is < 0 or > 1) continue;
            var along = Vector3.Cross(start, one);
            float v = Vector3.Dot(way, along) / turned, distance = Vector3.Dot(other, along) / turned;
            if (v < 0 || u + v > 1 || distance <= 0) continue;
            shells += turned < 0 ? 1 : -1;
            nearest = MathF.Min(nearest, distance);
            farthest = MathF.Max(farthest, distance);
        }
        return (shells, nearest, farthest);
    }

    /// <summary>How it was with somebody here and a thing there.</summary>
    private sealed record Sight(Vector3[] Places, Bounds Room, BodyPart? Part)
    {
        /// <summary>Who only breathes stands still.</summary>
        private const float breath = .08f;

        public bool IsStillSo(Vector3[] places, Bounds room)
        {
            if (Vector3.Distance(room.Least, Room.Least) > breath || Vector3.Distance(room.Most, Room.Most) > breath) return false;
            for (int i = 0; i < places.Length; i++)
                if (Vector3.DistanceSquared(places[i], Places[i]) > breath * breath) return false;
            return true;
        }
    }
}
