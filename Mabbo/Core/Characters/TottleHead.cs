namespace Mabbo.Tottle;

/// <summary>
/// Looks about, now and then straight at the child, or follows something of interest. It only measures the angles; the
/// animator turns the neck.
/// </summary>
public class TottleHead : Component
{
    protected const float lookAroundSmoothing = .55f;
    private const float lookAtTargetSmoothing = .15f, fingerSmoothing = .06f, fingerTime = .6f;
    private const float lookAroundIntervalMin = 2.5f, lookAroundIntervalMax = 4.5f;
    /// <summary>Farther away from the child one would hardly see its face.</summary>
    private const float profile = 55;
    private static readonly int horizontalRotation = Animator.Id("HeadRotationHorizontalAmount");
    private static readonly int verticalRotation = Animator.Id("HeadRotationVerticalAmount");

    public Transform neckJointTransform;
    public BaseTottleAnimator animator;
    /// <summary>Degrees up and down, and to the sides.</summary>
    public Vector2 maxLookAngles = new(10, 45);
    /// <summary>The greater, the calmer.</summary>
    public float twitchMultiplier = 1;
    public FoodParticles? foodParticles;

    protected Vector3 lookAtPosition;
    protected float smoothing;
    protected Routine? lookAround;
    private Transform helperTransform = null!;
    private Vector2 smoothedLookAngles;
    private Vector3 velocity;
    private float interestLeft;
    private bool wasLookingAtCamera;

    public Transform HeadTransform => neckJointTransform;
    public Transform? ObjectOfInterest { get; set; }
    /// <summary>Off: the head is held straight.</summary>
    public bool CanLookAround { get; set; } = true;
    public bool CanEat => foodParticles != null;

    protected override void Awake()
    {
        // The neck as it rests, whatever the animated one does.
        helperTransform = (neckJointTransform.Parent ?? Transform).Add($"{Name}_NeckHelper", neckJointTransform.LocalPosition);
        helperTransform.LocalRotation = neckJointTransform.LocalRotation;
    }

    protected override void OnEnable()
    {
        if (ObjectOfInterest == null) LookAround();
        else StartRoutine(ref lookAround, Follow(ObjectOfInterest, interestLeft));
    }

    protected override void OnDisable()
    {
        StopRoutine(ref lookAround);
        ResetNeckRotations();
    }

    /// <summary>Watches it for a while; something else that it watches already wins, unless told otherwise.</summary>
    public void SetTemporaryObjectOfInterest(Transform target, float timeOut, bool overrideCurrent)
    {
        if (ObjectOfInterest != null && !overrideCurrent || !Transform.IsActive) return;
        StartRoutine(ref lookAround, Follow(target, timeOut));
    }

    public void SetObjectOfInterest(Transform target, bool overrideCurrent) =>
        SetTemporaryObjectOfInterest(target, float.PositiveInfinity, overrideCurrent);

    public virtual void LookAround()
    {
        ObjectOfInterest = null;
        if (Transform.IsActive) StartRoutine(ref lookAround, Glance());
    }

    public virtual void LookAtCamera()
    {
        lookAtPosition = Camera.Main.Transform.Position;
        wasLookingAtCamera = true;
    }

    public virtual void LookAtPosition(Vector3 point)
    {
        lookAtPosition = point;
        wasLookingAtCamera = false;
    }

    /// <summary>Watches a finger that touches it, then goes on as before.</summary>
    public void LookAtFinger(Finger finger)
    {
        if (Transform.IsActive) StartRoutine(ref lookAround, Watch(finger, ObjectOfInterest, interestLeft));
    }

    // Waits for its first user.
    public void SetMaxLookRange(Vector2 range) => maxLookAngles = range;

    public void ResetNeckRotations()
    {
        smoothedLookAngles = Vector2.Zero;
        ShowAngles();
    }

    public void SetFoodColors(Colour first, Colour second) => foodParticles?.SetColors(first, second);
    public void TakeBite(int force) => foodParticles?.Burst(force);

    protected virtual IEnumerator Glance()
    {
        smoothing = lookAroundSmoothing;
        while (true)
        {
            // Once in five glances, but never twice in a row, it looks at the child.
            if (Dice.Range(0, 5) == 0 && !wasLookingAtCamera) LookAtCamera();
            else GlanceAbout();
            yield return WaitForGlance();
        }
    }

    /// <summary>To any side, but whoever sits turned away looks back to where one sees its face.</summary>
    protected void GlanceAbout()
    {
        var child = Camera.Main.Transform.Position - neckJointTransform.Position;
        float toChild = Motion.SignedAngle(Transform.Forward, child with { Y = 0 }, Transform.Up);
        GlanceTo(Dice.Range(Math.Clamp(toChild - profile, -maxLookAngles.Y, 0), Math.Clamp(toChild + profile, 0, maxLookAngles.Y)),
            Dice.Range(-maxLookAngles.X, maxLookAngles.X));
    }

    protected void GlanceTo(float sideways, float upwards)
    {
        var direction = Vector3.Transform(Transform.Forward, Motion.Around(Transform.Up, sideways));
        LookAtPosition(neckJointTransform.Position + 10 * Vector3.Transform(direction, Motion.Around(Transform.Right, upwards)));
    }

    protected object WaitForGlance() => Wait.Seconds(Dice.Range(lookAroundIntervalMin, lookAroundIntervalMax) * twitchMultiplier);

    private IEnumerator Follow(Transform target, float timeOut)
    {
        ObjectOfInterest = target;
        smoothing = lookAtTargetSmoothing;
        for (interestLeft = timeOut; interestLeft > 0 && ObjectOfInterest.Exists(); interestLeft -= Time.StepSeconds)
        {
            lookAtPosition = ObjectOfInterest.Position;
            yield return Wait.NextStep;
        }
        LookAround();
    }

    private IEnumerator Watch(Finger finger, Transform? before, float timeLeft)
    {
        smoothing = fingerSmoothing;
        for (float left = fingerTime; left > 0 || finger.IsDown; left -= Time.StepSeconds)
        {
            // The finger is before the glass, between the child and the figure.
            var camera = Camera.Main;
            LookAtPosition(camera.ScreenToWorld(finger.Position, camera.WorldToScreen(Transform.Position).Z / 2));
            yield return Wait.NextStep;
        }
        if (before.Exists()) yield return Follow(before, timeLeft);
        else LookAround();
    }

    protected override void LateUpdate()
    {
        if (!CanLookAround)
        {
            ResetNeckRotations();
            return;
        }
        var neck = neckJointTransform.Position;
        var up = helperTransform.Up;
        var flat = lookAtPosition - up * Vector3.Dot(up, lookAtPosition - helperTransform.Position) - neck;
        float sideways = Motion.SignedAngle(helperTransform.Forward, flat, up);
        var tilt = Vector3.Transform(-helperTransform.Right, Motion.Around(up, sideways));
        float upwards = Motion.SignedAngle(flat, lookAtPosition - neck, tilt);

        var target = Vector2.Clamp(new(upwards, sideways), -maxLookAngles, maxLookAngles);
        smoothedLookAngles = Motion.SmoothDamp(new(smoothedLookAngles, 0), new(target, 0), ref velocity, smoothing * twitchMultiplier).XY();
        ShowAngles();
    }

    private void ShowAngles()
    {
        animator.SetFloat(horizontalRotation, smoothedLookAngles.Y / 90);
        animator.SetFloat(verticalRotation, smoothedLookAngles.X / 90);
    }
}

/// <summary>Gazes in one direction while the figure is free, and looks about only where it sits.</summary>
public class TottleHeadSpecifiedAngle : TottleHead
{
    public float horizontal2DAngle = -28;
    public float vertical2DAngle = -44;

    private MabboTottle? tottle;

    protected override void Awake()
    {
        base.Awake();
        tottle = Get<MabboTottle>();
        tottle?.OnAttached += HandleMoved;
        tottle?.OnDetached += HandleMoved;
    }

    private void HandleMoved(IAttachable item, AttachPoint point) => LookAround();

    protected override IEnumerator Glance() => tottle is { IsAttached: false } ? Gaze() : base.Glance();

    private IEnumerator Gaze()
    {
        smoothing = lookAroundSmoothing;
        while (true)
        {
            GlanceTo(vertical2DAngle, horizontal2DAngle);
            yield return WaitForGlance();
        }
    }
}
