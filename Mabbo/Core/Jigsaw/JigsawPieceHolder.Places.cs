namespace Mabbo.Jigsaw;

// What is joined already is to be seen as a whole, on the felt: it may be half the picture.
public sealed partial class JigsawPieceHolder
{
    /// <summary>What speaks against a place, in studs that one would rather move it.</summary>
    private const float inCorner = 1000, amongJoined = 100, amongResting = 10, amongYielding = 2, onFrame = 50, stride = .1f;
    /// <summary>So far it may lie on the frame, if the felt is full.</summary>
    private const float rim = .4f;
    /// <summary>Less of a piece on a joined one hides nothing that matters.</summary>
    private const float hair = .05f;
    /// <summary>With so much of its width and height under another one, nobody would find a piece any more.</summary>
    private const float most = .65f;
    /// <summary>Side by side without felt between them, two that don't fit would seem joined.</summary>
    private static readonly Vector3 gap = new(.2f);

    /// <summary>The felt within its frame and below flags and stars, as a part of the whole picture.</summary>
    private static readonly Area felt = new(new(.065f, .125f), new(.87f, .755f)), picture = new(default, Vector2.One);

    /// <param name="way">It goes that far anyway.</param>
    /// <param name="hasSnapped">It lies beside what it was joined to, not where the child has laid it.</param>
    public Vector3 WayIntoPicture(Vector3 way, bool hasSnapped)
    {
        var nearest = WithinFelt(way);
        // Where the child lays it, it may cover others; of itself it does not slide under what is joined, where it would seem to fit.
        return nearest == Vector3.Zero && !IsInCorner && !(hasSnapped && IsAmongLarger) ? nearest : FindWay(nearest, amongYielding);
    }

    private bool IsInCorner => BoxWithTabs is var box && BelowCorners().Any(corner => Cover(box, corner, default));

    /// <summary>Of two parts the smaller one makes way: it is not the child's whole work that flies off.</summary>
    private bool IsAmongLarger => GetAllPieces().Any(own => controller.Holders.Any(other =>
        IsSmallerThan(other) && other.GetAllPieces().Any(piece => Cover(own.Box, piece.Box, hair * own.Box.Size))));

    private bool IsSmallerThan(JigsawPieceHolder other) => GetAllPieces().Count < other.GetAllPieces().Count;

    /// <summary>Whatever is not larger slides off it or out from under it, each to a place of its own.</summary>
    /// <param name="hasSnapped">Or else the child has laid it there, and others stay as long as most of them is to be seen.</param>
    public void Uncover(bool hasSnapped)
    {
        List<(JigsawPieceHolder Holder, Vector3 From)> moved = [];
        foreach (var other in controller.Holders.Where(other =>
            other != this && !IsSmallerThan(other) && other.Hands == 0 && (hasSnapped ? Touches(other) : Hides(other))))
        {
            Tween.KillAll(other);
            moved.Add((other, other.Transform.Position));
            // The next one finds this place taken.
            other.Transform.Position += other.FindWay(default, amongResting);
        }
        foreach (var (other, from) in moved)
        {
            var to = other.Transform.Position;
            other.Transform.Position = from;
            other.MoveTo(to, seconds: .3f + .1f * Vector3.Distance(from, to), Ease.InOutSine);
        }
    }

    /// <summary>Not what lies where it belongs.</summary>
    private bool Touches(JigsawPieceHolder other) => other.BoxWithTabs is var box
        && GetAllPieces().Exists(piece => Cover(box, piece.BoxWithTabs, hair * box.Size)) && !controller.Fits(other, this);

    private bool Hides(JigsawPieceHolder other) => GetAllPieces().Exists(piece =>
        other.GetAllPieces().Exists(hidden => Cover(hidden.Box, piece.Box, most * piece.Box.Size)));

    /// <summary>To the best place near there.</summary>
    private Vector3 FindWay(Vector3 nearest, float amongOthers)
    {
        var box = BoxWithTabs;
        (Bounds Box, float Fault)[] others = [.. controller.Holders.Where(other => other != this)
            .Select(other => (other.BoxWithTabs, other.IsJoined && !other.IsSmallerThan(this) ? amongJoined : amongOthers)),
            .. BelowCorners().Select(corner => (corner, inCorner))];
        var (best, least) = (nearest, FaultsAt(nearest));
        var ((low, high), (left, right)) = (Ways(Box, felt), Ways(box, picture));
        (low, high) = (Vector3.Max(low - new Vector3(rim), left), Vector3.Min(high + new Vector3(rim), right));
        for (float x = low.X; x < high.X; x += stride)
            for (float y = low.Y; y < high.Y; y += stride)
                if (new Vector3(x, y, 0) is var way && Vector3.Distance(way, nearest) < least && FaultsAt(way) is var faults && faults < least)
                    (best, least) = (way, faults);
        return best;

        float FaultsAt(Vector3 way) => Vector3.Distance(way, nearest) + onFrame * Vector3.Distance(way, WithinFelt(way))
            + others.Sum(other => Cover(new(box.Least + way, box.Most + way), other.Box, -gap) ? other.Fault : 0);
    }

    private Vector3 WithinFelt(Vector3 way)
    {
        var (low, high) = Ways(Box, felt);
        return new(Into(way.X, low.X, high.X), Into(way.Y, low.Y, high.Y), 0);

        static float Into(float way, float low, float high) => low < high ? Math.Clamp(way, low, high) : (low + high) / 2;
    }

    /// <summary>How far it can go to the left and down, to the right and up.</summary>
    private (Vector3 Low, Vector3 High) Ways(Bounds box, Area within)
    {
        float depth = Camera.Main.WorldToViewport(Transform.Position).Z;
        return (Camera.Main.ViewportToWorld(new(within.Low, depth)) - box.Least, Camera.Main.ViewportToWorld(new(within.High, depth)) - box.Most);
    }

    /// <summary>What the small picture and the buttons in the corners hide, faces too.</summary>
    private IEnumerable<Bounds> BelowCorners()
    {
        var eye = Camera.Main;
        float depth = eye.WorldToViewport(Transform.Position).Z;
        yield return Below(InParents<JigsawContainer>()!.jigsawHintPanel.SmallCorner, Screen.Size);
        foreach (var button in UIBlockingController.Instance?.uiElements ?? [])
            yield return Below(button.Rect.ToScreen(button.Rect.Area.Low), button.Rect.ToScreen(button.Rect.Area.High));

        Bounds Below(Vector2 low, Vector2 high) => new(eye.ScreenToWorld(new(low, depth)), eye.ScreenToWorld(new(high, depth)));
    }

    /// <summary>Whether more than an edge of one lies on the other.</summary>
    private static bool Cover(Bounds one, Bounds other, Vector3 edge)
    {
        var apart = Vector3.Abs(one.Middle - other.Middle) + edge;
        return apart.X < (one.Size.X + other.Size.X) / 2 && apart.Y < (one.Size.Y + other.Size.Y) / 2;
    }
}
