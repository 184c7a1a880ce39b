/*
 * Build spreads tappable scenery over the meadow, most of it made by wrapping a plain model in a
 * tappable template. Window and chimney are placed under the house, so their places count from it.
 * The curtains are put together here: each side has a drawn and a gathered version for
 * TappableCurtains to use.
 */
using Mabbo.Audio;

namespace Mabbo.Scratch;

/// <summary>Scenery that answers to a tap: a bush, a tree, flowers, the lawn, curtains, a chimney and a window with somebody behind it.</summary>
public sealed class GadgetsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(TappableBush.Of(Plants.Bush()), new(-7.4f, 0, -1), yaw: 180);
        set.Place(TappableTree.Of(Plants.Sunflower(), lean: 8), new(-5, 0, 0), yaw: 180);
        // Built without its sash, because the tappable window on the next line takes that place at
        // the hinges.
        var house = set.Place(Buildings.House(hasSash: false), new(-1.5f, 0, 5), yaw: 180);
        set.Place(RezivEzuviTappableWindowOrDoor.InHouse(Hobbins.Mimbi), Buildings.HouseHinges, under: house);
        set.Place(TappableChimney.Of(Buildings.ChimneyMouth, new(new(-2.9f, 5.6f, -2.4f), new(2.9f, 8.2f, 2.4f))), under: house);
        foreach (var (x, colour) in new[] { (-2.6f, Palette.Pink), (1.2f, Palette.Tangerine) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, -3), yaw: 180);
        set.Place(TappableLawn.Template);
        set.Place(Curtains, new(6, 0, 1));
    }

    private static readonly Template<TappableCurtains> Curtains = new("Curtains", (curtains, parts) =>
    {
        parts.Add(new Model("Rod", kit => kit.Paint(Palette.Wood).At(0, 4.9f, 0).Box(5.6f, .16f, .16f, .075f, 2)));
        (curtains.curtainL_closed, curtains.curtainR_closed) = (Hang(-1, 0), Hang(1, 0));
        (curtains.curtainL_open, curtains.curtainR_open) = (Hang(-1, -1), Hang(1, 1));
        // The gathered pair starts hidden, or both versions would be seen at once.
        curtains.curtainL_open.Active = curtains.curtainR_open.Active = false;
        (curtains.curtainOpenSFX, curtains.curtainsCloseSFX) = (parts.With<AudioPlayer>(), parts.With<AudioPlayer>());
        (curtains.curtainOpenSFX.oneshotSFX, curtains.curtainsCloseSFX.oneshotSFX) = ("sfx_tqz_stage_curtains_open", "sfx_rfd_curtains_close");

        // Each hangs at its outer edge, to which it is drawn.
        Transform Hang(int side, int tied)
        {
            var hook = parts.Spot(tied == 0 ? "Drawn" : "Gathered", new(side * 2.6f, 4.8f, 0));
            // Shifted inwards by half its width of 2.5, so the outer edge lies at the hook: on the
            // right the hook is at 2.6 and the cloth reaches from .1 to 2.6.
            parts.Add(Rooms.Curtain(2.5f, 4.2f, Palette.Teal, Palette.White, tied), new(-side * 1.25f, 0, 0), under: hook);
            return hook;
        }
    });
}
