/*
 * Runs a balloon through an endless round: Rest hides it for 10 to 20 seconds, Drift sends it
 * along the path from the start, and the path's end leads back to Rest.
 */
using Mabbo.Paths;

namespace Mabbo.UI;

/// <summary>Now and then a balloon drifts across the sky and turns a little from side to side.</summary>
public sealed class MainMenuDriftingBalloon : PathFollowerController
{
    public Transform visibleModel;

    private Vector3 origRot;
    private float driftTime;
    private Routine? next;

    protected override void Awake()
    {
        pathFollower = Transform;
        SetFollowPath(false);
        mode = PathFollowMode.Loop;
        origRot = Transform.EulerAngles;
        // A wider screen makes for a longer flight: 2000 across gives 20.
        duration = Screen.Width / 100;
        visibleModel.Active = false;
    }

    protected override void OnEnable() => Rest();

    protected override void OnDestroy() => SetFollowPath(false);

    private void Rest()
    {
        SetFollowPath(false);
        visibleModel.Active = false;
        StartRoutine(ref next, Utils.DoAfter(Dice.Range(10f, 20f), Drift));
    }

    private void Drift()
    {
        Transform.EulerAngles = origRot;
        // Back to the start while still hidden, so the balloon does not flash up where it last
        // stopped.
        SetProgress(0);
        visibleModel.Active = true;
        driftTime = Dice.Value;
        SetFollowPath(true);
    }

    protected override void SetPosition(Vector3 position)
    {
        base.SetPosition(position);
        // Swings up to 20 degrees to either side, once in about 8.4 seconds; the random driftTime
        // from Drift varies where the swing begins.
        Transform.EulerAngles = origRot with { Y = MathF.Sin(.75f * driftTime) * 20 };
        driftTime += Time.StepSeconds;
    }

    protected override void HandlePathEnd()
    {
        base.HandlePathEnd();
        Rest();
    }
}
