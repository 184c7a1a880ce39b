namespace Diorama;

/// <summary>
/// The sheet on which a part of the interface lies, over everything or held before a camera. Its units are those of a screen of the
/// reference height.
/// </summary>
[Order(-1000)]
public sealed class Canvas : InterfacePart
{
    /// <summary>How many units high the screen is for what lies on it.</summary>
    public float ReferenceHeight { get; set { field = value; Settle(); } } = Screen.Height;

    /// <summary>The camera whose picture it fills, wherever that goes; null for what lies over the screen.</summary>
    public Camera? Camera { get; set { field = value; Settle(); } }

    /// <summary>How far before its camera it is held.</summary>
    public float Distance { get; set; } = 10;

    /// <summary>Higher ones lie on top, and catch fingers first.</summary>
    public int Order { get; set; }

    /// <summary>Nothing behind it can be seen, unless it is faded as a whole: then that need not be drawn.</summary>
    public bool CoversAll { get; set; }

    /// <summary>Units of the screen for one of its own.</summary>
    public float ScaleFactor => Screen.Height / ReferenceHeight;

    internal CanvasDrawing Drawing => field ??= new(this);

    protected internal override void Awake() => Settle();
    protected internal override void OnEnable() => Interfaces.Canvases.Add(this);
    protected internal override void OnDisable() => Interfaces.Canvases.Remove(this);

    /// <summary>Takes its place again: the camera may have moved, its thing may hang on something that did.</summary>
    internal void Settle()
    {
        if (Transform == null) return;
        if (Camera is { } camera)
        {
            var eye = camera.ViewOf(Transform.Scene);
            float height = 2 * Distance * MathF.Tan(eye.FieldOfView * Motion.DegreesToRadians / 2);
            Rect.SetPlace(eye.Ahead(Distance), eye.Rotation);
            Rect.Scale = new(height / ReferenceHeight);
        }
        else
        {
            Rect.SetPlace(new(Screen.Width * (.5f + Transform.Scene.Slide), Screen.Height / 2, 0), Quaternion.Identity);
            Rect.Scale = new(ScaleFactor);
        }
        Rect.Pivot = Side.Middle;
        Rect.Size = Screen.Size / ScaleFactor;
    }

    /// <summary>The topmost thing on it that catches a finger at a point of the screen.</summary>
    public Transform? At(Vector2 screenPoint) => Catch(Rect, screenPoint);

    private static Transform? Catch(Transform thing, Vector2 point)
    {
        if (!thing.Active) return null;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (component is ClipArea { Enabled: true } && !((RectTransform)thing).Contains(point)) return null;
            if (component is Group { Enabled: true, CatchesFingers: false }) return null;
        }
        for (int i = thing.Children.Count - 1; i >= 0; i--)
            if (Catch(thing.Children[i], point) is { } found) return found;
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Graphic { Enabled: true, CatchesFingers: true } graphic && graphic.IsHit(point)) return thing;
        return null;
    }
}
