/*
 * Bends three tapering blades out of one foot.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>A tuft of three blades.</summary>
    public static Model Grass(uint colour = Palette.Leaf) => Model.Shared("Grass", colour, kit =>
    {
        kit.Paint(colour).At(0, 0, 0);
        // The further a blade leans, the lower it ends: the tips stand at .31, .41 and .30.
        foreach (float lean in new[] { -.22f, .02f, .24f })
            kit.Tube(ModelKit.Curve(Vector3.Zero, new(lean * .3f, .3f, 0), new(lean, .42f - MathF.Abs(lean) * .5f, .05f), 4), t => .075f * (1 - .6f * t), 6, 2);
    });
}
