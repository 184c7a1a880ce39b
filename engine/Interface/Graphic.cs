namespace Diorama;

/// <summary>Something of the interface that can be seen, and on which a finger can land.</summary>
public abstract class Graphic : InterfacePart, ITouchArea
{
    /// <summary>Tints it; its cover fades it.</summary>
    public Colour Colour { get; set => Change(ref field, value); } = Colour.White;

    public float Alpha { get => Colour.A; set => Colour = Colour.Fade(value); }

    /// <summary>If not, fingers go through to what lies beneath.</summary>
    public bool CatchesFingers { get; set; } = true;

    /// <summary>How far beyond its rectangle a finger still hits it.</summary>
    public float Reach { get; set; }

    public Vector2 ScreenMiddle => Rect.ScreenMiddle;

    /// <summary>Grows whenever it looks different from before.</summary>
    internal int Changes { get; private set; }

    public void MarkChanged() => Changes++;

    /// <summary>Sets something on which its look depends; false if it is as before.</summary>
    protected bool Change<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value)) return false;
        place = value;
        MarkChanged();
        return true;
    }

    public virtual bool IsHit(Vector2 screenPoint) => Rect.FromScreen(screenPoint, out var own) && Rect.Area.Grow(Reach).Contains(own);

    protected internal abstract void Paint(PanePainter painter);
}
