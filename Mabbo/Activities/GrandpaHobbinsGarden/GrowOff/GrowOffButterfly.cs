/*
 * Adds a fluttering loop to the incidental butterfly, tied to whether its mesh is seen. Awake puts
 * a VisibilityChanger on the mesh, which reports to HandleVisibilityChanged, and that starts or
 * stops the sound.
 */
using Mabbo.Audio;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A butterfly that one hears fluttering while it is in the picture. A tap sends it away.</summary>
public class GrowOffButterfly : IncidentalButterfly, IVisibilityChangeHandler
{
    public static Template<GrowOffButterfly> Of(uint colour, uint spots = Palette.White) => new("Butterfly", (butterfly, parts) =>
    {
        // Has to come first: the plain butterfly's template is applied to this one, and the next
        // line looks for a mesh inside its group.
        IncidentalButterfly.Of(colour, spots).Begin(butterfly, parts);
        butterfly.visibilityRenderer = butterfly.group.AllInChildren<MeshRenderer>()[0];
        butterfly.audioLoop = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rem_incidentals_butterfly_flying_loop);
    });

    public AudioPlayer audioLoop;
    /// <summary>It is heard while this is seen.</summary>
    public Renderer visibilityRenderer;

    protected override void Awake()
    {
        base.Awake();
        // Sits on the renderer's own transform, as that is the thing whose visibility matters, and
        // reports back to this component.
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Exit();
    }

    public void HandleVisibilityChanged(bool isVisible)
    {
        if (isVisible) PlayLoopAudio();
        else StopAudioLoop();
    }

    public void PlayLoopAudio() => audioLoop.PlayAudio3D();
    public void StopAudioLoop() => audioLoop.StopAudio3D();
}
