using Mabbo.Stickers;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Something that makes one feel better, and sounds like it.</summary>
public class FeelGoodSticker : Sticker
{
    public string audioID = "";

    protected override string SoundGroup => audioID;
}
