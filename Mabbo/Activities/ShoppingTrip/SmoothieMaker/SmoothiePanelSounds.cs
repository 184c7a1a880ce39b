using Mabbo.Audio;
using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>What an ingredient sounds like when it lands in the bowl; whoever watches hears of it.</summary>
public sealed class SmoothieDropSound : Component
{
    public AudioPlayer? audioPlayer;

    public event Action<SmoothieDropSound>? OnIngredientDropped;

    public void PlayAudio()
    {
        audioPlayer?.PlayAudio2D();
        OnIngredientDropped?.Invoke(this);
    }
}

/// <summary>What an ingredient sounds like under a tap.</summary>
public sealed class SmoothieIngredientTapAudio : Component
{
    public AudioPlayer? tapAudioPlayer;

    private Cooking2DIngredient? ingredient;

    protected override void Start()
    {
        ingredient = Get<Cooking2DIngredient>();
        ingredient?.OnTap += HandleTap;
    }

    private void HandleTap(ITouchable touchable) => PlayOnTapAudio();

    public void PlayOnTapAudio() => tapAudioPlayer?.PlayAudio2D();
}

/// <summary>What an ingredient sounds like when a finger takes it.</summary>
public sealed class SmoothieIngredientDragAudio : Component
{
    public AudioPlayer? dragAudioPlayer;

    private Cooking2DIngredient? ingredient;

    protected override void Start()
    {
        ingredient = Get<Cooking2DIngredient>();
        ingredient?.OnDragBegin += HandleDragBegin;
    }

    private void HandleDragBegin(ITouchable touchable, Finger finger) => PlayOnDragBeginAudio();

    public void PlayOnDragBeginAudio() => dragAudioPlayer?.PlayAudio2D();
}
