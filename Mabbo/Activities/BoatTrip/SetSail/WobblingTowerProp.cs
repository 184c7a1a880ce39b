/*
 * Base for props that can be stacked: the body is kinematic while the prop stands in the tower and
 * is given back to physics when it falls, and taps wobble only the visible group. Awake fetches
 * both components and stores the group's resting rotation, from which TapWobble starts and to
 * which it returns.
 */
using PropPhysics = Mabbo.Props.Physics;

namespace Mabbo.BoatTrip;

/// <summary>Can stand in the tower on the quay, and carries the next one.</summary>
public abstract class WobblingTowerProp : BaseProp, IStackableProp
{
    private const float wobbleTime = 2.2f;

    /// <summary>On its top.</summary>
    public AttachPoint towerAttachPoint;
    /// <summary>What is seen of it, and wobbles.</summary>
    public Transform group;
    public Vector3 punchRotation = new(5.5f, 0, 5.5f);

    protected PropPhysics physics;
    protected Body rBody;
    protected Quaternion baseGroupLocalRotation = Quaternion.Identity;

    public AttachPoint TowerAttachPoint => towerAttachPoint;
    BaseProp IStackableProp.Prop => this;
    AttachPoint IStackableProp.StackPoint => towerAttachPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    protected override void Awake()
    {
        base.Awake();
        FindPhysics();
        baseGroupLocalRotation = group.LocalRotation;
    }

    protected void FindPhysics() => (physics, rBody) = (Get<PropPhysics>()!, Get<Body>()!);

    public virtual void AddToTower()
    {
        physics.ResetPhysics();
        rBody.IsKinematic = true;
    }

    public virtual void Fall()
    {
        // A prop held by a finger keeps its kinematic body, so a falling tower doesn't pull it out
        // of the drag.
        if (!IsDragging) rBody.IsKinematic = false;
    }

    public virtual void TapWobble()
    {
        // Without the kill and the reset, quick taps would start from a tilted group and add up.
        Tween.KillAll(group);
        group.LocalRotation = baseGroupLocalRotation;
        // Y stays 0, so the prop tips but doesn't twist.
        group.PunchRotation(new(punchRotation.X * Utils.SignedRandomValue, 0, punchRotation.Z * Utils.SignedRandomValue), wobbleTime, vibrato: 4, elasticity: .8f)
            .OnKill(() => group.LocalRotation = baseGroupLocalRotation);
    }
}
