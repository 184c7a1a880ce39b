/*
 * Builds the new year toys of the stage: lantern, dragon, party cracker and gong. Models draw the
 * shapes, and a recipe has FurnishToy set up the body before it adds sounds, boxes and effects.
 * Lantern and gong are made of two models, a frame that stands still and a piece hung under a
 * spot, and that spot is what swings. A hanging piece is drawn downwards from its own zero, so the
 * spot has to sit where the frame would hold it.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>What shines and rattles for the new year.</summary>
internal static class LanternToys
{
    private const uint red = 0xE8392E;

    private static readonly Model post = new("Lantern post", kit =>
    {
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Cylinder(.55f, .35f, .09f, 26, 2).Paint(red, .5f).At(0, 0, 0).Tube([new(0, .3f, -.25f), new(0, 2.7f, -.25f), new(0, 3.15f, -.12f), new(0, 3.15f, .2f)], .1f, 12, 3);
    });

    // Around the hook on which it hangs.
    private static readonly Model lantern = new("Lantern", kit =>
    {
        kit.Paint(Palette.Sunflower, .6f).At(0, -.3f, 0).Cylinder(.03f, .32f, .01f, 8).At(0, -.42f, 0).Cylinder(.34f, .14f, .04f, 22).At(0, -1.56f, 0).Cylinder(.34f, .14f, .04f, 22);
        kit.Paint(red, .45f, .28f);
        // Ten lobes in a ring. The step of .628 is a tenth of a full turn in radians and 36 is the
        // same in degrees, so a lobe faces the way it is moved; another count needs both changed.
        for (int i = 0; i < 10; i++) kit.At(.42f * MathF.Sin(i * .628f), -.94f, .42f * MathF.Cos(i * .628f), yaw: i * 36).Ball(.27f, .56f, .36f, 5);
        kit.Paint(Palette.Sunflower, .5f);
        for (int i = -1; i <= 1; i++) kit.At(0, 0, 0).Tube([new(i * .05f, -1.54f, 0), new(i * .12f, -2.1f, 0)], .05f, 7);
        // The front lobe reaches .42 + .36 = .78 from the axis, so a face at .77 lies right on its
        // skin.
        kit.Group(0, -.92f, 0, 0, () => kit.AddFace(.77f, size: 1.15f, FaceMood.Laughing));
    });

    public static readonly StageToy Lantern = StageToy.Of<StagePlayBrickBuildingProp>("Lantern", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, post, new(1.5f, 3.2f));
        // Matches the end of the post's tube, at 3.15 and .2 to the front. The ribbons hang 2.1
        // below it and end at 1.0, well clear of the foot.
        var hook = parts.Spot("Hook", new(0, 3.1f, .2f), under: body);
        parts.Add(lantern, under: hook);
        parts.Sounds(SFX.tqz_bell_ring);
        parts.Swings(hook);
    });

    private static readonly Model dragon = new("Dragon", kit =>
    {
        // Three humps that come out of the boards, and a head with a beard of gold.
        kit.Paint(red, .55f).At(0, 0, 0).Tube(ModelKit.Path(26, t => new(-1.75f + 2.5f * t, .35f + .62f * MathF.Abs(MathF.Sin(t * MathF.PI * 2)), 0)), t => .16f + .30f * MathF.Min(1, t * 2.2f), 16, 4);
        for (int i = 0; i < 9; i++)
        {
            float t = .08f + i * .1f;
            // Repeats the path and the radius of the tube to set a spike on top of it, .07 above
            // its skin: t = .28 gives a height of about 1.37. Whoever changes the tube has to
            // change this too, or the spikes sink in or float.
            kit.Paint(Palette.Sunflower, .6f).At(-1.75f + 2.5f * t, .42f + .62f * MathF.Abs(MathF.Sin(t * MathF.PI * 2)) + .16f + .30f * MathF.Min(1, t * 2.2f), 0).Ball(.12f, .2f, .09f, 4);
        }
        kit.Paint(red, .55f).At(0, 0, 0).Tube([new(.72f, .6f, 0), new(1.02f, 1.2f, 0), new(1.0f, 1.65f, .1f)], .42f, 16, 4);
        kit.Group(1.02f, 1.85f, .12f, 18, () =>
        {
            kit.Paint(red, .55f).At(0, 0, 0).Ball(.68f, .54f, .56f, 7).At(0, -.17f, .42f).Ball(.48f, .3f, .36f, 6);
            kit.Paint(Palette.Sunflower, .5f).At(0, -.36f, .46f).Ball(.42f, .16f, .3f, 5);
            foreach (int side in new[] { -1, 1 })
            {
                kit.Paint(Palette.White, .6f).At(side * .26f, .28f, .40f).Ball(.2f, .22f, .15f, 5).Paint(Palette.Cocoa, .9f).At(side * .24f, .28f, .53f).Ball(.08f, .12f, .04f, 4);
                kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .32f, .45f, -.1f), new(side * .45f, .85f, -.15f), new(side * .72f, .95f, -.1f)), t => .1f - .05f * t, 9, 3).Tube(ModelKit.Curve(new(side * .3f, -.16f, .68f), new(side * .7f, -.05f, .78f), new(side * .9f, -.4f, .7f)), t => .05f - .02f * t, 7, 2);
                kit.Paint(Palette.Cocoa, .6f).At(side * .14f, -.06f, .76f).Ball(.05f, 3).Paint(Palette.Tangerine, .5f).At(side * .70f, .02f, -.05f, roll: side * -30).Ball(.1f, .3f, .22f, 4);
            }
        });
    });

    public static readonly StageToy Dragon = StageToy.Of<StagePlayBrickBuildingProp>("Dragon", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, dragon, new(3.4f, 2.6f));
        // Only its head is that high: what stood on its tail would hang in the air.
        body.Parent!.Get<BoxCollider>()!.With(box => (box.Center, box.Size) = (new(0, .7f, 0), new(3.4f, 1.4f, 1.4f)));
        // The box of the head covers x .3 to 1.7 and y 1.2 to 2.6. It overlaps the low box, which
        // ends at 1.4, so there is no slit between them.
        body.Parent.Add<BoxCollider>(box => (box.Center, box.Size) = (new(1, 1.9f, 0), new(1.4f, 1.4f, 1.4f)));
        parts.Sounds(SFX.tqz_dino_brick);
        parts.Scatters(StageEffects.Drops(Palette.Tangerine, speed: 5, angle: 20), new(1.2f, 1.8f, .9f), body);
    }, yaw: 0);

    private static readonly Model cracker = new("Party cracker", kit =>
    {
        // Stripes by height, each 1 / 3.4 or about .29 high: y = .1 gives band 0 in yellow, y = .4
        // gives band 1 in red. The wall is 1.7 high and so gets six bands.
        kit.Dye = p => (int)MathF.Floor(p.Y * 3.4f) % 2 == 0 ? Palette.Sunflower : red;
        // The wall rises in 16 small steps, nearly three to a stripe, where two end points would
        // give the stripes nothing to follow. Then the outline turns over the rim and down to a
        // floor at 1.5, on which the balls lie.
        kit.Paint(red, .6f).At(0, 0, 0).Lathe(28, [.. Enumerable.Range(0, 17).Select(i => new Vector2(.52f + .16f * i / 16, 1.7f * i / 16)), new(.6f, 1.72f), new(.54f, 1.5f), new(0, 1.5f)]);
        // Cleared before the balls and the face are drawn, so that they keep their own colours.
        kit.Dye = null;
        foreach (var (x, z, colour) in new[] { (-.25f, .2f, Palette.Teal), (.2f, .28f, Palette.Pink), (.05f, -.2f, Palette.Sky), (-.05f, .42f, Palette.Sunflower), (.33f, -.05f, Palette.Coral) }) kit.Paint(colour, .5f).At(x, 1.62f, z).Ball(.2f, 3);
        kit.Group(0, .82f, 0, 0, () => kit.AddFace(.62f, size: 1.1f, FaceMood.Laughing));
    });

    public static readonly StageToy Cracker = StageToy.Of<StagePlayBrickBuildingProp>("Party cracker", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, cracker, new(1.35f, 1.8f));
        parts.Sounds(SFX.tqz_lunarnewyear_confetti_pop);
        parts.Scatters(StageEffects.Confetti, new(0, 1.7f, 0), body);
    });

    private static readonly Model gongFrame = new("Gong frame", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(red, .5f).At(side * 1.12f, 0, 0).Cylinder(.14f, 2.5f, .05f, 14).At(side * 1.12f, .08f, 0).Box(.3f, .16f, 1.1f, .07f, 2).Paint(Palette.Sunflower, .6f).At(side * 1.12f, 2.55f, 0).Ball(.2f, 4);
        kit.Paint(red, .5f).At(0, 2.3f, 0, roll: 90).Drum(.13f, 2.6f, .05f, 14);
    });

    /// <summary>
    /// The disc hangs from -.26 to -1.94 below its zero. With the beam at 2.3 it stays .36 above
    /// the ground, and its radius of .84 leaves .14 to the posts on either side.
    /// </summary>
    private static readonly Model gong = new("Gong", kit => kit
        .Paint(Palette.Sunflower, .9f).At(0, -1.1f, 0).Extrude(Outline.Circle(.84f, 40), .16f, .07f, 3).Paint(Palette.Tangerine, .9f).At(0, -1.1f, .06f).Ball(.3f, .3f, .12f, 5)
        .Paint(Palette.White, .4f).At(-.4f, -.3f, 0).Cylinder(.03f, .3f, .01f, 6).At(.4f, -.3f, 0).Cylinder(.03f, .3f, .01f, 6));

    public static readonly StageToy Gong = StageToy.Of<StagePlayBrickBuildingProp>("Gong", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, gongFrame, new(2.7f, 2.7f), depth: 1);
        var hook = parts.Spot("Beam", new(0, 2.3f, 0), under: body);
        parts.Add(gong, under: hook);
        parts.Sounds(SFX.tqz_bell_ring);
        parts.Swings(hook);
    }, yaw: -10);
}
