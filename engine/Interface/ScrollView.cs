namespace Diorama;

/// <summary>
/// A window onto something larger, pushed along by a finger. It gives a little beyond its ends and springs back, and goes on while the
/// game's time stands still.
/// </summary>
public class ScrollView : InterfacePart
{
    private const float springSeconds = .1f, slowDownPerSecond = .135f, wheelStep = 60;

    private Vector2 velocity, contentStart, fingerStart, contentBefore;
    private Finger? finger;
    private Vector2? wayBack;

    /// <summary>What is pushed along; it hangs below the view.</summary>
    public RectTransform content;

    public bool scrollsHorizontally, scrollsVertically = true;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public bool IsDragging => finger != null;

    /// <summary>0 at the left and lower end, 1 at the right and upper end of what can be scrolled.</summary>
    public Vector2 Place
    {
        get
        {
            var (low, high) = Ends();
            var at = content.LocalPosition.XY();
            return new(high.X == low.X ? 0 : (high.X - at.X) / (high.X - low.X), high.Y == low.Y ? 1 : (high.Y - at.Y) / (high.Y - low.Y));
        }
        set
        {
            var (low, high) = Ends();
            (velocity, wayBack) = (Vector2.Zero, null);
            MoveTo(high - value * (high - low));
        }
    }

    protected internal override void OnDisable() => (finger, velocity, wayBack) = (null, Vector2.Zero, null);

    protected internal override void OnBeginDrag(Finger dragging) => BeginDrag(dragging);
    protected internal override void OnDrag(Finger dragging) => Drag(dragging);
    protected internal override void OnEndDrag(Finger dragging) => EndDrag(dragging);

    protected internal override void OnWheel(Finger hovering, float amount)
    {
        if (!IsDragging) MoveTo(Confine(content.LocalPosition.XY() + (scrollsVertically ? new Vector2(0, -amount) : new(amount, 0)) * wheelStep));
    }

    public virtual void BeginDrag(Finger dragging)
    {
        if (!Rect.FromScreen(dragging.Position, out fingerStart)) return;
        (finger, wayBack) = (dragging, null);
        contentStart = contentBefore = content.LocalPosition.XY();
    }

    public virtual void Drag(Finger dragging)
    {
        if (finger != dragging || !Rect.FromScreen(dragging.Position, out var now)) return;
        var wanted = contentStart + Directed(now - fingerStart);
        var allowed = Confine(wanted);
        MoveTo(allowed + Give(wanted - allowed));
    }

    /// <summary>Also for whoever takes the finger away from the view, such as a tray that hands out an item.</summary>
    public virtual void EndDrag(Finger dragging) => finger = null;

    /// <summary>The finger meant something else than to scroll: what it has pushed along a little glides back.</summary>
    public void TakeBack(Finger dragging)
    {
        Velocity = Vector2.Zero;
        if (IsDragging && Vector2.Distance(content.LocalPosition.XY(), contentStart) < Rect.Width / 4) wayBack = contentStart;
        EndDrag(dragging);
    }

    internal void Step()
    {
        var at = content.LocalPosition.XY();
        if (finger != null)
        {
            velocity = Vector2.Lerp(velocity, (at - contentBefore) / Time.StepSeconds, .1667f);
            contentBefore = at;
            return;
        }
        if (wayBack is { } before)
        {
            MoveTo(Vector2.Distance(at, before) < 1 ? before : Vector2.Lerp(at, before, 1 - MathF.Exp(-Time.StepSeconds / springSeconds)));
            if (content.LocalPosition.XY() == before) wayBack = null;
            return;
        }
        if (velocity != Vector2.Zero && IsPressed) velocity = Vector2.Zero;
        var beyond = Confine(at) - at;
        if (beyond == Vector2.Zero && velocity == Vector2.Zero) return;
        MoveTo(new(Glide(at.X, beyond.X, ref velocity.X), Glide(at.Y, beyond.Y, ref velocity.Y)));
    }

    /// <summary>A finger has just come down on it, or on anything that lies in it: that holds it fast.</summary>
    private bool IsPressed
    {
        get
        {
            foreach (var pressing in Finger.All)
                if (pressing.HasJustCome && pressing.Over is { } over && over.IsBelow(Transform)) return true;
            return false;
        }
    }

    private static float Glide(float at, float beyond, ref float speed)
    {
        if (beyond != 0)
        {
            at = Motion.SmoothDamp(at, at + beyond, ref speed, springSeconds);
            if (MathF.Abs(speed) < 1) speed = 0;
            return speed == 0 ? at + beyond * .5f : at;
        }
        speed *= MathF.Pow(slowDownPerSecond, Time.StepSeconds);
        if (MathF.Abs(speed) < 1) speed = 0;
        return at + speed * Time.StepSeconds;
    }

    private void MoveTo(Vector2 place) => content.LocalPosition = new(place, content.LocalPosition.Z);

    private Vector2 Directed(Vector2 way) => new(scrollsHorizontally ? way.X : 0, scrollsVertically ? way.Y : 0);

    private Vector2 Confine(Vector2 place)
    {
        var (low, high) = Ends();
        return Vector2.Clamp(place, low, high);
    }

    /// <summary>How far the content can go so that it still fills the view; content that is smaller stays at the upper left.</summary>
    private (Vector2 Low, Vector2 High) Ends()
    {
        Area view = Rect.Area, own = content.Area;
        var scale = content.LocalScale.XY();
        Vector2 atLow = view.Low - own.Low * scale, atHigh = view.High - own.High * scale;
        Vector2 low = new(MathF.Min(atLow.X, atHigh.X), atHigh.Y), high = new(atLow.X, MathF.Max(atLow.Y, atHigh.Y));
        var at = content.LocalPosition.XY();
        if (!scrollsHorizontally) low.X = high.X = at.X;
        if (!scrollsVertically) low.Y = high.Y = at.Y;
        return (low, high);
    }

    /// <summary>The further beyond the end, the less it gives.</summary>
    private Vector2 Give(Vector2 beyond)
    {
        return new(Along(beyond.X, Rect.Size.X), Along(beyond.Y, Rect.Size.Y));
        static float Along(float way, float room) => room <= 0 ? 0 : (1 - 1 / (MathF.Abs(way) * .55f / room + 1)) * room * MathF.Sign(way);
    }
}
