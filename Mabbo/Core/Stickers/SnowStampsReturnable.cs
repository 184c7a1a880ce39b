using Mabbo.Audio;

namespace Mabbo.Stickers;

/// <summary>Makes a sticker a stamp: dropped on the tray, it goes back into it.</summary>
public class SnowStampsReturnable : Component
{
    private const float belowEdge = .35f;

    public AudioPlayer returnAudioPlayer;
    public ITemplate<ParticleSystem> returnParticle;

    private AbstractTouchable abstractTouchable = null!;
    private Camera mainCam = null!;

    public event Action<SnowStampsReturnable>? OnReturned;
    /// <summary>It has gone, for whatever reason.</summary>
    public event Action<SnowStampsReturnable>? OnRemoved;

    public Sticker Sticker { get; set; }
    public RectTransform ReturnablePanel { get; set; }

    protected override void Awake()
    {
        mainCam = Camera.Main;
        abstractTouchable = Get<AbstractTouchable>()!;
        abstractTouchable.OnDragEnd += HandleDragEnd;
    }

    protected override void OnDestroy()
    {
        OnRemoved?.Invoke(this);
    }

    private void HandleDragEnd(ITouchable touchable, Finger finger)
    {
        if (ReturnablePanel.Contains(mainCam.WorldToScreen(Transform.Position).XY())) ReturnProp();
    }

    private void ReturnProp()
    {
        returnAudioPlayer.PlayAudio2D();
        var place = Transform.Position;
        // What bursts above the picture would not be seen.
        float highest = Utils.ScreenTopPosition(mainCam, place).Y;
        if (place.Y > highest) place.Y = highest - belowEdge;
        // Before the tray, which lies over the world.
        Create(returnParticle, at: place, before: burst => burst.Transform.SetLayerBelow(Layers.OverInterface));
        OnReturned?.Invoke(this);
        Transform.Destroy();
    }
}
