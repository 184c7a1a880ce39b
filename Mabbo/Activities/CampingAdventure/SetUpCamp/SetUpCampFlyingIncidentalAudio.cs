/*
 * Plays a sound at a renderer's transform while a VisibilityChanger added there reports it
 * visible, and stops it otherwise.
 */
namespace Mabbo.CampingAdventure;

/// <summary>One hears the wings as long as one sees them.</summary>
public class SetUpCampFlyingIncidentalAudio : Component, IVisibilityChangeHandler
{
    public string audioId = "";
    public Renderer visibilityRenderer;

    /// <summary>
    /// Reads visibilityRenderer at once, so it must be set before this runs.
    /// </summary>
    protected override void Awake() => visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));

    public void HandleVisibilityChanged(bool isVisible)
    {
        if (isVisible) Sounds.Play(audioId, visibilityRenderer.Transform);
        else Sounds.Stop(audioId, visibilityRenderer.Transform);
    }
}
