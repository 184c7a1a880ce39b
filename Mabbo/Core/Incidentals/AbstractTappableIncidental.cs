namespace Mabbo.Incidentals;

/// <summary>A small creature at the edge of a scene that rewards a curious finger with a movement and a sound.</summary>
public abstract class AbstractTappableIncidental : AbstractTappable
{
    private static readonly int tap = Animator.Id("Tap");
    /// <summary>Its own movements change its size a little.</summary>
    private const float little = .1f;

    /// <summary>The body that moves.</summary>
    public Transform group;
    /// <summary>What is turned to face a side.</summary>
    public Transform billboard;

    protected Animator incidentalAnimator = null!;
    protected Camera mainCamera = null!;
    protected bool isFacingLeft;
    protected Tween? wayOut;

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

    /// <summary>Straight on until nothing of it is seen, however far one looks by then: where a house grows, the picture does, too.</summary>
    protected void LeavePicture(float secondsPerStud)
    {
        wayOut?.Kill();
        var here = Transform.Position;
        float rest = isFacingLeft ? here.X - Utils.LeftOfPicture(Transform, here).X : Utils.RightOfPicture(Transform, here).X - here.X;
        if (rest < little) AnimationFinished();
        else wayOut = this.MoveTo(Axis.X, here.X + (isFacingLeft ? -rest : rest), rest * secondsPerStud, Ease.Linear)
            .OnComplete(() => LeavePicture(secondsPerStud));
    }

    protected virtual void AnimationFinished() => OnAnimationFinishedEvent?.Invoke(this);
}
