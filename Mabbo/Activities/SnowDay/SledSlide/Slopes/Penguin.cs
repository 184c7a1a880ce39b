/*
 * Builds a penguin with a coloured scarf and makes it hop. Update watches the distance to the
 * moving sled and starts a hop once per approach, while a tap plays a sound and hops at once. Both
 * end in Hop, which moves only look; the penguin's own place, from which the distance is measured,
 * stays still.
 */
namespace Mabbo.SnowDay;

/// <summary>A penguin that watches the sleds. It hops for joy when one rushes past, and when a finger tickles it.</summary>
public class Penguin : AbstractTappable
{
    private static readonly Model model = new("Penguin", kit =>
    {
        kit.Paint(Palette.Navy, .4f).At(0, .82f, 0).Ball(.62f, .80f, .56f, 5).At(0, 1.66f, .02f).Ball(.50f, .46f, .47f, 5);
        kit.Paint(Palette.White, .3f).At(0, .74f, .24f).Ball(.44f, .60f, .47f, 6);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Navy, .4f).At(side * .68f, .98f, .02f, roll: side * 34).Ball(.11f, .42f, .22f, 3)
                .Paint(Palette.White, .3f).At(side * .16f, 1.66f, .30f).Ball(.24f, .27f, .24f, 5).Paint(Palette.Cocoa).At(side * .17f, 1.70f, .52f).Ball(.08f, .11f, .05f, 3)
                .Paint(Palette.White, .6f).At(side * .17f + .03f, 1.75f, .565f).Ball(.03f, 2).Paint(Palette.Pink, .2f).At(side * .29f, 1.53f, .49f).Ball(.07f, .045f, .04f, 2).Paint(Palette.Tangerine).At(side * .25f, .07f, .28f).Ball(.22f, .09f, .30f, 3);
        kit.Paint(Palette.Tangerine).At(0, 1.54f, .58f).Ball(.13f, .08f, .17f, 3);
    });

    private static Model Scarf(uint colour) => Model.Shared("Scarf of a penguin", colour, kit => kit.Paint(colour, .25f).At(0, 0, 0)
        .Tube(ModelKit.Ring(.50f, .46f, 1.30f), .13f, 8, 0).Tube([new(.26f, 1.28f, .46f), new(.32f, .98f, .62f), new(.33f, .72f, .66f)], .12f, 8, 2));

    /// <summary>Each has a scarf of another colour.</summary>
    public static Template<Penguin> With(uint scarf) => new("Penguin", (penguin, parts) =>
    {
        penguin.look = parts.Add(model);
        // Hung under look, so that the scarf hops and tilts with the body.
        parts.Add(Scarf(scarf), under: penguin.look);
        parts.TouchBox(new(0, 1.1f, 0), new(1.6f, 2.2f, 1.3f));
    });

    private const float sees = 7, height = .8f, seconds = .8f, latest = .35f;

    public Transform look;

    private bool isNear;

    protected override void Update()
    {
        bool wasNear = isNear;
        // A missing or waiting sled counts as not near, so a penguin beside the start cheers only
        // once the sled sets off.
        isNear = SledAndSlideSceneController.Instance is { sled: { IsWaiting: false } sled }
            && Vector3.Distance(sled.Transform.Position, Transform.Position) < sees;
        // Only the step from far to near counts, or a hop would start in each frame. The random
        // wait of up to .35 seconds keeps neighbours from hopping in step.
        if (isNear && !wasNear) StartRoutine(Utils.DoAfter(Dice.Range(0, latest), Hop));
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_jump, Transform);
        Hop();
    }

    private void Hop()
    {
        // A tap can come in the middle of a hop. Finishing the old moves first keeps two of them
        // from pulling at look together.
        Tween.CompleteAll(look);
        look.LocalJumpTo(Vector3.Zero, height, count: 2, seconds);
        look.PunchRotation(new(0, 0, Dice.Chance(.5f) ? 14 : -14), seconds, vibrato: 5);
    }
}
