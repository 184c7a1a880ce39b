/*
 * Checks that an outfit set on a shared container reaches every figure that wears from it, and
 * what is left when another outfit follows. Two figures are tied to one container as they are
 * created, get a few steps to start up, and are then judged by the colour and visibility of their
 * parts' renderers.
 */
using Diorama;
using Mabbo.Outfits;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class OutfitTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Clothes_fit_everyone_who_shares_them_and_come_off_again()
    {
        var container = new TottleOutfitContainerSO();
        var here = Scene.Permanent.Create(Hobbins.Zindle.As<MabboTottle>((zindle, _) => zindle.Wears(container)));
        var there = Scene.Permanent.Create(Hobbins.Zindle.As<MabboTottle>((zindle, _) => zindle.Wears(container)));
        game.Run(steps: 2);

        // No step is run after this, so both figures have to change within the call.
        container.SetCurrentOutfit(Wardrobe.Rain(Hobbins.Zindle));
        foreach (var zindle in new[] { here, there })
        {
            Assert.Equal((Colour)Palette.Sunflower, ColourOf(zindle, "ArmLeft"));
            Assert.Equal((Colour)Palette.Teal, ColourOf(zindle, "FootRight"));
            Assert.True(Wears(zindle, "Hat"));
            // The hat replaces hair and trim by switching their renderers off, which lets the hair
            // come back below.
            Assert.False(zindle.Transform.Find("Hair")!.Get<Renderer>()!.Enabled);
            Assert.False(zindle.Transform.Find("Trim")!.Get<Renderer>()!.Enabled);
        }

        // Colours that an outfit does not mention stay; things that it does not mention come off.
        container.SetCurrentOutfit(new() { outfitData = [new() { tag = OutfitPieceTag.Torso, color = Palette.Coral }] });
        Assert.Equal((Colour)Palette.Coral, ColourOf(here, "Torso"));
        Assert.Equal((Colour)Palette.Teal, ColourOf(here, "FootRight"));
        Assert.False(Wears(here, "Hat"));
        Assert.True(here.Transform.Find("Hair")!.Get<Renderer>()!.Enabled);

        static Colour ColourOf(MabboTottle figure, string part) => figure.Transform.Find(part)!.Get<Renderer>()!.GetColour("_Color");
        // A thing that is taken off stays among the figure's parts with its renderer disabled. If
        // it were removed, Find would have nothing to give and the check would fail.
        static bool Wears(MabboTottle figure, string item) => figure.Transform.Find(item)!.Get<Renderer>()!.Enabled;
    }
}
