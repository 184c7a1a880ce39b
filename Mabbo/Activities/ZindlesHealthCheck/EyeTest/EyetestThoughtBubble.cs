namespace Mabbo.ZindlesHealthCheck;

/// <summary>Shows above the patient which toy is looked for. The child can drag it out of here onto the chart.</summary>
public class EyetestThoughtBubble : AbstractTouchable
{
    private const float pictureSize = 1.75f;

    public static readonly Template<EyetestThoughtBubble> Template = new("Thought bubble", (bubble, parts) =>
    {
        bubble.group = parts.Spot("Thought");
        parts.Add(ThoughtBubble.Puff, new(-.35f, -1.75f, 0), yaw: 180, under: bubble.group);
        bubble.mainBubble = parts.Spot("Bubble", under: bubble.group);
        parts.Add(ThoughtBubble.Cloud, under: bubble.mainBubble);
        bubble.thoughtRenderer = parts.Add<SpriteRenderer>("Picture", new(0, 0, -.36f), under: bubble.mainBubble);
        bubble.thoughtSlotTransform = bubble.thoughtRenderer.Transform;
        // Where there is no thought there is nothing to touch.
        parts.Add<BoxCollider>("Touch", under: bubble.group).Size = new(3.5f, 2.6f, .6f);
        bubble.group.CastNoShadow();
    });

    /// <summary>All that is seen of it, and the part that is punched.</summary>
    public Transform group, mainBubble;
    public SpriteRenderer thoughtRenderer;
    /// <summary>Where a dragged target starts.</summary>
    public Transform thoughtSlotTransform;
    /// <summary>Below it. Whoever is carried off takes the thought along, and brings it back.</summary>
    public AttachPoint seat;

    private EyetestTargetTouchable? target;
    private Camera mainCamera;
    private Sprite? thought;

    private Vector2 Slot => mainCamera.WorldToScreen(thoughtSlotTransform.Position).XY();

    protected override void Awake()
    {
        base.Awake();
        group.Active = false;
        mainCamera = Camera.Main;
        seat.OnItemAttached += (_, _) => ShowThought();
        seat.OnItemDetached += (_, _) => ShowThought();
    }

    protected override void OnDestroy()
    {
        Forget();
        base.OnDestroy();
    }

    public void Think(EyetestTargetTouchable newTarget)
    {
        LetGo();
        target = newTarget;
        ShowThought();
        target.OnReturnToOrigin += HandleTargetReturned;
        thought = new(target.Image.Picture!);
        RefreshThoughtBubble(withAnimation: true);
    }

    public void RefreshThoughtBubble(bool withAnimation)
    {
        IsDraggable = true;
        if (target == null) return;
        thoughtRenderer.Sprite = thought;
        thoughtRenderer.Transform.LocalScale = new(pictureSize / MathF.Max(thought!.Size.X, thought.Size.Y));
        if (!withAnimation) return;
        PunchThoughtBubble();
        Sounds.Play(SFX.zuk_eyetest_ui_item_apears_1, Transform);
    }

    /// <summary>What the child still drags is no longer looked for.</summary>
    public void LetGo()
    {
        Forget();
        CancelDrag();
    }

    public void HideThoughtBubble()
    {
        LetGo();
        group.Active = false;
    }

    public void PunchThoughtBubble()
    {
        mainBubble.BlendPunchScale(new(.2f), seconds: .2f, elasticity: .4f);
        mainBubble.BlendPunchRotation(new(0, 0, 20), seconds: .5f, elasticity: .4f);
    }

    protected override void HandleTap()
    {
        // While the toy is on its way back there is no thought.
        if (IsDraggable) RefreshThoughtBubble(withAnimation: true);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        target?.ExternalDragBegin(finger, Slot);
        thoughtRenderer.Sprite = null;
    }

    protected override void HandleDragUpdate(Finger finger) => target?.ExternalDragUpdate(finger);

    protected override void HandleDragEnd(Finger finger)
    {
        IsDraggable = false;
        target?.ExternalDragEnd(finger, Slot);
    }

    private void ShowThought() => group.Active = target != null && seat.Attached != null;

    private void HandleTargetReturned() => RefreshThoughtBubble(withAnimation: false);

    private void Forget()
    {
        if (target != null) target.OnReturnToOrigin -= HandleTargetReturned;
        target = null;
    }
}
