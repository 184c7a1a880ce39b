/*
 * Builds the kitchen toys of the stage: oven, mixer, bowl, sink, flour tin and cupcake. Models
 * draw the shapes, and the recipes given to StageToy.Of dress a prop with them: FurnishToy or
 * FurnishHeld comes first and returns the body, then boxes, places, sounds and tap behaviour are
 * fitted around it. The toys meet through base types, as the bowl takes one that both mixer and
 * oven accept. Parts that move are models of their own, hung under a spot. Measures are repeated
 * by hand between shapes, boxes and places, so a changed shape has to be followed through its
 * recipe.
 */
using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.BuildComponent;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What cooks, rattles and runs over.</summary>
internal static class KitchenToys
{
    /// <summary>
    /// The back wall of the oven and the window in its door share it, so that the two match whether
    /// the door is open or shut.
    /// </summary>
    private const uint warm = 0xFFB04A;
    /// <summary>A child gives things to the mixer or the oven, not to a place in it.</summary>
    private const float wide = .2f;

    private static readonly Model ovenBody = new("Little oven", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .55f).At(side * 1.32f, 1.35f, 0).Box(.36f, 2.7f, 1.9f, .12f, 2);
        // The floor slab fills 0 to .36, the top slab 2.13 to 2.71, and a thin warm panel closes
        // the back. The front stays open between the slabs for the door.
        kit.At(0, .18f, 0).Box(2.5f, .36f, 1.9f, .1f, 2).At(0, 2.42f, 0).Box(2.5f, .58f, 1.9f, .1f, 2).Paint(warm, .3f, .5f).At(0, 1.25f, -.82f).Box(2.5f, 2, .12f, .04f);
        foreach (int i in new[] { -1, 0, 1 }) kit.Paint(i == 0 ? Palette.Sunflower : Palette.Coral, .6f).At(i * .72f, 2.42f, .96f, pitch: 90).Cylinder(.19f, .18f, .06f, 18, 2);
        kit.Paint(Palette.Silver, .7f).At(0, 2.76f, 0).Box(3.05f, .14f, 1.95f, .06f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(0x4A4560, .5f).At(side * .75f, 2.81f, 0).Cylinder(.5f, .08f, .03f, 24);
    });

    private static readonly Model ovenDoor = new("Little oven door", kit => kit
        .Paint(Palette.Coral, .6f).At(0, .88f, 0).Extrude(Outline.RoundRect(2.3f, 1.74f, .2f), .16f, .06f).Paint(warm, .7f, .6f).At(0, .78f, .08f).Extrude(Outline.RoundRect(1.6f, .95f, .2f), .06f, .02f)
        .Paint(Palette.Silver, .8f).At(0, 1.52f, .2f).Box(1.9f, .13f, .13f, .06f, 2));

    public static readonly StageToy Oven = StageToy.Of<StagePlayBrickBuildingProp>("Oven", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, ovenBody, new(3, 2.85f), depth: 1.9f);
        // What is in it can be reached.
        body.Parent!.Get<BoxCollider>()!.With(box => (box.Center, box.Size) = (new(0, 2.45f, 0), new(3, .8f, 1.9f)));
        // With the first box lifted to 2.05, this floor and the two sides leave a hollow 2.28 wide
        // and 1.69 high. One box around the whole oven would fill the place of what is put in.
        body.Parent!.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, .18f, 0), new(3, .36f, 1.9f)));
        foreach (int side in new[] { -1, 1 })
            body.Parent!.Add<BoxCollider>(box => (box.Center, box.Size) = (new(side * 1.32f, 1.35f, 0), new(.36f, 2.7f, 1.9f)));
        // The hinge lies on the front edge, level with the top of the floor slab, and the door is
        // drawn upwards from its own zero. A turn about x therefore tips the door round its lower
        // edge, and 84 degrees lay it almost flat.
        var hinge = parts.Spot("Hinge", new(0, .36f, .95f), under: body);
        parts.Add(ovenDoor, under: hinge).Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .9f, 0), new(2.3f, 1.7f, .2f), true));
        var inside = parts.Add<StagePlayOvenAttachPoint>("In the oven", new(0, .37f, 0));
        inside.snapDistance = wide;
        // Two kinds of base lead to one and the same point, a hair above the floor slab. Bowl
        // takes Misc, so it fits in here as well as under the mixer.
        parts.With<AdditionalAttachPointVariations>(more => more.AdditionAttachPoints.AddRange(new[] { BaseType.Misc, BaseType.One }.Select(foot =>
            new AdditionalAttachPointVariations.AttachPointVariation { Name = "In the oven", BaseTypeID = foot, AttachPoints = [inside] })));
        parts.With<StagePlayTappableOven>(oven => (oven.attachPoint, oven.pivot, oven.openRotation) = (inside, hinge, new(84, 0, 0)));
    });

    private static readonly Model mixerStand = new("Little mixer", kit =>
    {
        // Seen from the side: foot, neck and a head that leans over the bowl.
        kit.Paint(Palette.Berry, .65f).At(0, 0, 0).Slab(Outline.RoundRect(3.1f, 1.6f, .6f, 7), .3f, .12f, 3).At(1.08f, 1.35f, 0).Box(.8f, 2.4f, .9f, .3f, 4);
        kit.Paint(Palette.White, .5f).At(-.45f, .3f, 0).Cylinder(.72f, .05f, .02f, 28).Paint(Palette.Sunflower, .6f).At(1.08f, 1.35f, .46f, pitch: 90).Cylinder(.2f, .14f, .05f, 18, 2);
    });

    private static readonly Model mixerHead = new("Little mixer head", kit =>
    {
        kit.Paint(Palette.Berry, .65f).At(.05f, 2.72f, 0).Box(3.0f, 1.0f, 1.15f, .48f, 6).Paint(Palette.White, .5f).At(.05f, 2.72f, 0).Box(2.3f, .15f, 1.19f, .06f, 2).Paint(Palette.Sunflower, .6f).At(-1.45f, 2.72f, 0).Ball(.12f, .2f, .2f, 5);
        kit.Paint(Palette.Silver, .9f).At(-.45f, 2.0f, 0).Cylinder(.14f, .3f, .04f, 16);
        // A loop is a closed ellipse that crosses the axis at top and bottom, so three of them at
        // 0, 60 and 120 degrees already show six wires evenly spread. Their lowest point is 1.62 -
        // .42 = 1.2.
        for (int i = 0; i < 3; i++) kit.Group(-.45f, 1.62f, 0, i * 60, () => kit.At(0, 0, 0).Tube(ModelKit.Path(16, t => new(.27f * MathF.Sin(t * MathF.Tau), .42f * MathF.Cos(t * MathF.Tau), 0)), .035f, 7));
    });

    private static readonly Repertoire mixing = new();

    /// <summary>
    /// Field initializers run before a static constructor, so mixing exists by the time the clip is
    /// added to it.
    /// </summary>
    static KitchenToys() => mixing.Add(new("Mixer-Rattles", 1.8f, (thing, t) =>
    {
        // Fades the rattling in over the first sixth and out over the last: t = .1 gives .6, t =
        // .5 gives 1 and t = .95 gives .3. It is 0 at both ends, so the head starts and stops at
        // rest.
        float strength = MathF.Min(1, MathF.Min(t, 1 - t) * 6);
        // The absolute sine keeps y from going below 0: the head hops up but does not sink into
        // the neck.
        thing.LocalPosition = strength * new Vector3(.05f * MathF.Sin(t * 70), .05f * MathF.Abs(MathF.Sin(t * 50)), 0);
        thing.LocalEulerAngles = new(0, 0, strength * 2.5f * MathF.Sin(t * 60));
    }, on: "Tap"));

    public static readonly StageToy Mixer = StageToy.Of<StagePlayBrickBuildingProp>("Mixer", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, mixerStand, new(3.1f, 3.2f));
        // Has no offset of its own, because the rattling clip sets position and angles outright
        // and would wipe one out.
        var shaking = parts.Spot("Head", under: body);
        parts.Add(mixerHead, under: shaking);
        // Seen from the front, its head reaches to the right over a gap for the bowl.
        var component = parts.Thing.Get<StagePlayBuildComponentProp>()!;
        // The neck fills x -1.55 to -.6, and beside it the gap runs from y .28 to 2.2. In the
        // model the neck stands at x 1.08 instead: what is measured on the toy itself is mirrored
        // in x against what lies under the body.
        component.polygonCollider2D = [new(-1.55f, 0), new(1.55f, 0), new(1.55f, .28f), new(-.6f, .28f), new(-.6f, 2.2f), new(1.55f, 2.2f), new(1.55f, 3.2f),
            new(-1.55f, 3.2f)];
        // Three boxes follow head, foot and neck in the measures of the model. The first was there
        // already and is narrowed to the head, so that the place of the bowl stays free.
        body.Parent!.Get<BoxCollider>()!.With(box => (box.Center, box.Size) = (new(.1f, 2.72f, 0), new(3.1f, 1.05f, 1.2f)));
        body.Parent!.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, .15f, 0), new(3.1f, .3f, 1.5f)));
        body.Parent!.Add<BoxCollider>(box => (box.Center, box.Size) = (new(1.08f, 1.3f, 0), new(.85f, 2.4f, 1)));
        // Not under the body, so x is .45 where the beaters and the splats have -.45. A bowl .9
        // high that stands at .34 ends at 1.24, and the beaters, which reach down to 1.2, just dip
        // into it.
        var bowlPlace = parts.Add<StagePlayBowlAttachPoint>("Under the mixer", new(.45f, .34f, 0));
        bowlPlace.snapDistance = wide;
        var seat = parts.Add<CannotHoldItemBuildAttachPoint>("On the mixer", new(0, 3.2f, 0), yaw: 180);
        component.attachPointVariations.Add(new() { Name = "Bowls", BaseTypeID = BaseType.Misc, BuildAttachPoints = [bowlPlace] });
        component.attachPointVariations.Add(new() { Name = "Figures", BaseTypeID = BaseType.Tottle, BuildAttachPoints = [seat] });
        parts.With<StagePlayTappableMixer>(mixer =>
        {
            (mixer.bowlAttachPoint, mixer.tottleAttachPoints) = (bowlPlace, [seat]);
            // Sits on the spot and not on the toy, so foot, neck and bowl hold still while the
            // head rattles.
            mixer.animator = shaking.Add<Animator>(animator => animator.Repertoire = mixing);
            mixer.splatsParticleSystem = parts.Add(StageEffects.Drops(Palette.Pink, speed: 6.5f, angle: 60), new(-.45f, 1.1f, 0), under: body);
        });
    }, yaw: 0);

    private static readonly Model batter = new("Batter", kit => kit.Paint(Palette.Pink, .75f).At(0, .62f, 0).Cylinder(.78f, .1f, .04f, 32).At(.2f, .72f, .1f).Ball(.3f, .12f, .25f, 4));

    public static readonly StageToy Bowl = StageToy.Of<StagePlayBowl>("Bowl", (prop, parts) =>
    {
        var body = prop.FurnishHeld(parts, Foods.MixingBowl(Palette.Teal), new(1.7f, .9f), PropType._2x2, grip: new(0, .2f, -.7f), depth: 1.7f);
        // Has to be a base that the mixer's "Bowls" and the oven both list, or the bowl no longer
        // fits into them.
        parts.Thing.Get<StagePlayBuildComponentProp>()!.baseTypeID = BaseType.Misc;
        parts.Add(batter, under: body);
        parts.Sounds(SFX.tqz_cake_mixer_sloppy);
    });

    private static readonly Model sink = new("Little sink", kit =>
    {
        kit.Paint(Palette.Teal, .55f).At(0, .65f, 0).Box(2.6f, 1.3f, 1.7f, .14f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .5f).At(side * .62f, .62f, .86f).Extrude(Outline.RoundRect(1.05f, .9f, .14f), .1f, .04f).Paint(Palette.Sunflower).At(side * .24f, .75f, .95f).Ball(.09f, 3);
        kit.Paint(Palette.White, .75f);
        // Four bars, still in the white set above, make a rim up to 1.975 around an open middle.
        // The water in it ends lower, at 1.76.
        foreach (int side in new[] { -1, 1 }) kit.At(side * 1.28f, 1.6f, 0).Box(.3f, .75f, 1.9f, .12f, 3).At(0, 1.6f, side * .82f).Box(2.8f, .75f, .28f, .12f, 3);
        kit.At(0, 1.32f, 0).Box(2.7f, .16f, 1.8f, .06f).Paint(0xBFEAF6, .9f).At(0, 1.72f, 0).Box(2.4f, .08f, 1.5f, .03f);
        kit.Paint(Palette.Silver, .9f).At(0, 0, 0).Tube([new(0, 1.9f, -.8f), new(0, 2.9f, -.8f), new(0, 3.2f, -.6f), new(0, 3.2f, -.15f), new(0, 2.85f, -.02f)], .13f, 14, 3);
        foreach (var (side, colour) in new[] { (-1, Palette.Sky), (1, Palette.Coral) }) kit.Paint(colour, .6f).At(side * .6f, 2.1f, -.8f).Ball(.2f, 5);
    });

    public static readonly StageToy Sink = StageToy.Of<StagePlayBrickBuildingProp>("Sink", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, sink, new(2.9f, 3.2f), depth: 1.8f);
        // The line is not in world measures, so its points count from its own thing under the body
        // and the water moves along with the sink.
        var water = parts.Add<LineRenderer>("Running water", under: body);
        (water.IsInWorld, water.Material, water.Width) = (false, WaterStream.Jet, Curve.Linear(0, .2f, 1, .26f));
        // The stream starts at 2.8, just inside the end of the spout at 2.85, and stops at 1.74,
        // just under the top of the water, so no gap shows at either end.
        parts.With<StagePlayTappableSink>(tap =>
            tap.waterStreams = [water.Transform.Add<StagePlayWaterStream>(stream =>
                (stream.waterRenderer, stream.tap, stream.basin) = (water, new(0, 2.8f, 0), new(0, 1.74f, 0)))]);
    });

    private static readonly Model flour = new("Large flour tin", kit => kit.Group(ModelKit.PlaceOf(default, scale: 1.55f), () => Foods.Shaker(Palette.Sky, Palette.Sunflower).Build(kit)));

    public static readonly StageToy Flour = StageToy.Of<StagePlayBrickBuildingHeldProp>("Flour", (prop, parts) =>
    {
        var body = prop.FurnishHeld(parts, flour, new(1.1f, 1.5f), PropType._2x1, grip: new(0, .9f, 0));
        parts.Sounds(SFX.tqz_flour_shake);
        parts.Scatters(StageEffects.Cloud(Palette.White), new(0, 1.5f, 0), body);
    });

    /// <summary>
    /// Pleats the paper by moving its radius in and out by 5 percent, 16 times round: the rim of
    /// .86 goes between .817 and .903. The 96 segments give six to a pleat; with far fewer the
    /// pleats would turn jagged or vanish.
    /// </summary>
    private static readonly Model cup = new("Cupcake paper", kit => kit.Paint(Palette.Sunflower, .45f).At(0, 0, 0)
        .Deform(p => new(p.X * (1 + .05f * MathF.Cos(16 * MathF.Atan2(p.Z, p.X))), p.Y, p.Z * (1 + .05f * MathF.Cos(16 * MathF.Atan2(p.Z, p.X)))), () => kit.Lathe(96, Outline.Fillet([new(0, 0), new(.62f, 0), new(.86f, .82f), new(0, .82f)], .06f, 2, closed: false))));

    private static readonly Model frosting = new("Frosting", kit =>
    {
        // Three turns of a spiral that climbs from .1 to 1.05 while its radius shrinks from .68 to
        // .06 and its thickness from .28 to .15. The ball fills the hollow that would show in the
        // middle.
        kit.Paint(Palette.Pink, .6f).At(0, 0, 0).Tube(ModelKit.Path(60, t => new((.68f - .62f * t) * MathF.Sin(t * MathF.Tau * 3), .1f + .95f * t, (.68f - .62f * t) * MathF.Cos(t * MathF.Tau * 3))), t => .28f - .13f * t, 12, 3).At(0, .35f, 0).Ball(.55f, .5f, .55f, 5);
        foreach (var (x, y, z, colour) in new[] { (.5f, .35f, .62f, Palette.Teal), (-.45f, .42f, .6f, Palette.Sunflower), (.1f, .62f, .62f, Palette.White), (-.1f, .2f, .9f, Palette.Lavender), (.35f, .8f, .3f, Palette.Sky) }) kit.Paint(colour, .5f).At(x, y, z, roll: x * 90).Capsule(.05f, .24f, 3);
        kit.Paint(0xE8392E, .85f).At(0, 1.24f, 0).Ball(.24f, 5).Paint(Palette.Fern, .4f).At(0, 0, 0).Tube([new(0, 1.42f, 0), new(.1f, 1.72f, 0)], .03f, 6);
    });

    public static readonly StageToy Cupcake = StageToy.Of<StagePlayBrickBuildingHeldProp>("Cupcake", (prop, parts) =>
    {
        var body = prop.FurnishHeld(parts, cup, new(1.7f, 2.1f), PropType.PinkCupcake, grip: new(0, .3f, -.3f));
        // A spot of its own lets the frosting turn while the paper stays put. At .72 it starts
        // below the rim of the paper at .82, which hides the seam.
        var top = parts.Spot("Frosting", new(0, .72f, 0), under: body);
        parts.Add(frosting, under: top);
        parts.Turns(top);
        parts.With<Food>(food => (food.color1, food.color2, food.numBitesRequiredToConsume) = (Palette.Pink, Palette.White, 3));
        parts.Sounds(SFX.tqz_frosting_spin);
    });
}
