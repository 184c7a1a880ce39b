/*
 * Builds a lollipop whose swirl picture and food colours are chosen anew whenever it is enabled.
 * The template prepares both lists from the same tastes in the same order, so the one index drawn
 * in OnEnable fits both. Being measured, timed out or made ready for listening ends in a turn
 * through TurnOnTheSpot, which ties the tween to the place where it began. Measuring also shuts
 * out touches until that tween is gone.
 */
using SkiaSharp;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>A lollipop for the brave. Each that comes out of the cupboard tastes of something else.</summary>
public class LollipopProp : AttachPointAdjustedBaseProp, ITimeOutHandler
{
    private const float radius = .46f, middle = 1.12f, turning = 2;

    /// <summary>
    /// Ground colour first, arms second. The position in this list is the index that OnEnable
    /// draws, and both derived lists keep its order.
    /// </summary>
    private static readonly (uint, uint)[] tastes =
        [(Palette.Berry, Palette.White), (Palette.Sunflower, Palette.Coral), (Palette.Sky, Palette.Butter), (Palette.Lavender, Palette.Pink)];

    private static readonly Model look = new("Lollipop", kit =>
    {
        kit.Paint(Palette.White).At(0, .4f, 0).Capsule(.06f, .85f, 4);
        // Sits just below the sweet: 1.12 - .46 - .03 = .63.
        kit.Paint(Palette.Teal).At(0, middle - radius - .03f, .05f).Ball(.09f, 3);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .17f, middle - radius - .02f, .04f, roll: side * 20).Ball(.15f, .09f, .06f, 3);
    });

    /// <summary>
    /// The print spans the whole disc, mirrored on both axes: x = .46 gives 0, the middle .5 and x
    /// = -.46 gives 1.
    /// </summary>
    private static readonly Model candy = new("Candy", kit => kit.Printed((p, _) => new(.5f - p.X / (2 * radius), .5f - p.Y / (2 * radius)))
        .Paint(Palette.White, .9f).At(0, 0, 0).Extrude(Outline.Circle(radius, 36), .26f, .12f, 5));

    public static readonly Template<LollipopProp> Template = new("Lollipop", (lollipop, parts) =>
    {
        var held = parts.Spot("Held");
        parts.Add(look, under: held);
        var sweet = parts.Add(candy, new(0, middle, 0), under: held);
        // Right below the sweet: held by the end of its stick, it would hide a face, the own one or that on the next chair.
        parts.With<InHand>(hand => (hand.look, hand.place) = (held, new(0, -.56f, 0)));
        lollipop.decorationRenderers = [sweet.Get<Renderer>()!];
        lollipop.lollipopTextures = [.. tastes.Select(taste => Swirl(taste.Item1, taste.Item2))];
        // Flattened in pairs, so taste 2 has its colours at 4 and 5.
        lollipop.foodParticleColors = [.. tastes.SelectMany(taste => new Colour[] { taste.Item1, taste.Item2 })];
        lollipop.food = parts.With<Food>(food => (food.numBitesRequiredToConsume, food.edible) = (3, sweet));
        // Reaches from 0 to 1.7, a little over the upper edge of the sweet at 1.12 + .46 = 1.58.
        parts.TouchBox(new(0, .85f, 0), new(1.1f, 1.7f, .8f));
        (lollipop.tapAudioID, lollipop.returnToOriginAudioID) = (SFX.zuk_lollipop_ontap, SFX.zuk_lollipop_returns);
        (lollipop.holdPosition, lollipop.dragRotation) = (HoldPosition.EitherHand, new(0, 180, 0));
    });

    public List<Picture> lollipopTextures = [];
    /// <summary>Two for each look.</summary>
    public List<Colour> foodParticleColors = [];
    public List<Renderer> decorationRenderers = [];
    public Food food;

    public override float Height => 1;

    private static Picture Swirl(uint one, uint other)
    {
        const int size = 128, arms = 5;
        var picture = new Picture(size, size) { Name = "swirl" };
        picture.Paint(canvas =>
        {
            // The highest byte is the alpha, and setting it makes the colour opaque whatever the
            // palette value holds there.
            canvas.Clear(new SKColor(one | 0xFF000000));
            using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(other | 0xFF000000) };
            for (int arm = 0; arm < arms; arm++)
            {
                using var shape = new SKPathBuilder();
                // Out along one edge and back along the other, so the outline runs round without
                // crossing itself. Half a step of the five arms is 36 degrees, which leaves as
                // much ground colour between two arms.
                shape.AddPoly([.. Edge(arm), .. Edge(arm + .5f).Reverse()], close: true);
                using var path = shape.Detach();
                canvas.DrawPath(path, paint);
            }
        });
        return picture;

        static IEnumerable<SKPoint> Edge(float arm) => Enumerable.Range(0, 25).Select(i =>
        {
            // The last point, i = 24, lies .72 * 128 = 92 pixels from the middle, just beyond the
            // corners at about 90.5, so the arms leave no bare rim. On the way out they twist by
            // 2.64 radians.
            var point = new Vector2(size / 2) + i * .03f * size * Outline.Angle(arm * MathF.Tau / arms + i * .11f);
            return new SKPoint(point.X, point.Y);
        });
    }

    protected override void Awake()
    {
        base.Awake();
        // On the scales this is .08 of the half circle, about 14 degrees.
        mass.Value = .08f;
    }

    protected override void OnEnable()
    {
        // Needs at least one taste, with the pictures and two colours for each already filled in:
        // taste 1 takes picture 1 and colours 2 and 3.
        int taste = Dice.Range(0, lollipopTextures.Count);
        foreach (var part in decorationRenderers) part.Set("_MainTex", lollipopTextures[taste]);
        (food.color1, food.color2) = (foodParticleColors[2 * taste], foodParticleColors[2 * taste + 1]);
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        // In a hand or on its way home something else moves it, so the twist is left out there.
        if (AttachPoint is not PropHoldPoint && !IsOnWayHome) this.BlendPunchRotation(new(0, 0, 14), seconds: .6f, vibrato: 6);
    }

    public override void HandleMeasured()
    {
        IsTouchable = false;
        // Touch comes back when the tween is killed rather than after a set time, so a turn that
        // is cut short does not leave the lollipop dead to fingers.
        TurnOnTheSpot(this.PunchRotation(new(0, 180, 0), turning, vibrato: 2, elasticity: .5f)).OnKill(() => IsTouchable = true);
    }

    public void HandleTimeOut()
    {
        // While it is still hidden in the cupboard there is nothing to show.
        if (Transform.IsActive) HandleMeasured();
    }

    public override void PrepareForAuscultation() => TurnOnTheSpot(this.PunchRotation(new(0, 20, 0), seconds: 1));

    /// <summary>Whoever takes it meanwhile holds it as he likes.</summary>
    private Tween TurnOnTheSpot(Tween turn)
    {
        // Remembered at the start, for the condition to compare with. A lollipop that hangs
        // nowhere has null here, and turns on as long as that stays so.
        var place = AttachPoint;
        return turn.While(() => AttachPoint == place);
    }
}
