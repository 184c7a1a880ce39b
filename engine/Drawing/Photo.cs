using SkiaSharp;

namespace Diorama;

/// <summary>
/// An eye without perspective, for pictures that are put together on the screen. Front faces keep their exact shape; the slant shows a strip of
/// what lies below them (above 0) or above them (below 0). A near eye lets reflections wander over flat faces.
/// </summary>
/// <param name="Width">In units of the world, like <paramref name="Height"/>.</param>
public sealed record FlatEye(float Width, float Height, float Slant = 0, Vector3 Middle = default, float EyeDistance = 1000)
{
    private const float depth = 120;

    internal Vector3 Place => Middle + EyeDistance * Vector3.Normalize(new(0, -Slant, -1));

    internal Matrix4x4 ToPicture => Matrix4x4.CreateTranslation(-Middle)
        * new Matrix4x4(2 / Width, 0, 0, 0, 0, 2 / Height, 0, 0, 0, -2 * Slant / Height, 2 / depth, 0, 0, 0, 0, 1);
}

/// <summary>
/// A photograph of what stands in a scene: any size, always at the best quality, apart from what the window shows.
/// Commands take them in a game whose window is hidden (<see cref="GameOptions.HidesWindow"/>).
/// </summary>
public sealed record Photo(int Width, int Height)
{
    /// <summary>Null for the main one.</summary>
    public Scene? Scene { get; init; }

    /// <summary>Null for the scene's own place to look from.</summary>
    public Viewpoint? From { get; init; }

    /// <summary>Takes the place of <see cref="From"/>.</summary>
    public FlatEye? Flat { get; init; }

    /// <summary>Null for the scene's own.</summary>
    public Mood? Light { get; init; }

    /// <summary>Half the width of what can throw and receive shadows; null for the mood's.</summary>
    public float? Reach { get; init; }

    /// <summary>Without sky: what nothing covers stays clear.</summary>
    public bool IsClear { get; init; }

    /// <summary>Far things are soft; only where there is a sky.</summary>
    public bool HasLens { get; init; } = true;

    /// <summary>Which things are seen; null for all.</summary>
    public Func<Renderer, bool>? Shows { get; init; }

    /// <summary>Things that are not seen themselves but hide what is behind them.</summary>
    public Func<Renderer, bool>? Hides { get; init; }

    /// <summary>Only what moves, as far as the still set does not hide it.</summary>
    public bool ShowsOnlyCast { get; init; }

    /// <summary>Colours are premultiplied. Needs a game with a window, hidden or not.</summary>
    public SKBitmap Take() =>
        (Game.Current.FindModule<Stage>() ?? throw new InvalidOperationException("Without a window nothing can be photographed")).Take(this);
}
