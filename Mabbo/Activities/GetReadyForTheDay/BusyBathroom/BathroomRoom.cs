/*
 * Builds the fixed surroundings of the bathroom and places them in the set. The static models
 * describe their shapes once in code, and Build puts them in place together with the bathtub and
 * some toys. It first works out how far the view reaches to the side at the depth of the door,
 * stands the side wall there, and then lets that same reach decide whether the tulips and the
 * towels have room.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Walls, window, bathtub and door: what is only there to be lived in.</summary>
internal static class BathroomRoom
{
    private static readonly Opening pane = new(-3, 3, 3, 5);

    private static readonly Model shell = new("Bathroom", kit =>
    {
        // The same opening goes to the wall and to the window, so hole and frame stay together
        // when it is changed.
        kit.Room(Rooms.Decor.Bathroom, pane).RoomWindow(pane);
        uint[] colours = [0xFFD56B, Palette.White, 0xFF9585, Palette.White, 0x86D9CF, Palette.White];
        // Thirty-two strips stand side by side from -15.5 to 15.5, each .93 wide, which leaves a
        // gap of .07. Every second colour is white, so the bright ones come round every six
        // strips.
        for (int x = 0; x < 32; x++) kit.Paint(colours[x % colours.Length], .7f).At(x - 15.5f, 2.98f, Rooms.Back - .02f).Box(.93f, .86f, .16f, .07f, 2);
    });

    /// <summary>The wall at the side and its doorway, seen from within; the door is open towards the viewer's right.</summary>
    private static readonly Model side = new("Side wall", kit =>
    {
        const float high = 9.6f, doorHigh = 5.1f, doorWide = 3.4f, thick = .6f;
        // The long piece runs from the edge of the doorway to 7: its middle is (1.7 + 7) / 2 =
        // 4.35 and its length 5.3. The piece over the door fills the height from 5.1 to 9.6.
        kit.Paint(0xB2EEF4, .3f).At(0, high / 2, (doorWide / 2 + 7) / 2).Box(thick, high, 7 - doorWide / 2, .05f)
            .At(0, (high + doorHigh) / 2, -.6f).Box(thick, high - doorHigh, doorWide + 1.4f, .05f);
        // As thick as the wall but moved by .04, so that its face lies before the wall's and not
        // in the same plane.
        kit.Paint(0x63D3DE, .3f).At(-.04f, 1.2f, (doorWide / 2 + 7) / 2).Box(thick, 2.4f, 7 - doorWide / 2, .05f)
            .Paint(Palette.White, .5f).At(-.06f, .22f, (doorWide / 2 + 7) / 2).Box(thick + .1f, .45f, 7 - doorWide / 2, .08f)
            .At(0, doorHigh / 2, doorWide / 2).Box(thick + .3f, doorHigh, .46f, .12f, 3).At(0, doorHigh, -.2f).Box(thick + .3f, .46f, doorWide + 1, .12f, 3);
    });

    private static readonly Model towel = new("Hanging towel", kit => Cloth(kit, Palette.Coral, Palette.White));
    private static readonly Model otherTowel = new("Other hanging towel", kit => Cloth(kit, Palette.Sunflower, Palette.White));

    private static readonly Model shelf = new("Shelf", kit => kit.Paint(Palette.Sunflower).At(0, 0, 0).Box(2.5f, .2f, 1.1f, .09f, 2));

    private static readonly Model pottedTulips = new("Tulips in a pot", kit =>
    {
        // Pairs of radius and height, from the foot up to the rim at 1.02 and back inside to
        // radius 0 at .88, which closes the pot. The tulips start at .85, just under that.
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Lathe(28, new(.4f, 0), new(.5f, .05f), new(.62f, .8f), new(.7f, .84f), new(.7f, 1.02f), new(.58f, 1.02f), new(.56f, .9f), new(0, .88f));
        foreach (var (x, z, colour, lean) in new[] { (-.26f, .05f, Palette.Coral, 14f), (.04f, -.12f, Palette.Berry, -2), (.3f, .06f, Palette.Coral, -16) })
            kit.Group(ModelKit.PlaceOf(new(x, .85f, z), roll: lean), () => kit.Add(Plants.Tulip(colour), scale: 1.5f));
    });

    // It hangs from its hook, and swings there.
    private static void Cloth(ModelKit kit, uint colour, uint stripe)
    {
        kit.Paint(Palette.Silver, .9f).At(0, .1f, .1f).Ball(.13f, 4);
        float y = 0;
        // Bands from the hook downwards; their heights add up to 2.13.
        foreach (var (paint, high) in new[] { (colour, 1.25f), (stripe, .16f), (colour, .16f), (stripe, .16f), (colour, .4f) })
        {
            // y is the upper edge of the band: the first has its middle at -.625, the second, from
            // -1.25, at -1.33.
            float middle = y - high / 2;
            // Gathered to .62 of its width at the hook, the cloth reaches full width about .71
            // below it, and the sine lays folds. The boxes are .36 wide but .3 apart, and .04
            // higher than their band, so they overlap and no gaps show.
            kit.Paint(paint, .1f).At(0, 0, 0).Deform(p => p with { X = p.X * (.62f + .38f * MathF.Min(1, -p.Y * 1.4f)), Z = p.Z + .07f * MathF.Sin(p.X * 9) },
                () => { foreach (float x in new[] { -.45f, -.15f, .15f, .45f }) kit.At(x, middle, .22f).Box(.36f, high + .04f, .26f, .08f, 3); });
            y -= high;
        }
    }

    /// <param name="doorZ">Here people come in.</param>
    public static void Build(SetBuilder set, float doorZ)
    {
        set.Place(shell);
        set.Place(Rooms.Rug(1.8f, Palette.Sunflower, Palette.White, Palette.Coral, Palette.Sunflower), new(-.9f, 0, -.9f));
        // However wide the screen is, the door is at its edge.
        var eye = set.Scene.Viewpoint;
        // Half the width seen at a depth: tangent of half the view angle, times aspect, times
        // distance from the camera. The camera's place is first made relative to the scene's
        // origin. With doorZ .2 and the camera at -13.9 the distance is 1.2 + 13.9 = 15.1.
        float reach = MathF.Tan(eye.FieldOfView / 2 * Motion.DegreesToRadians) * Screen.Aspect * (doorZ + 1 - (eye.Position.Z - set.Scene.Origin.Z));
        set.Place(side, new(reach, 0, doorZ));

        set.Place(BubbleBath.Template, new(-8.9f, 0, 3.1f));
        set.Place(RockingThing.Of(Toys.Duck(), SFX.rem_bubble_pop, lean: 16), new(-6.5f, 2.2f, 2.6f), yaw: 130);
        set.Place(shelf, new(-5.2f, 4.75f, Rooms.Back - .5f));
        // The top of the shelf is at 4.75 + .1 = 4.85, so the boat stands on it; move both
        // together.
        set.Place(RockingThing.Of(Toys.SailingBoat, SFX.rem_bubble_pop, lean: 12), new(-5.0f, 4.84f, Rooms.Back - .6f), yaw: 90, scale: .34f);
        set.Place(BathroomFixtures.ToiletRoll, new(toiletRollX, 2.0f, Rooms.Back - .1f), yaw: 180);
        // On a narrow screen the door stands there.
        if (reach > 6.5f) set.Place(RockingThing.Of(pottedTulips, SFX.emb_swish_small, lean: 8), new(5.75f, 0, 3.5f), yaw: 160);
        // And beside the mirror there is room for one.
        float x = MathF.Min(reach - 1.05f, 6.8f);
        foreach (var cloth in new[] { towel, otherTowel })
        {
            // A reach of 8 gives places at 6.8 and 5.5, and both towels hang. A reach of 6.5 gives
            // 5.45 and 4.15, and the second is left out.
            if (x > 4.6f) set.Place(RockingThing.Of(cloth, SFX.emb_swish_small, lean: 9), new(x, 5.1f, Rooms.Back - .1f), yaw: 180);
            x -= 1.3f;
        }
    }

    private const float toiletRollX = -2.6f;
}
