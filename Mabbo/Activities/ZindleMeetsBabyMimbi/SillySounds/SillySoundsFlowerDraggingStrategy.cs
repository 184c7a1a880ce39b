using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A flower that plays a run of notes while it is twisted; twisted back, it plays them back.</summary>
public class SillySoundsFlowerDraggingStrategy : AbstractDraggingStrategy
{
    public string[] rotationSounds = [];
    /// <summary>How many turns it takes to hear them all.</summary>
    public int cyclesPerFullSoundRotation = 2;
    public ParticleSystem dragParticles;

    private ScreenSpaceRotationOnDragDecorator screenSpaceRotationOnDrag = null!;
    private int previousSoundIndex = -1;
    private float angleDenominator = 15;
    private float accumulatedAngle;

    protected override void Start()
    {
        screenSpaceRotationOnDrag = Get<ScreenSpaceRotationOnDragDecorator>()!;
        angleDenominator = cyclesPerFullSoundRotation * 360f / rotationSounds.Length;
    }

    public override void Begin(Finger finger) => dragParticles.Play();

    public override void Execute(Finger finger)
    {
        int soundIndex = (int)((accumulatedAngle + MathF.Abs(screenSpaceRotationOnDrag.AngleDelta)) / angleDenominator) % rotationSounds.Length;
        if (soundIndex == previousSoundIndex) return;
        previousSoundIndex = soundIndex;
        Sounds.Play(rotationSounds[soundIndex]);
    }

    public override void End(Finger finger)
    {
        accumulatedAngle += MathF.Abs(screenSpaceRotationOnDrag.AngleDelta);
        dragParticles.Stop();
    }
}
