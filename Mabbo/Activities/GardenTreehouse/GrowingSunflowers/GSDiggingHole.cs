namespace Mabbo.GardenTreehouse;

/// <summary>A hole in the lawn, for whoever has a fork and no bed to dig. One hears the earth fly.</summary>
public class GSDiggingHole : DiggingHole
{
    public static new readonly Template<GSDiggingHole> Template = new("Hole", DiggingHole.Template.Begin);

    protected override void Awake()
    {
        OnDiggingStarted += HandleDiggingStarted;
        OnDiggingCompleted += HandleDiggingCompleted;
        OnDiggingCanceled += HandleDiggingCanceled;
    }

    private void HandleDiggingStarted() => Sounds.Play(SFX.gth_spade_digging_dirt, Transform);
    private void HandleDiggingCompleted() => Sounds.Stop(SFX.gth_spade_digging_dirt, Transform);
    private void HandleDiggingCanceled() => Sounds.Stop(SFX.gth_spade_digging_dirt, Transform);
}
