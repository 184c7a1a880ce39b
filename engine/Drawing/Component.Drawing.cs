namespace Diorama;

// What the drawing asks of a component.
public abstract partial class Component
{
    /// <summary>
    /// Whether a thing that has this component may move about or change, so that it belongs to the cast and not to the still set.
    /// False for what only shows it, feels it or marks a place on it.
    /// </summary>
    protected internal virtual bool MovesItsThing => true;
}
