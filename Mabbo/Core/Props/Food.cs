namespace Mabbo.Props;

/// <summary>Makes a prop edible, bite by bite.</summary>
public class Food : AbstractTreat
{
    public int numBitesRequiredToConsume = 1;
    public int biteForce = 5;

    public event Action<Transform>? OnBite;

    public int NumBitesTaken { get; set; }
    public override bool IsConsumed => NumBitesTaken >= numBitesRequiredToConsume;

    public virtual void Bite() => OnBite?.Invoke(Transform);
}
