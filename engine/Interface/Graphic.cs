namespace Diorama;

/// <summary>Something of the interface that can be seen, and on which a finger can land.</summary>
public abstract class Graphic : InterfacePart, ITouchArea
{
    private Colour colour = Colour.White;

    /// <summary>Tints it; its cover fades it.</summary>
    public Colour Colour { get => colour; set { if (colour == value) return; colour = value; MarkChanged(); } }

    public float Alpha { get => colour.A; set => Colour = colour.Fade(value); }

    /// <summary>If not, fingers go through to what lies beneath.</summary>
    public bool CatchesFingers { get; set; } = true;

    /// <summary>How far beyond its rectangle a finger still hits it.</summary>
    public float Reach { get; set; }

    public Vector2 ScreenMiddle => Rect.ScreenMiddle;

    /// <summary>Grows whenever it looks different from before.</summary>
    internal int Changes { get; private set; }

    public void MarkChanged() => Changes++;

    public virtual bool IsHit(Vector2 screenPoint) => Rect.FromScreen(screenPoint, out var own) && Rect.Area.Grow(Reach).Contains(own);

    protected internal abstract void Paint(PanePainter painter);
}
