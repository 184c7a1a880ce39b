/*
 * Builds the sign's template: a wooden board whose small picture can be tapped, and a card that
 * lies behind the picture when it is large. The template wires the renderers, touch handling and
 * card to one BuildAGreenhouseInspirationSign, which holds the state. Taps on the board go through
 * the tapping strategy, while a touch on the card calls the sign's MakeWay.
 */
using Mabbo.Touchables;
using SkiaSharp;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A board on a post with a roof like a nesting box; the picture of a house is pinned to it.</summary>
public static class GreenhouseSign
{
    /// <summary>The longer side of the picture on the board.</summary>
    public const float PICTURE = 2.9f;

    private const float middle = 4.3f, board = 3.6f;
    /// <summary>
    /// At 100 dots per unit the card measures 7.6 by 6 units.
    /// </summary>
    private const int dots = 100, cardWidth = 760, cardHeight = 600;

    private static readonly Model look = new("Greenhouse sign", kit =>
    {
        kit.Paint(Palette.Bark, .35f).At(0, 0, -.1f).Cylinder(.24f, 3.2f, .08f, 16, 2);
        kit.Paint(Palette.Wood, .4f).At(0, middle, 0).Extrude(Outline.RoundRect(board, board, .4f, 6), .3f, .1f, 3).Paint(Palette.White, .4f).At(0, middle, .12f).Extrude(Outline.RoundRect(board - .4f, board - .4f, .26f, 6), .14f, .03f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral, .55f).At(side * 1.04f, middle + board / 2 + .42f, .05f, roll: -side * 24).Box(2.5f, .3f, .9f, .13f, 3);
        kit.Paint(Palette.Sunflower, .6f).At(0, middle + board / 2 + .98f, .05f).Ball(.22f, 5);
    });

    private static readonly Sprite card = new(new Picture(cardWidth, cardHeight, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        // Each sheet covers the middle of the one before, so the order matters: what stays visible
        // is a rim of 22 dots, then one of 16. The corner radius shrinks with the edge, which
        // keeps the rims even around the corners.
        Sheet(0, 0x62BFF0);
        Sheet(22, 0xFFF8EC);
        Sheet(38, 0xE2F6F4);

        void Sheet(int edge, uint colour)
        {
            // The colours are given without alpha; unless it is filled in, they would be fully
            // transparent.
            paint.Color = new(colour | 0xff000000);
            canvas.DrawRoundRect(new(new(edge, edge, cardWidth - edge, cardHeight - edge), 90 - edge), paint);
        }
    }), dotsPerUnit: dots);

    public static readonly Template<BuildAGreenhouseInspirationSign> Template = new("Greenhouse sign", (sign, parts) =>
    {
        // The look is drawn facing +z and turned here to face -z, where the picture lies in front
        // of it at -.26.
        parts.Add(look, yaw: 180);
        parts.TouchBox(new(0, middle, 0), new(board, board + .4f, .6f));
        var strategy = parts.With<BuildAGreenHouseSignTappingStrategy>(tap => tap.inspirationSign = sign);
        StrategyTouchable.ForTaps(parts, strategy);
        sign.touchInput = parts.With<MabboTouchInput>(touch => touch.isDraggable = false);
        sign.signTransform = parts.Spot("On the sign", new(0, middle, -.26f));
        sign.inspirationSprite = parts.Add<SpriteRenderer>("Picture", new(0, middle, -.26f));
        // Keeps the picture drawn above the card, whose order is left as it is.
        sign.inspirationSprite.Order = 1;
        sign.screenBG = parts.Add<SpriteRenderer>("Card");
        (sign.screenBG.Sprite, sign.screenBG.Colour) = (card, sign.clearColor);
        sign.screenBG.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(card.Size, .1f), true));
        // Sign and card know each other; the card needs its sign before Awake runs, which reads
        // it.
        sign.card = sign.screenBG.Transform.Add<GreenhouseSignCard>(large => large.sign = sign);
    });
}

/// <summary>Behind the large picture. Any touch puts the picture back on its post, and nothing behind it feels the finger.</summary>
public class GreenhouseSignCard : AbstractTappable
{
    public BuildAGreenhouseInspirationSign sign;

    protected override void Awake()
    {
        base.Awake();
        // While the picture is small, the card must not catch touches meant for what is behind it.
        IsTouchable = sign.IsLarge;
    }

    protected override void HandleTap() => sign.MakeWay();

    // Small fingers wipe over it, too.
    protected override void HandleTouchEnd(Finger finger) => HandleTap();
}
