/*
 * Sends a butterfly to the tower place that was filled last and keeps its wing sound in step with
 * flying, sitting and being seen. Attach events of the points in flowerLandingTargets rewrite the
 * inherited landingTargets, from which the spots to settle on are taken. hasLanded links the two
 * halves: landing sets it, LeaveScene clears it, and a new flower drives the butterfly off when it
 * is set.
 */
using Mabbo.Audio;

namespace Mabbo.DayAtTheFair;

/// <summary>A butterfly that likes the flower which has come to the tower last. Its wings are heard as long as it is seen flying.</summary>
public class HookAFlowerFlyingIncidental : IncidentalButterfly, IVisibilityChangeHandler
{
    public static readonly Template<HookAFlowerFlyingIncidental> Template = new("Butterfly", (butterfly, parts) =>
    {
        Of(Palette.Lavender, Palette.Sunflower, SFX.daf_butterfly_ontap).Begin(butterfly, parts);
        butterfly.audioLoop = butterfly.group.Add<AudioPlayer>(player => player.oneshotSFX = SFX.rem_incidentals_butterfly_flying_loop);
        butterfly.visibilityRenderer = butterfly.billboard.InChildren<MeshRenderer>()!;
    });

    /// <summary>A place to settle that belongs to a place of the tower.</summary>
    public sealed record FlowerLanding(Transform FlowerLandingTransform, AttachPoint FlowerAttachPoint);

    public List<FlowerLanding> flowerLandingTargets = [];
    public AudioPlayer audioLoop;
    public Renderer visibilityRenderer;

    private bool hasLanded;

    protected override void Awake()
    {
        base.Awake();
        // Reads the list once: a landing added after Awake gets no handlers.
        foreach (var landing in flowerLandingTargets)
        {
            landing.FlowerAttachPoint.OnItemAttached += HandleOnItemAttached;
            landing.FlowerAttachPoint.OnItemDetached += HandleOnItemDetached;
        }
        OnIncidentalLanded += HandleLanded;
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        LeaveScene();
    }

    public void LeaveScene()
    {
        // Has to look at hasLanded before it is cleared below. Landing silenced the loop, so a
        // visible butterfly that sat needs it started again; one still in the air has it running
        // already.
        if (!visibilityRenderer.IsVisible) StopAudioLoop();
        else if (hasLanded) PlayLoopAudio();
        hasLanded = false;
        Exit();
    }

    public void PlayLoopAudio()
    {
        if (this.IsShown) audioLoop.PlayAudio3D();
    }

    public void StopAudioLoop() => audioLoop.StopAudio3D();

    public void HandleVisibilityChanged(bool isVisible)
    {
        if (isVisible) PlayLoopAudio();
        else StopAudioLoop();
    }

    private void HandleLanded()
    {
        hasLanded = true;
        StopAudioLoop();
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        // A sitting butterfly leaves before its targets change; a flying one just gets the new
        // ones.
        if (hasLanded) LeaveScene();
        landingTargets.Clear();
        landingTargets.AddRange(flowerLandingTargets.Where(landing => landing.FlowerAttachPoint == point).Select(landing => landing.FlowerLandingTransform));
    }

    /// <summary>
    /// Takes away the spots of this point alone. If another flower has been attached since, the
    /// list already holds that one's spots and stays as it is.
    /// </summary>
    private void HandleOnItemDetached(IAttachable item, AttachPoint point) =>
        landingTargets.RemoveAll(place =>
            flowerLandingTargets.Exists(landing => landing.FlowerAttachPoint == point && landing.FlowerLandingTransform == place));
}
