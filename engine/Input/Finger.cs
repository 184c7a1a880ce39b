namespace Diorama;

/// <summary>One touch, the same object from press to release. A mouse also has one while it only hovers.</summary>
public sealed class Finger
{
    private const Hooks dragHooks = Hooks.OnBeginDrag | Hooks.OnDrag | Hooks.OnEndDrag;
    internal const Hooks ANY_TOUCH = dragHooks | Hooks.OnPointerDown | Hooks.OnPointerUp | Hooks.OnPointerClick | Hooks.OnPointerEnter | Hooks.OnPointerExit | Hooks.OnWheel;

    private readonly List<Transform> entered = [];
    private Vector2 positionBefore;
    private Transform? clicked;
    private bool hasMoved;

    internal Finger(int id, Vector2 position)
    {
        Id = id;
        Position = positionBefore = PressPosition = position;
    }

    /// <summary>All that touch the screen, in the order in which they came.</summary>
    public static IReadOnlyList<Finger> All => Fingers.Now.Down;

    /// <summary>How far a finger may slide before its touch becomes a drag, in points of the screen.</summary>
    public static float DragThreshold { get; set; }

    /// <summary>0 is the mouse.</summary>
    public int Id { get; }
    public Vector2 Position { get; private set; }
    public Vector2 PressPosition { get; private set; }
    /// <summary>The way since the last step.</summary>
    public Vector2 Moved => Position - positionBefore;

    public bool IsDown { get; private set; }
    public bool IsDragging { get; private set; }
    /// <summary>What it holds is being taken from it: that hears the end of the touch, but nobody has lifted the finger.</summary>
    public bool IsLosingHold { get; private set; }

    /// <summary>Who was told of the press.</summary>
    public Transform? Pressed { get; private set; }
    /// <summary>Who is told of the drag, once the finger slides.</summary>
    public Transform? Dragged { get; private set; }

    /// <summary>The thing that it would touch now; the interface before the world.</summary>
    public Transform? Over => Fingers.Now.Over(Position, out _);

    /// <summary>The point of the world under it now; where nothing lies, a point as far away as the middle of the set.</summary>
    public Vector3 Point
    {
        get
        {
            Fingers.Now.Over(Position, out var point);
            return point;
        }
    }

    /// <summary>It came down in this step.</summary>
    public bool HasJustCome => IsDown && PressStep == Time.RealStep;

    internal long PressStep { get; private set; }

    /// <summary>The same touch now drags another thing: what it held gets its end, the new one a press and the beginning of a drag.</summary>
    public void HandTo(Transform item)
    {
        if (!IsDown) return;
        LetGo();
        Pressed = Listener(item, Hooks.OnPointerDown | Hooks.OnPointerUp);
        Dragged = Listener(item, dragHooks);
        Tell(Pressed, Hooks.OnPointerDown, static (c, f) => c.OnPointerDown(f));
        IsDragging = true;
        Tell(Dragged, Hooks.OnBeginDrag, static (c, f) => c.OnBeginDrag(f));
    }

    internal void Press()
    {
        (IsDown, PressPosition, PressStep) = (true, Position, Time.RealStep);
        Hover();
        var over = Fingers.Now.Meant(Position);
        clicked = Listener(over, Hooks.OnPointerClick);
        Pressed = Listener(over, Hooks.OnPointerDown) ?? clicked ?? Listener(over, Hooks.OnPointerUp);
        Dragged = Listener(over, dragHooks);
        Tell(Pressed, Hooks.OnPointerDown, static (c, f) => c.OnPointerDown(f));
    }

    internal void MoveTo(Vector2 point)
    {
        hasMoved |= point != Position;
        Position = point;
    }

    /// <summary>Tells of the movement since the last time.</summary>
    internal void Slide()
    {
        Hover();
        if (!hasMoved) return;
        hasMoved = false;
        if (!IsDown || Dragged == null) return;
        if (!IsDragging)
        {
            if (Vector2.Distance(Position, PressPosition) <= DragThreshold) return;
            IsDragging = true;
            // Somebody further up takes the press over.
            if (clicked != null && clicked != Dragged) clicked = null;
            if (Pressed != Dragged) TellUp();
            Tell(Dragged, Hooks.OnBeginDrag, static (c, f) => c.OnBeginDrag(f));
        }
        if (IsDragging) Tell(Dragged, Hooks.OnDrag, static (c, f) => c.OnDrag(f));
    }

    internal void Lift()
    {
        Slide();
        var click = clicked;
        clicked = null;
        TellUp();
        if (click != null && Listener(Fingers.Now.Meant(Position), Hooks.OnPointerClick) == click)
            Tell(click, Hooks.OnPointerClick, static (c, f) => c.OnPointerClick(f));
        TellEndDrag();
        (IsDown, Dragged) = (false, null);
        Leave(null);
    }

    internal void EndStep() => positionBefore = Position;

    /// <summary>A thing is about to leave the stage: whatever this finger does there ends first.</summary>
    internal void Leave(Transform? thing)
    {
        if (clicked != null && IsIn(clicked)) clicked = null;
        if (Pressed != null && IsIn(Pressed)) LosePressed();
        if (Dragged != null && IsIn(Dragged)) LoseDragged();
        for (int i = entered.Count - 1; i >= 0; i--)
        {
            if (i >= entered.Count || !IsIn(entered[i])) continue;
            var left = entered[i];
            entered.RemoveAt(i);
            Tell(left, Hooks.OnPointerExit, static (c, f) => c.OnPointerExit(f));
        }

        bool IsIn(Transform held) => thing == null || held.IsBelow(thing);
    }

    internal void TellWheel(float amount) =>
        Tell(Listener(Over, Hooks.OnWheel), Hooks.OnWheel, (c, f) => c.OnWheel(f, amount));

    private void LetGo()
    {
        clicked = null;
        LosePressed();
        LoseDragged();
    }

    private void LosePressed()
    {
        IsLosingHold = true;
        TellUp();
        IsLosingHold = false;
    }

    private void LoseDragged()
    {
        IsLosingHold = true;
        TellEndDrag();
        IsLosingHold = false;
        Dragged = null;
    }

    private void TellUp()
    {
        var held = Pressed;
        Pressed = null;
        Tell(held, Hooks.OnPointerUp, static (c, f) => c.OnPointerUp(f));
    }

    private void TellEndDrag()
    {
        if (!IsDragging) return;
        Tell(Dragged, Hooks.OnEndDrag, static (c, f) => c.OnEndDrag(f));
        IsDragging = false;
    }

    /// <summary>Tells things of the interface that the finger came over them or left them; whoever is above them counts too.</summary>
    private void Hover()
    {
        var over = Fingers.Now.InFront(Position);
        for (int i = entered.Count - 1; i >= 0; i--)
        {
            if (i >= entered.Count || over != null && over.IsBelow(entered[i])) continue;
            var left = entered[i];
            entered.RemoveAt(i);
            Tell(left, Hooks.OnPointerExit, static (c, f) => c.OnPointerExit(f));
        }
        for (var thing = over; thing != null; thing = thing.Parent)
        {
            if (entered.Contains(thing) || !thing.Hears(Hooks.OnPointerEnter | Hooks.OnPointerExit)) continue;
            entered.Add(thing);
            Tell(thing, Hooks.OnPointerEnter, static (c, f) => c.OnPointerEnter(f));
        }
    }

    /// <summary>The nearest thing, from this one up, on which a component listens. What just now feels no finger leaves it to those above.</summary>
    internal static Transform? Listener(Transform? thing, Hooks hooks = ANY_TOUCH)
    {
        while (thing != null && !Listens(thing, hooks)) thing = thing.Parent;
        return thing;
    }

    internal static bool Listens(Transform thing, Hooks hooks = ANY_TOUCH) =>
        thing.Scene.FeelsFingers && thing.Hears(hooks) && thing.Get<IFeelsFingers>() is not { FeelsFingers: false };

    private void Tell(Transform? thing, Hooks hook, Action<Component, Finger> call) => thing?.Tell(hook, call, this);
}
