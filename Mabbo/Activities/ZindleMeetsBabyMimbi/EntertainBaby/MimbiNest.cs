/*
 * Carries a baby about in a cushion that can be dragged, held and dropped. Everything visible
 * hangs under the cradle: the cushion, the seat and the baby on it. Being taken into hands or let
 * go turns, shifts and shrinks only the cradle, which leaves the transform of the prop itself to
 * dragging, falling and hopping.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby in a soft nest, in which it is carried about. In Mummy's arms it leans below her face, a hand behind its back.</summary>
public sealed class MimbiNest : BaseMimbiWrapperProp
{
    private const float onTheArm = 45, sizeOnTheArm = .85f, turnTime = .3f, hopWidth = 1.8f, hopHeight = .9f, hopTime = .45f;
    private static readonly Vector3 onTheArmOffset = new(.3f, -.5f, -.1f);

    private static readonly Model nest = new("Nest", kit =>
    {
        // A plump round cushion with piping and a frill.
        kit.Paint(Palette.Lavender, .25f).At(0, .2f, 0).Ball(.82f, .22f, .62f, 8);
        kit.Paint(Palette.White, .3f).At(0, .2f, 0).Tube(ModelKit.Ring(.83f, .63f, 0, 36), .055f, 8, 0);
        for (int i = 0; i < 16; i++)
        {
            // Sixteen tufts stand 22.5 degrees apart on an ellipse. The number must stay even, or
            // two of the same colour meet where the ring closes.
            var at = Outline.Angle(i * MathF.Tau / 16);
            kit.Paint(i % 2 == 0 ? Palette.Pink : Palette.White, .3f).At(at.X * .87f, .18f, at.Y * .66f).Ball(.13f, .07f, .13f, 3);
        }
    });

    public static Template<MimbiNest> Of(float babySize) => new("Mimbi", (wrapper, parts) =>
    {
        wrapper.cradle = parts.Spot("Cradle");
        parts.Add(nest, under: wrapper.cradle);
        wrapper.seat = parts.Add<AttachPoint>("In the nest", new(0, .28f, -.1f), under: wrapper.cradle);
        wrapper.seat.BecomeSeat();
        // The size applies to the baby alone; cushion and touch box keep theirs. Baby and wrapper
        // refer to each other from here on.
        wrapper.baby = parts.Add(Hobbins.Mimbi.As<EntertainingMimbiMimbi>((mimbi, _) => mimbi.wrapperProp = wrapper), scale: babySize, under: wrapper.seat);
        wrapper.seat.attachedItem = wrapper.baby;
        parts.SolidBox(new(0, .95f, 0), new(1.7f, 1.9f, 1.3f));
        parts.With<UIBlockingProp>();
        (wrapper.holdPosition, wrapper.dragRotation, wrapper.armLiftAmount) = (HoldPosition.BothHands, new(0, 180, 0), .6f);
        wrapper.embrace = new(.4f, -.4f, .15f);
    });

    /// <summary>The nest and who sits in it.</summary>
    public Transform cradle;
    public AttachPoint seat;
    public EntertainingMimbiMimbi baby;

    protected override void Start()
    {
        base.Start();
        Get<UIBlockingProp>()!.OnBlocked += HopOutFromBehindButton;
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        // Only hands make it lean. On any other attach point it stays upright and at full size.
        if (point is PropHoldPoint) Lie(onTheArm, onTheArmOffset, sizeOnTheArm);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is PropHoldPoint) Lie(0, Vector3.Zero, size: 1);
    }

    /// <summary>It comes down before everything else, even if it was let go on its way into somebody's arms.</summary>
    public override void Fall()
    {
        // The depth is put right before the base class begins the fall, so that it comes down in
        // the plane in which it is dragged.
        Transform.Position = Utils.InSightLine(Transform.Position, draggingPlane.Z);
        base.Fall();
    }

    private void HopOutFromBehindButton(Transform nest)
    {
        if (Tween.IsMoving(this)) return;
        // It hops towards the middle of the view: with the camera at x = 0 and the nest at 5, way
        // is -1.8 and it lands at 3.2. A hop under way is not started again, and a drag or a pair
        // of hands ends it.
        float way = MathF.CopySign(hopWidth, Camera.Main.Transform.Position.X - nest.Position.X);
        this.JumpTo(nest.Position.Add(x: way), hopHeight, count: 1, hopTime).While(() => !IsDragging && !IsAttached);
    }

    private void Lie(float degrees, Vector3 at, float size)
    {
        // Taking and letting go may follow each other within turnTime, and the older tweens would
        // pull the cradle towards the other pose.
        Tween.KillAll(cradle);
        cradle.LocalRotateTo(new Vector3(0, 0, degrees), turnTime, Ease.OutQuad);
        cradle.LocalMoveTo(at, turnTime, Ease.OutQuad);
        cradle.ScaleTo(size, turnTime, Ease.OutQuad);
    }
}
