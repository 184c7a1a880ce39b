/*
 * Models the open cabinet with its remedies on the shelves and describes the photo that the page
 * and the wall both show. The body comes first, then shelves and doors, then small copies of the
 * remedies, built into the same mesh by Put.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>The little cabinet on the wall, both doors open: here all the remedies come from.</summary>
public static class MedicineCabinet
{
    /// <summary>
    /// Model is still null while this field is filled, as it stands further down; the lambda must
    /// not run before the class is set up.
    /// </summary>
    public static readonly Snapshot Photo = Snapshot.CutOut("ZindlesHealthCheck/medicine-cabinet", set => set.Place(Model!, yaw: 180), 512);

    public static readonly Model Model = new("Medicine cabinet", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, 0, 0).Extrude(Outline.RoundRect(3.3f, 3.7f, .3f, 6), 1.1f, .14f, 5);
        kit.Paint(0x8FD8C6, .2f).At(0, 0, .12f).Extrude(Outline.RoundRect(2.8f, 3.2f, .16f, 5), .9f, .03f, 2);
        foreach (float y in new[] { -1.56f, -.42f, .68f }) kit.Paint(Palette.White, .6f).At(0, y, .62f).Box(2.9f, .14f, .5f, .06f, 3);
        // Each door turns 32 degrees about its hinge at x = 1.62 or -1.62. Multiplying by side
        // mirrors everything in it, so the knob at 1.42 is near the free edge on both.
        foreach (int side in new[] { -1, 1 })
            kit.Group(ModelKit.PlaceOf(new(side * 1.62f, 0, .5f), yaw: side * 32), () =>
            {
                kit.Paint(Palette.White, .6f).At(side * .78f, 0, 0).Extrude(Outline.RoundRect(1.6f, 3.6f, .26f, 6), .2f, .08f, 4);
                kit.Paint(Palette.Teal, .5f).At(side * .78f, 0, .04f).Extrude(Outline.RoundRect(1.2f, 3.1f, .2f, 6), .2f, .05f, 3);
                kit.Paint(Palette.White, .6f).At(side * .78f, .1f, .14f).Extrude(Outline.Heart(.34f), .1f, .04f, 3);
                kit.Paint(Palette.Sunflower, .8f).At(side * 1.42f, -.2f, .2f).Ball(.12f, 5);
            });
        // Heights follow from shelf and size: the bottle reaches 1.1 below its middle, so at .42
        // its foot is at -1.02 - .46 = -1.48, just on the lowest shelf, whose top is -1.56 + .07 =
        // -1.49.
        Put(Remedies.Medicine, -.85f, -1.02f, .42f);
        Put(Remedies.Spray, .1f, -1.02f, .4f);
        Put(Toys.Teddy(), .85f, -1.48f, .55f);
        Put(Remedies.BandageRoll, -.75f, 0, .42f);
        Put(Remedies.Cream, .2f, .06f, .34f);
        Put(Remedies.Plaster(Palette.Coral, Remedies.Print.Heart), .95f, -.08f, .3f);
        Put(Remedies.EyePatch, -.7f, 1.08f, .36f);
        Put(Remedies.Plaster(Palette.Sky, Remedies.Print.Star), .55f, 1.05f, .4f);
        kit.Paint(Palette.Coral, .7f).At(0, 2.0f, .3f).Extrude(Outline.Heart(.42f), .4f, .14f, 5);

        void Put(Model remedy, float x, float y, float size) => kit.Group(ModelKit.PlaceOf(new(x, y, .72f), scale: size), () => remedy.Build(kit));
    });
}
