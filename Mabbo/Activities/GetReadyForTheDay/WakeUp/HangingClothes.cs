using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A set of clothes on a hanger, just as the child would fill it.</summary>
public sealed class HangingClothes : Component
{
    /// <summary>Hangs down from its place.</summary>
    public static Template<HangingClothes> Of(Figure child) => new("Clothes", (clothes, parts) =>
    {
        var size = child.Size;
        parts.Add(hanger);
        parts.Add(child.As<Doll>((doll, _) => clothes.doll = doll), new(0, -(size.Leg + Measures.HipHeight + size.Torso) - .32f - hatRoom, 0));
    });

    /// <summary>Between the rod and the collar.</summary>
    private const float hatRoom = .6f;

    private static readonly Model hanger = new("Hanger", kit => kit.Paint(Palette.Wood)
        .At(0, -hatRoom, 0).Tube([new(-.5f, -.42f, 0), new(0, -.2f, 0), new(.5f, -.42f, 0)], .06f, 6, 1)
        .At(0, 0, 0).Tube([new(0, -.2f - hatRoom, 0), new(0, 0, 0), new(.1f, .12f, 0), new(0, .2f, 0)], .035f, 6, 1));

    private Doll doll;

    public void Show(TottleOutfitSO outfit) => doll.PutOn(outfit);

    /// <summary>What fills the clothes: a child without all that is not cloth.</summary>
    private sealed class Doll : Component, IFigureRole
    {
        private static readonly BodyPart[] unseen =
            [BodyPart.Head, BodyPart.Hair, BodyPart.EarLeft, BodyPart.EarRight, BodyPart.Tail, BodyPart.HandLeft, BodyPart.HandRight];

        /// <summary>The hat lies on the collar.</summary>
        private static readonly Vector3 onCollar = new(0, -.85f, 0);

        private readonly TottleOutfitContainerSO outfit = new();
        private TottleOutfitComponent wearing;
        private Transform head;

        public void TakeBody(FigureBody body)
        {
            wearing = this.Wears(outfit);
            wearing.hair = null;
            wearing.shouldSubscribeToContainerChanges = false;
            foreach (var part in unseen) body.Look(part).Enabled = false;
            body.Renderer.ContactShade = 0;
            body.Puppet.Enabled = false;
            head = body.Head;
        }

        // Not before: all children have the same body, and its shade is found while the scene is built.
        protected override void Awake() => head.LocalPosition = onCollar;

        public void PutOn(TottleOutfitSO clothes)
        {
            outfit.SetCurrentOutfit(clothes);
            wearing.GetDressed();
        }
    }
}
