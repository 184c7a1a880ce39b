using R3;

namespace Mabbo.Incidentals;

public enum CameoDirection { RightToLeft, LeftToRight, Yoyo, Random }

/// <summary>
/// Now and then somebody flies across the whole picture, behind the play, and shows a trick to whoever taps him. The longer he has
/// stayed away, the likelier he comes.
/// </summary>
public abstract class AbstractScreenCrosser : AbstractTappable, IVisibilityChangeHandler
{
    private const float impatience = .1f;
    private const float screenOffset = 5;

    /// <summary>The scene, which knows whether the child sees it.</summary>
    public Component activeSceneCheckObject;
    public Renderer visibiltyRenderer;
    public float baseChanceOfAppearance = .2f;
    /// <summary>Every so many seconds the dice are thrown.</summary>
    public float appearanceCheckTime = 10;
    public float timeToCrossScreen = 10;
    public CameoDirection direction;
    /// <summary>Where the view climbs a tower, he climbs with it: 0 not at all, 1 just as high.</summary>
    public float climbsWithView;
    public Vector3 leftFacingRotation = new(0, -90, 0);
    public Vector3 rightFacingRotation = new(0, 90, 0);

    private CameoDirection previousDirection;
    private IActiveSceneCheck sceneCheck = null!;
    private float chanceOfAppearance, height;
    private IDisposable? check;

    protected Camera mainCam = null!;

    public event Action? OnComplete;

    /// <summary>He is on his way across.</summary>
    public bool IsActive { get; set; }

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        sceneCheck = (IActiveSceneCheck)activeSceneCheckObject;
        chanceOfAppearance = baseChanceOfAppearance;
        height = Transform.Position.Y;
        previousDirection = Dice.Value <= .5f ? CameoDirection.LeftToRight : CameoDirection.RightToLeft;
        StartCheckForAppearance();
        // Its shadow would lie on the painted hills.
        Transform.CastNoShadow();
        Transform.Active = false;
        visibiltyRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void OnDestroy()
    {
        check?.Dispose();
        base.OnDestroy();
    }

    // Hidden in mid-air with his scene, he may come again.
    protected override void OnDisable() => IsActive = false;

    public virtual void HandleVisibilityChanged(bool isVisible)
    {
        if (isVisible) PlayLoop();
        else StopLoop();
    }

    /// <summary>Lets him come now, if he may.</summary>
    public virtual void ForceAppearance()
    {
        if (!ShouldCrossScreen()) return;
        chanceOfAppearance = 1;
        CheckForAppearance();
    }

    protected abstract void PlayLoop();
    protected abstract void StopLoop();

    protected virtual void StartAppearance(Vector3 start, Vector3 end)
    {
        if (!ShouldCrossScreen()) return;
        IsActive = true;
        Transform.Position = start;
        Transform.Active = true;
        StartRoutine(CrossScreen(start, end));
    }

    // A routine of his own would sleep while he is hidden.
    protected virtual void StartCheckForAppearance() =>
        check = Observable.Interval(TimeSpan.FromSeconds(appearanceCheckTime)).Subscribe(_ => CheckForAppearance());

    /// <summary>While the view travels he waits: nobody would see him set out.</summary>
    protected virtual bool ShouldCrossScreen() => sceneCheck.IsActiveScene && !mainCam.IsTravelling && !IsActive;

    protected virtual void CheckForAppearance()
    {
        if (!ShouldCrossScreen()) return;
        if (Dice.Value > chanceOfAppearance)
        {
            chanceOfAppearance += impatience;
            return;
        }
        chanceOfAppearance = baseChanceOfAppearance;
        Vector3 left = Utils.ScreenLeftPosition(mainCam, Transform) - new Vector3(screenOffset, 0, 0),
            right = Utils.ScreenRightPosition(mainCam, Transform) + new Vector3(screenOffset, 0, 0);
        bool isToTheRight = NextDirection() == CameoDirection.LeftToRight;
        Transform.EulerAngles = isToTheRight ? rightFacingRotation : leftFacingRotation;
        if (isToTheRight) StartAppearance(left, right);
        else StartAppearance(right, left);
    }

    protected virtual IEnumerator CrossScreen(Vector3 start, Vector3 end)
    {
        yield return Utils.DoActionForDuration(timeToCrossScreen, t =>
            Transform.Position = Vector3.Lerp(start, end, t) with { Y = height + climbsWithView * (mainCam.Transform.Position.Y - Scene.SeenFrom.Position.Y) });
        IsActive = false;
        DispatchOnComplete();
        Transform.Active = false;
    }

    protected void DispatchOnComplete() => OnComplete?.Invoke();

    /// <summary>A tap shows a trick; until it is over no other one counts.</summary>
    protected void RestFromTaps(float seconds, Action? then = null)
    {
        IsTappable = false;
        StartRoutine(Utils.DoAfter(seconds, () =>
        {
            IsTappable = true;
            then?.Invoke();
        }));
    }

    private CameoDirection NextDirection()
    {
        if (direction == CameoDirection.Random) return Dice.Value <= .5f ? CameoDirection.RightToLeft : CameoDirection.LeftToRight;
        if (direction != CameoDirection.Yoyo) return direction;
        return previousDirection = previousDirection == CameoDirection.RightToLeft ? CameoDirection.LeftToRight : CameoDirection.RightToLeft;
    }
}
