namespace Mabbo.Scratch;

/// <summary>Each tap on the present gives a star; five of them dance in a circle.</summary>
public sealed class RewardsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Toys.Present().As<Giver>((_, parts) => parts.With<BoxCollider>(box => box.Fit())), new(0, 0, -2))
            .rewards = set.Place(CollectableObject.Of(Toys.Star(), Toys.StarPlace, amount: 5));
    }

    private sealed class Giver : AbstractTappable
    {
        public CollectableObject rewards;

        protected override void HandleTap()
        {
            Transform.Hop(height: 1, seconds: .5f);
            rewards.RevealCollectableObject();
        }
    }
}
