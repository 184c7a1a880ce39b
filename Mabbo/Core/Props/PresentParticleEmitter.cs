/*
 * Plays one list of particle systems at a tap and runs another from the begin to the end of a drag
 * or a long press. Both gestures go through PlayOn and Stop, and no state records which of them
 * started the systems.
 */
namespace Mabbo.Props;

/// <summary>A present that sprays confetti at a tap, and something else for as long as it is held.</summary>
public class PresentParticleEmitter : BaseProp
{
    public List<ParticleSystem> tapParticleSystems = [];
    public List<ParticleSystem> continuousParticleSystems = [];

    protected override bool HearsLongPress => true;

    protected override void HandleTap()
    {
        base.HandleTap();
        tapParticleSystems.ForEach(system => system.Play());
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        PlayOn();
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        Stop();
    }

    protected override void HandleLongPressBegin()
    {
        base.HandleLongPressBegin();
        PlayOn();
    }

    protected override void HandleLongPressEnd(float duration)
    {
        base.HandleLongPressEnd(duration);
        Stop();
    }

    /// <summary>
    /// Both lists start empty, and with no systems in them these calls do nothing.
    /// </summary>
    private void PlayOn() => continuousParticleSystems.ForEach(system => system.Play());
    private void Stop() => continuousParticleSystems.ForEach(system => system.Stop());
}
