/*
 * Builds the toys of sea and beach, from whale and turtle to flippers, sunscreen and a palm.
 * Models draw the shapes, and a recipe first has FurnishToy or FurnishHeld set up the body, then
 * adds what a tap sets off: a sound, a turn or a burst of drops. Where one box would be too
 * coarse, the recipe reshapes it and adds a second. The sunscreen alone brings a class of its own
 * here, which finds the drops that its recipe has put on the toy and plays them on request.
 */
using static Mabbo.BrickBuildingHeldProp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What swims, floats and squirts.</summary>
internal static class OceanToys
{
    /// <summary>
    /// The body is a ball whose hind part is bent upwards: points beyond x = -.5 rise by .35 for
    /// each unit further, so x = -1.5 is lifted by .35. That brings the back up to where the tail
    /// begins.
    /// </summary>
    private static readonly Model whale = new("Whale", kit =>
    {
        // It looks to one side, and grins.
        kit.Paint(Palette.Sky, .65f).Deform(p => p with { Y = p.Y + MathF.Max(0, -p.X - .5f) * .35f }, () => kit.At(0, .95f, 0).Ball(1.55f, .95f, .85f, 8));
        kit.Paint(Palette.White, .5f).At(.25f, .52f, 0).Ball(1.18f, .5f, .80f, 6);
        kit.Paint(Palette.Sky, .65f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.95f, 1.1f, 0), new(-1.6f, 1.3f, 0), new(-1.4f, 2.05f, 0), 10), t => .5f - .33f * t, 16, 3);
        // No colour is set here or for the fin below, so both keep the blue of the tail.
        foreach (int side in new[] { -1, 1 }) kit.At(-1.38f + side * .32f, 2.2f, .1f, roll: side * 24).Ball(.43f, .15f, .26f, 6);
        kit.At(.1f, .55f, .85f, pitch: 34).Ball(.28f, .1f, .42f, 4);
        kit.Paint(Palette.Cocoa, .9f).At(.92f, 1.12f, .66f).Ball(.1f, .14f, .07f, 4).Paint(Palette.White, .5f, .5f).At(.95f, 1.18f, .73f).Ball(.035f, 2).Paint(Palette.Pink, .4f).At(.66f, .9f, .80f).Ball(.13f, .08f, .04f, 3);
        kit.Paint(Palette.Navy, .5f).At(0, 0, 0).Tube(ModelKit.Curve(new(1.42f, .92f, .34f), new(1.15f, .66f, .72f), new(.78f, .78f, .80f), 8), .035f, 8, 2);
        // The blowhole. The drops in Whale start at the same x and just above it, at 1.95, so the
        // two have to move together.
        kit.Paint(Palette.Navy, .5f).At(.2f, 1.88f, 0).Ball(.17f, .06f, .17f, 4);
    });

    public static readonly StageToy Whale = StageToy.Of<StagePlayBrickBuildingProp>("Whale", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, whale, new(3.2f, 2));
        parts.Sounds(SFX.tqz_waterjet_oneshot_short);
        parts.Scatters(StageEffects.Drops(0xA9E2FF, speed: 7.5f, angle: 16), new(.2f, 1.95f, 0), body);
    }, yaw: 0);

    private static readonly Model turtle = new("Turtle", kit =>
    {
        kit.Paint(Palette.Leaf, .45f).At(0, .34f, 0).Ball(.98f, .26f, .88f, 6);
        kit.Paint(Palette.Tangerine, .65f).At(0, .38f, 0).Lathe(30, Outline.Fillet([new(0, 0), new(.95f, 0), new(.88f, .34f), new(.45f, .86f), new(0, .92f)], .2f, 5, closed: false));
        // Six plates round the shell: 1.047 is a sixth of a turn in radians and 60 the same in
        // degrees. The pitch of 40 lays them along the slope, and the next line adds a flat one on
        // top.
        for (int i = 0; i < 6; i++) kit.Paint(Palette.Sunflower, .6f).At(.60f * MathF.Sin(i * 1.047f), .93f, .60f * MathF.Cos(i * 1.047f), yaw: i * 60, pitch: 40).Ball(.22f, .07f, .2f, 4);
        kit.At(0, 1.28f, 0).Ball(.27f, .08f, .27f, 4);
        kit.Paint(Palette.Leaf, .45f).At(0, .80f, 1.02f).Ball(.4f, .38f, .36f, 6).At(0, .52f, .85f, pitch: -40).Ball(.2f, .34f, .2f, 4);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Leaf, .45f).At(side * .92f, .2f, .5f, yaw: side * 40).Ball(.42f, .12f, .24f, 4).At(side * .75f, .17f, -.62f, yaw: side * -35).Ball(.3f, .1f, .2f, 4);
            kit.Paint(Palette.Cocoa, .9f).At(side * .17f, .90f, 1.33f).Ball(.06f, .09f, .045f, 3).Paint(Palette.White, .5f, .5f).At(side * .17f + .02f, .94f, 1.37f).Ball(.022f, 2);
        }
    });

    public static readonly StageToy Turtle = StageToy.Of<StagePlayBrickBuildingProp>("Turtle", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, turtle, new(2, 1.35f), depth: 1.8f);
        // A sound for its arrival, apart from the one given to Sounds below.
        parts.Spawns(SFX.tqz_turtle_spawn);
        parts.Sounds(SFX.tqz_turtle_spin);
        // Turns the parent, which also carries the box, and so the whole turtle and not just its
        // shell.
        parts.Turns(body.Parent!);
    }, yaw: -32);

    private static readonly Model starfish = new("Starfish", kit => kit.Group(0, .98f, 0, 0, () =>
    {
        kit.Paint(Palette.Coral, .45f).At(0, 0, 0).Extrude(Outline.Fillet(Outline.Star(1.08f), .2f, 5, closed: true), .42f, .18f, 4).Paint(Palette.Butter, .5f);
        // Dots along the five arms, which lie 72 degrees apart with the first pointing straight
        // up. They sit .4, .6 and .8 from the middle and shrink from .059 to .043, as the arms
        // grow narrower. The depth of .21 is half the star's thickness of .42, so they lie on its
        // front, as the face does.
        for (int i = 0; i < 5; i++)
            for (int j = 2; j <= 4; j++) kit.At(new Vector3(Outline.Angle(MathF.PI * (.5f + .4f * i)) * .2f * j, .21f)).Ball(.075f - .008f * j, 3);
        kit.AddFace(.21f, size: 1.25f, FaceMood.Smiling);
    }));

    public static readonly StageToy Starfish = StageToy.Of<StagePlayBrickBuildingProp>("Starfish", (prop, parts) =>
    {
        // Here body is the parent and not the model, since boxes and turning both belong there.
        var body = prop.FurnishToy(parts, starfish, new(1.9f, 1.95f), depth: .8f).Parent!;
        // Others stand on its arms, or right on its tip.
        body.Get<BoxCollider>()!.With(arms => (arms.Center, arms.Size) = (new(0, .72f, 0), new(1.9f, 1.44f, .8f)));
        // The tip runs from 1.35 to 1.95 and is only .7 wide. The wide box under it ends at 1.44,
        // so the two overlap and leave no slit.
        body.Add<BoxCollider>(tip => (tip.Center, tip.Size) = (new(0, 1.65f, 0), new(.7f, .6f, .8f)));
        parts.Sounds(SFX.tqz_starfish_ontap);
        parts.Turns(body);
    });

    private static readonly Model ring = new("Swimming ring", kit =>
    {
        // A ring with the head of a flamingo, before whatever lies on it.
        kit.Paint(Palette.Pink, .75f).At(0, .38f, 0).Tube(ModelKit.Ring(1.02f, .78f, 0, 36), .38f, 18, 0);
        // The neck rises at z 1.08, in front of the ring's middle, so that whatever lies on the
        // ring does not hide the head.
        kit.At(0, 0, 0).Tube([new(.75f, .5f, .8f), new(1.05f, 1.1f, 1.08f), new(.82f, 1.7f, 1.08f), new(1.0f, 2.1f, 1.08f)], .17f, 14, 4).At(1.08f, 2.15f, 1.08f).Ball(.31f, .28f, .26f, 6);
        kit.Paint(Palette.White, .6f).At(1.42f, 2.08f, 1.08f, roll: -24).Ball(.22f, .12f, .13f, 4).Paint(Palette.Cocoa, .7f).At(1.58f, 1.98f, 1.08f, roll: -50).Ball(.14f, .09f, .1f, 4).At(1.14f, 2.22f, 1.32f).Ball(.045f, .065f, .03f, 3);
        // The dots follow the bend of the ring: z falls with the square of i, from 1.06 over 1.02
        // to .90. On a straight row the last would stand off the ring.
        foreach (int i in new[] { 0, 1, 2 }) kit.Paint(Palette.Berry, .6f).At(-.5f + i * .38f, .5f, 1.06f - .04f * i * i).Ball(.12f, .12f, .06f, 3);
    });

    public static readonly StageToy Ring = StageToy.Of<StagePlayBrickBuildingProp>("Swimming ring", (prop, parts) =>
    {
        prop.FurnishToy(parts, ring, new(2.7f, .8f), depth: 2);
        parts.Sounds(SFX.tqz_floaty_ontap);
    }, yaw: 0);

    private static readonly Model bucket = new("Bucket of sand", kit =>
    {
        // The scale takes in bucket, sand and star together, so they keep their fit: sand set at
        // .95 ends up at about 1.19. The numbers in the recipe below are outside it and count in
        // full size.
        kit.Group(ModelKit.PlaceOf(default, scale: 1.25f), () =>
        {
            Toys.Bucket(Palette.Sunflower).Build(kit);
            kit.Paint(Palette.Sand, .25f).At(0, .95f, 0).Ball(.56f, .3f, .56f, 5);
            kit.Paint(Palette.Coral, .6f).At(.1f, 1.28f, .1f, roll: 14).Extrude(Outline.Fillet(Outline.Star(.26f), .05f, 3, closed: true), .1f, .04f);
        });
    });

    public static readonly StageToy Bucket = StageToy.Of<StagePlayBrickBuildingProp>("Bucket", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, bucket, new(1.6f, 1.5f));
        parts.Sounds(SFX.tqz_bucket_ontap);
        parts.Scatters(StageEffects.Drops(Palette.Sand, speed: 4.5f), new(0, 1.45f, 0), body);
    });

    private static readonly Model flippers = new("Flippers", kit =>
    {
        // A flipper is drawn once around its own zero and set down twice, .34 to either side and
        // turned 10 degrees, so that the pair is mirrored.
        foreach (int side in new[] { -1, 1 }) kit.Group(side * .34f, 0, 0, side * 10, () =>
        {
            kit.Paint(Palette.Berry, .65f).At(0, 0, .1f).Slab([.. Outline.Fillet([new(-.2f, -.42f), new(.2f, -.42f), new(.42f, .95f), new(0, 1.1f), new(-.42f, .95f)], .1f, 4, closed: true)], .13f, .05f);
            // Ribs lie on top of the blade, which is .13 thick, and fan out by 11 degrees because
            // the blade widens from .2 to .42 on either side.
            foreach (int rib in new[] { -1, 0, 1 }) kit.Paint(Palette.Pink, .6f).At(rib * .2f, .13f, .62f, yaw: rib * 11).Box(.07f, .08f, .75f, .03f);
            kit.Paint(Palette.Berry, .65f).At(0, .2f, -.06f).Ball(.36f, .28f, .46f, 6);
        });
    });

    public static readonly StageToy Flippers = StageToy.Of<StagePlayFlipperProp>("Flippers", (prop, parts) =>
    {
        prop.FurnishToy(parts, flippers, new(1.5f, .45f), depth: 1.5f);
        // Written out in full, because plain PropType means the one of BrickBuildingHeldProp in
        // these toys.
        prop.propTypeID = StagePlayBrickBuildingWearableProp.PropType.Flippers;
        parts.Sounds(SFX.tqz_floaty_ontap);
    }, yaw: 20);

    private static readonly Model sunscreen = new("Sunscreen", kit =>
    {
        kit.Paint(Palette.Tangerine, .65f).At(0, 0, 0).Lathe(26, Outline.Fillet([new(0, 0), new(.40f, 0), new(.44f, .95f), new(.2f, 1.2f), new(0, 1.2f)], .12f, 4, closed: false));
        // The bottle is about .42 thick at this height, so the label at .41 is half sunk into it
        // and the flower at .45 lies on the label.
        kit.Paint(Palette.White, .6f).At(0, 1.16f, 0).Cylinder(.2f, .3f, .05f, 18, 2).At(0, .56f, .41f).Extrude(Outline.Circle(.28f, 24), .06f, .02f).Paint(Palette.Sunflower, .6f).At(0, .56f, .45f).Extrude(Outline.Petals(9, .13f, .22f), .05f, .02f);
    });

    public static readonly StageToy Sunscreen = StageToy.Of<StagePlaySunscreen>("Sunscreen", (prop, parts) =>
    {
        var body = prop.FurnishHeld(parts, sunscreen, new(.95f, 1.5f), PropType.Sunscreen, grip: new(0, .85f, 0), depth: .9f);
        // Joins the drops to the list that PlayParticles of StagePlaySunscreen relies on. They are
        // under the body at 1.5, the top of the bottle, and so move with it in the hand.
        parts.With<StagePlayParticlesOnTap>(tap =>
            tap.particleSystems.Add(parts.Add(StageEffects.Drops(Palette.White, speed: 5, angle: 18), new(0, 1.5f, 0), under: body)));
        parts.Sounds(SFX.tqz_sunscreen_squirt);
    });

    private static readonly Model palm = new("Little palm", kit =>
    {
        // The trunk starts at .2 inside a mound that is .32 high, so its foot is buried and no
        // edge shows. The palm shrinks to .72 within its group, while the mound keeps its size.
        kit.Paint(Palette.Sand, .25f).At(0, 0, 0).Lathe(24, new(.95f, 0), new(.8f, .16f), new(.3f, .3f), new(0, .32f)).Group(ModelKit.PlaceOf(new(-.2f, .2f, 0), scale: .72f), () => Plants.Palm(4.7f).Build(kit));
    });

    public static readonly StageToy Palm = StageToy.Of<StagePlayBrickBuildingProp>("Palm", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, palm, new(1.8f, 4));
        // Covers y 2.9 to 4.1 around x -.32. The leaves below start at x +.3, because they are
        // under the body, whose x is mirrored against that of the toy.
        parts.HasCrown(middle: new(-.32f, 3.5f), half: new(1.4f, .6f));
        parts.Sounds(SFX.tqz_brick_branches_on_tap);
        parts.Scatters(SceneEffects.Leaves, new(.3f, 3.6f, .2f), body);
        parts.CanBeWatered(1.4f);
    });
}

/// <summary>Squirts at every tap, in whichever hand.</summary>
public class StagePlaySunscreen : StagePlayBrickBuildingHeldProp
{
    /// <summary>
    /// Found once in Awake and kept, so that a squirt needs no search.
    /// </summary>
    private StagePlayParticlesOnTap tappableSunscreen;

    protected override void Awake()
    {
        base.Awake();
        // Needs the component to be on the toy already, which the Sunscreen recipe sees to.
        // Without it the field stays null and SpawnParticles fails.
        tappableSunscreen = Get<StagePlayParticlesOnTap>()!;
    }

    /// <summary>
    /// Can be called only after Awake has run, since it hands the work to the component found
    /// there.
    /// </summary>
    public void SpawnParticles() => tappableSunscreen.PlayParticles();
}
