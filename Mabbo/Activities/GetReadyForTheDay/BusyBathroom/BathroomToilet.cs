/*
 * Runs a visit to the toilet, from sitting down to jumping off. Attaching somebody starts the Use
 * routine, which waits, lets them hum while the camera moves near, and then flushes.
 * StopUsingToilet resets the camera, makes them jump and raises OnFinishedUsing. Detaching or
 * leaving the scene stops both routines; whoever is still there on return is finished by
 * HandleTransitionInComplete.
 */
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Whoever sits here hums a while, until it flushes.</summary>
public class BathroomToilet : AbstractTappable
{
    private const float settlingIn = .85f;

    public AttachPoint toiletAttachPoint;
    public BathroomController bathroomController;
    /// <summary>From here one sees whoever sits.</summary>
    public Transform lookAtTransform;
    public float toiletUseDuration = 4, panAwayDuration = 1.5f;

    private BusyBathroomTottle? attachedTottle;
    private Routine? toiletUseRoutine, cameraPanRoutine;

    /// <summary>It has flushed, and whoever sat there has jumped off.</summary>
    public event Action? OnFinishedUsing;

    public AttachPoint ToiletAttachPoint => toiletAttachPoint;

    protected override void Awake()
    {
        base.Awake();
        toiletAttachPoint.OnItemAttached += HandleItemAttached;
        toiletAttachPoint.OnItemDetached += HandleItemDetached;
    }

    protected override void HandleTap() { }

    /// <summary>Whoever was left there while the child was elsewhere is done.</summary>
    public void HandleTransitionInComplete()
    {
        if (!toiletAttachPoint.IsAvailable) StopUsingToilet();
    }

    /// <summary>
    /// Only the routines stop. The sitter and attachedTottle stay as they are, and
    /// HandleTransitionInComplete needs them.
    /// </summary>
    public void HandleTransitionAway()
    {
        toiletUseRoutine?.Stop();
        cameraPanRoutine?.Stop();
    }

    public void StopUsingToilet()
    {
        // Anybody not sitting yet is left alone, and no event is raised.
        if (attachedTottle is not { IsSitting: true } tottle) return;
        cameraPanRoutine?.Stop();
        CameraEffects.Instance.ResetCamera();
        // A jump that cannot start puts the sitter back on its place and returns false; then it is
        // still remembered and nobody is told that it has finished.
        if (!tottle.JumpFromAttachPoint()) return;
        attachedTottle = null;
        OnFinishedUsing?.Invoke();
    }

    public void PlayHummingAudio(BusyBathroomTottle tottle) => Sounds.Play(tottle.tottleName switch
    {
        TottleNames.Zindle => VO.emb_zindle_idle,
        TottleNames.Tobble => VO.emb_tobble_idle,
        TottleNames.Mummy => VO.rem_mummyhobbin_idle_humming,
        _ => VO.rem_daddyhobbin_idle,
    }, tottle);

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not BusyBathroomTottle tottle) return;
        attachedTottle = tottle;
        StartRoutine(ref toiletUseRoutine, Use(tottle));
    }

    /// <summary>In the child's hand nobody settles in, and nobody jumps off.</summary>
    private IEnumerator Use(BusyBathroomTottle tottle)
    {
        yield return Wait.While(() => tottle.IsDragging);
        yield return Wait.Seconds(settlingIn);
        SettleIn();
        // The time for settling in counts as part of the visit: .85 and then 3.15 make the 4
        // seconds. Time in the child's hand before that is not counted.
        yield return Wait.Seconds(toiletUseDuration - settlingIn);
        yield return Wait.While(() => tottle.IsDragging);
        Flush();
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        toiletUseRoutine?.Stop();
        cameraPanRoutine?.Stop();
        if (this.IsShown) CameraEffects.Instance.ResetCamera();
    }

    private void SettleIn()
    {
        // Several steps pass between sitting down and this call, so place and scene are asked
        // again.
        if (toiletAttachPoint.IsAvailable || !bathroomController.IsActiveScene) return;
        PlayHummingAudio(attachedTottle!);
        StartRoutine(ref cameraPanRoutine, CameraPanRoutine(lookAtTransform));
    }

    private void Flush()
    {
        // While the child is elsewhere nothing flushes and the sitter stays.
        if (!bathroomController.IsActiveScene) return;
        Sounds.Play(SFX.rfd_bathroom_toilet_flush, Transform);
        StopUsingToilet();
    }

    private IEnumerator CameraPanRoutine(Transform targetTransform)
    {
        // The share grows from 0 towards 1: after .75 of 1.5 seconds it is .5. The camera is not
        // given back at the end; StopUsingToilet or HandleItemDetached does that.
        for (float t = 0; t <= panAwayDuration && bathroomController.IsActiveScene; t += Time.StepSeconds)
        {
            CameraEffects.Instance.OverrideCameraCoordinates(targetTransform, t / panAwayDuration);
            yield return Wait.NextStep;
        }
    }
}
