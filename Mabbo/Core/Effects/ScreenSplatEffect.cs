using Mabbo.UI;

namespace Mabbo.Effects;

/// <summary>Something splashes all over the lens and fades away: dirt, snow, dough.</summary>
public class ScreenSplatEffect : InterfacePart
{
    public static readonly Template<ScreenSplatEffect>
        Template = new("Splat on the lens", Furnish),
        Snow = new("Snow on the lens", (effect, parts) => Furnish(effect, parts, "snow"));

    private const int NumSplatTextures = 3, order = 40;
    private const float showingTime = 1.5f;
    /// <summary>From the source to each splat, as a part of what would be usual.</summary>
    private const float nearby = .45f;

    /// <summary>The middles of the three splats, as fractions of the overlay, before they are shifted.</summary>
    private static readonly Vector2[] places = [new(.17f, .30f), new(.50f, .72f), new(.83f, .36f)];

    public RectTransform imageRect;
    public List<Picture> splatTextures = [];
    public Colour splatColor = Colour.White;
    /// <summary>As a part of the overlay's height.</summary>
    public float splatSize = .95f;
    /// <summary>What splashes: then they land around it, and not all over the picture.</summary>
    public Transform? source;

    protected Image[] splats = [];
    private Group cover = null!;
    private Routine? showing;

    /// <summary>For subclasses with a template of their own.</summary>
    protected static void Furnish(ScreenSplatEffect effect, Parts parts) => Furnish(effect, parts, "splat");

    private static void Furnish(ScreenSplatEffect effect, Parts parts, string look)
    {
        parts.With<Canvas>(canvas => canvas.Order = order);
        effect.imageRect = parts.Add<Group>("Overlay").Rect;
        effect.splatTextures = [.. Enumerable.Range(1, NumSplatTextures).Select(i => Pieces.Picture($"{look}-{i}"))];
        // With their pictures from the beginning: these are large, and a splat waits for nothing.
        effect.splats = [.. effect.splatTextures.Select(picture =>
        {
            var splat = parts.Add<Image>("Splat", under: effect.imageRect);
            (splat.Picture, splat.CatchesFingers) = (picture, false);
            return splat;
        })];
    }

    protected override void Awake()
    {
        cover = imageRect.Get<Group>()!;
        // Always twice as wide as high, and never smaller than the screen.
        imageRect.Size = Rect.Size.X > 2 * Rect.Size.Y ? new(Rect.Size.X, Rect.Size.X / 2) : new(2 * Rect.Size.Y, Rect.Size.Y);
        foreach (var splat in splats) splat.Rect.Size = new(imageRect.Size.Y * splatSize);
        imageRect.Active = false;
    }

    // Hidden in the middle, it must not stand in the way of the next one.
    protected override void OnDisable() => imageRect.Active = false;

    public virtual void ShowSplat()
    {
        if (imageRect.Active || !Transform.IsActive || !this.IsShown) return;
        var offset = new Vector2(Dice.Value, Dice.Value);
        splatTextures.Shuffle();
        for (int i = 0; i < NumSplatTextures; i++)
        {
            // What is shifted out on one side comes in on the other.
            var place = places[i] + offset;
            (splats[i].Picture, splats[i].Colour) = (splatTextures[i], splatColor);
            splats[i].Rect.AnchoredPosition = source.Exists() && imageRect.FromScreen(Camera.Main.WorldToScreen(source.Position).XY(), out var middle)
                ? middle + (places[i] - new Vector2(.5f)) * nearby * imageRect.Size.Y
                : (place - new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y)) - new Vector2(.5f)) * imageRect.Size;
        }
        StartRoutine(ref showing, Fade());
    }

    private IEnumerator Fade()
    {
        imageRect.Active = true;
        yield return Utils.DoActionForDuration(showingTime, t => cover.Alpha = 1 - t * t);
        imageRect.Active = false;
    }
}
