namespace Mabbo;

/// <summary>The whole family: tap them, carry them about.</summary>
public sealed class HobbinsExhibit() : CompanyExhibit(Hobbins.Grandpa, Hobbins.Zindle, Hobbins.Daddy, Hobbins.Mimbi, Hobbins.Mummy, Hobbins.Tobble);
