namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The mud in an empty plot: one can jump in as long as nothing grows there.</summary>
public class GrowOffPuddleAttachPoint : AttachPoint
{
    /// <summary>Until the boots are back in the mud.</summary>
    private const float landing = .55f;

    public GrowOffGrowBase growBase;
    public Transform jumpOffTransform;
    public Splash splash;

    /// <summary>Where one lands who leaves it.</summary>
    public Transform JumpOffTransform => jumpOffTransform;

    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && growBase.CurrentStage == GrowOffGrowBase.PlantStages.None;

    /// <summary>Somebody has jumped up and is about to land.</summary>
    public void Splash(Action doOnLanding) => StartRoutine(Utils.DoAfter(landing, () =>
    {
        splash.Transform.Active = false;
        splash.Transform.Active = true;
        Sounds.Play(SFX.emb_muddypuddle_splash, Transform);
        doOnLanding();
    }));
}
