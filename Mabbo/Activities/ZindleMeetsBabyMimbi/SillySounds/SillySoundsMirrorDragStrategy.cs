using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A mirror on a bar: it turns over with the finger and spins on when it is let go. What it shows turns with it.</summary>
public class SillySoundsMirrorDragStrategy : AbstractDraggingStrategy, ITimeOutHandler
{
    private const float degreesPerPoint = .25f, degreesPerSound = 180, returnSeconds = 1;
    /// <summary>A finger that has rested longer before it lets go has stopped the mirror.</summary>
    private const float flickSeconds = .1f;
    /// <summary>Slower than this it swings to its nearer side: flat, it would show neither the baby nor the sun.</summary>
    private const float slow = .7f, settleSeconds = 1.2f;

    /// <summary>The eye that takes the picture in the glass.</summary>
    public Transform reflectionCameraTransform;
    /// <summary>One after the other, each after half a turn.</summary>
    public string[] rotationSounds = [SFX.vyb_soundboard_mirror, SFX.vyb_soundboard_mirror];

    private MabboTouchInput mabboTouchInput = null!;
    private Body rBody = null!;
    private Quaternion initialRotation = Quaternion.Identity, shownRotation;
    private Vector2 lastWay;
    private float lastMoved;
    private float delta;
    private int soundIndex, previousSoundIndex = -1;
    private Tween? settling;

    protected override void Start()
    {
        (rBody, mabboTouchInput) = (Get<Body>()!, Get<MabboTouchInput>()!);
        initialRotation = Transform.Rotation;
    }

    protected override void Update()
    {
        if (Transform.Rotation != shownRotation) Reflect(shownRotation = Transform.Rotation);
        if (!rBody.IsKinematic && rBody.AngularVelocity.Length() < slow) Settle();
    }

    public override void Begin(Finger finger)
    {
        settling?.Kill();
        rBody.IsKinematic = true;
    }

    public override void Execute(Finger finger)
    {
        if (finger.Moved == default) return;
        (lastWay, lastMoved) = (finger.Moved, Time.Now);
        float angle = lastWay.Length() * degreesPerPoint;
        Transform.Rotation = Motion.Around(AxisOf(lastWay), angle) * Transform.Rotation;
        delta += angle;
        soundIndex = (int)(delta / degreesPerSound) % rotationSounds.Length;
        if (soundIndex == previousSoundIndex) return;
        previousSoundIndex = soundIndex;
        Sounds.Play(rotationSounds[soundIndex]);
    }

    public override void End(Finger finger)
    {
        rBody.IsKinematic = false;
        if (Time.Now - lastMoved < flickSeconds) rBody.AngularVelocity = AxisOf(lastWay) * lastWay.Length();
    }

    private void Settle()
    {
        rBody.IsKinematic = true;
        var back = Motion.Around(Vector3.UnitX, 180) * initialRotation;
        var nearer = Motion.Angle(Transform.Rotation, back) < Motion.Angle(Transform.Rotation, initialRotation) ? back : initialRotation;
        // A tap sends it spinning again.
        settling = this.RotateTo(nearer, settleSeconds, Ease.OutBack).While(() => rBody.IsKinematic);
    }

    /// <summary>Back to where one sees oneself.</summary>
    public void HandleTimeOut()
    {
        settling?.Kill();
        mabboTouchInput.IsDraggable = false;
        rBody.AngularVelocity = default;
        rBody.IsKinematic = true;
        this.RotateTo(initialRotation, returnSeconds, Ease.InOutElastic).OnKill(() => mabboTouchInput.IsDraggable = true);
    }

    /// <summary>Down the screen it turns towards the viewer.</summary>
    private static Vector3 AxisOf(Vector2 way) => way.Y < 0 ? -Vector3.UnitX : Vector3.UnitX;

    /// <summary>Either side mirrors what is before it: the eye looks the same way, only into the picture.</summary>
    private void Reflect(Quaternion rotation)
    {
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, rotation), up = Vector3.Transform(Vector3.UnitY, rotation);
        if (forward.Z > 0) (forward, up) = (-forward, -up);
        reflectionCameraTransform.Rotation = Motion.LookRotation(forward with { Z = -forward.Z }, up with { Z = -up.Z });
    }
}
