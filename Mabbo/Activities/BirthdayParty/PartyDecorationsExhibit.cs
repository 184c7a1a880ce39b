namespace Mabbo.BirthdayParty;

/// <summary>Flags, a string of cards, balloons on the wall, presents and the hats of the guests: all but the hats answer a tap.</summary>
public sealed class PartyDecorationsExhibit : Exhibit
{
    private static readonly Model room = new("Party room", kit => kit.Room(Rooms.Decor.Parlour));

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Place(room);
        PartyRoom.HangFlags(set);
        set.Place(PassTheParcelHangingCardController.Of(7.8f, Palette.Coral, Palette.Sky, Palette.Sunflower, Palette.Lavender, Palette.Teal),
            new(3, 5.6f, Rooms.Back - .6f));
        set.Place(WallBalloons.Template, new(-5, 3.2f, 4.4f));
        Figure[] guests = [Hobbins.Zindle, Hobbins.Tobble, Friends.Harlo, Friends.Lomira, Friends.Velka, Friends.Fennick, Bystanders.Fox];
        for (int i = 0; i < guests.Length; i++) PartyHat.PutOn(set.Figure<MabboTottle>(guests[i], new(i * 2.2f - 6.6f, 0, 2)), guests[i]);
        set.Place(PartyPresents.Bubbles(Palette.Sky, Palette.White), new(-2, PartyPresents.HALF_HEIGHT, -1));
        set.Place(PartyPresents.Confetti(Palette.Coral, Palette.White), new(2, PartyPresents.HALF_HEIGHT, -1));
    }
}
