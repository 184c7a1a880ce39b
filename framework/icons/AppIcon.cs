namespace Quillamar.AppIcons;

/// <summary>One icon and where a telephone shows it.</summary>
public sealed class AppIcon(Picture texture, float width, float height, AppIcon.Idiom idiom, AppIcon.Scale scale, string? platform = null)
{
    public enum Idiom { IPhone, IPad, Universal, Marketing }

    public enum Scale { Original = 1, Double, Triple }

    /// <summary>In points.</summary>
    public Vector2 size = new(width, height);
    public string fileName = texture.Name + ".png";
    public string? platform = platform;

    // Waits for its first user.
    public string GetIdiom() => idiom == Idiom.Marketing ? "ios-marketing" : idiom.ToString().ToLowerInvariant();
    public string GetScale() => $"{(int)scale}x";
}
