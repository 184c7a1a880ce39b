namespace Diorama;

// What a finger means at a point of the screen.
internal sealed partial class Fingers
{
    private const float farthest = 1000;
    /// <summary>Small fingers land beside what they mean, by this many points of the screen.</summary>
    private const float clumsiness = 28, easilyMissed = 8 * clumsiness;
    /// <summary>What is so much farther away than what one sees there is behind that, not beside it.</summary>
    private const float behind = 1;

    private static readonly Vector2[] besides =
        [.. Enumerable.Range(0, 8).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 4), MathF.Cos(i * MathF.PI / 4)) * clumsiness)];

    /// <summary>What listens as a rule, but not now, leaves touches to those behind it.</summary>
    private static readonly Func<Transform, bool> isDeaf = static thing => Touched(thing) == null && IsHeardOf(thing);

    private static readonly Func<Transform, bool> showsModel = static thing => thing.Get<MeshRenderer>() is { IsActiveAndEnabled: true };
    private static readonly Func<Transform, bool> isTouchArea = static thing =>
    {
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Collider { Enabled: true }) return true;
        return false;
    };

    private Transform? seen;
    private Func<Collider, bool>? mayBeMeant;

    /// <summary>What would be touched at a point of the screen: the interface, or of the world what is seen there; null if nobody listens.</summary>
    public Transform? Over(Vector2 screenPoint, out Vector3 worldPoint)
    {
        var thing = LookAt(screenPoint, out worldPoint);
        return InFront(screenPoint) ?? thing;
    }

    /// <summary>What of the interface catches a finger there.</summary>
    public Transform? InFront(Vector2 screenPoint)
    {
        foreach (var surface in surfaces)
            if (surface.At(screenPoint) is { } thing) return thing;
        return null;
    }

    /// <summary>
    /// What a press there is for. Small fingers aim badly: they mean what is right beside them, if that is much smaller or nobody else is there.
    /// But what somebody holds or hides is only meant where it is seen itself.
    /// </summary>
    public Transform? Meant(Vector2 screenPoint)
    {
        if (InFront(screenPoint) is { } front) return front;
        var over = LookAt(screenPoint, out var touched);
        float small = over == null ? float.PositiveInfinity : MathF.Min(easilyMissed, SizeOf(over) / 2);
        if (small == 0) return over;
        float farthestMeant = over != null ? FromEye(touched) + behind : float.PositiveInfinity;
        foreach (var way in besides)
            if (LookAt(screenPoint + way, out var there) is { } beside && (over == null || IsMeantInstead(beside, there))) return beside;
        return over;

        bool IsMeantInstead(Transform beside, Vector3 there) =>
            !beside.IsBelow(over) && FromEye(there) < farthestMeant && SizeOf(beside) is > 0 and var size && size < small;
    }

    /// <summary>Touch areas are boxes, but nobody sees boxes: they only decide for what shows no model, such as water, lights and flat pictures.</summary>
    private Transform? LookAt(Vector2 screenPoint, out Vector3 worldPoint)
    {
        var camera = Camera.Main;
        var ray = camera.RayThrough(screenPoint);
        var model = Eye.FirstSeen(ray, camera.Mask, out float distance, isDeaf);
        seen = Touched(model);
        if (PhysicsWorld.RayCast(ray, out var hit, seen == null ? farthest : distance, camera.Mask, mayBeMeant ??= MayBeMeant)
            && Finger.Listener(hit.Collider.Transform) is var owner && owner != seen)
            (seen, distance) = (owner, hit.Distance);
        // Scenes of a ring stand side by side: the middle that counts is the one before the camera.
        else if (model == null) distance = Vector3.Distance(camera.Transform.Position, Scene.Main.Origin with { X = camera.Transform.Position.X });
        worldPoint = ray.At(distance);
        return seen;
    }

    /// <summary>It belongs to what the eye sees, or to somebody who shows no model.</summary>
    private bool MayBeMeant(Collider area) =>
        !(area.IsTrigger && IsSensor(area.Transform)) && Finger.Listener(area.Transform) is { } owner && (owner == seen || !Any(owner, showsModel));

    /// <summary>With it its owner sees what lies ahead; a finger there means something else.</summary>
    private static bool IsSensor(Transform thing) =>
        thing.Hears(Hooks.HandleTriggerEnter | Hooks.HandleTriggerStay | Hooks.HandleTriggerExit) && !Finger.Listens(thing);

    /// <summary>Whoever listens to a touch of what is seen and has not put his touch areas away.</summary>
    private static Transform? Touched(Transform? seen)
    {
        var owner = Finger.Listener(seen);
        while (owner != null && !Any(owner, isTouchArea)) owner = Finger.Listener(owner.Parent);
        return owner;
    }

    private static bool IsHeardOf(Transform? thing)
    {
        while (thing != null && !thing.Hears(Finger.ANY_TOUCH)) thing = thing.Parent;
        return thing != null;
    }

    private static float FromEye(Vector3 point) => Vector3.Distance(Camera.Main.Transform.Position, point);

    /// <summary>From corner to corner, in points of the screen; 0 for what shows no model.</summary>
    private static float SizeOf(Transform thing)
    {
        var (look, camera) = (LookOf(thing), Camera.Main);
        return look.IsEmpty ? 0 : Vector2.Distance(camera.WorldToScreen(look.Least).XY(), camera.WorldToScreen(look.Most).XY());
    }

    /// <summary>Whether it is true of a thing or of a part of it that is not touched by itself.</summary>
    private static bool Any(Transform thing, Func<Transform, bool> isTrue)
    {
        if (isTrue(thing)) return true;
        for (int i = 0; i < thing.Children.Count; i++)
            if (thing.Children[i] is { Active: true } part && !Finger.Listens(part) && Any(part, isTrue)) return true;
        return false;
    }

    /// <summary>The room that its models take, without what hangs on it and is touched by itself.</summary>
    private static Bounds LookOf(Transform thing)
    {
        var all = thing.Get<MeshRenderer>() is { IsActiveAndEnabled: true } look ? look.Bounds : Bounds.None;
        for (int i = 0; i < thing.Children.Count; i++)
            if (thing.Children[i] is { Active: true } part && !Finger.Listens(part)) all = all.With(LookOf(part));
        return all;
    }
}
