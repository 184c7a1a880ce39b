namespace Mabbo.Props;

/// <summary>Makes a prop edible, bite by bite: there is less and less of it, and after the last one nothing.</summary>
public class Food : AbstractTreat
{
    protected const float untilMouth = .35f;
    private const float biting = .4f;

    public int numBitesRequiredToConsume = 1;
    public int biteForce = 5;
    /// <summary>What is eaten of it; all of it, unless something else is set.</summary>
    public Transform? edible;

    private Vector3 whole;

    public event Action<Transform>? OnBite;

    public int NumBitesTaken { get; set; }
    public override bool IsConsumed => NumBitesTaken >= numBitesRequiredToConsume;

    private Transform Edible => edible ?? Transform;

    public void Bite()
    {
        BiteOff();
        OnBite?.Invoke(Transform);
    }

    protected virtual void BiteOff()
    {
        int before = NumBitesTaken;
        if (before == 0) whole = Edible.LocalScale;
        float left = MathF.Max(0, 1 - (before + 1f) / numBitesRequiredToConsume);
        Edible.ScaleTo(whole * MathF.Cbrt(left), biting).Delay(untilMouth).While(() => NumBitesTaken == before);
    }

    /// <summary>There is a new one.</summary>
    public void Renew()
    {
        NumBitesTaken = 0;
        Edible.LocalScale = whole;
    }
}
