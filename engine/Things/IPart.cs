namespace Diorama;

/// <summary>Anything that stands on the stage or belongs to something that does. Interfaces of the game extend it.</summary>
public interface IPart
{
    Transform Transform { get; }

    /// <summary>The first part of this class or interface on the same thing.</summary>
    bool TryGetComponent<T>([NotNullWhen(true)] out T? found) where T : class;
}

public static class PartExtensions
{
    /// <summary>False for null and for what has been destroyed, however it is referred to.</summary>
    public static bool Exists([NotNullWhen(true)] this IPart? part) => part switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        _ => !part.Transform.IsDestroyed,
    };
}
