namespace Diorama;

/// <summary>Something in front of the world that catches fingers, such as the interface. Modules that implement it are asked first.</summary>
internal interface ITouchSurface
{
    /// <summary>The topmost thing there that catches a finger, or null to let it through.</summary>
    Transform? At(Vector2 screenPoint);
}

/// <summary>
/// Leads each touch to the thing that it is for: the interface first, then the nearest thing that is seen, and from there up to whoever listens.
/// </summary>
internal sealed partial class Fingers : GameModule
{
    private readonly List<Finger> down = [];
    private ITouchSurface[] surfaces = [];
    private Finger? hovering;

    public static Fingers Now { get; private set; } = null!;

    public IReadOnlyList<Finger> Down => down;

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
