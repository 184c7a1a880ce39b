/*
 * Builds a bed from a frame, two arched boards, a mattress and a pillow. Board draws both ends
 * from the same gable shape, with heights relative to where each is placed.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A bed whose foot points to +z; the child's head lies at z = -.4. The mattress is at 1.1.</summary>
    public static Model Bed(uint frame = Palette.Pink, uint sheet = Palette.Cream) => Model.Shared("Bed", (frame, sheet), kit =>
    {
        kit.Paint(frame).At(0, .62f, .9f).Box(3.0f, .62f, 4.6f, .14f, 2)
            .At(0, 1.55f, -1.5f).Extrude(Board(-1.5f, 1.1f, 2.0f, .7f), .34f, .13f, 3)
            .At(0, .95f, 3.25f).Extrude(Board(-.9f, .35f, .65f, .4f), .32f, .12f, 3);
        kit.Paint(Palette.White).At(0, 2.55f, -1.32f).Extrude(Outline.Heart(.42f), .1f, .04f, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(side * 1.5f, 2.75f, -1.5f).Ball(.22f, 3);
        // The mattress spans .78 to 1.18 and so sinks into the frame, which ends at .93.
        kit.Paint(sheet, .2f).At(0, .98f, .9f).Box(2.7f, .4f, 4.3f, .18f, 3);
        kit.Paint(Palette.White, .2f).At(0, 1.42f, -.72f, pitch: 24).Box(2.3f, .62f, 1.25f, .3f, 4);

        // Being static, it can't use kit or the colours; the four numbers alone decide the shape.
        // The fillet rounds the peak into an arch.
        static Vector2[] Board(float bottom, float shoulder, float top, float round) => Outline.Fillet(
            [new(-1.65f, bottom), new(1.65f, bottom), new(1.65f, shoulder), new(0, top), new(-1.65f, shoulder)], round, 6, closed: true);
    });
}
