namespace Diorama;

/// <summary>Something that a finger can land on: a collider, a picture of the interface.</summary>
public interface ITouchArea : IPart
{
    /// <summary>The point of the screen where a finger would aim.</summary>
    Vector2 ScreenMiddle { get; }
}

/// <summary>Something that now and then answers no finger.</summary>
public interface IFeelsFingers : IPart
{
    bool FeelsFingers { get; }
}

/// <summary>Somebody among the things, who may be drawn nearer or farther away than he stands. No finger on him means what is behind him.</summary>
public interface ISomebody : IPart
{
    /// <summary>So many times as far away as his models are now one sees him: the finger comes while they stand where he does.</summary>
    float SeenAt { get; }
}

/// <summary>Where a finger has to land to touch a thing. Scripts and tests aim with it.</summary>
public static class Aim
{
    private const float nextLook = 15, farthest = 300;
    private const int looksAround = 12;

    /// <summary>The middle of its touch area or of the first one below it; without any, the place where it stands.</summary>
    public static Vector2 At(IPart part) =>
        part.Transform.InChildren<ITouchArea>() is { } area ? area.ScreenMiddle : Camera.Main.WorldToScreen(part.Transform.Position).XY();

    /// <summary>Where a finger has to come down to touch a thing: if something else stands before its middle, the nearest place where it is seen.</summary>
    public static Vector2 For(IPart part)
    {
        var (middle, owner) = (At(part), Finger.Listener(part.Transform));
        for (float way = 0; way < farthest; way += nextLook)
            for (int i = 0; i < looksAround; i++)
            {
                var (across, up) = MathF.SinCos(i * MathF.Tau / looksAround);
                var point = middle + new Vector2(across, up) * way;
                if (Finger.Listener(MeantAt(point)) == owner) return point;
            }
        return middle;
    }

    /// <summary>The model that is seen at a point of the screen, whether it listens or not; null before the open sky.</summary>
    public static Transform? SeenAt(Vector2 point) => Eye.FirstSeen(Camera.Main.RayThrough(point), Camera.Main.Mask, out _);

    /// <summary>What a press at a point of the screen is for.</summary>
    public static Transform? MeantAt(Vector2 point) => Fingers.Now.Meant(point);

    /// <summary>
    /// The thing of this name; of several the first on screen, and "NAME#2" the second. "Zindle/Tail" is a part of it. Also finds what stands
    /// somewhere unseen.
    /// </summary>
    public static Transform? Find(string name)
    {
        if (name.Split('/', 2) is [var whole, var part]) return Find(whole)?.AllInChildren<Transform>().Find(thing => thing.Name == part);
        foreach (var (known, thing) in Named())
            if (known == name) return thing;
        var others = Scene.FindAllAnywhere<Transform>().FindAll(thing => thing.Name == name);
        return others.Find(IsOnScreen) ?? others.FirstOrDefault();
    }

    /// <summary>Everything on screen that can be touched or seen, with names that tell things apart. The parts of a thing are left out.</summary>
    public static IEnumerable<(string Name, Transform Thing)> Named()
    {
        var counts = new Dictionary<string, int>();
        foreach (var scene in Scene.All)
            foreach (var root in scene.Roots)
                foreach (var thing in Seen(root))
                {
                    int count = counts[thing.Name] = counts.GetValueOrDefault(thing.Name) + 1;
                    yield return (count == 1 ? thing.Name : $"{thing.Name}#{count}", thing);
                }
    }

    private static IEnumerable<Transform> Seen(Transform thing, bool isPart = false)
    {
        if (!thing.Active) yield break;
        bool isWhole = thing.Get<ITouchArea>() != null || (!isPart && thing.Get<Renderer>() != null);
        if (isWhole && IsOnScreen(thing)) yield return thing;
        foreach (var child in thing.Children)
            foreach (var part in Seen(child, isPart || isWhole)) yield return part;
    }

    public static bool IsOnScreen(Transform thing)
    {
        if (thing.InChildren<ITouchArea>() == null && Camera.Main.WorldToScreen(thing.Position).Z <= 0) return false;
        var point = At(thing);
        return point.X >= 0 && point.Y >= 0 && point.X <= Screen.Width && point.Y <= Screen.Height;
    }
}
