using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Each tap plays the next sound of a little tune.</summary>
public class SillySoundsFlowerTappingStrategy : AbstractTappingStrategy
{
    public string[] tapSounds = [];

    private int soundIndex;

    public override void Execute()
    {
        Sounds.Play(tapSounds[soundIndex]);
        soundIndex = (soundIndex + 1) % tapSounds.Length;
    }
}
