namespace Mabbo;

public static partial class Foods
{
    /// <summary>A tub with a peeled lid.</summary>
    public static readonly Model Yoghurt = new("Yoghurt", kit => kit
        .Paint(Palette.White, .7f).At(0, 0, 0).Lathe(26, Outline.Fillet([new(0, 0), new(.27f, 0), new(.35f, .58f), new(.39f, .58f), new(.39f, .64f), new(0, .64f)], .03f, 2, closed: false))
        .Paint(0xFFC7D8, .6f).At(0, 0, 0).Lathe(26, new(.292f, .12f), new(.302f, .14f), new(.342f, .44f), new(.336f, .46f))
        .Paint(Palette.Coral, .6f).At(0, .29f, .325f, pitch: 8).Extrude(Outline.Heart(.13f), .05f, .02f)
        .Paint(Palette.White, .5f).At(0, .66f, 0).Ball(.3f, .1f, .3f, 6).At(.03f, .76f, 0).Ball(.16f, .08f, .16f, 5).At(.05f, .84f, 0).Ball(.06f, .05f, .06f, 4)
        .Paint(Palette.Silver, .9f).At(-.36f, .70f, 0, roll: 62).Ball(.22f, .02f, .26f, 5));
}
