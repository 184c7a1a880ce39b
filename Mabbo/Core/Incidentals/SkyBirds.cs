/*
 * Offers four more birds for the sky, each a body model with wing colours and a call of its own.
 * Of, from ScreenCrosserWhirrabel, adds wings, clips and behaviour, so nothing here draws a wing
 * or handles a tap. Every body is built around the origin, where Of fixes the wings at x = .42 to
 * either side and about which the somersault turns.
 */
using static Mabbo.Incidentals.ScreenCrosserWhirrabel;

namespace Mabbo.Incidentals;

/// <summary>Birds that cross the sky of one kind of place. They look along +z.</summary>
public static class SkyBirds
{
    /// <summary>
    /// The owl wears plume on body and wings, so both change together; grey is the stripe on the
    /// goose's wings.
    /// </summary>
    private const uint grey = 0xB9C3DC, plume = 0xC08A62;

    /// <summary>For the night: it cannot sleep, and carries a lantern.</summary>
    public static readonly Template<ScreenCrosserWhirrabel> Owl = Of("Owl", new Model("Owl", kit =>
    {
        kit.Paint(plume, .3f, .12f).At(0, -.05f, 0).Ball(.62f, .68f, .62f, 6).At(0, .62f, .16f).Ball(.60f, .50f, .52f, 7).At(0, -.2f, -.62f, pitch: 24).Ball(.26f, .09f, .4f, 4);
        kit.Paint(Palette.Cream, .3f, .12f).At(0, -.12f, .20f).Ball(.48f, .52f, .48f, 6);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cream, .3f, .2f).At(side * .25f, .64f, .46f, yaw: side * 16).Ball(.29f, .31f, .22f, 6)
                .Paint(Palette.Cocoa, .9f).At(side * .25f, .65f, .66f).Ball(.15f, .18f, .07f, 5).Paint(Palette.White, .6f, .8f).At(side * .25f - .05f, .73f, .72f).Ball(.05f, 3);
        kit.Paint(Palette.Tangerine, .5f, .2f).At(0, .50f, .74f).Ball(.09f, .14f, .11f, 4);
        // The cap narrows from .54 at the head to .04 at its tip, by way of about .33 in the
        // middle.
        kit.Paint(Palette.Lavender, .3f, .25f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .92f, .12f), new(0, 1.75f, -.1f), new(.1f, 1.05f, -.95f), 12), t => .50f * MathF.Pow(1 - t, .8f) + .04f, 16, 4);
        // The ball covers the tip of the cap, which ends at (.1, 1.05, -.95), and the ring hides
        // its wide lower edge.
        kit.Paint(Palette.White, .2f, .3f).At(.1f, 1, -1).Ball(.15f, 4).At(0, .98f, .14f).Tube(ModelKit.Ring(.50f, .46f, 0, 22), .09f, 8, 0);
        kit.Paint(Palette.Wood, .4f, .1f).At(0, 0, 0).Tube([new(0, -.65f, .1f), new(0, -1.02f, .1f)], .03f, 6).At(0, -1.04f, .1f).Drum(.17f, .08f, .03f, 14).At(0, -1.52f, .1f).Drum(.19f, .08f, .03f, 14);
        // Fits between the two discs of the lantern: it reaches from -1.49 to -1.03, and they lie
        // at -1.52 and -1.04.
        kit.Paint(Palette.Butter, .3f, 1).At(0, -1.26f, .1f).Ball(.2f, .23f, .2f, 5);
    }), plume, Palette.Cream, SFX.emb_sky_owl);

    /// <summary>For the snow, in a woolly hat and a scarf that streams behind.</summary>
    public static readonly Template<ScreenCrosserWhirrabel> Goose = Of("Goose", new Model("Goose", kit =>
    {
        kit.Paint(Palette.White, .4f).At(0, 0, -.05f).Ball(.58f, .52f, .92f, 7).At(0, .16f, -.92f, pitch: -24).Ball(.24f, .11f, .36f, 4);
        // Still painted white from the line before. The neck thins from .30 to .20 and ends inside
        // the head.
        kit.At(0, 0, 0).Tube(ModelKit.Curve(new(0, .1f, .62f), new(0, .55f, 1.1f), new(0, 1.15f, 1.12f), 10), t => .30f - .10f * t, 14).At(0, 1.22f, 1.2f).Ball(.31f, .29f, .34f, 6);
        kit.Paint(Palette.Tangerine).At(0, 1.14f, 1.58f).Ball(.16f, .10f, .25f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa, .9f).At(side * .21f, 1.26f, 1.44f).Ball(.065f, .09f, .05f, 4).Paint(Palette.Rose, .2f).At(side * .25f, 1.12f, 1.40f).Ball(.07f, .05f, .05f, 3)
                .Paint(Palette.Tangerine).At(side * .2f, -.46f, -.5f, pitch: 14).Ball(.13f, .05f, .26f, 3);
        // The ring goes round the neck, and the path carries the loose end back from z = .9 to -.8
        // with a wave in its height.
        kit.Paint(Palette.Coral, .2f).At(0, .78f, 1.05f, pitch: 8).Tube(ModelKit.Ring(.27f, .27f, 0, 20), .13f, 9, 0)
            .At(0, 0, 0).Tube(ModelKit.Path(12, t => new(.26f + .12f * t, .78f + .16f * MathF.Sin(t * 5), .9f - 1.7f * t)), .12f, 8);
        // Closes the loose end of the scarf. At t = 1 the path stands at about (.38, .63, -.8), so
        // this ball has to move when the path changes.
        kit.Paint(Palette.Sunflower, .2f).At(.38f, .64f, -.84f).Ball(.15f, .15f, .13f, 4);
        kit.Paint(Palette.Teal, .2f).At(0, 1.42f, 1.12f, pitch: -12).Ball(.31f, .28f, .31f, 5).Paint(Palette.White, .2f).At(0, 1.40f, 1.14f, pitch: -12).Tube(ModelKit.Ring(.30f, .31f, 0, 20), .08f, 8, 0).At(0, 1.74f, 1.05f).Ball(.13f, 4);
    }), Palette.White, grey, SFX.emb_sky_goose);

    /// <summary>For the harbour: a sailor's cap on the head, and more in the beak than fits.</summary>
    public static readonly Template<ScreenCrosserWhirrabel> Pelican = Of("Pelican", new Model("Pelican", kit =>
    {
        kit.Paint(Palette.White, .4f).At(0, 0, -.05f).Ball(.62f, .56f, .84f, 7).At(0, .12f, -.88f, pitch: -16).Ball(.26f, .11f, .32f, 4);
        kit.At(0, 0, 0).Tube(ModelKit.Curve(new(0, .1f, .5f), new(0, .5f, .86f), new(0, .86f, .72f), 8), t => .34f - .08f * t, 14).At(0, .94f, .78f).Ball(.36f, .34f, .36f, 6);
        // The upper beak lies at .88 and the deeper pouch below it at .68; the fish tail sticks
        // out above both.
        kit.Paint(Palette.Tangerine).At(0, .88f, 1.42f, pitch: 6).Ball(.17f, .07f, .62f, 5).Paint(Palette.Sunflower).At(0, .68f, 1.32f, pitch: 8).Ball(.22f, .24f, .5f, 6);
        // The tail of a fish.
        kit.Paint(Palette.Teal).At(.12f, .98f, 1.5f, yaw: 70, roll: -16).Extrude(Outline.Oval(.11f, .24f, 16), .1f, .04f).At(.18f, 1.26f, 1.5f, yaw: 70, roll: 90).Extrude(Outline.Petals(2, .06f, .24f), .07f, .03f);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa, .9f).At(side * .25f, 1, 1.04f).Ball(.07f, .10f, .05f, 4).Paint(Palette.Rose, .2f).At(side * .31f, .85f, .98f).Ball(.08f, .05f, .05f, 3)
                .Paint(Palette.Tangerine).At(side * .2f, -.5f, -.3f, pitch: 20).Ball(.14f, .05f, .24f, 3);
        // Cap and band share the pitch of -10, so they stay together. The cap sits at 1.24, just
        // below the top of the head at .94 + .34 = 1.28.
        kit.Paint(Palette.White, .3f).At(0, 1.24f, .68f, pitch: -10).Drum(.30f, .20f, .07f, 20).Paint(Palette.Navy, .3f).At(0, 1.22f, .68f, pitch: -10).Tube(ModelKit.Ring(.29f, .29f, 0, 20), .06f, 8, 0).Paint(Palette.Coral).At(0, 1.48f, .63f).Ball(.08f, 3);
    }), Palette.White, Palette.Navy, SFX.emb_sky_pelican);

    /// <summary>For the vegetable garden: somebody has helped himself.</summary>
    public static readonly Template<ScreenCrosserWhirrabel> CarrotThief = Of("Carrot thief", new Model("Carrot thief", kit =>
    {
        // Starts from the whole Whirrabel body, so a change there shows here too. Wing colours and
        // call are the same as well; only carrot and hat set this bird apart.
        kit.Add(ScreenCrosserWhirrabel.Body);
        // The group moves and tilts the finished carrot as one piece, to a place in front of the
        // bird and a little below its feet.
        kit.Group(ModelKit.PlaceOf(new(0, -.62f, 1.02f), pitch: 14), () => kit.Add(Foods.Carrot));
        // Brim, crown and band all lean by -8, and the band's .35 just clears the crown's .34;
        // change them together.
        kit.Paint(Palette.Butter, .2f).At(0, .90f, .46f, pitch: -8).Drum(.62f, .07f, .03f, 26).At(0, 1, .44f, pitch: -8).Ball(.34f, .24f, .34f, 5).Paint(Palette.Coral, .2f).At(0, .97f, .45f, pitch: -8).Tube(ModelKit.Ring(.35f, .35f, 0, 20), .05f, 7, 0);
    }), Palette.Navy, Palette.Sunflower, SFX.emb_sky_bird);
}
