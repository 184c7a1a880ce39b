using Mabbo.Stickers;

namespace Mabbo.GardenTreehouse;

/// <summary>A guest of the bug hotel.</summary>
public class BugHotelSticker : Sticker
{
    public string soundGroup = "";

    protected override string SoundGroup => soundGroup;
}
