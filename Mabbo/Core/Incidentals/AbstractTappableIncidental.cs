namespace Mabbo.Incidentals;

/// <summary>A small creature at the edge of a scene that rewards a curious finger with a movement and a sound.</summary>
public abstract class AbstractTappableIncidental : AbstractTappable
{
    private static readonly int tap = Animator.Id("Tap");

    /// <summary>The body that moves.</summary>
    public Transform group;
    /// <summary>What is turned to face a side.</summary>
    public Transform billboard;

    protected Animator incidentalAnimator = null!;
    protected Camera mainCamera = null!;
    protected bool isFacingLeft;
    /// <summary>How far beyond an edge of the picture it comes from.</summary>
    protected float screenOffset = .5f;

    /// <summary>It has shown all that it does, or has gone.</summary>
    public event Action<AbstractTappableIncidental>? OnAnimationFinishedEvent;

    public virtual string OnTapSound => "";

    protected override void Start()
    {
        mainCamera = Camera.Main;
        incidentalAnimator = Get<Animator>()!;
    }

    public abstract void Enter();
    protected abstract void PlaySound(string soundGroup);

    protected override void HandleTap()
    {
        PlaySound(OnTapSound);
        incidentalAnimator.Trigger(tap);
    }

    protected bool IsOnRightSideOfScreen() => mainCamera.WorldToScreen(Transform.Position).X > Screen.Width / 2f;

    protected void AnimationFinished() => OnAnimationFinishedEvent?.Invoke(this);
}
