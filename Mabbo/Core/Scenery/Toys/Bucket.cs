/*
 * Turns a bucket from a single profile and adds a half-ellipse handle.
 */
namespace Mabbo;

public static partial class Toys
{
    public static Model Bucket(uint colour = Palette.Coral) => Model.Shared("Bucket", colour, kit => kit
        .Paint(colour).At(0, 0, 0).Lathe(22, new(0, 0), new(.42f, .01f), new(.46f, .06f), new(.6f, .95f), new(.66f, 1f), new(.6f, 1.04f), new(.54f, .95f), new(.42f, .2f), new(0, .2f))
        .Paint(Palette.White).At(0, .95f, 0).Tube(ModelKit.Path(10, t => new(.6f * MathF.Cos(t * MathF.PI), .62f * MathF.Sin(t * MathF.PI), 0)), .05f, 7, 1));
}
