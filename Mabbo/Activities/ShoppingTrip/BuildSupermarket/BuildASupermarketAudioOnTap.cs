using Mabbo.Audio;

namespace Mabbo.ShoppingTrip;

/// <summary>A piece of the shop that is heard when it is tapped.</summary>
public class BuildASupermarketAudioOnTap : BrickBuildingInteractable
{
    public List<AudioPlayer> tapPlayers = [];
    /// <summary>Lying about it is silent.</summary>
    public bool onlyPlayAudioIfAttached;

    protected override void HandleOnTap(ITouchable tapped)
    {
        if (onlyPlayAudioIfAttached && touchable is not IAttachable { IsAttached: true }) return;
        foreach (var player in tapPlayers) player.PlayAudio3D();
    }
}
