using Mabbo.AI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Tobble's barrow, just wide enough for one pumpkin.</summary>
public class GrowOffWheelbarrow : BaseProp
{
    private const float handles = Wheelbarrow.CHILDS_HANDLES;

    /// <summary>Its middle is between the handles, and it points along +z.</summary>
    public static readonly Template<GrowOffWheelbarrow> Template = new("Wheelbarrow", (barrow, parts) =>
    {
        (_, barrow.tub) = parts.Barrow(handles);
        var axle = Wheelbarrow.Axle(handles);
        barrow.insideWheelbarrowAttachPoint = parts.Add<AttachPoint>("In the tub", new Vector3(0, -.42f, 2.05f) - axle, yaw: 180, under: barrow.tub);
        (barrow.handlesTransform, barrow.lookAtTransform) = (parts.Spot("Behind the handles", new(0, -handles, -.8f)), parts.Spot("Look here", new(0, 0, 2)));
        // As wide as the barrow and a tail. Whoever is put down there is seen before the tub, not in it.
        barrow.footprint = parts.Add<WalkObstacle>("Footprint", new(0, -handles, 2.2f)).With(print => (print.size, print.height) = (new(2.8f, 4), handles));
        parts.TouchBox(new(0, -.35f, 1.9f), new(2, 1, 4));
    });

    private const float rockTime = .6f;

    public Transform tub, handlesTransform, lookAtTransform;
    public AttachPoint insideWheelbarrowAttachPoint;
    /// <summary>Where it stands, everybody walks around it; whoever pushes it must not.</summary>
    public WalkObstacle footprint;

    protected override void Awake()
    {
        base.Awake();
        (IsDraggable, returnToOrigin) = (false, false);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        footprint.Transform.Active = false;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        footprint.Transform.Active = true;
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.tqw_sticker_wheelbarrow_wiggle, Transform);
        Rock();
    }

    /// <summary>Something heavy has fallen in, or a finger has tickled it.</summary>
    public void Rock()
    {
        Tween.CompleteAll(tub);
        tub.PunchRotation(new(-5, 0, 4), rockTime, vibrato: 5, elasticity: .8f);
    }
}
