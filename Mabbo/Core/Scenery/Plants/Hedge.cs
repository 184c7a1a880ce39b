namespace Mabbo;

public static partial class Plants
{
    /// <summary>A clipped hedge with rounded corners, studs on top.</summary>
    public static Model Hedge(int length, uint leaves = Palette.Fern) => Model.Shared("Hedge", (length, leaves), kit =>
    {
        kit.Paint(leaves, .3f).At(0, .8f, 0).Box(length, 1.6f, 1.1f, .35f, 4);
        for (int i = 0; i < length; i++) kit.Stud(i + .5f - length / 2f, 1.56f, 0);
    });
}
