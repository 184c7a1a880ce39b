/*
 * Adds a wing sound to the butterfly and ties it to being seen. Moth fills in the loop and the
 * renderer, Awake has that renderer watched, and each change of visibility starts or stops the
 * loop.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A moth that is drawn to the fire. Its wings are heard while it is seen.</summary>
public class CozyCampfireFlyingIncidentals : IncidentalButterfly, IVisibilityChangeHandler
{
    public static Template<CozyCampfireFlyingIncidentals> Moth(uint colour, uint spots) => new("Moth", (moth, parts) =>
    {
        Of(colour, spots, SFX.emb_swish_small).Begin(moth, parts);
        moth.audioLoop = SFX.cmp_incidentals_butterfly_flying_loop;
        // Read after Begin, which furnishes the billboard, and needed by Awake, which hangs the
        // watcher on this renderer.
        moth.visibilityRenderer = moth.billboard.InChildren<MeshRenderer>()!;
    });

    public string audioLoop = "";
    public Renderer visibilityRenderer;

    protected override void Awake()
    {
        base.Awake();
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    public void HandleVisibilityChanged(bool isVisible)
    {
        if (isVisible) PlayLoopAudio();
        else StopAudioLoop();
    }

    public void PlayLoopAudio()
    {
        if (audioLoop != "" && this.IsShown) Sounds.Play(audioLoop, Transform);
    }

    public void StopAudioLoop() => Sounds.Stop(audioLoop, Transform);
}
