namespace Mabbo.GardenTreehouse;

/// <summary>A child of the family that gets muddy from top to toe, and clean again after a while.</summary>
public class MuddyPuddleHobbin : MabboTottle
{
    /// <summary>That of the puddles.</summary>
    private static readonly Colour DirtColor = 0x6E4128;
    private const string TexId = "_SecondaryTex", TexColorId = "_SecondaryTexColor";
    private const float jumpDuration = .6f;

    /// <summary>The mud of one level, a picture for each part of the body.</summary>
    public sealed record MuddyTextures(Picture Head, Picture Arms, Picture Chest, Picture Legs, Picture Hips);

    /// <summary>From a few splashes to mud all over.</summary>
    public List<MuddyTextures> mudLevels = MudPrints.Levels;
    public List<Renderer> muddyHead = [], muddyArms = [], muddyChest = [], muddyLegs = [], muddyHips = [];
    public float mudOpacity = .8f;
    public float mudFadeUp = .4f;
    /// <summary>Seconds in which one unit of mud dries.</summary>
    public float mudDuration = .1f;
    public float mudFadeDown = .8f;
    /// <summary>How much mud one step adds.</summary>
    public float mudStepPercentage = .8f;
    /// <summary>A point of the plane on which it can be dragged.</summary>
    public Vector3 draggingPlane;

    /// <summary>What feels the mud: it only moves with the body.</summary>
    public Collider rightFoot, leftFoot, bum;

    private float mudPercentage;
    private int mudLevel;
    private Routine? mudCycle;

    private IEnumerable<Renderer> MuddyParts => [.. muddyHead, .. muddyArms, .. muddyChest, .. muddyLegs, .. muddyHips];

    public int MudLevel => mudLevel;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        (rightFoot, leftFoot, bum) = body.AddFeelers();
        List<Renderer> Look(params BodyPart[] parts) => [.. parts.Select(body.Look)];
        muddyHead = Look(BodyPart.Head);
        muddyArms = Look(BodyPart.ArmLeft, BodyPart.ArmRight, BodyPart.HandLeft, BodyPart.HandRight);
        muddyChest = Look(BodyPart.Torso, BodyPart.Trim);
        muddyLegs = Look(BodyPart.LegLeft, BodyPart.LegRight, BodyPart.FootLeft, BodyPart.FootRight);
        muddyHips = Look(BodyPart.Hips);
        foreach (var part in MuddyParts)
        {
            part.Set("_SecondaryTex_Scale", MudPrints.Half);
            part.Set("_SecondaryTex_Offset", muddyHead.Contains(part) ? MudPrints.OnFace : MudPrints.OnClothes);
        }
    }

    protected override void Awake()
    {
        base.Awake();
        SetMudOpacity(0);
    }

    protected override void OnDisable()
    {
        // Hidden, it is washed: the drying has ended with its routines.
        mudLevel = 0;
        mudPercentage = 0;
        SetMudOpacity(0);
        base.OnDisable();
    }

    public void SetMudOpacity(float value)
    {
        var colour = DirtColor.Fade(value);
        ReadOnlySpan<List<Renderer>> body = [muddyHead, muddyArms, muddyChest, muddyLegs, muddyHips];
        foreach (var parts in body)
            foreach (var part in parts) part.Set(TexColorId, colour);
    }

    public void MoreMuddy(float multiplier)
    {
        mudPercentage = MathF.Min(1, mudPercentage + mudStepPercentage * multiplier);
        SetMudLevel(mudPercentage switch { > .66f => 3, > .33f => 2, > 0 => 1, _ => 0 });
    }

    public void SetMudLevel(int level)
    {
        if (level < 1 || level == mudLevel || mudLevels.Count == 0) return;
        bool wasClean = mudLevel == 0;
        mudLevel = Math.Clamp(level, 1, mudLevels.Count);
        var mud = mudLevels[mudLevel - 1];
        foreach (var (parts, picture) in new[] { (muddyHead, mud.Head), (muddyArms, mud.Arms), (muddyChest, mud.Chest), (muddyLegs, mud.Legs),
            (muddyHips, mud.Hips) })
            foreach (var part in parts) part.Set(TexId, picture);
        if (wasClean) StartRoutine(ref mudCycle, GetMuddyRoutine());
    }

    /// <summary>Begins a fresh cycle, whatever was there.</summary>
    public void RestartMuddyRoutine(float multiplier)
    {
        // Only the mud begins anew: whatever else the child is doing goes on.
        mudCycle?.Stop();
        mudLevel = 0;
        MoreMuddy(multiplier);
    }

    /// <summary>The face of a child that jumps in a puddle.</summary>
    public void MuddyPuddleJump()
    {
        SetTemporaryObjectOfInterest(Camera.Main, timeOut: 1.5f, overrideCurrent: true);
        PushExpression(HumanExpression.Happy, 1.5f, overwritePreviousExpressions: true);
        StartRoutine(Utils.DoAfter(1.5f, ClearExpressions));
    }

    public override ITottleState NewDraggingState() => new ZDraggingState();

    /// <summary>Whoever has been put down before the other one jumps to the nearest free puddle. A step aside might end on the mud, not in it.</summary>
    public override bool TryGoToSeat() =>
        DistanceUtils.GetNearestObject(Transform.Position, AttachPoints.Where(place => place is not DragPlaneAttachPoint && place.IsAvailable)) is { } puddle
        && JumpToAttachPoint(puddle, jumpDuration, Utils.JumpCurve);

    /// <summary>A finger on a puddle, or on whoever would stand there, means that one, though the feet hang lower, over the next.</summary>
    public override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among)
    {
        var touched = target;
        return finger.TryGetPointOn(new(Vector3.UnitY, 0), ref touched) && among.FirstOrDefault(IsTouched) is { } puddle ? puddle
            : base.FindPlace(finger, target, among);

        bool IsTouched(AttachPoint place) => place is not DragPlaneAttachPoint && place.CanAttach(this)
            && touched - place.Transform.Position is { X: > -1 and < 1, Z: > -1.2f and < 4 };
    }

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(draggingPlane);

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        RoflState => !IsHoldingProp && !IsDragging && !IsInAir,
        PuddleJumpingStates.PuddleJumpState => IsIdle && !IsHoldingProp && !IsDragging && !IsInAir,
        _ => base.CanEnterState(state),
    };

    protected virtual IEnumerator GetMuddyRoutine()
    {
        for (float time = 0; time <= mudFadeUp; time += Time.StepSeconds)
        {
            SetMudOpacity(mudOpacity * MathF.Pow(time / mudFadeUp, 2));
            yield return Wait.NextStep;
        }
        do
        {
            SetMudOpacity(mudOpacity);
            while (mudPercentage > 0)
            {
                mudPercentage -= Time.StepSeconds / mudDuration;
                yield return Wait.NextStep;
            }
            // Whoever jumps into the mud meanwhile is as dirty as before.
            for (float time = 0; time <= mudFadeDown && mudPercentage <= 0; time += Time.StepSeconds)
            {
                SetMudOpacity(mudOpacity * (1 - Easing.Quadratic.Out(time / mudFadeDown)));
                yield return Wait.NextStep;
            }
        }
        while (mudPercentage > 0);
        SetMudOpacity(0);
        mudLevel = 0;
    }
}
