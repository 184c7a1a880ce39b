namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A wall shelf with a row of jars; its back touches z = 0.</summary>
    public static Model Shelf(float width, params uint[] jars) => Model.Shared("Shelf", (width, string.Join(' ', jars)), kit =>
    {
        kit.Paint(Palette.Wood, .4f).At(0, 0, .5f).Box(width, .2f, 1, .08f, 2);
        for (int i = 0; i < jars.Length; i++)
            kit.Paint(jars[i], .6f).At(((i + .5f) / jars.Length - .5f) * (width - .3f), .1f, .5f).Cylinder(.3f, .62f, .1f, 16, 2)
                .Paint(Palette.White).At(((i + .5f) / jars.Length - .5f) * (width - .3f), .7f, .5f).Cylinder(.25f, .16f, .05f, 16);
    });
}
