namespace Mabbo.BirthdayParty;

/// <summary>The party begins.</summary>
public sealed class WelcomePartySet : SceneSet
{
    private static readonly Opening window = new(-2, 4, 2, 4);

    protected override void Build(SetBuilder set)
    {
        PartyRoom.Build(set, music: "", window);
        PartyRoom.HangFlags(set);
        set.Place(WallBalloons.Template, new(9.4f, 4.4f, 4.4f));
        set.Place(Furniture.Table(4.8f, 2.2f, 1.9f, Palette.Sky), new(6.6f, 0, 2.8f));
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-1.5f, 0, 0));
        set.Figure<MabboTottle>(Hobbins.Tobble, new(1.5f, 0, 0));
    }
}
