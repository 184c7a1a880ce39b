/*
 * Sets up small examples side by side on a lawn: a counter, a growing pot, a mound with a digger,
 * and two balls to paint. Each example is a model turned into a touchable by As or a template, and
 * then joined to its controller by setting fields. The ball model serves three of them, the heap
 * both pot and mound.
 */
using Mabbo.Materials;
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>The building blocks of things that answer a finger: something to count, to grow, to dig, to paint, to list and to swipe away.</summary>
public sealed class TapBehaviourExhibit : Exhibit
{
    private const int counted = 5;

    /// <summary>
    /// The group lifts the ball by its radius of .62, so that it rests on the ground. The print is
    /// laid on from the front: x = -.62 gives about .94 and x = .62 about .06, so it runs against
    /// x.
    /// </summary>
    private static readonly Model ball = new("Ball", kit => kit.Group(0, .62f, 0, 0, () => kit
        .Paint(Palette.White, .8f).Tinted().Printed((at, _) => new(.5f - at.X / 1.4f, .5f + at.Y / 1.4f)).At(0, 0, 0).Ball(.62f, 6)
        .Tinted(false).Printed(null).AddFace(.6f, 1.1f)
        .Paint(Palette.Coral, .7f).At(-.24f, -.56f, .12f).Ball(.2f, .12f, .28f, 4).At(.24f, -.56f, .12f).Ball(.2f, .12f, .28f, 4)));
    private static readonly Model arrow = new("Arrow", kit => kit.Paint(Palette.Coral).At(0, .9f, 0).Cylinder(.08f, .5f, .03f, 10).At(0, .75f, 0).Ball(.18f, .14f, .18f, 3));
    private static readonly Model heap = new("Heap", kit => kit.Paint(Palette.Wood, .2f).At(0, 0, 0).Ball(1.1f, .7f, .9f, 5));

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var picture = Picture.Load("pictures/Cooking/strawberry.webp");
        var counting = set.Place<ScratchCountCollectableController>();
        counting.collectableController = set.Counter(picture, counted);
        counting.countCollectable = set.Place(ball.As<ExampleCountingCollectable>((one, parts) =>
        {
            // ExampleCountingCollectable looks for this material among its children when it
            // starts, and paints it.
            parts.Thing.Children[0].Add<VantroPlasticMaterial>();
            one.arrow = parts.Add(arrow);
        }));

        var pot = set.Place(heap.As<ExampleGrowingBase>((ground, parts) =>
        {
            ground.startingAttachPoint = parts.Add<AttachPoint>("Ground", new(0, .65f, 0));
            ground.growingItemTemplates = [ExampleGrowingItem.Template];
        }), new(-6.4f, 0, 2));
        set.Place<ScratchGrowingItemController>().growingBases = [pot];

        var digger = set.Figure<MabboTottle>(Hobbins.Grandpa, new(6, 0, 0));
        var spade = set.Place(Toys.Paddle.As<DiggingProp>(), new(4.6f, 1.5f, -1));
        spade.holdPosition = HoldPosition.BothHands;
        spade.AddHandsOf(digger);
        // Looks for the same hold position that the spade was given above; First throws if the
        // figure has no such hand. With the spade attached, the mound's search can find this
        // digger.
        digger.AllInChildren<PropHoldPoint>().First(hand => hand.holdPosition == HoldPosition.BothHands).attachedItem = spade;
        var mound = set.Place(ExampleMound.Template, new(3, 0, 3));
        var way = mound.Get<DirtMoundTapPlayObject>()!;
        // The digger is the only one who can be called.
        way.tottles = [digger.Transform.Add<TapPlayTottleBehaviour>()];
        set.Place<ScratchDiggingMoundController>().diggingMoundTapPlay = way;

        set.Place(ball.As<TestMaterial>((test, parts) =>
        {
            parts.Thing.Children[0].Add<VantroPlasticMaterial>();
            test.decal = picture;
        }), new(-4, 0, -4.5f));
        // Needs no plastic material, since TestMaterial2 sets colour and picture on the renderer
        // itself.
        set.Place(ball.As<TestMaterial2>((test, _) => test.decal = picture), new(-2, 0, -4.5f));
    }

    private sealed class ExampleMound : AbstractMound
    {
        /// <summary>
        /// The mound stands about 4.2 from the digger, who therefore has to walk before he stops at
        /// 1.8.
        /// </summary>
        public static readonly Template<ExampleMound> Template = new("Mound", (mound, parts) =>
        {
            HeapUp(mound, parts, heap, Palette.Wood);
            parts.With<DirtMoundTapPlayObject>();
            parts.With<BaseSeekTapAction>(way => way.stoppingDistance = 1.8f);
        });

        /// <summary>
        /// The mound shows itself at once, without waiting for anything else in the scene.
        /// </summary>
        protected override void Start() => Reveal();
    }
}
