namespace Mabbo.Stickers;

/// <summary>
/// A picture on the page. It can be dragged about, wiggles and sounds when it is tapped, turns round under a finger that rests on it, and flies
/// away when it is flicked.
/// </summary>
public abstract class Sticker : AbstractTouchable
{
    /// <summary>A playset's sticker with this picture. What else it must know, above all its sound, says <paramref name="more"/>.</summary>
    /// <param name="size">Of its longer side, on a screen 1080 high.</param>
    public static Template<T> Of<T>(string name, Picture picture, Action<T> more, float size = 230) where T : Sticker, new() => new(name, (sticker, parts) =>
    {
        var image = parts.With<Image>();
        image.Picture = picture;
        image.Rect.Size = picture.Size * (size / MathF.Max(picture.Width, picture.Height));
        more(sticker);
    }) { IsFlat = true };

    private const float draggedSize = 1.25f, usualSoundLength = .25f;
    /// <summary>Faster than this, in units a second, it flies on.</summary>
    private const float flick = 6000;
    /// <summary>Of the finger's speed: one sees where it flies.</summary>
    private const float flightShare = 25 / 60f;
    private const float turnPerUnit = .025f;

    protected Vector2 dragOffset;
    protected float originalScaleMult;
    protected bool hasBeenDropped;
    /// <summary>Units a second.</summary>
    protected Vector2 velocity;

    private readonly FlickMeter meter = new();
    private Tween? wiggle;

    /// <summary>Nothing of it is seen any more. Said in each step until somebody takes it away.</summary>
    public event Action<Sticker>? OnThrownFromScreen;

    public StickerGame Game { get; set; }
    public bool IsBeingHoovered { get; set; }
    public bool IsBeingThrown { get; set; }

    /// <summary>What is heard when it wiggles.</summary>
    protected abstract string SoundGroup { get; }

    /// <summary>Its size at rest, to whichever side it looks.</summary>
    private Vector3 IdentityScale => new Vector3(Transform.LocalScale.X < 0 ? -1 : 1, 1, 1) * originalScaleMult;

    protected bool IsLeaving => IsBeingThrown || IsBeingHoovered;

    protected override void Awake()
    {
        base.Awake();
        originalScaleMult = Transform.LocalScale.X;
    }

    protected override void Update()
    {
        if (!IsBeingThrown) return;
        Transform.LocalPosition += new Vector3(velocity * Time.StepSeconds, 0);
        Transform.LocalRotation *= Motion.Euler(0, 0, velocity.X * Time.StepSeconds * turnPerUnit);
        if (!((RectTransform)Transform).IsPartiallyVisible()) OnThrownFromScreen?.Invoke(this);
    }

    /// <summary>A tap on a pizza does not bury what the child has put on it.</summary>
    protected override void HandleTouchBegin(Finger finger) => ComeForward(Game.FindToppings(this));

    /// <summary>It lies on top of the others, and these on it.</summary>
    public void ComeForward(Sticker[] toppings)
    {
        Transform.Index = int.MaxValue;
        foreach (var topping in toppings) topping.Transform.Index = int.MaxValue;
    }

    /// <summary>What the child holds is before the tray and the buttons, too.</summary>
    protected override void HandleDragBegin(Finger finger)
    {
        Transform.SetParent(Game.DragContainer);
        Transform.Index = int.MaxValue;
        if (TryFollow(finger, out var point)) dragOffset = Transform.LocalPosition.XY() - point;
        velocity = Vector2.Zero;
        meter.Begin(Transform.LocalPosition.XY());
        Transform.LocalScale = IdentityScale * draggedSize;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (!TryFollow(finger, out var point)) return;
        Transform.LocalPosition = new(point + dragOffset, 0);
        velocity = meter.Follow(Transform.LocalPosition.XY());
    }

    protected override void HandleDragEnd(Finger finger)
    {
        Transform.SetParent(Game.StickerContainer);
        // A hoover has taken it out of the child's hand.
        if (IsLeaving) return;
        if (velocity.Length() > flick)
        {
            Disable();
            velocity *= flightShare;
            IsBeingThrown = true;
            return;
        }
        Transform.LocalScale = IdentityScale;
        HandlePlacement();
    }

    protected override void HandleTap()
    {
        wiggle?.Complete();
        // Meanwhile it can only be dragged.
        TouchInput.SetInteractive(false);
        TouchInput.isDraggable = true;
        float seconds = PlayAudio(), side = Dice.Value > .5f ? 1 : -1;
        wiggle = new Sequence(this)
            .Append(this.BlendPunchScale(new(.15f * side, .15f * side, 0), seconds, vibrato: 5))
            .Join(this.BlendPunchRotation(new(0, 0, 10 * side), seconds * .75f, vibrato: 7))
            .OnComplete(() =>
            {
                if (!IsLeaving) TouchInput.SetInteractive(true);
            });
    }

    protected override bool HearsLongPress => true;

    /// <summary>Looks to the other side.</summary>
    protected override void HandleLongPressBegin() => Transform.LocalScale *= new Vector3(-1, 1, 1);

    /// <summary>Out of the child's reach, for good.</summary>
    public virtual void Disable()
    {
        CancelDrag();
        wiggle?.Complete();
        IsTouchable = false;
    }

    /// <summary>Invites the child to touch it.</summary>
    public virtual void Signal()
    {
        if (!IsLeaving) HandleTap();
    }

    /// <summary>It lies on the page, where the child can reach it. The first time it says so.</summary>
    public virtual void HandlePlacement()
    {
        if (IsLeaving || IsDragging) return;
        Game.BringOut(this);
        if (hasBeenDropped) return;
        hasBeenDropped = true;
        HandleTap();
    }

    /// <summary>A finger that is already down holds this from now on.</summary>
    public void TransferTouch(Finger finger)
    {
        if (((RectTransform)Transform.Parent!).FromScreen(finger.Position, out var point)) Transform.LocalPosition = new(point, 0);
        finger.HandTo(Transform);
    }

    private bool TryFollow(Finger finger, out Vector2 point) =>
        Game.DragContainer.FromScreen(Vector2.Clamp(finger.Position, Vector2.Zero, Screen.Size), out point);

    /// <summary>How long it is heard.</summary>
    private float PlayAudio() => SoundGroup != "" && Sounds.Play(SoundGroup).Seconds is > 0 and var seconds ? seconds : usualSoundLength;
}
