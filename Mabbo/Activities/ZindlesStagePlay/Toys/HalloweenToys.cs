/*
 * Halloween toys are described in pairs: a Model draws the shape with a ModelKit, and a StageToy
 * furnishes a prop with it and adds a sound and a way to turn, swing or scatter drops. The pumpkin
 * and the dinosaur reuse shapes from the food and toy collections. Paint stays set on the kit
 * until the next Paint, so the order of the drawing calls decides the colours.
 */
using static Mabbo.BrickBuildingHeldProp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A very small fright.</summary>
internal static class HalloweenToys
{
    private const uint night = 0x6B5CA8;

    private static readonly Model pumpkin = new("Pumpkin lantern", kit =>
    {
        // Only the pumpkin is enlarged by 1.75. Eyes and grin are drawn outside the group, in the
        // final measures, and must be moved by hand if the scale changes.
        kit.Group(ModelKit.PlaceOf(default, scale: 1.75f), () => Foods.Pumpkin.Build(kit));
        // What shines out of it.
        kit.Paint(0xFFE27A, .3f, .9f);
        // The yaw of 20 degrees to either side lets the eyes follow the round front.
        foreach (int side in new[] { -1, 1 }) kit.At(side * .36f, .93f, .90f, yaw: side * 20).Extrude(Outline.Fillet([new(-.17f, -.12f), new(.17f, -.12f), new(0, .2f)], .05f, 3, closed: true), .16f, .03f);
        // The outline runs along the lower edge from left to right and returns along the jagged
        // upper one.
        Vector2[] grin = [new(-.5f, .1f), new(-.26f, -.2f), new(.26f, -.2f), new(.5f, .1f), new(.2f, -.02f), new(.1f, .08f), new(-.1f, .08f), new(-.2f, -.02f)];
        kit.At(0, .56f, .96f).Extrude(grin, .18f, .02f);
    });

    public static readonly StageToy Pumpkin = StageToy.Of<StagePlayBrickBuildingProp>("Pumpkin", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, pumpkin, new(2, 1.7f), depth: 1.8f);
        parts.Sounds(SFX.tqz_pumpkin_on_tap);
        parts.Turns(body.Parent!);
    }, yaw: -10);

    private static readonly Model ghost = new("Ghost", kit =>
    {
        // A sheet with a wavy hem.
        kit.Paint(0xF2EEFF, .45f).Deform(p =>
        {
            // low is 1 at the ground, .5 at a height of .4 and 0 from .8 upwards, so only the hem
            // waves.
            float low = Math.Clamp(1 - p.Y / .8f, 0, 1), turn = MathF.Atan2(p.Z, p.X);
            // Seven whole waves fit round the sheet, so it closes without a seam. The hem moves in
            // and out by up to 14 percent and up and down by up to .14, less than the .18 by which
            // the sheet is lifted.
            return new(p.X * (1 + .14f * low * MathF.Cos(7 * turn)), p.Y + .14f * low * MathF.Sin(7 * turn), p.Z * (1 + .14f * low * MathF.Cos(7 * turn)));
        }, () => kit.At(0, .18f, 0).Lathe(56, Outline.Fillet([new(0, 0), new(.92f, 0), new(.74f, .6f), new(.72f, 1.5f), new(.5f, 2.1f), new(0, 2.15f)], .22f, 6, closed: false)));
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(0xF2EEFF, .45f).At(side * .84f, 1.22f, .16f, roll: side * 42).Ball(.2f, .36f, .2f, 5);
            // The glints are shifted by .03 to the same side in both eyes, not mirrored, as if
            // from one light.
            kit.Paint(Palette.Cocoa, .9f).At(side * .23f, 1.58f, .64f).Ball(.11f, .17f, .08f, 4).Paint(Palette.White, .5f, .6f).At(side * .23f + .03f, 1.66f, .71f).Ball(.04f, 2).Paint(Palette.Pink, .4f).At(side * .42f, 1.32f, .60f).Ball(.11f, .07f, .05f, 3);
        }
        kit.Paint(Palette.Cocoa, .6f).At(0, 1.24f, .70f).Ball(.11f, .14f, .06f, 4);
    });

    public static readonly StageToy Ghost = StageToy.Of<StagePlayBrickBuildingProp>("Ghost", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, ghost, new(1.7f, 2.35f));
        parts.Sounds(SFX.tqz_brick_shaking);
        parts.Swings(body.Parent!);
    });

    private static readonly Model bat = new("Bat", kit =>
    {
        // The stick ends at .25 + 1.2 = 1.45, inside the body, which reaches down to 1.25.
        kit.Paint(night, .5f).At(0, 0, 0).Cylinder(.5f, .3f, .08f, 24, 2).Paint(Palette.White, .5f).At(0, .25f, -.1f).Cylinder(.07f, 1.2f, .03f, 10);
        // Light enough for the night behind it.
        kit.Paint(Palette.Lavender, .5f).At(0, 1.75f, 0).Ball(.5f, .5f, .42f, 6);
        Vector2[] wing = Outline.Fillet([new(.1f, .3f), new(.75f, .62f), new(1.45f, .3f), new(1.3f, -.1f), new(1.02f, .06f), new(.85f, -.22f), new(.6f, -.02f),
            new(.35f, -.3f), new(.1f, -.2f)], .05f, 3, closed: true);
        // The other wing is mirrored by negating X, which also reverses the way its outline goes
        // round; Reverse turns that back, so both outlines run alike.
        kit.At(0, 1.78f, -.05f).Extrude(wing, .16f, .06f).Extrude([.. wing.Select(p => p with { X = -p.X }).Reverse()], .16f, .06f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Lavender, .5f).At(side * .28f, 2.26f, 0, roll: side * -16).Lathe(12, new(.17f, -.12f), new(.12f, .12f), new(.03f, .3f), new(0, .31f));
            kit.Paint(Palette.White, .5f).At(side * .09f, 1.52f, .41f).Lathe(8, new(0, -.13f), new(.05f, 0), new(0, .02f));
        }
        kit.Group(0, 1.78f, 0, 0, () => kit.Paint(Palette.Sunflower, .5f, .4f).At(-.17f, .06f, .37f).Ball(.13f, .15f, .08f, 4).At(.17f, .06f, .37f).Ball(.13f, .15f, .08f, 4).Paint(Palette.Cocoa, .9f).At(-.15f, .06f, .44f).Ball(.055f, .08f, .03f, 3).At(.15f, .06f, .44f).Ball(.055f, .08f, .03f, 3));
    });

    public static readonly StageToy Bat = StageToy.Of<StagePlayBrickBuildingProp>("Bat", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, bat, new(2.6f, 2.5f), depth: .9f);
        parts.Sounds(SFX.tqz_brick_branches_on_tap);
        parts.Swings(body.Parent!);
    }, yaw: 0);

    private static readonly Model moon = new("Sleepy moon", kit =>
    {
        kit.Paint(night, .5f).At(0, 0, 0).Cylinder(.55f, .35f, .09f, 24, 2).Paint(Palette.White, .5f).At(0, .3f, 0).Cylinder(.09f, .75f, .03f, 12);
        // Fat enough for a face: a bite is missing at its side.
        Vector2[] outer = [.. Enumerable.Range(0, 29).Select(i => 1.05f * Outline.Angle((48 + i * 9.43f) * Motion.DegreesToRadians))],
            bite = [.. Enumerable.Range(1, 11).Select(i => new Vector2(.78f, 0) + .79f * Outline.Angle((262 - i * 13.8f) * Motion.DegreesToRadians))];
        // The outer arc goes from 48 to about 312 degrees, and the bite leads back from there to
        // the start, on a circle of .79 around x = .78. Counting the bite from 1 leaves out a
        // point that would almost double the corner.
        kit.Group(0, 1.95f, 0, 0, () => kit.Paint(Palette.Butter, .6f, .35f).At(0, 0, 0).Extrude(Outline.Fillet([.. outer, .. bite], .05f, 2, closed: true), .5f, .18f, 4));
        // The bite reaches in to .78 - .79 = -.01 and the rim lies at -1.05, so -.48 puts the face
        // near the middle of what is left.
        kit.Group(-.48f, 1.95f, 0, 0, () => kit.AddFace(.24f, size: 1.5f, FaceMood.Asleep));
    });

    public static readonly StageToy Moon = StageToy.Of<StagePlayBrickBuildingProp>("Moon", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, moon, new(2, 2.95f), depth: .9f);
        parts.Sounds(SFX.tqz_bell_ring);
        parts.Swings(body.Parent!);
    }, yaw: 0);

    private static readonly Model cauldron = new("Cauldron", kit =>
    {
        // The profile climbs the outside, crosses the rim and goes down inside to 1.1, which
        // leaves a hollow. Lifted by .12, the rim is at 1.48.
        kit.Paint(0x4F4A6E, .6f).At(0, .12f, 0).Lathe(34, Outline.Fillet([new(0, 0), new(.6f, .02f), new(1.0f, .5f), new(.82f, 1.1f), new(.95f, 1.22f), new(.95f, 1.36f), new(.78f, 1.36f), new(.74f, 1.15f), new(0, 1.1f)], .08f, 4, closed: false));
        // 2.094 is a third of a full turn in radians. The legs are .28 high and so reach into the
        // pot, whose bottom is at .12.
        for (int i = 0; i < 3; i++) kit.At(.5f * MathF.Sin(i * 2.094f + .5f), 0, .5f * MathF.Cos(i * 2.094f + .5f)).Cylinder(.12f, .28f, .05f, 10);
        // The brew fills from 1.24 to 1.36 and stays .12 below the rim; the bubbles, centred at
        // 1.38, are about half sunk in it.
        kit.Paint(Palette.Leaf, .8f, .35f).At(0, 1.24f, 0).Cylinder(.78f, .12f, .05f, 30);
        foreach (var (x, z, size) in new[] { (-.3f, .2f, .26f), (.25f, .3f, .2f), (.1f, -.25f, .3f), (-.1f, .5f, .13f) }) kit.At(x, 1.38f, z).Ball(size, size * .8f, size, 4);
    });

    public static readonly StageToy Cauldron = StageToy.Of<StagePlayBrickBuildingProp>("Cauldron", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, cauldron, new(2, 1.5f), depth: 1.8f);
        parts.Sounds(SFX.tqz_cake_mixer_sloppy);
        parts.Scatters(StageEffects.Drops(Palette.Leaf, speed: 6), new(0, 1.5f, 0), body);
    });

    /// <summary>From the front it is a lump.</summary>
    private static readonly Model dinosaur = new("Dinosaur from the side", kit => kit.Add(Toys.Dinosaur(), 0, 0, 0, yaw: -60));

    /// <summary>
    /// The sideways turn is already in the model, so a yaw given here would come on top of its -60.
    /// </summary>
    public static readonly StageToy Dinosaur = StageToy.Of<StagePlayPlush>("Dinosaur", (prop, parts) =>
    {
        prop.FurnishHeld(parts, dinosaur, new(1.6f, 1.75f), PropType.Dino, grip: new(0, .95f, 0));
        parts.Sounds(SFX.tqz_dino_brick);
    }, yaw: 0);
}

/// <summary>Something soft that waves along.</summary>
public class StagePlayPlush : StagePlayBrickBuildingHeldProp;
