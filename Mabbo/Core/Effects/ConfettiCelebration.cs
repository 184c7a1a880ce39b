/*
 * Fires confetti from three emitters at the left, upper and right edges of the picture, and ends
 * the stream after a given time. The template adds the emitters and Awake stops them, so that they
 * wait for PlayAllConfetti. That call places them on first use, starts all three and leaves a
 * routine in stopping that ends the supply. StopAllConfetti lets flying pieces finish, while
 * ForceStop clears them as well.
 */
namespace Mabbo.Effects;

/// <summary>A reward: confetti flies in from the left, the right and the upper edge of the screen, before everything else.</summary>
public sealed class ConfettiCelebration : Component
{
    public static readonly Template<ConfettiCelebration> Template = new("Confetti celebration", (celebration, parts) =>
    {
        // Both side emitters aim up and inwards; (.8, .6) has length 1, since .64 + .36 = 1.
        celebration.confettiLeft = Emitter(new(.8f, .6f, 0));
        celebration.confettiCenter = Emitter(-Vector3.UnitY);
        celebration.confettiRight = Emitter(new(-.8f, .6f, 0));
        (celebration.confettiCenter.Source, celebration.confettiCenter.Reach) = (Source.Box, new(5, 0, 0));

        ParticleSystem Emitter(Vector3 direction)
        {
            var emitter = parts.Add(SceneEffects.ConfettiStream);
            emitter.Direction = direction;
            return emitter;
        }
    });

    private const float usualDuration = 3.5f, beyondEdge = .5f;

    /// <summary>Nothing is celebrated in a neighbouring scene; without it, always.</summary>
    public IActiveSceneCheck? activeSceneCheckObject;
    public Camera? overrideCamera;
    public ParticleSystem confettiLeft;
    public ParticleSystem confettiCenter;
    public ParticleSystem confettiRight;

    private Routine? stopping;
    private bool isConfettiPositionSet;

    private ParticleSystem[] Emitters => [confettiLeft, confettiCenter, confettiRight];

    protected override void Awake() => StopAllConfetti();

    public void PlayAllConfetti() => PlayAllConfetti(usualDuration);

    public void PlayAllConfetti(float duration)
    {
        // Without a check object the pattern does not match, so the celebration goes ahead. While
        // an emitter is alive a new call is dropped whole: the running burst is neither restarted
        // nor lengthened.
        if (activeSceneCheckObject is { IsActiveScene: false } || Emitters.Any(emitter => emitter.IsAlive)) return;
        SetConfettiPosition();
        foreach (var emitter in Emitters)
        {
            emitter.Duration = duration;
            emitter.Play();
        }
        StartRoutine(ref stopping, Utils.DoAfter(duration, StopAllConfetti));
    }

    /// <summary>No more comes; what flies still lands.</summary>
    public void StopAllConfetti()
    {
        foreach (var emitter in Emitters) emitter.Stop(withChildren: false);
    }

    public void ForceStop()
    {
        // The pending stop goes too, or it could cut short a burst started afterwards.
        stopping?.Stop();
        foreach (var emitter in Emitters) emitter.Stop(clear: true);
    }

    /// <summary>Just outside the picture; once, when the scene is on screen for the first time.</summary>
    public void SetConfettiPosition()
    {
        // Worked out once per object, so the camera must be in its place at the first call; a
        // later change of overrideCamera has no effect.
        if (isConfettiPositionSet) return;
        isConfettiPositionSet = true;
        var camera = overrideCamera ?? Camera.Main;
        confettiLeft.Transform.Position = Utils.ScreenLeftPosition(camera, confettiLeft.Transform) - Vector3.UnitX * beyondEdge;
        confettiCenter.Transform.Position = Utils.ScreenTopPosition(camera, confettiCenter.Transform) + Vector3.UnitY * beyondEdge;
        confettiRight.Transform.Position = Utils.ScreenRightPosition(camera, confettiRight.Transform) + Vector3.UnitX * beyondEdge;
    }
}
