using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.Effects;

/// <summary>
/// Photos over the whole screen: a white flash, then a framed picture spins out of the scene and lands on the pile. The pile leaves by itself
/// after a while, newest picture first; a swipe throws it off. Subclasses tell where the pictures come from.
/// </summary>
public abstract class AbstractPhotoEffect : InterfacePart
{
    private const float flashTime = 1, flightTime = .5f, leavingTime = 1, showingTime = 3.5f, throwSpeed = 1.5f;
    /// <summary>However quickly a child taps: light that flashes more than three times a second can harm.</summary>
    private const float betweenFlashes = .5f;
    private const float firstScale = .15f, tilt = 10, throwHeights = 1.5f, shortestSwipe = .05f, armLength = 100;

    /// <summary>Above everything that a scene puts over the screen.</summary>
    private const int order = 50;

    public ITemplate<RenderTexturePhoto> framedPicture = RenderTexturePhoto.Template;
    public int picturePoolSize = 5;
    /// <summary>Where the pile lies: parts of the width and the height of the screen, from its lower left corner.</summary>
    public Vector2 pile = new(.5f, .6f);
    public Image flashImage;
    public Canvas canvasScaler;

    /// <summary>How many pictures have been asked for; it picks the frame that takes the next one.</summary>
    protected int counter;
    private RenderTexturePhoto[] photos = [];
    private Routine?[] animations = [];
    private Routine? flashing, clearing;
    private float lastFlash = float.NegativeInfinity;

    /// <summary>A picture lies over the scene.</summary>
    public bool IsShowing => Array.Exists(photos, photo => photo.Transform.Active);

    /// <summary>Bright around the edges: in the middle one still sees who is photographed.</summary>
    private static readonly Picture glare = new(128, 72, canvas =>
    {
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(64, 36), 74, [new(0x40FFFFFF), new(0xD0FFFFFF)], SKShaderTileMode.Clamp) };
        canvas.DrawPaint(light);
    });

    protected static Template<T> TemplateOf<T>(string name) where T : AbstractPhotoEffect, new() => new(name, (effect, parts) =>
    {
        effect.canvasScaler = parts.With<Canvas>(canvas => canvas.Order = order);
        effect.flashImage = parts.Add<Image>("Flash");
        effect.flashImage.Picture = glare;
        effect.flashImage.CatchesFingers = false;
        effect.flashImage.Rect.Fill(-2);
        effect.flashImage.Transform.Active = false;
    });

    protected override void Awake()
    {
        photos = [.. Enumerable.Range(0, picturePoolSize)
            .Select(_ => Create(framedPicture, under: Transform, before: photo => photo.Transform.Active = false))];
        animations = new Routine?[picturePoolSize];
        // What hangs over the screen does not go away with the scene.
        TransitionSystem.Instance?.OnSceneChanged += HandleOnSceneChanged;
    }

    protected override void OnDestroy()
    {
        TransitionSystem.Instance?.OnSceneChanged -= HandleOnSceneChanged;
    }

    /// <summary>Hidden in the middle, it begins anew the next time.</summary>
    protected override void OnDisable() => RemovePictures();

    private void HandleOnSceneChanged() => ClearPictures();

    // Only photos catch fingers; what lies between them and all around still belongs to the scene.
    protected override void OnPointerDown(Finger finger) { }

    protected override void OnPointerUp(Finger finger)
    {
        var way = finger.Position - finger.PressPosition;
        bool isSwipe = way.Length() >= shortestSwipe * Screen.Height;
        StartRoutine(ref clearing, ClearAll(delay: 0, isSwipe ? way : -Vector2.UnitX, isEased: !isSwipe));
    }

    /// <summary>The whole pile goes now.</summary>
    public void ClearPictures() => StartRoutine(ref clearing, ClearAll(delay: 0, -Vector2.UnitX, isEased: true));

    protected void ClearPicturesLater() => StartRoutine(ref clearing, ClearAll(showingTime, -Vector2.UnitX, isEased: true));

    /// <summary>They are gone from one moment to the next, for something that takes their place.</summary>
    public void RemovePictures()
    {
        foreach (var routine in animations.Append(flashing).Append(clearing)) routine?.Stop();
        flashImage.Transform.Active = false;
        foreach (var photo in photos) PutAway(photo);
    }

    public void Flash()
    {
        if (Time.Now - lastFlash < betweenFlashes) return;
        lastFlash = Time.Now;
        StartRoutine(ref flashing, FlashRoutine());
    }

    private IEnumerator FlashRoutine()
    {
        flashImage.Transform.Active = true;
        yield return Utils.DoActionForDuration(flashTime, t => flashImage.Colour = Colour.White.Fade(1 - t));
        flashImage.Transform.Active = false;
    }

    /// <summary>Lets the next frame show what <paramref name="develop"/> puts into it.</summary>
    protected void ShowPicture(Func<RenderTexturePhoto, IEnumerator> develop, Vector3 from)
    {
        int slot = counter % picturePoolSize;
        StartRoutine(ref animations[slot], DevelopAndShow(photos[slot], develop, from));
    }

    private IEnumerator DevelopAndShow(RenderTexturePhoto photo, Func<RenderTexturePhoto, IEnumerator> develop, Vector3 from)
    {
        PutAway(photo);
        yield return develop(photo);
        photo.Transform.Active = true;
        photo.Transform.Index = Transform.Children.Count;
        // Somebody may have swept the pile away while this one was being developed.
        if (clearing is not { IsRunning: true }) ClearPicturesLater();

        var (start, target) = (GeometryClasses.WorldToCanvasPosition(from, canvasScaler, Camera.Main), Rect.Size * pile);
        float turns = (Dice.Chance(.5f) ? 1 : -1) * 360 * Dice.Range(2, 3f), rest = Dice.Range(-tilt, tilt);
        yield return Utils.DoActionForDuration(flightTime, t =>
        {
            photo.Rect.AnchoredPosition = Vector2.Lerp(start, target, Easing.Quadratic.Out(t));
            photo.Rect.LocalEulerAngles = new(0, 0, turns + (rest - turns) * Easing.Quadratic.Out(t));
            photo.Rect.LocalScale = new(firstScale + (1 - firstScale) * Easing.Quadratic.In(t));
        });
        yield return Wait.Until(() => HidesSomebodyDragged(photo));
        ClearPictures();
    }

    /// <summary>The child would not see where it drags him. A photo that hangs beside their way stays.</summary>
    private bool HidesSomebodyDragged(RenderTexturePhoto photo)
    {
        foreach (var finger in Finger.All)
            if (finger.IsDragging && finger.Dragged is { } dragged && !dragged.IsBelow(Transform)
                && photo.Rect.FromScreen(finger.Position, out var point) && photo.Rect.Area.Grow(armLength).Contains(point)) return true;
        return false;
    }

    private IEnumerator ClearAll(float delay, Vector2 direction, bool isEased)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        for (int i = 0; i < picturePoolSize; i++)
        {
            int slot = (counter + picturePoolSize - i) % picturePoolSize;
            if (!photos[slot].Transform.Active) continue;
            StartRoutine(ref animations[slot], Leave(photos[slot], direction.Normalised(), isEased));
            yield return Wait.Seconds(isEased ? .2f : .1f / (i + 1));
        }
    }

    private IEnumerator Leave(RenderTexturePhoto photo, Vector2 direction, bool isEased)
    {
        HandlePictureLeaves();
        var (start, way) = (photo.Rect.AnchoredPosition, direction * canvasScaler.ReferenceHeight * throwHeights);
        float turn = photo.Rect.LocalEulerAngles.Z, by = 360 * Dice.Range(-1, 1f);
        yield return Utils.DoActionForDuration(leavingTime, t =>
        {
            float gone = isEased ? t * t * t : throwSpeed * t;
            photo.Rect.AnchoredPosition = start + way * gone;
            photo.Rect.LocalEulerAngles = new(0, 0, turn + by * gone);
        });
        PutAway(photo);
    }

    private void PutAway(RenderTexturePhoto photo)
    {
        photo.Transform.Active = false;
        HandlePicturePutAway(photo);
    }

    protected virtual void HandlePictureLeaves() { }
    protected virtual void HandlePicturePutAway(RenderTexturePhoto photo) { }
}
