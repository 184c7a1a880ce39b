namespace Mabbo.Scratch;

/// <summary>Whom the Hobbins know.</summary>
public sealed class FriendsExhibit() : CompanyExhibit(Friends.Harlo, Friends.Velka, Friends.MissPimble, Friends.DrGorrel, Friends.Fennick, Friends.Lomira);
