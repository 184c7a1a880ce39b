/*
 * Draws a bottle and its contents as two flat sprites and animates them on the panel. Both sprites
 * come from one glass snapshot with the same height and pivot, so the smoothie lies exactly over
 * the glass. Awake records the resting place and switches the object off, Show drops the empty
 * bottle in, Fill raises the level, and Hide switches it off again.
 */
using Mabbo.Cooking;
using SkiaSharp;

namespace Mabbo.ShoppingTrip;

/// <summary>The flat bottle of the smoothie panel: it drops in from above when all is mixed, and is filled.</summary>
public sealed class SmoothieBottle2D : Component
{
    private const float height = .98f, dropping = 1.5f, bounce = 1;
    /// <summary>Where the smoothie ends and begins, as parts of the bottle's height from its foot.</summary>
    private const float surface = .655f, ground = .035f;

    private static readonly Snapshot glass = Snapshot.CutOut("ShoppingTrip/smoothie-bottle", DrinkVessel.Bottle, size: 560, yaw: 180);

    public static readonly Template<SmoothieBottle2D> Template = new("Bottle on the panel", (bottle, parts) =>
    {
        (bottle.spriteBehindRenderer, bottle.spriteFrontRenderer) = (parts.Add<SpriteRenderer>("Glass"), parts.Add<SpriteRenderer>("Smoothie"));
        (bottle.spriteBehindRenderer.Order, bottle.spriteFrontRenderer.Order) = (4, 5);
    });

    public SpriteRenderer spriteFrontRenderer, spriteBehindRenderer;

    private Vector3 basePosition;
    private Tween? filling;

    public static Sprite Glass => Larder.Flat(glass.Picture, height, pivot: new(.5f, 0));

    /// <summary>What is seen of a smoothie in the bottle, with its froth.</summary>
    public static Sprite SmoothieIn(Colour main, Colour froth)
    {
        var bottle = glass.Picture;
        return Larder.Flat(new(bottle.Width, bottle.Height, canvas =>
        {
            // Picture rows count downwards, so the parts measured from the foot are subtracted
            // from 1: the surface lies at .345 of the height and the ground at .965.
            float width = bottle.Width, top = bottle.Height * (1 - surface), bottom = bottle.Height * (1 - ground), bulge = width * .07f;
            using var belly = Between(top, bottom);
            using var band = Between(top, top + bottle.Height * .075f);
            using var paint = new SKPaint { IsAntialias = true };
            Draw(belly, main);
            Draw(band, froth);

            // Seen from a little above, every level of it bulges downwards.
            SKPath Between(float from, float to)
            {
                using var way = new SKPathBuilder();
                way.MoveTo(0, from);
                // A quadratic curve reaches only halfway to its control point, so twice the bulge
                // there lowers the middle by exactly one bulge.
                way.QuadTo(width / 2, from + bulge * 2, width, from);
                way.LineTo(width, to);
                way.QuadTo(width / 2, to + bulge * 2, 0, to);
                way.Close();
                return way.Detach();
            }

            // One row of the colour matrix: a channel becomes the pixel's weighted brightness
            // times the colour's share. The weights add up to 1.15, so bright glass comes out
            // lighter than the colour itself. Alpha has its own row and is kept.
            static float[] Lit(float share) => [share * .4f, share * .5f, share * .25f, 0, 0];

            void Draw(SKPath where, Colour colour)
            {
                canvas.Save();
                canvas.ClipPath(where, antialias: true);
                // The light on the glass, without its own blue.
                paint.ColorFilter = SKColorFilter.CreateColorMatrix([.. Lit(colour.R), .. Lit(colour.G), .. Lit(colour.B), 0, 0, 0, 1, 0]);
                bottle.Show(pixels => canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default, paint));
                canvas.Restore();
            }
        }), height, pivot: new(.5f, 0));
    }

    protected override void Awake()
    {
        basePosition = Transform.LocalPosition;
        Transform.Active = false;
    }

    /// <summary>Empty as yet.</summary>
    public void Show(Sprite front, Sprite behind)
    {
        (spriteFrontRenderer.Sprite, spriteBehindRenderer.Sprite) = (front, behind);
        // A filling still running from an earlier round would overwrite the zero level set next.
        filling?.Kill();
        SetLevel(0);
        var above = Utils.ScreenTopPosition(Camera.Main, Transform);
        // Only the height is taken from the top of the screen, converted to the parent's space
        // because the jump runs in local coordinates; without a parent, world and local are the
        // same.
        Transform.LocalPosition = basePosition with { Y = Transform.Parent?.ToLocal(above).Y ?? above.Y };
        Transform.Active = true;
        Tween.KillAll(this);
        this.LocalJumpTo(basePosition, bounce, count: 1, dropping);
    }

    public void Fill(float seconds) => filling = Tweens.Run(0, 1, seconds, SetLevel, Ease.Linear, this);

    public void Hide() => Transform.Active = false;

    private void SetLevel(float level)
    {
        // An almost empty smoothie is hidden rather than drawn as a sliver, and the scale stops at
        // .01 so that it never becomes zero.
        spriteFrontRenderer.Enabled = level > .01f;
        spriteFrontRenderer.Transform.LocalScale = new(1, MathF.Max(level, .01f), 1);
    }
}
