namespace Mabbo.BirthdayParty;

/// <summary>Zindle's birthday. Its scenes form a ring.</summary>
public sealed class BirthdayPartySet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("WelcomeParty", "PassTheParcel", "CakeTime", "PartyJigsaw");
}
