namespace Mabbo.Effects;

public static partial class SceneEffects
{
    /// <summary>Plump tongues of flame, 2.5 high. Its light is a <see cref="Lamp"/> of the scene's mood.</summary>
    public static readonly Template<Flames> Fire = new("Fire", (flames, parts) => flames.tongues = [.. Flames.Tongues.Select(tongue => parts.Add(tongue))]);
}
