namespace Mabbo.Effects;

/// <summary>Shows what somebody is thinking of: a small bubble pops up, then a large one with a picture.</summary>
public class ThoughtBubble : Component
{
    public static readonly Model Cloud = new("Thought", kit =>
    {
        kit.Paint(Palette.White, .5f).At(0, 0, 0).Ball(1.75f, 1.25f, .34f, 10);
        foreach (var (x, y, size) in new[] { (-1.25f, -.15f, .62f), (-.75f, .62f, .66f), (.15f, .82f, .74f), (1, .5f, .62f), (1.4f, -.2f, .52f),
            (.75f, -.72f, .6f), (-.15f, -.82f, .56f), (-.85f, -.66f, .5f) })
            kit.At(x, y, 0).Ball(size, size * .9f, .27f, 6);
    });

    public static readonly Model Puff = new("Small thought", kit => kit.Paint(Palette.White, .5f).At(0, 0, 0).Ball(.3f, .26f, .16f, 6).At(-.42f, -.42f, 0).Ball(.17f, .15f, .1f, 5));

    /// <summary>Stands over the right shoulder of whoever thinks: hang it on the top of the head.</summary>
    public static readonly Template<ThoughtBubble> Template = new("Thought bubble", (bubble, parts) =>
    {
        bubble.group = parts.Spot("Thought");
        bubble.small = parts.Add(Puff, new(.55f, .55f, 0), under: bubble.group);
        bubble.main = parts.Add(Cloud, new(1.7f, 2.1f, 0), under: bubble.group);
        bubble.thoughtRenderer = parts.Add<SpriteRenderer>("Picture", new(0, 0, -.36f), under: bubble.main);
        bubble.group.CastNoShadow();
        (bubble.appearEase, bubble.disappearEase) = (Ease.OutBack, Ease.InBack);
    });

    /// <summary>The longer side of the picture.</summary>
    private const float pictureSize = 2.1f;

    /// <summary>Of the cloud, with a little air.</summary>
    private const float halfWidth = 2.05f;

    public Transform group;
    public SpriteRenderer thoughtRenderer;
    public Transform small, main;
    public Ease appearEase = Ease.Linear, disappearEase = Ease.Linear;
    public float appearDuration = 1, disappearDuration = .75f;

    private Vector3 smallBubbleSize, mainBubbleSize;
    private Sequence? thinkSequence;

    public event Action? onSmallBubbleAppear, onSmallBubbleDisappear;
    public event Action? onMainBubbleAppear, onMainBubbleDisappear;

    protected override void Awake()
    {
        (smallBubbleSize, mainBubbleSize) = (small.LocalScale, main.LocalScale);
        HideImmediately();
    }

    protected override void OnDisable() => HideImmediately();

    // Whichever way the thinker turns, and however near the edge he stands, the child sees the picture.
    protected override void LateUpdate()
    {
        if (!group.Active) return;
        group.Rotation = Camera.Main.Transform.Rotation;
        group.LocalPosition = Vector3.Zero;
        float left = Utils.ScreenLeftPosition(Camera.Main, main).X + halfWidth, right = Utils.ScreenRightPosition(Camera.Main, main).X - halfWidth;
        if (left < right) group.Position += new Vector3(Math.Clamp(main.Position.X, left, right) - main.Position.X, 0, 0);
    }

    public void HideImmediately()
    {
        thinkSequence?.Kill();
        small.LocalScale = main.LocalScale = Vector3.Zero;
        group.Active = false;
    }

    public void Think(Sprite spriteToDisplay, float displayDuration)
    {
        // The end of an earlier thought would hide this one.
        HideImmediately();
        thoughtRenderer.Sprite = spriteToDisplay;
        thoughtRenderer.Transform.LocalScale = new(pictureSize / MathF.Max(spriteToDisplay.Size.X, spriteToDisplay.Size.Y));
        group.Active = true;

        float appear = appearDuration / 3;
        thinkSequence = Fade(new Sequence(this)
            .Append(() => onSmallBubbleAppear?.Invoke()).Append(small.ScaleTo(smallBubbleSize, appear, appearEase))
            .Interval(appear)
            .Append(() => onMainBubbleAppear?.Invoke()).Append(main.ScaleTo(mainBubbleSize, appear, appearEase))
            .Interval(displayDuration));
    }

    /// <summary>The wish has come true: the thought fades before its time.</summary>
    public void Forget()
    {
        if (!group.Active) return;
        thinkSequence?.Kill();
        thinkSequence = Fade(new Sequence(this));
    }

    private Sequence Fade(Sequence thought)
    {
        float disappear = disappearDuration / 3;
        thought.Append(() => onMainBubbleDisappear?.Invoke()).Append(main.ScaleTo(Vector3.Zero, disappear, disappearEase))
            .Interval(disappear)
            .Append(() => onSmallBubbleDisappear?.Invoke()).Append(small.ScaleTo(Vector3.Zero, disappear, disappearEase));
        thought.OnComplete(() => group.Active = false);
        return thought;
    }
}
