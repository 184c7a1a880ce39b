namespace Mabbo;

public static partial class Foods
{
    public static Model Apple(uint colour = Palette.Coral) => Model.Shared("Apple", colour, kit => kit
        .Paint(colour).At(0, 0, 0).Lathe(18, new(0, .05f), new(.14f, .01f), new(.26f, .08f), new(.33f, .25f), new(.30f, .42f), new(.18f, .52f), new(.06f, .49f), new(0, .45f))
        .Paint(Palette.Bark).Tube([new(0, .45f, 0), new(.03f, .64f, 0)], .03f, 6, 1).Paint(Palette.Leaf).At(.12f, .62f, 0, roll: 25).Ball(.13f, .03f, .07f, 2));
}
