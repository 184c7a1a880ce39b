namespace Diorama;

/// <summary>What makes a thing part of the interface. Such a thing is a <see cref="RectTransform"/>.</summary>
public abstract class InterfacePart : Component
{
    /// <summary>Its place and size.</summary>
    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Whether a thing that is led by such a part belongs to the interface.</summary>
    internal static bool Leads<T>() => typeof(T).IsSubclassOf(typeof(InterfacePart));
}
