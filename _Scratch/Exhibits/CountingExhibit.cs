/*
 * Ten berries share one counter. A tap shrinks a berry away and raises the count, and the
 * counter's OnResetCount event brings them back through Grow. Each berry must have its counter
 * before Start runs, because Start subscribes to it.
 */
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Ten strawberries on the lawn: each one that is tapped is counted aloud. After the tenth they have grown again.</summary>
public sealed class CountingExhibit : Exhibit
{
    private const int amount = 10;

    private sealed class Berry : AbstractTappable
    {
        public CountCollectableController counter;

        protected override void Start() => counter.OnResetCount += Grow;

        protected override void HandleTap()
        {
            // Keeps a vanished berry from being counted twice; it stays set until Grow has
            // finished.
            IsTouchable = false;
            Sounds.Play("sfx_emb_item_appear", Transform);
            this.JumpTo(Transform.Position, height: 1.4f, count: 1, seconds: .4f);
            this.ScaleTo(0, seconds: .4f, Ease.InBack);
            counter.IncrementCount();
        }

        /// <summary>
        /// Ends at 2, the scale at which Build places the berries.
        /// </summary>
        private void Grow() => this.ScaleTo(2, seconds: .6f, Ease.OutBack).OnComplete(() => IsTouchable = true);
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var counter = set.Counter(Picture.Load("pictures/Cooking/strawberry.webp"), amount);
        for (int i = -1; i <= 1; i++) set.Place(Plants.Bush(), new(i * 5.4f, 0, 3.4f), yaw: i * 40, scale: 1.5f);
        for (int i = 0; i < amount; i++)
        {
            // The x runs from -6.75 to 6.75; z is -2.5 for even i and -.3 for odd i, which gives
            // two staggered rows.
            Vector3 place = new((i - 4.5f) * 1.5f, 0, i % 2 * 2.2f - 2.5f);
            set.Place(Foods.Strawberry.As<Berry>((berry, _) => berry.counter = counter), place, scale: 2);
        }
    }
}
