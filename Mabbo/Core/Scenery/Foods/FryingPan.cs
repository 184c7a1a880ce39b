namespace Mabbo;

public static partial class Foods
{
    /// <summary>Held at the end of its handle; the pan is at +z.</summary>
    public static Model FryingPan(uint handle = Palette.Coral) => Model.Shared("Frying pan", handle, kit => kit
        .Paint(handle).At(0, 0, 0).Tube([new(0, 0, -.15f), new(0, .02f, .62f)], .085f)
        .Paint(0x4A4560, .6f).At(0, -.06f, 1.4f).Lathe(28, new(0, -.02f), new(.62f, 0), new(.74f, .22f), new(.68f, .22f), new(.58f, .05f), new(0, .04f)));
}
