/*
 * Dresses six figures from one wardrobe and changes their clothes at a tap. Build sews a full set
 * of outfits for each figure and tells it where in the set to begin. TakeBody ties the wearer's
 * own container to the component that dresses it, so it has to come before Start, which puts on
 * the first outfit. Start and each tap go through Change.
 */
using Mabbo.Outfits;

namespace Mabbo.Scratch;

/// <summary>Zindle and Tobble try on everything; the mud on their boots stays.</summary>
public sealed class OutfitsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 4.6f, -15), lookAt: new(0, 1.9f, 0), fieldOfView: 30);
        set.Place(new Model("Floor", kit => kit.Paint(0xE9D6F2, .25f).At(0, -.02f, 6).Sheet(60, 40, .5f).Hills(0xD9C2EA, 0xCDB4E2, 24)));
        Func<Figure, TottleOutfitSO>[] clothes = [Wardrobe.Pyjamas, Wardrobe.Sailor, Wardrobe.Rain, Wardrobe.Party, Wardrobe.Explorer, Wardrobe.Winter];
        for (int i = 0; i < clothes.Length; i++)
        {
            var figure = i % 2 == 0 ? Hobbins.Zindle : Hobbins.Tobble;
            float x = (i - 2.5f) * 2.5f;
            var wearer = set.Figure<Wearer>(figure, new(x, 0, 0), yaw: 180 + x * 2.2f);
            // Sewn for this very figure, with the everyday clothes as the seventh and last.
            wearer.outfits = [.. clothes.Select(sew => sew(figure)), Wardrobe.Everyday(figure)];
            // Neighbours begin one outfit apart, so the six start in six different ones.
            wearer.now = i;
        }
    }

    /// <summary>Puts on the next outfit at a tap.</summary>
    private sealed class Wearer : MabboTottle
    {
        public TottleOutfitSO[] outfits;
        public int now;
        private readonly TottleOutfitContainerSO container = new();
        private TottleOutfitComponent wardrobe;

        public override void TakeBody(FigureBody body)
        {
            base.TakeBody(body);
            wardrobe = this.Wears(container);
            body.Stain(BodyPart.FootRight, Prints.Splashes, Palette.Mud);
            body.Stain(BodyPart.Head, Prints.Crumbs, Palette.Pink, amount: 0);
        }

        protected override void Start()
        {
            base.Start();
            Change();
        }

        protected override void HandleTap()
        {
            IsTapHandled = true;
            base.HandleTap();
            Change();
            TrySetState(new Tottle.States.CelebrationSpinState(new Tottle.States.IdleState(), null, null));
        }

        private void Change()
        {
            // The index is used first and raised afterwards: a wearer with now = 5 starts in
            // Winter, gets Everyday at the first tap (6), then Pyjamas (7 % 7 = 0). The container
            // must hold the new outfit before GetDressed is called.
            container.SetCurrentOutfit(outfits[now++ % outfits.Length]);
            wardrobe.GetDressed();
        }
    }
}
