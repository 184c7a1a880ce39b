/*
 * Makes a held prop float by keeping its body free of gravity, and ends it when its Balloon pops
 * or floats away. Both endings meet in ClearBalloon, which detaches it and then clears its build
 * component.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>A balloon from the chest. Let go it rises; two lift a figure off the boards.</summary>
public class StagePlayBalloon : StagePlayBrickBuildingHeldProp
{
    private Balloon balloon;

    protected override void Awake()
    {
        base.Awake();
        balloon = Get<Balloon>()!;
        balloon.OnFloatedAway += ClearBalloon;
        balloon.OnPop += Pop;
    }

    protected override void Start()
    {
        base.Start();
        // In a hand or under a finger the body stays as it is; only a loose balloon is set free to
        // rise.
        if (!IsDragging && !IsAttached) rBody!.IsKinematic = false;
        // Unlike AddRigidbody, this leaves X free, so it can drift sideways.
        rBody!.Freeze = Freeze.Z | Freeze.Rotation;
        Sounds.Play(SFX.rem_balloon_spawn, Transform);
    }

    /// <summary>Nothing makes it tumble.</summary>
    protected override void LateUpdate()
    {
        if (!IsAttached) Transform.Rotation = Quaternion.Identity;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.rem_balloon_on_tap, Transform);
    }

    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.UseGravity = false;
        rBody.Freeze = Freeze.X | Freeze.Z | Freeze.Rotation;
    }

    // It keeps its body, and leaves a hand without a push.
    public override void RemoveRigidBody() { }
    public override void AddDropForce() { }

    private void Pop(Balloon popped)
    {
        // The sound must not follow the balloon, which is cleared right after.
        Sounds.Play(SFX.rem_balloon_pop, Transform, follow: false);
        ClearBalloon(popped);
    }

    private void ClearBalloon(Balloon gone)
    {
        Detach();
        buildComponent.ClearBuildComponent();
    }

    /// <summary>
    /// Gravity comes on and the body is set free before the base throws it, so it falls instead of
    /// rising. Toss and LetGo turn gravity off again.
    /// </summary>
    public override void ThrowAway()
    {
        (rBody!.IsKinematic, rBody.UseGravity) = (false, true);
        base.ThrowAway();
    }

    public override void Toss()
    {
        rBody!.UseGravity = false;
        base.Toss();
    }

    public override void LetGo()
    {
        rBody!.UseGravity = false;
        base.LetGo();
    }
}
