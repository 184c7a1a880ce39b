namespace Mabbo.DayAtTheFair;

/// <summary>A balloon of the fair. Children who wait in line have it above their own heads, not before the face behind them.</summary>
public class SuperSlideBalloon : BalloonProp
{
    public static readonly Template<Balloon> Template = new("Balloon of the fair", (balloon, parts) =>
    {
        Balloon.Furnish(balloon, parts, stringLength);
        (balloon.maxHeight, balloon.openSky) = (highest, beforeSlide);
        parts.With<SuperSlideBalloon>(prop =>
        {
            (prop.holdPosition, prop.armLiftAmount) = (HoldPosition.EitherHand, 1);
            // It rises from where one sees it in the child's hand.
            prop.draggingPlane = new(0, 0, beforeSlide);
        });
    });

    /// <summary>Higher than one sees from the top of the tower.</summary>
    private const float highest = 24;
    /// <summary>Between the child and all that sticks out of the tower, the slide and the roof.</summary>
    private const float beforeSlide = -1.5f;
    private const float stringLength = 1.8f, swinging = 2;
    /// <summary>Let go, it drifts past those on the tower, not up before their faces.</summary>
    private const float drifting = .5f, overLine = 4, besideTower = 3.6f;
    /// <summary>So much of the way from the hand to the middle of the head.</summary>
    private const float overHead = .8f;
    /// <summary>In the tower the string is held high up: there is a ceiling.</summary>
    private static readonly Vector3 behindHead = new(0, -2, .9f);

    /// <summary>Higher, a grown-up in line has his fist before the face of the child beside him.</summary>
    private const float lowArm = .3f;

    public List<Colour> randomColors = [];
    public Balloon balloon;

    private float held;

    public override float ArmLiftAmount => Holder is { isAdult: true, IsAttached: true } ? lowArm : base.ArmLiftAmount;

    private SuperSlideTottle? Holder => AttachPoint is PropHoldPoint hand && hand.TryGetTarget<SuperSlideTottle>(out var holder) ? holder : null;

    protected override void Awake()
    {
        base.Awake();
        balloon = Get<Balloon>()!;
        balloon.OnPop += HandlePop;
    }

    protected override void LateUpdate()
    {
        if (balloon.IsFloating && Transform.Position.Y > overLine && SuperSlideSceneController.Instance is { towerTopPoint.Position.X: var tower }
            && Transform.Position.X - tower is var beside && MathF.Abs(beside) < besideTower)
            Transform.Position += MathF.CopySign(drifting, beside) * Time.StepSeconds * Vector3.UnitX;
        base.LateUpdate();
        if (IsDragging || Holder is not { } holder) return;
        held += ((IsInTower(holder) ? 1 : 0) - held) * swinging * Time.StepSeconds;
        Transform.Position = AttachPoint!.Transform.Position + held * behindHead;
    }

    protected override float FindLean(Transform hand, MabboTottle holder)
    {
        // Grown-ups are too tall for it.
        bool isInLine = holder is SuperSlideTottle { isAdult: false, IsAttached: true, HasBothHandsFull: false } slider && !IsInTower(slider);
        return isInLine ? MathF.Atan(overHead * (hand.Position.X - holder.HeadTransform.Position.X) / stringLength) : 0;
    }

    private static bool IsInTower(SuperSlideTottle holder) => SuperSlideSceneController.Instance?.stairsController.IsTottleAscendingTower(holder) == true;

    public void RandomiseColor() => balloon.SetColor(randomColors.Count > 0 ? Dice.Pick(randomColors) : Colour.White);

    public void Inflate()
    {
        balloon.Inflate();
        Sounds.Play(SFX.rem_balloon_spawn, Transform);
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.rem_balloon_on_tap, Transform);
        base.HandleTap();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        held = 0;
    }

    private void HandlePop(Balloon popped) => Sounds.Play(SFX.rem_balloon_pop, popped.Transform, follow: false);
}
