namespace Mabbo.Effects;

/// <summary>It gets dark on the way from one scene to the next, and light again.</summary>
public sealed class TransitionsFader : InterfacePart
{
    public static readonly Template<TransitionsFader> Template = new("Darkness on the way", (fader, parts) =>
    {
        parts.With<Canvas>(canvas => canvas.Order = -1);
        fader.fadeImage = parts.Add<Image>("Darkness");
        fader.fadeImage.Rect.Fill(-2);
    });

    /// <summary>A little beyond clear and opaque: it is wholly dark for a while, and clear only at the very ends.</summary>
    private const float clear = -.01f, opaque = 1.3f;

    public Image fadeImage;
    public TransitionSystem transitionSystem;
    public Colour fadeColor = Colour.Black;
    /// <summary>Where on the way it is darkest.</summary>
    public float midPoint = .5f;

    protected override void Awake()
    {
        fadeImage.Enabled = false;
        transitionSystem.OnSceneChanged += HandleOnSceneChanged;
        transitionSystem.OnTransitionProgress += HandleOnTransitionProgress;
        transitionSystem.OnSceneChangeCompleted += HandleOnSceneChangeCompleted;
    }

    protected override void OnDestroy()
    {
        transitionSystem.OnSceneChanged -= HandleOnSceneChanged;
        transitionSystem.OnTransitionProgress -= HandleOnTransitionProgress;
        transitionSystem.OnSceneChangeCompleted -= HandleOnSceneChangeCompleted;
    }

    private void HandleOnSceneChanged()
    {
        fadeImage.Colour = fadeColor.Fade(0);
        fadeImage.Enabled = true;
    }

    private void HandleOnTransitionProgress(float progress) => fadeImage.Colour = fadeColor.Fade(Math.Clamp(progress < midPoint
        ? Utils.RemapValue(progress, 0, midPoint, clear, opaque)
        : Utils.RemapValue(progress, midPoint, 1, opaque, clear), 0, 1));

    private void HandleOnSceneChangeCompleted() => fadeImage.Enabled = false;
}
