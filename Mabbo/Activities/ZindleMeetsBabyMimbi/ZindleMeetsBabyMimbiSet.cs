namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A baby comes to stay, and everybody wants to hold it. Its scenes form a ring.</summary>
public sealed class ZindleMeetsBabyMimbiSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("EntertainBaby", "SillySounds", "NapTime", "BabyJigsaw");
}
