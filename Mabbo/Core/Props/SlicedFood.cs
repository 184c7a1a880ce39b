namespace Mabbo.Props;

/// <summary>Each bite takes a slice away, until only the plate is left.</summary>
public sealed class SlicedFood : Food
{
    private const float gone = .15f;

    /// <summary>Those that are left, one for each bite.</summary>
    public List<Transform> slices = [];

    protected override void BiteOff()
    {
        if (slices.Count == 0) return;
        slices[0].ScaleTo(0, gone).Delay(untilMouth);
        slices.RemoveAt(0);
    }
}
