namespace Mabbo.ShoppingTrip;

/// <summary>Things for sale that stand together. Each answers a finger by itself; at every third tap all play their notes in turn.</summary>
public sealed class MusicalRow : Component
{
    private const int tapsForAll = 3;
    private const float nextOne = .13f;

    private readonly List<MusicalGoods> goods = [];

    private int taps;

    /// <param name="goods">In the order of their notes, from the lowest.</param>
    public static Template<MusicalRow> Of(string name, string sound, IReadOnlyList<(Model Look, Vector3 At, float Yaw)> goods) => new(name, (row, parts) =>
    {
        foreach (var (look, at, yaw) in goods)
        {
            var one = parts.Add(MusicalGoods.Of(look), at, yaw);
            (one.sound, one.step) = (sound, row.goods.Count);
            row.goods.Add(one);
        }
    });

    protected override void Start()
    {
        foreach (var one in goods) one.OnTap += _ => HandleOnTap(one);
    }

    private void HandleOnTap(MusicalGoods tapped)
    {
        tapped.Leap();
        if (++taps % tapsForAll == 0) StartRoutine(PlayAll());
    }

    private IEnumerator PlayAll()
    {
        foreach (var one in goods)
        {
            yield return Wait.Seconds(nextOne);
            one.Leap(whirls: true);
        }
    }
}
