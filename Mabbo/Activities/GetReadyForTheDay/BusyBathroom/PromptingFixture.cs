namespace Mabbo.GetReadyForTheDay;

/// <summary>Something beside the sink that the scene answers for when it is tapped; while the child is idle it wobbles.</summary>
public abstract class PromptingFixture : AbstractTappable
{
    /// <summary>The part that wobbles.</summary>
    public Transform groupTransform;

    protected override void HandleTap() { }

    public void Wobble()
    {
        Sounds.Play(SFX.emb_prompt, Transform);
        groupTransform.Wobble();
    }
}

public class BusyBathroomSoap : PromptingFixture;

public class BathroomToothBrushCup : PromptingFixture;
