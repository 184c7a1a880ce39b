namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Words for pictures so near that they fill the screen. Fingers find flat areas on a sheet before the camera; the toys that stand on them
/// are real ones, seen before all panels.
/// </summary>
internal static class CloseUp
{
    /// <summary>Behind confetti and rewards.</summary>
    private const float distance = 23;

    /// <summary>The activity's own sheet. Home and the arrows lie over it and stay in reach.</summary>
    public static void Sheet(this Parts parts) => parts.With<Canvas>(canvas => canvas.Distance = distance);

    /// <summary>The tiles over the washbasin. They keep fingers away from the scene.</summary>
    public static void Backdrop(this Parts parts, Transform activity)
    {
        var wall = parts.Add<Image>("Washbasin", under: activity);
        (wall.Picture, wall.KeepsShape) = (washbasin.Picture, true);
        wall.Rect.Pin(Side.Middle, default, WashingModels.WallSize * 100);
    }

    private static readonly Snapshot washbasin = Portrait("washbasin", WashingModels.Washbasin, 2048);

    /// <summary>A picture of something large, taken from straight ahead.</summary>
    public static Snapshot Portrait(string name, Model of, int size) => Snapshot.CutOut($"GetReadyForTheDay/{name}", set =>
    {
        // Things are photographed from a little above: it looks up.
        const float lookingUp = -13, small = .25f;
        set.Place(of, scale: small).LocalEulerAngles = new(lookingUp, 180, 0);
    }, size);

    /// <summary>Where a finger finds something, and what stands there hangs on.</summary>
    public static RectTransform Area(this Parts parts, string name, Transform under, Vector2 at, Vector2 size)
    {
        var area = parts.Add<Image>(name, under: under);
        area.Colour = Colour.Clear;
        return area.Rect.Pin(Side.Middle, at, size);
    }

    /// <summary>A place on the sheet that no finger finds.</summary>
    public static RectTransform Place(this Parts parts, string name, Transform under, Vector2 at = default)
    {
        var place = parts.Add<Group>(name, under: under).Rect;
        return place.Pin(Side.Middle, at, new(100));
    }

    /// <summary>A toy that faces the child.</summary>
    /// <param name="size">Units of the sheet for one of its studs.</param>
    /// <param name="depth">Nearer to the child where it is negative.</param>
    public static Transform Toy(this Parts parts, Model look, Transform under, float size, Vector2 at = default, float depth = 0) =>
        parts.Add(look, new(at, depth), yaw: 180, scale: size, under: under);

    /// <summary>See-through where its colour is.</summary>
    public static MeshRenderer Clear(this Transform toy, Colour colour)
    {
        var look = toy.Get<MeshRenderer>()!;
        (look.Material, look.Colour, look.CastsShadow) = (Material.Clear, colour, false);
        return look;
    }

    /// <summary>Called when all of it is there: flat things lie on the sheet, solid ones before it.</summary>
    public static void BringForward(this Transform sheet)
    {
        foreach (var toy in sheet.AllInChildren<Renderer>(withInactive: true)) toy.Transform.Layer = Layers.OverInterface;
    }

    /// <summary>Where a finger is on whatever a thing lies on.</summary>
    public static Vector2? FromSheet(this RectTransform thing, Finger finger) =>
        ((RectTransform)thing.Parent!).FromScreen(finger.Position, out var point) ? point : null;

    /// <summary>Clean hands and teeth are shown until the last star has left: in the room all of them would dance before the children's faces.</summary>
    public static IEnumerator Admire(CollectableObject stars, float seconds, Action close)
    {
        yield return Wait.Seconds(seconds);
        yield return Wait.While(() => stars.IsInSight);
        close();
    }

    /// <summary>"Take me!"</summary>
    public static Tween Wiggle(Transform thing)
    {
        const float seconds = 1;
        return new Sequence(thing)
            .Append(thing.PunchRotation(new(0, 0, 30), seconds, vibrato: 4))
            .Join(thing.ScaleTo(1.25f, seconds / 2))
            .Insert(seconds, thing.ScaleTo(1, seconds / 2));
    }
}
