namespace Mabbo;

/// <summary>What sets say about models.</summary>
public static class ModelWords
{
    /// <summary>A toy that looks like this and can do something. It faces the viewer, in the child's hand too.</summary>
    public static Template<T> As<T>(this Model look, Action<T, Parts>? more = null, float yaw = 180) where T : Component, new() =>
        new(look.Name, (toy, parts) =>
    {
        parts.Add(look, yaw: yaw);
        more?.Invoke(toy, parts);
    });
}
