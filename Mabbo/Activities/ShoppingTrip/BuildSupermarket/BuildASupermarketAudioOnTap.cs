using Mabbo.Audio;

namespace Mabbo.ShoppingTrip;

/// <summary>A piece of the shop that is heard when it is tapped.</summary>
public class BuildASupermarketAudioOnTap : Component
{
    public List<AudioPlayer> tapPlayers = [];
    /// <summary>Lying about it is silent.</summary>
    public bool onlyPlayAudioIfAttached;

    private BaseProp baseProp;

    protected override void Awake()
    {
        baseProp = Get<BaseProp>()!;
        baseProp.OnTap += HandleTap;
    }

    protected override void OnDestroy() => baseProp.OnTap -= HandleTap;

    private void HandleTap(ITouchable touchable)
    {
        if (onlyPlayAudioIfAttached && !baseProp.IsAttached) return;
        foreach (var player in tapPlayers) player.PlayAudio3D();
    }
}
