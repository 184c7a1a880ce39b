using Mabbo.Effects;
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>The button calls confetti, which falls before it. So does the right teddy; the left one comes before it in a finger.</summary>
public sealed class ConfettiExhibit : Exhibit
{
    private sealed class Party : Component
    {
        public Button button;
        public ConfettiCelebration celebration;

        protected override void Start() => button.OnClick += celebration.PlayAllConfetti;
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var button = set.Place<Canvas>().Transform.Button("button-home", new(3 * Style.BIG), Side.Middle, new(0, -60));
        var teddy = set.Place(Toys.Teddy().As<BaseProp>(), new(-3.4f, 0, 0), yaw: 180);
        teddy.dragRotation = new(0, 180, 0);
        set.Place(Toys.Teddy(), new(1.6f, 0, 0), yaw: 180).SetLayerBelow(Layers.OverInterface);
        var celebration = set.Place(ConfettiCelebration.Template);
        var party = set.Place<Party>();
        (party.button, party.celebration) = (button, celebration);
    }
}
