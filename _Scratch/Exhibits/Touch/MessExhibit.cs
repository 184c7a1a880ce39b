namespace Mabbo.Scratch;

/// <summary>Put somebody into the puddle and he jumps and gets muddy; whoever bites the cake has it all over his face.</summary>
public sealed class MessExhibit : Exhibit
{
    private static readonly Model cake = new("Cake", kit => kit.Paint(Palette.Butter).At(0, -.1f, 0).Drum(.34f, .3f, .08f, 22)
        .Paint(Palette.Pink).At(0, .1f, 0).Drum(.37f, .14f, .06f, 22).Paint(Palette.Coral, .9f).At(0, .25f, 0).Ball(.12f, 4));

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var puddle = set.Place(PuddleAttachPointJumping.Of(6.4f, 2.8f, -1.5f, 1.5f), new(-2.6f, 0, 0));
        puddle.shouldDirtyTottle = true;
        foreach (var (figure, x) in new[] { (Hobbins.Tobble, -7.2f), (Hobbins.Mummy, 2.6f) })
        {
            var tottle = set.Figure<MabboTottle>(figure, new(x, 0, -.5f));
            tottle.Transform.Add<MuddyMaterialsHelper>();
            tottle.AddAttachPoints(puddle.attachPoints);
        }
        var eater = set.Figure<MabboTottle>(Hobbins.Zindle, new(6, 0, -.5f));
        var treat = set.Place(cake.As<BaseProp>((_, parts) => parts.With<Food>(food => food.numBitesRequiredToConsume = 99)), new(4.4f, .3f, -3.4f));
        treat.holdPosition = HoldPosition.EitherHand;
        treat.AddHandsOf(eater);
        set.Place<Smearing>().food = treat.Transform.Get<Food>()!;
    }

    /// <summary>Cake leaves its traces.</summary>
    private sealed class Smearing : Component
    {
        public Food food;

        protected override void Start() => food.OnBite += HandleOnBite;
        protected override void OnDestroy() => food.OnBite -= HandleOnBite;

        private void HandleOnBite(Transform cake) => (cake.InParents<MabboTottle>()?.face as MessyMouthFace)?.SetMessyFace(Colour.Hex(Palette.Pink));
    }
}
