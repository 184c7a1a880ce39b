namespace Diorama;

/// <summary>Something in front of the world that catches fingers, such as the interface. Modules that implement it are asked first.</summary>
internal interface ITouchSurface
{
    /// <summary>The topmost thing there that catches a finger, or null to let it through.</summary>
    Transform? At(Vector2 screenPoint);
}

/// <summary>
/// Leads each touch to the thing that it is for: the interface first, then the nearest collider, and from there up to whoever listens.
/// </summary>
internal sealed class Fingers : GameModule
{
    private const float farthest = 1000;
    /// <summary>Small fingers land beside what they mean, by this many points of the screen.</summary>
    private const float clumsiness = 28;
    private const Hooks anyTouch = Hooks.OnPointerDown | Hooks.OnPointerUp | Hooks.OnPointerClick | Hooks.OnPointerEnter | Hooks.OnPointerExit
        | Hooks.OnBeginDrag | Hooks.OnDrag | Hooks.OnEndDrag | Hooks.OnWheel;

    private static readonly Vector2[] besides =
        [.. Enumerable.Range(0, 8).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 4), MathF.Cos(i * MathF.PI / 4)) * clumsiness)];

    private static readonly Func<Collider, bool> catchesFingers = static collider =>
        !collider.IsTrigger || !IsSensor(collider.Transform) && Finger.Listener(collider.Transform, anyTouch) != null;

    private static readonly Func<Transform, bool> isTouchedItself = static thing => thing.Hears(anyTouch);

    private readonly List<Finger> down = [];
    private ITouchSurface[] surfaces = [];
    private Finger? hovering;

    public static Fingers Now { get; private set; } = null!;

    public IReadOnlyList<Finger> Down => down;

    /// <summary>With it its owner sees what lies ahead; a finger there means something else.</summary>
    private static bool IsSensor(Transform thing) =>
        thing.Hears(Hooks.HandleTriggerEnter | Hooks.HandleTriggerStay | Hooks.HandleTriggerExit) && !thing.Hears(anyTouch);

    /// <summary>What lies under a point of the screen. A trigger without listeners is air: it marks a place for others.</summary>
    public Transform? Over(Vector2 screenPoint, out Vector3 worldPoint)
    {
        var camera = Camera.Main;
        var ray = camera.RayThrough(screenPoint);
        bool isWorld = PhysicsWorld.RayCast(ray, out var hit, farthest, camera.Mask, catchesFingers);
        if (isWorld) hit = WhatIsSeen(screenPoint, ray, hit);
        // Scenes of a ring stand side by side: the middle that counts is the one before the camera.
        var middle = Scene.Main.Origin with { X = camera.Transform.Position.X };
        worldPoint = isWorld ? hit.Point : ray.At(Vector3.Distance(camera.Transform.Position, middle));
        foreach (var surface in surfaces)
            if (surface.At(screenPoint) is { } thing) return thing;
        return isWorld ? hit.Collider.Transform : null;
    }

    /// <summary>Touch areas are boxes, but a finger means what it sees. Only something small right beside it is meant instead.</summary>
    private static RayHit WhatIsSeen(Vector2 point, Ray ray, RayHit first)
    {
        var owner = Finger.Listener(first.Collider.Transform, anyTouch);
        var seen = Finger.Listener(Eye.FirstSeen(ray, Camera.Main.Mask), anyTouch);
        // What shows nothing at all is a veil, which keeps fingers from all behind it.
        if (owner == null || SizeOf(owner) == 0 || seen == null || seen == owner || !PhysicsWorld.RayCast(ray, out var next, farthest, Camera.Main.Mask, IsOfSeen)) return first;
        return SizeOf(owner) < SizeOf(seen) && IsRightBeside() ? first : next;

        bool IsOfSeen(Collider collider) => catchesFingers(collider) && Finger.Listener(collider.Transform, anyTouch) == seen;

        bool IsRightBeside() => Array.Exists(besides, beside => Eye.Sees(owner, Camera.Main.RayThrough(point + beside), isTouchedItself) != null);

        static float SizeOf(Transform thing)
        {
            var all = Bounds.None;
            foreach (var look in Eye.LooksOf(thing, isTouchedItself)) all = all.With(look.Bounds);
            return all.IsEmpty ? 0 : all.Size.Length();
        }
    }

    /// <summary>What a press there is for: if nobody listens under the finger, something of the world right beside it.</summary>
    public Transform? Meant(Vector2 screenPoint)
    {
        var over = Over(screenPoint, out _);
        if (Finger.Listener(over, anyTouch) != null || Array.Exists(surfaces, surface => surface.At(screenPoint) != null)) return over;
        foreach (var beside in besides)
            if (PhysicsWorld.RayCast(Camera.Main.RayThrough(screenPoint + beside), out var hit, farthest, Camera.Main.Mask, catchesFingers)
                && Finger.Listener(hit.Collider.Transform, anyTouch) != null) return hit.Collider.Transform;
        return over;
    }

    protected internal override void Open()
    {
        Now = this;
        surfaces = [.. Game.Modules.OfType<ITouchSurface>()];
        Finger.DragThreshold = 10;
        Transform.OnHiding += HandleOnHiding;
    }

    protected internal override void Close()
    {
        down.Clear();
        Keys.Clear();
    }

    protected internal override void StepInput()
    {
        while (InputFeed.TryPeek(out var next))
        {
            // A press lasts at least one step; what comes after its end waits with it.
            if (next.Kind == InputKind.FingerUp && Find(next.Finger) is { } finger && finger.PressStep == Time.RealStep) break;
            if (next.Kind == InputKind.KeyUp && Keys.Pressed(next.Text)) break;
            InputFeed.TryTake(out _);
            Handle(next);
        }
        for (int i = 0; i < down.Count; i++) down[i].Slide();
        hovering?.Slide();
    }

    protected internal override void EndStep()
    {
        foreach (var finger in down) finger.EndStep();
        hovering?.EndStep();
        Keys.EndStep();
    }

    private void Handle(in InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.FingerDown: Press(next.Finger, next.Point); break;
            case InputKind.FingerMove: Move(next.Finger, next.Point); break;
            case InputKind.FingerUp: Lift(next.Finger, next.Point); break;
            case InputKind.Wheel:
                Move(InputFeed.MOUSE, next.Point);
                (Find(InputFeed.MOUSE) ?? hovering)?.TellWheel(next.Amount);
                break;
            default: Keys.Handle(next); break;
        }
    }

    private void Press(int id, Vector2 point)
    {
        // Its end was lost, perhaps outside the window.
        if (Find(id) is { } lost) Lift(id, lost.Position);
        if (point.X < 0 || point.Y < 0 || point.X > Screen.Width || point.Y > Screen.Height) return;
        var finger = id == InputFeed.MOUSE && hovering != null ? hovering : new Finger(id, point);
        if (finger == hovering) hovering = null;
        down.Add(finger);
        finger.MoveTo(point);
        finger.Press();
    }

    private void Move(int id, Vector2 point)
    {
        if (Find(id) is { } finger) finger.MoveTo(point);
        else if (id == InputFeed.MOUSE) (hovering ??= new Finger(id, point)).MoveTo(point);
    }

    private void Lift(int id, Vector2 point)
    {
        if (Find(id) is not { } finger) return;
        finger.MoveTo(point);
        finger.Lift();
        down.Remove(finger);
        // The next touch is another one, whoever has kept this.
        if (id == InputFeed.MOUSE) hovering = new Finger(id, point);
    }

    private Finger? Find(int id)
    {
        foreach (var finger in down)
            if (finger.Id == id) return finger;
        return null;
    }

    private void HandleOnHiding(Transform thing)
    {
        for (int i = down.Count - 1; i >= 0; i--)
            if (i < down.Count) down[i].Leave(thing);
        hovering?.Leave(thing);
    }
}
