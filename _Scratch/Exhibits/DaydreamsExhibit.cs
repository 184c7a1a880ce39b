/*
 * Two Hobbins stand in the meadow, each with a thought bubble of its own and a picture to show in
 * it. Build fills both fields after placing the figure, and HandleTap relies on them.
 */
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Whoever is tapped thinks of somebody. The sun laughs about it.</summary>
public sealed class DaydreamsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(QVZSun.Template, new(7.2f, 5.9f, 6));
        foreach (var (figure, x, dream) in new[] { (Hobbins.Zindle, -5f, "head-tobble"), (Hobbins.Tobble, 1f, "head-joy") })
        {
            var dreamer = set.Figure<Dreamer>(figure, new(x, 0, 0), yaw: 170);
            dreamer.thought = set.Place(ThoughtBubble.Template, new(x + .3f, 2.9f, 0));
            dreamer.dream = new(Pieces.Picture(dream));
        }
    }

    private sealed class Dreamer : MabboTottle
    {
        public ThoughtBubble thought;
        public Sprite dream;

        protected override void HandleTap()
        {
            // The usual answer of a figure to a tap is kept, and the thought comes on top.
            base.HandleTap();
            thought.Think(dream, displayDuration: 2);
        }
    }
}
