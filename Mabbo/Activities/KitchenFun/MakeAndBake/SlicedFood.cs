namespace Mabbo.KitchenFun;

/// <summary>Each bite takes a slice away, until only the plate is left.</summary>
public sealed class SlicedFood : Food
{
    private const float untilMouth = .35f, gone = .15f;

    /// <summary>One for each bite.</summary>
    public List<Transform> slices = [];

    public override void Bite()
    {
        base.Bite();
        var slice = slices[NumBitesTaken];
        StartRoutine(Utils.DoAfter(untilMouth, () => slice.ScaleTo(0, seconds: gone)));
    }
}
