/*
 * Draws a kennel twice, once empty and once with a puppy in its door, and swaps the two pictures
 * at each tap. The template makes both sprites beforehand, so a tap only exchanges them. One flag
 * remembers which is shown, and it must agree with the sprite that the template sets: both begin
 * with the empty kennel.
 */
using SkiaSharp;

namespace Mabbo.BirthdayParty;

/// <summary>A painting of a kennel. Who lives there? A tap calls the puppy out, and the next one sends it back.</summary>
public sealed class SecretPuppy : AbstractTappable
{
    private const int width = 320, height = 240;

    private static readonly Model frame = new("Frame", kit => kit.Paint(Palette.Tangerine).At(0, 0, -.1f).Extrude(Outline.RoundRect(2.4f, 1.9f, .24f, 4), .2f, .08f));

    public static readonly Template<SecretPuppy> Template = new("Painting", (painting, parts) =>
    {
        parts.Add(frame);
        painting.spriteRenderer = parts.Add<SpriteRenderer>("Canvas", new(0, 0, -.24f));
        // At 160 dots per unit the 320 by 240 picture measures 2 by 1.5 units, so the frame of 2.4
        // by 1.9 reaches .2 beyond it on each side. Both sprites need the same scale, or the
        // painting would change its size at a tap.
        painting.normalSprite = new(Paint(isOut: false), dotsPerUnit: 160);
        painting.spriteRenderer.Sprite = painting.normalSprite;
        painting.secretSprite = new(Paint(isOut: true), dotsPerUnit: 160);
        painting.spriteRenderer.OtherPictures = [painting.secretSprite.Picture];
    });

    public SpriteRenderer spriteRenderer;
    public Sprite normalSprite;
    public Sprite secretSprite;

    private bool isSecrectActive;

    protected override void HandleTap()
    {
        isSecrectActive = !isSecrectActive;
        spriteRenderer.Sprite = isSecrectActive ? secretSprite : normalSprite;
        Transform.BlendPunchRotation(new(0, 0, 8), seconds: .8f, vibrato: 5);
        Sounds.Play(SFX.ywj_paintings_wall, Transform);
    }

    /// <summary>
    /// Later shapes cover earlier ones, so the order runs from back to front. Both pictures share
    /// each step up to the door, so the kennel stays in place when they are swapped.
    /// </summary>
    private static Picture Paint(bool isOut) => new(width, height, canvas =>
    {
        using var pen = new SKPaint { IsAntialias = true };
        // Must come before Clear, which fills only what the clip leaves: the rounded corners stay
        // unpainted.
        canvas.ClipRoundRect(new(new(0, 0, width, height), 22), antialias: true);
        canvas.Clear(new(0xFFA9E0F8));
        Dot(0x8FD07E, 70, 330, 190);
        Dot(0xA5DA98, 260, 340, 170);
        Dot(Palette.Butter, 270, 46, 24);
        Fill(Palette.White, (78, 110), (242, 110), (242, 212), (78, 212));
        Fill(Palette.Coral, (58, 116), (160, 34), (262, 116));
        // The circle spans 118 to 202, just as wide as the rectangle below it, and together they
        // make an arched door.
        Dot(Palette.Cocoa, 160, 168, 42);
        Fill(Palette.Cocoa, (118, 168), (202, 168), (202, 212), (118, 212));
        if (isOut)
        {
            // Before the head, which then covers their inner edges.
            foreach (int side in new[] { -1, 1 }) Oval(Palette.Chestnut, 160 + side * 45, 156, 17, 34);
            Oval(0xF0CF9C, 160, 152, 42, 38);
            Oval(Palette.White, 160, 170, 24, 17);
            foreach (int side in new[] { -1, 1 })
            {
                Dot(Palette.Cocoa, 160 + side * 17, 144, 6.5f);
                Dot(Palette.White, 158 + side * 17, 141, 2.2f);
                Oval(0xF0CF9C, 160 + side * 24, 206, 15, 11);
            }
            Oval(Palette.Rose, 160, 182, 8, 9);
            Oval(Palette.Cocoa, 160, 162, 9, 6.5f);
        }
        else Dot(Palette.White, 160, 92, 9);

        void Dot(uint colour, float x, float y, float radius) => Oval(colour, x, y, radius, radius);

        void Oval(uint colour, float x, float y, float across, float up)
        {
            // The colours come without alpha, as 0x8FD07E does, and would be drawn fully
            // transparent without these bits.
            pen.Color = new(colour | 0xff000000);
            canvas.DrawOval(x, y, across, up, pen);
        }

        // Needs at least one corner, given in order around the shape; Close draws the last side.
        void Fill(uint colour, params (float X, float Y)[] corners)
        {
            pen.Color = new(colour | 0xff000000);
            using var line = new SKPathBuilder();
            line.MoveTo(corners[0].X, corners[0].Y);
            foreach (var (x, y) in corners[1..]) line.LineTo(x, y);
            line.Close();
            using var path = line.Detach();
            canvas.DrawPath(path, pen);
        }
    }) { Name = isOut ? "puppy" : "kennel" };
}
