using Mabbo.Audio;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Whatever comes out of the chest can be put back: dropped on it, the thing is gone with a puff.</summary>
public class StagePlayReturnable : Component
{
    /// <summary>A finger that is nearly there counts, as a part of the chest's height and of its width on the screen.</summary>
    private const float above = 1.06f, beside = .05f;
    private const float liftedPuff = .35f;

    public AudioPlayer returnAudioPlayer;
    public ITemplate<ParticleSystem> returnParticle = StageEffects.Puff;

    private AbstractTouchable abstractTouchable;
    private Camera mainCam;

    public event Action? OnReturned;

    /// <summary>The chest; null where there is none.</summary>
    public RectTransform? ReturnablePanel { get; set; }

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        mainCam = Camera.Main;
        abstractTouchable = Get<AbstractTouchable>()!;
        abstractTouchable.OnDragEnd += HandleDragEnd;
    }

    /// <summary>So low that it is dragged along before the chest.</summary>
    public bool IsBelowPanel() => ReturnablePanel is { } panel && OnScreen.Y <= panel.ToScreen(panel.Area.High).Y * above;

    /// <summary>Let go here, it is put away.</summary>
    public bool IsInsidePanel()
    {
        if (ReturnablePanel is not { } panel || !IsBelowPanel()) return false;
        float left = panel.ToScreen(panel.Area.Low).X, right = panel.ToScreen(panel.Area.High).X, margin = right * beside;
        return OnScreen.X >= left - margin && OnScreen.X <= right + margin;
    }

    public void ReturnProp()
    {
        returnAudioPlayer.PlayAudio2D();
        float lowest = Utils.ScreenBottomPosition(mainCam, Transform.Position).Y;
        var place = Transform.Position;
        Scene.Create(returnParticle, at: place.Y < lowest ? place with { Y = lowest + liftedPuff } : place);
        OnReturned?.Invoke();
    }

    private Vector2 OnScreen => mainCam.WorldToScreen(Transform.Position).XY();

    private void HandleDragEnd(ITouchable touchable, Finger finger)
    {
        if (IsInsidePanel()) ReturnProp();
    }
}
