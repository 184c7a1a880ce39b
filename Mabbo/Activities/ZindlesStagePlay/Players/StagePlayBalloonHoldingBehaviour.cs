namespace Mabbo.ZindlesStagePlay;

/// <summary>An actor on two balloons floats above the stage, right where the play is.</summary>
public class StagePlayBalloonHoldingBehaviour : BalloonHoldingBehavior
{
    private const int enough = 2;
    private const float sinking = -2, spinDuration = 2.6f;

    /// <summary>What it calls out as it is lifted up, and as it spins.</summary>
    public string liftedUpVO = "", spinVO = "";

    public override float FloatHeight => MathF.Max(floatHeight, (tottle as StagePlayTottle)?.HeightAboveHouse ?? 0);

    protected override void UpdateStateBasedOnBalloonCount(int balloonCount)
    {
        var towardsChild = Motion.LookRotation(-Vector3.UnitZ);
        bool isInFreeAir = tottle.IsInAir && !tottle.IsAttached && !tottle.IsDragging;
        if (balloonCount == enough)
        {
            tottle.Detach();
            if (tottle.IsDragging || !tottle.TrySetState(new StagePlayFloatWithBalloon())) return;
            Call(liftedUpVO);
            TriggerOnFloatBegin(tottle);
        }
        else if (balloonCount == 1 && isInFreeAir) tottle.TrySetState(new FallingWithBalloonState(towardsChild, sinking));
        else if (balloonCount == 0 && isInFreeAir) tottle.TrySetState(new FallingState(towardsChild));
    }

    public override void Spin()
    {
        Sounds.Play(SFX.rem_balloon_spin, Transform);
        if (!tottle.TrySetState(new FloatSpinWithBalloonState(new StagePlayFloatWithBalloon(), spinDuration))) return;
        Call(spinVO);
        TriggerOnSpin(tottle);
    }

    private void Call(string line)
    {
        if (line != "") GlobalAudio.PlayCatchphrase(line, this);
    }
}

/// <summary>Floats where others push it, but never nearer or farther than the play, nor within a tower.</summary>
public class StagePlayFloatWithBalloon : FloatWithBalloonState
{
    private Vector3 dragPlanePoint;

    protected override void HandleEnter()
    {
        base.HandleEnter();
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(tottle.DraggingPlane, new(new(0, 0, 1500), -Vector3.UnitZ), ref dragPlanePoint);
    }

    protected override Vector3 Bound(Vector3 target) =>
        target with { X = tottle is StagePlayTottle { HeightAboveHouse: null } actor ? actor.BesideHouse : target.X, Z = dragPlanePoint.Z };
}
