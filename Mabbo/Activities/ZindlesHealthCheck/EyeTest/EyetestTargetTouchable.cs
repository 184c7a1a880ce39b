namespace Mabbo.ZindlesHealthCheck;

/// <summary>The toy that is looked for. It is seen only while the child drags it out of the thought bubble, and on its way back.</summary>
public class EyetestTargetTouchable : AbstractTouchable
{
    private const float size = 110, initialScale = 1.5f, wayBack = .2f;

    public static Template<EyetestTargetTouchable> Of(EyetestItem item) => new($"{item.ID} to look for", (target, parts) =>
    {
        target.eyetestItemID = item.ID;
        target.rectTransform = (RectTransform)parts.Thing;
        target.rectTransform.Size = new(size);
        target.image = parts.With<Image>();
        // The finger that drags it holds the bubble; nobody else's finger is caught by it.
        (target.image.Picture, target.image.KeepsShape, target.image.CatchesFingers) = (item.Coloured.Picture, true, false);
        target.image.Enabled = false;
    }) { IsFlat = true };

    public EyetestItemID eyetestItemID;
    public RectTransform rectTransform;
    public Image image;
    /// <summary>The pictures of the chart on which it could be let go.</summary>
    public IReadOnlyList<EyetestGridTouchable> chart = [];

    private readonly List<EyetestGridTouchable> gridObjectsInRange = [];
    private Vector2 offset;
    private bool canReturn = true;
    private Vector3 resetPosition, originalScale;

    public event Action? OnReturnToOrigin;

    public EyetestItemID ID => eyetestItemID;
    public Image Image => image;

    protected override void Awake()
    {
        base.Awake();
        (resetPosition, originalScale) = (Transform.Position, Transform.LocalScale);
    }

    public void Init()
    {
        Transform.LocalScale *= initialScale;
        Transform.Active = true;
        IsTappable = false;
        image.Enabled = false;
    }

    public void SetResetPosition(Vector3 position) => resetPosition = position;

    public void ResetPosition()
    {
        // It may still be shrinking into the picture on which it was let go.
        Tween.KillAll(this);
        image.Enabled = false;
        (Transform.Position, Transform.LocalScale) = (resetPosition, originalScale);
        canReturn = true;
    }

    public void DisableReturn() => canReturn = false;

    public void ReturnToOrigin()
    {
        if (!canReturn) return;
        this.MoveTo(resetPosition, wayBack, Ease.OutBack).OnComplete(() =>
        {
            image.Enabled = false;
            OnReturnToOrigin?.Invoke();
        });
    }

    // The bubble's drag is its own.

    public void ExternalDragBegin(Finger finger, Vector2 startPos)
    {
        Transform.Position = new(startPos, 0);
        HandleDragBegin(finger);
    }

    public void ExternalDragUpdate(Finger finger) => HandleDragUpdate(finger);

    public void ExternalDragEnd(Finger finger, Vector2 resetPos)
    {
        resetPosition = new(resetPos, 0);
        HandleDragEnd(finger);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        offset = Transform.Position.XY() - finger.Position;
        image.Enabled = true;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        Transform.Position = new(finger.Position + offset, 0);
        gridObjectsInRange.Clear();
        foreach (var picture in chart)
            if (!picture.IsSelected && IsOver(picture)) gridObjectsInRange.Add(picture);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // Somebody else's finger may have found one of them meanwhile.
        gridObjectsInRange.RemoveAll(picture => picture.IsSelected);
        var here = Transform.Position.XY();
        gridObjectsInRange.MinBy(picture => Vector2.DistanceSquared(picture.Transform.Position.XY(), here))?.DragSelect();
        gridObjectsInRange.Clear();
        ReturnToOrigin();
    }

    private bool IsOver(EyetestGridTouchable picture)
    {
        var apart = Vector2.Abs(picture.RectTransform.ScreenMiddle - rectTransform.ScreenMiddle);
        var reach = (Extent(picture.RectTransform) + Extent(rectTransform)) / 2;
        return apart.X < reach.X && apart.Y < reach.Y;

        static Vector2 Extent(RectTransform rect) => rect.ToScreen(rect.Area.High) - rect.ToScreen(rect.Area.Low);
    }
}
