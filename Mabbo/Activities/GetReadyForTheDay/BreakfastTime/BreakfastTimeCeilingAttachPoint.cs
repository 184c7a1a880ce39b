/*
 * Holds a pancake on the ceiling and ties this spot to the plate below. It is free only while that
 * plate is free too. Attaching shows the shadow, enlarges the pancake, reserves the plate and
 * starts the peeling; detaching fades the shadow and puts the scale back.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A spot on the ceiling above a plate. A pancake that sticks here looks larger, since it is nearer than one thinks.</summary>
public class BreakfastTimeCeilingAttachPoint : AttachPoint
{
    private const float baseAlpha = .15f, fadeSeconds = 2;
    private static readonly Vector3 baseScale = Vector3.One, plateScale = new(1.4f);

    public BreakfastTimePlateAttachPoint plateAttachPoint;
    public MeshRenderer shadow;
    public ParticleSystem splatterParticleSystem;

    private Tween? fading;

    public BreakfastTimePlateAttachPoint PlateAttachPoint => plateAttachPoint;
    public override bool IsAvailable => base.IsAvailable && plateAttachPoint.IsAvailable;

    protected override void Awake()
    {
        shadow.Transform.Active = false;
        OnItemAttached += HandleItemAttached;
        OnItemDetached += HandleItemDetached;
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (!item.TryGetComponent<BreakfastTimeFryingPanFoodComponentPancake>(out var pancake)) return;
        // Within two seconds of the last pancake the old fade may still run, and its end would
        // switch off the shadow just shown. The alpha is set anew because that fade may have
        // lowered it.
        fading?.Kill();
        shadow.Transform.Active = true;
        shadow.Colour = shadow.Colour with { A = baseAlpha };
        item.Transform.LocalScale = plateScale;
        splatterParticleSystem.Play();
        // A child may have stuck it here.
        plateAttachPoint.ReserveFor(item);
        pancake.StartPeelingOff(this);
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        fading?.Kill();
        fading = shadow.FadeTo(0, fadeSeconds).OnComplete(() => shadow.Transform.Active = false);
        item.Transform.LocalScale = baseScale;
    }
}
