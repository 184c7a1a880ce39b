namespace Diorama;

// What a component hears of fingers that touch its thing, or something below it that does not listen.
public abstract partial class Component
{
    protected internal virtual void OnPointerDown(Finger finger) { }
    /// <summary>
    /// Follows every <see cref="OnPointerDown"/>, also when the thing is hidden meanwhile. After a drag <see cref="Finger.IsDragging"/> still
    /// reads true.
    /// </summary>
    protected internal virtual void OnPointerUp(Finger finger) { }
    /// <summary>Pressed and released on the same thing, and nobody above took the press over as a drag.</summary>
    protected internal virtual void OnPointerClick(Finger finger) { }

    /// <summary>Only the interface hears of fingers that come and go without touching.</summary>
    protected internal virtual void OnPointerEnter(Finger finger) { }
    protected internal virtual void OnPointerExit(Finger finger) { }

    /// <summary>The finger has slid further than <see cref="Finger.DragThreshold"/>.</summary>
    protected internal virtual void OnBeginDrag(Finger finger) { }
    /// <summary>Once in each step in which the finger has moved.</summary>
    protected internal virtual void OnDrag(Finger finger) { }
    protected internal virtual void OnEndDrag(Finger finger) { }

    /// <summary>The wheel of the mouse turned here; positive away from the hand.</summary>
    protected internal virtual void OnWheel(Finger finger, float amount) { }
}
