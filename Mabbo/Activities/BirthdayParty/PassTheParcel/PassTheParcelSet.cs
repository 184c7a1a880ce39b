namespace Mabbo.BirthdayParty;

/// <summary>Stools in a half circle around the boombox, for pass the parcel.</summary>
public sealed class PassTheParcelSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        PartyRoom.Build(set, music: "", new Opening(3, 4, 2, 4));
        PartyRoom.HangFlags(set);
        set.Place(Rooms.Rug(4.6f, Palette.Lavender, Palette.White, Palette.Sunflower, Palette.White), new(0, 0, -1.2f));
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-1.5f, 0, 0));
    }
}
