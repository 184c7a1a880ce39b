namespace Mabbo;

public static partial class Foods
{
    /// <summary>Upright, its bowl below.</summary>
    public static readonly Model WoodenSpoon = new("Wooden spoon", kit => kit
        .Paint(Palette.Wood, .4f).At(0, .3f, 0).Ball(.25f, .3f, .1f, 7).At(0, 0, 0).Tube([new(0, .5f, 0), new(0, 1, 0), new(0, 1.66f, 0)], t => .075f + .025f * t, 12, 4)
        .Paint(Palette.Coral, .5f).At(0, 1.58f, 0).Capsule(.115f, .34f, 4)
        .Paint(0xB77B42, .3f).At(0, .31f, .055f).Ball(.18f, .225f, .06f, 6));
}
