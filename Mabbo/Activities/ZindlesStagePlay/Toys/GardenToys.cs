/*
 * Each garden toy is a pair: a Model whose recipe draws the shape with a ModelKit, and a StageToy
 * whose recipe furnishes the prop with that shape and adds its sounds, scattering bits, watering
 * or moves. Measures in the two recipes belong together, so moving a shape often means moving the
 * grip, spot or box that was placed to fit it. The molehill alone brings behaviour of its own
 * here: its recipe hands the mole, the flower and the water target to StagePlayMound, which keeps
 * the flower's growth and lets it decide what a tap does.
 */
using static Mabbo.BrickBuildingHeldProp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What grows, digs and cheeps.</summary>
internal static class GardenToys
{
    private static readonly Model pot = new("Flower pot", kit =>
    {
        // The profile starts and ends on the axis, at x = 0, so the turned pot is closed below and
        // on top. The stem begins at .8, under the top at .88, and leaves no gap.
        kit.Paint(Palette.Coral, .55f).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, 0), new(.42f, 0), new(.54f, .62f), new(.62f, .62f), new(.62f, .88f), new(0, .88f)], .07f, 3, closed: false));
        kit.Paint(Palette.Fern, .4f).At(0, .8f, 0).Tube([new(0, 0, 0), new(-.06f, .8f, 0), new(0, 1.5f, 0)], .09f, 10, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Leaf, .45f).At(side * .38f, 1.35f + .1f * side, 0, roll: side * 28).Ball(.38f, .09f, .2f, 4);
    });

    // Around its middle; its back is as yellow as its front.
    private static readonly Model sunflowerHead = new("Sunflower head", kit => kit
        .Paint(Palette.Sunflower, .6f).At(0, 0, 0).Extrude(Outline.Petals(12, .58f, .95f, 6), .24f, .09f, 2)
        .Paint(Palette.Chestnut, .5f).At(0, 0, .08f).Ball(.55f, .55f, .2f, 6).AddFace(.27f, size: 1.7f, FaceMood.Laughing));

    private static readonly Repertoire sunflowerMoves = new();

    /// <summary>
    /// A static constructor runs after the field initialisers of its class, so sunflowerMoves
    /// exists by the time the move is added.
    /// </summary>
    static GardenToys() => sunflowerMoves.Add(new("Sunflower-Flourish", 1.5f, (head, t) =>
    {
        // The turn is done at t = .75 and the rest of the move only tilts and swells. Back.Out
        // shoots past 1 before it settles, so the head turns a little beyond the full circle and
        // comes back.
        float turn = Easing.Back.Out(Math.Clamp(t / .75f, 0, 1));
        // At t = .5 the sine is 1: the head leans by -9 degrees and is 1.22 times as large. At t =
        // 1 the sine is 0 and the turn 360, which looks like the start, so the move ends without a
        // jump.
        head.LocalEulerAngles = new(-9 * MathF.Sin(t * MathF.PI), 0, 360 * turn);
        head.LocalScale = new(1 + .22f * MathF.Sin(t * MathF.PI));
    }, on: "Tap"));

    public static readonly StageToy Sunflower = StageToy.Of<StagePlayBrickBuildingProp>("Sunflower", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, pot, new(1.5f, 3.2f));
        // The head hangs on a spot of its own, because the animator is put on that spot: only the
        // head flourishes while pot and stem stand still. The stem ends at .8 + 1.5 = 2.3, behind
        // the flower.
        var head = parts.Spot("Head", new(0, 2.42f, .12f), under: body);
        parts.Add(sunflowerHead, under: head);
        parts.HasCrown(middle: new(0, 2.4f), half: new(.95f));
        parts.With<StagePlayTappableSunflower>(tap => tap.animator = head.Add<Animator>(animator => animator.Repertoire = sunflowerMoves));
        parts.Sounds(SFX.tqz_sunflower_spin_flourish);
        parts.CanBeWatered(1.5f);
    });

    private static readonly Model pole = new("Pinwheel pole", kit =>
    {
        kit.Paint(Palette.Sky).At(0, 0, 0).Cylinder(.5f, .4f, .08f, 24, 2).Paint(Palette.White, .6f).At(0, .35f, 0).Cylinder(.09f, 1.75f, .04f, 12);
    });

    private static readonly Model pinwheel = new("Pinwheel", kit =>
    {
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Berry];
        // The blades stand at 0, 90, 180 and 270 degrees. The step is fixed, so a fifth colour
        // would land on the first blade.
        for (int i = 0; i < colours.Length; i++)
            kit.Paint(colours[i], .6f).At(ModelKit.PlaceOf(default, roll: i * 90)).Extrude(Outline.Fillet([new(0, 0), new(.98f, .08f), new(.72f, .74f)], .08f, 3, closed: true), .12f, .05f);
        kit.Paint(Palette.White, .7f).At(0, 0, .08f).Ball(.17f, .17f, .12f, 4);
    });

    public static readonly StageToy Pinwheel = StageToy.Of<StagePlayBrickBuildingProp>("Pinwheel", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, pole, new(1.5f, 3.1f));
        // The pole ends at .35 + 1.75 = 2.1 and is .09 thick from its middle; the hub at 2.05 sits
        // .2 ahead, so that the blades pass in front of it.
        parts.Whirls(pinwheel, new(0, 2.05f, .2f), body);
        parts.Sounds(SFX.tqz_flower_spin);
    });

    private static readonly Model appleTree = new("Apple tree", kit =>
    {
        kit.Paint(Palette.Bark, .4f).At(0, 0, 0).Lathe(16, new(.42f, 0), new(.26f, .2f), new(.22f, 1.3f));
        // The big ball reaches down to 2.15 - .98 = 1.17 and so swallows the end of the trunk at
        // 1.3.
        kit.Paint(Palette.Leaf, .4f).At(0, 2.15f, 0).Ball(1.1f, .98f, .85f, 6).At(-.55f, 1.7f, .1f).Ball(.62f, .55f, .55f, 5).At(.6f, 1.75f, .05f).Ball(.6f, .55f, .55f, 5).At(.1f, 2.95f, 0).Ball(.6f, .5f, .55f, 5);
        // The points are picked on the front of the crown and have to move with its balls. A stalk
        // sits at y + .2, which is the top of an apple of radius .2.
        foreach (var (x, y, z) in new[] { (-.65f, 2.2f, .68f), (.15f, 1.75f, .88f), (.7f, 2.3f, .6f), (.05f, 2.65f, .78f) }) kit.Paint(Palette.Coral, .8f).At(x, y, z).Ball(.2f, 4).Paint(Palette.Bark).At(x, y + .2f, z).Ball(.03f, .08f, .03f, 2);
    });

    public static readonly StageToy AppleTree = StageToy.Of<StagePlayBrickBuildingProp>("Apple tree", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, appleTree, new(2.1f, 3.4f));
        parts.Sounds(SFX.tqz_brick_branches_on_tap);
        parts.Scatters(SceneEffects.Leaves, new(0, 2.2f, .4f), body);
        parts.CanBeWatered(1.5f);
    });

    private static readonly Model mound = new("Molehill", kit =>
    {
        kit.Paint(Palette.Mud, .35f).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, 0), new(1.1f, 0), new(.9f, .45f), new(.4f, .78f), new(0, .78f)], .25f, 5, closed: false));
        // The lumps set no paint and take the mud of the heap from the line before.
        foreach (var (x, y, z, size) in new[] { (-.75f, .2f, .6f, .2f), (.5f, .35f, .72f, .16f), (.85f, .12f, .45f, .22f), (-.2f, .14f, .98f, .15f) }) kit.At(x, y, z).Ball(size, 3);
    });

    // Somebody looks out.
    private static readonly Model mole = new("Mole", kit =>
    {
        // At rest the head ends at .3 + .46 = .76, just under the top of the heap at .78, so the
        // mole is hidden. Raised by the .5 of StagePlayMound it shows up to 1.26. Change these
        // three together.
        kit.Paint(0x6E5F8E, .35f).At(0, .3f, 0).Ball(.42f, .46f, .38f, 6);
        kit.Paint(Palette.Rose, .7f).At(0, .34f, .40f).Ball(.12f, .10f, .10f, 4);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .9f).At(side * .15f, .48f, .32f).Ball(.045f, .06f, .04f, 3).Paint(Palette.Peach, .4f).At(side * .36f, .12f, .2f).Ball(.14f, .09f, .13f, 3);
    });

    public static readonly StageToy Mound = StageToy.Of<StagePlayMound>("Molehill", (prop, parts) =>
    {
        // Earth is soft: forks and shovels stick in it. Fingers hit all of it.
        var body = prop.FurnishToy(parts, mound, new(2.1f, .4f));
        // The furnished size is only .4 high, but this box reaches from 0 to .9 and covers the
        // whole heap of .78. As a trigger it notices touches without holding anything up.
        body.Parent!.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .45f, 0), new(2.1f, .9f, 1.4f), true));
        prop.mole = parts.Add(mole, under: body);
        prop.flower = parts.Add(Plants.Tulip(Palette.Berry, 1.1f), new(.1f, .7f, 0), scale: 1.4f, under: body);
        parts.Sounds(SFX.tqz_dirt_mound_ontap);
        parts.Scatters(StageEffects.Drops(Palette.Mud, speed: 4.4f), new(0, .7f, .2f), body);
        prop.water = parts.CanBeWatered(.45f);
    });

    public static readonly StageToy WateringCan = StageToy.Of<StagePlayWateringCan>("Watering can", (can, parts) =>
    {
        var body = can.FurnishHeld(parts, Toys.WateringCan(), new(1.3f, 1.2f), PropType.WateringCan, grip: default);
        (can.wateringGroup, can.sizeInHand) = (body, 1);
        // It hangs by its handle, with its nose ahead.
        body.Parent!.LocalRotation = Quaternion.Identity;
        // Only its belly carries and pushes; fingers also hit its nose and its handle.
        body.Parent.Get<BoxCollider>()!.With(box => (box.Center, box.Size) = (new(0, 0, .7f), new(1.2f, 1.1f, 1.1f)));
        // Along z the solid box goes from .15 to 1.25, this one from -.45 to 2.15. Being a
        // trigger, the longer one does not bump into things.
        body.Parent.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 0, .85f), new(1.2f, 1.1f, 2.6f), true));
        can.waterStreams.AddRange(Mabbo.Props.WateringCan.AddJets(parts, body));
        (can.groundLevel, can.dragRotation) = (.5f, new(0, 90, 0));
        var component = parts.Thing.Get<StagePlayBuildComponentProp>()!;
        component.baseTypeID = BuildComponent.BaseType.None;
        // Its place is its handle, not its foot.
        component.polygonCollider2D = [new(.1f, -.5f), new(1.3f, -.5f), new(1.3f, .7f), new(.1f, .7f)];
    }, yaw: 10);

    private static readonly Model shovel = new("Shovel", kit =>
    {
        // The blade reaches from .62 - .62 = 0 to .62 + .55 = 1.17, so its tip is at the foot of
        // the toy and the shaft, which starts at 1.0, is stuck in it.
        kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(0, 1.0f, 0), new(0, 2.5f, 0)], .1f, 12).Paint(Palette.Coral).At(0, 2.6f, 0, roll: 90).Capsule(.13f, .75f, 4);
        kit.Paint(Palette.Sky, .7f).At(0, .62f, 0).Extrude(Outline.Fillet([new(-.45f, .55f), new(-.45f, -.25f), new(0, -.62f), new(.45f, -.25f), new(.45f, .55f)], .16f, 4, closed: true), .14f, .05f);
    });

    public static readonly StageToy Shovel = StageToy.Of<StagePlayShovel>("Shovel", (prop, parts) =>
    {
        prop.FurnishHeld(parts, shovel, new(.95f, 2.7f), PropType.Shovel, grip: new(0, 2.05f, 0), depth: .5f);
        // In the hand it ends below the chin.
        prop.sizeInHand = .65f;
        parts.Sounds(SFX.tqz_dirt_dig);
    });

    private static readonly Model fork = new("Garden fork", kit => kit.Group(0, 1.45f, 0, 0, () => Toys.Pitchfork.Build(kit)));

    public static readonly StageToy Fork = StageToy.Of<StagePlayFork>("Garden fork", (prop, parts) =>
    {
        prop.FurnishHeld(parts, fork, new(.95f, 1.6f), PropType.Fork, grip: new(0, 1.02f, 0), depth: .5f);
        parts.Sounds(SFX.tqz_dirt_dig);
    });

    private static readonly Model seedbox = new("Seed box", kit =>
    {
        // The front of the box is at z = .25. Label, flower and the flower's middle each lie a
        // little further ahead, or they would vanish in one another.
        kit.Paint(Palette.Teal, .55f).At(0, .62f, 0).Box(.95f, 1.2f, .5f, .09f, 2).Paint(Palette.White, .4f).At(0, .6f, .25f).Extrude(Outline.RoundRect(.74f, .8f, .16f), .05f, .02f);
        kit.Paint(Palette.Berry, .5f).At(0, .68f, .28f).Extrude(Outline.Petals(6, .14f, .29f), .07f, .03f).Paint(Palette.Sunflower, .5f).At(0, .68f, .32f).Ball(.1f, .1f, .05f, 3);
        kit.Paint(Palette.Fern, .4f).At(0, .36f, .28f).Box(.06f, .22f, .05f, .02f).Paint(Palette.Sunflower).At(0, 1.24f, 0).Box(1.0f, .12f, .55f, .05f, 2);
    });

    public static readonly StageToy Seedbox = StageToy.Of<StagePlaySeedbox>("Seed box", (prop, parts) =>
    {
        var body = prop.FurnishHeld(parts, seedbox, new(1, 1.3f), PropType.Seedbox, grip: new(0, 1, 0), depth: .6f);
        parts.Sounds(SFX.tqz_seed_planted);
        // The seeds leave at 1.3, the upper side of the lid: 1.24 plus half of .12.
        parts.Scatters(StageEffects.Drops(Palette.Wood, speed: 4, angle: 20), new(0, 1.3f, 0), body);
    });

    private static readonly Model chick = new("Chick", kit =>
    {
        kit.Paint(Palette.Sunflower, .45f).At(0, .72f, 0).Ball(.72f, .66f, .64f, 7).At(0, 1.42f, .08f).Ball(.5f, .47f, .46f, 6);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(0xFFB21A, .45f).At(side * .7f, .78f, 0, roll: side * -24).Ball(.16f, .38f, .32f, 4);
            kit.Paint(Palette.Tangerine, .5f).At(side * .28f, .07f, .3f).Ball(.2f, .08f, .26f, 3).Paint(Palette.Cocoa, .9f).At(side * .21f, 1.52f, .47f).Ball(.07f, .1f, .05f, 3).Paint(Palette.White, .5f, .5f).At(side * .21f + .02f, 1.56f, .52f).Ball(.026f, 2);
        }
        // The last Paint draws nothing itself; it sets the yellow for the tuft below.
        kit.Paint(Palette.Tangerine, .6f).At(0, 1.38f, .56f).Ball(.15f, .09f, .17f, 4).Paint(Palette.Sunflower, .45f);
        // Three strands fan out: they start .06 apart at 1.84, inside the head that ends at 1.89,
        // and their tips are .26 apart. Each thins from .075 to .045.
        for (int i = -1; i <= 1; i++) kit.At(0, 0, 0).Tube(ModelKit.Curve(new(i * .06f, 1.84f, .05f), new(i * .12f, 2.05f, .02f), new(i * .26f, 2.1f, .1f)), t => .075f - .03f * t, 8, 2);
    });

    public static readonly StageToy Chick = StageToy.Of<StagePlayBrickBuildingProp>("Chick", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, chick, new(1.4f, 2));
        parts.Sounds(SFX.tqz_easter_bird_brick_squawk);
        parts.Turns(body.Parent!);
        parts.CanBeWatered(.9f);
    });

    private static readonly Model egg = new("Surprise egg", kit =>
    {
        // The dye picks the colour by height, so the bands need no shapes of their own.
        kit.Dye = p => p.Y is > .62f and < .92f ? Palette.Sunflower : p.Y is > 1.12f and < 1.3f ? Palette.White : Palette.Berry;
        kit.Paint(Palette.Berry, .75f).At(0, 0, 0).Lathe(36, [.. Enumerable.Range(0, 33).Select(i =>
        {
            // The angle runs from -90 to 90 degrees in 33 points, y from -1 to 1 and the height
            // from 0 to 1.96. The last factor makes the egg fuller below: at y = -.5 the radius is
            // about .67, at y = .5 about .57.
            float turn = MathF.PI * (i / 32f - .5f), y = MathF.Sin(turn);
            return new Vector2(.72f * MathF.Cos(turn) * (1 - .16f * y), .98f + .98f * y);
        })]);
        // The dye has to go before the dots are drawn: at .77 they lie within the yellow band and
        // would be coloured like it.
        kit.Dye = null;
        // .698 is a ninth of a full turn in radians, so nine dots close the ring evenly.
        for (int i = 0; i < 9; i++) kit.Paint(Palette.Teal, .6f).At(.72f * MathF.Sin(i * .698f), .77f, .72f * MathF.Cos(i * .698f)).Ball(.1f, 3);
    });

    public static readonly StageToy Egg = StageToy.Of<StagePlayBrickBuildingProp>("Surprise egg", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, egg, new(1.4f, 1.95f));
        parts.Sounds(SFX.tqz_easter_confetti_pop);
        parts.Scatters(StageEffects.Confetti, new(0, 1.8f, 0), body);
    });

    private static readonly Model chocolateEgg = new("Chocolate egg", kit =>
    {
        kit.Paint(0x7A4427, .75f).At(0, .72f, 0).Ball(.55f, .72f, .55f, 7).Paint(Palette.Pink, .6f);
        // The icing goes round once and waves up and down six times; whole waves make its ends
        // meet. Its ring of .54 lies just inside the shell of .55, so the tube stands out by about
        // half.
        kit.At(0, 0, 0).Tube(ModelKit.Path(40, t => new(.54f * MathF.Sin(t * MathF.Tau), .72f + .1f * MathF.Sin(t * MathF.Tau * 6), .54f * MathF.Cos(t * MathF.Tau))), .055f, 8, 0);
    });

    public static readonly StageToy ChocolateEgg = StageToy.Of<StagePlayBrickBuildingHeldProp>("Chocolate egg", (prop, parts) =>
    {
        prop.FurnishHeld(parts, chocolateEgg, new(1.1f, 1.45f), PropType._2x1, grip: new(0, .5f, 0));
        parts.With<Food>(food => (food.color1, food.color2, food.numBitesRequiredToConsume) = (0x7A4427, Palette.Pink, 3));
        parts.Sounds(SFX.tqz_easter_choc_brick_munch);
    });
}

/// <summary>
/// Like the two types after it, it adds no behaviour to the held prop and merely gives the toy a
/// type that can be told apart.
/// </summary>
public class StagePlayShovel : StagePlayBrickBuildingHeldProp;
public class StagePlayFork : StagePlayBrickBuildingHeldProp;
public class StagePlaySeedbox : StagePlayBrickBuildingHeldProp;

/// <summary>A heap of earth. Somebody lives there, who looks out at a tap. Watered, it lets a tulip grow.</summary>
public class StagePlayMound : StagePlayBrickBuildingProp
{
    /// <summary>
    /// Seconds the mole stays up, seconds of watering until the flower is full, and how far the
    /// mole rises.
    /// </summary>
    private const float lookTime = 2.5f, growTime = 2.5f, high = .5f;

    public Transform mole, flower;
    public PouringTarget water;

    /// <summary>
    /// From 0, nothing planted, to 1, full grown. It only rises, and only water raises it.
    /// </summary>
    private float growth;
    private Vector3 flowerSize;

    /// <summary>
    /// Mole, flower and water must be set before this runs. The flower's size has to be read before
    /// ShowFlower, which at growth 0 shrinks the flower to nothing; read afterwards, the full size
    /// would be lost.
    /// </summary>
    protected override void Awake()
    {
        base.Awake();
        water.OnHandleHitByWater += HandleHitByWater;
        flowerSize = flower.LocalScale;
        ShowFlower();
    }

    protected override void Start()
    {
        base.Start();
        LookOut();
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        // Once the tulip is full grown a tap shakes it and the mole stays at home. Before that, a
        // tap during a look out is ignored, so that two sequences don't pull at the same mole.
        if (growth >= 1) flower.PunchRotation(new(0, 0, 30), seconds: 1.2f, vibrato: 4);
        else if (!Tween.IsMoving(mole)) LookOut();
    }

    /// <summary>
    /// One look takes .35 + 2.5 + .3 = 3.15 seconds and ends at height 0, where the next one
    /// starts.
    /// </summary>
    private void LookOut() =>
        new Sequence(mole).Append(mole.LocalMoveTo(Axis.Y, high, .35f, Ease.OutBack)).Interval(lookTime).Append(mole.LocalMoveTo(Axis.Y, 0, .3f, Ease.InBack));

    private void HandleHitByWater(Transform can)
    {
        if (growth >= 1) return;
        // Growth is exactly 0 only before the first drop, so the sound comes once. It must be
        // asked before growth is raised.
        if (growth == 0) Sounds.Play(SFX.tqz_seed_planted, Transform);
        // Each hit adds one step's share of growTime: with steps of .02 seconds that is .008, or
        // 125 hits. The limit of 1 keeps the flower from outgrowing its size.
        growth = MathF.Min(1, growth + Time.StepSeconds / growTime);
        ShowFlower();
    }

    private void ShowFlower()
    {
        flower.Active = growth > 0;
        // Back.Out exceeds 1 on the way, so the tulip gets slightly too big before it settles at
        // its full size when growth is 1.
        flower.LocalScale = flowerSize * Easing.Back.Out(growth);
    }
}
