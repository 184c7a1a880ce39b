/*
 * Plays its own sound when tapped, from the soundGroup that GardenStickers sets and SoundGroup
 * passes to the base class.
 */
using Mabbo.Audio;
using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Something that lives or lies in the garden.</summary>
public class YourGardenSticker : Sticker
{
    public string soundGroup = "";

    private AudioPlayer? audioPlayer;

    protected override string SoundGroup => soundGroup;

    protected override void OnEnable()
    {
        base.OnEnable();
        audioPlayer = Get<AudioPlayer>();
    }

    protected override void HandleTap()
    {
        // Without an AudioPlayer this is skipped, and the base class still handles the tap.
        audioPlayer?.PlayAudio3D();
        base.HandleTap();
    }
}
