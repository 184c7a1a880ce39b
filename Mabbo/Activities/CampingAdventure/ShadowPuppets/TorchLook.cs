/*
 * Gives the torch its looks: the body and glass as models, a button with its portrait, and the
 * round light that falls on the cloth. Body and Lens stay separate models, so whoever puts a torch
 * together must set the glass at LENS above the body's origin, as the portrait does. The portrait
 * is built from both and so has to stay below them, since static fields are filled in order.
 */
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.CampingAdventure;

/// <summary>A fat plastic torch that stands on its end, and the light out of it.</summary>
internal static class TorchLook
{
    /// <summary>How high the glass is.</summary>
    public const float LENS = 1.02f;

    public static readonly Model Body = new("Torch", kit =>
    {
        kit.Paint(Palette.Coral, .7f).At(0, -.1f, 0).Drum(.135f, .95f, .05f, 20, 3);
        // The rim ends at .36 + .64 = 1.00, just under LENS at 1.02. Move one and the other must
        // follow, or the glass leaves its rim.
        kit.Paint(Palette.Sunflower, .7f).At(0, .36f, 0).Lathe(24, Outline.Fillet([new(.135f, 0), new(.2f, .08f), new(.42f, .42f), new(.42f, .6f), new(.34f, .64f)], .04f, 2, closed: false));
        kit.Paint(Palette.Teal, .7f).At(0, .23f, .13f).Box(.11f, .16f, .1f, .045f, 2);
    });

    public static readonly Model Lens = new("Torch glass", kit => kit.Paint(0xFFF3C4, .6f, glow: .9f).At(0, -.08f, 0).Ball(.35f, .14f, .35f, 6));

    private static readonly Snapshot portrait = Snapshot.CutOut("CampingAdventure/torch", set =>
    {
        var torch = set.Spot("Torch");
        set.Place(Body, under: torch, yaw: 180);
        set.Place(Lens, new(0, LENS, 0), under: torch);
        // The spot is tilted, not the models, so body and glass lean as one.
        torch.LocalEulerAngles = new(0, 0, -35);
    }, size: 256);

    /// <summary>Lights the torch from afar.</summary>
    public static Button Button(Canvas on)
    {
        var cap = on.Transform.Piece("button-tray", new(Style.BIG), Side.Lower, new(0, Style.EDGE));
        var sign = cap.Transform.Add("Torch picture").Add<Image>();
        (sign.Picture, sign.KeepsShape, sign.CatchesFingers) = (portrait.Picture, true, false);
        sign.Rect.Pin(Side.Middle, default, new(Style.SMALL));
        // The button sits on the cap and not on the picture, which lets fingers through.
        var button = cap.Transform.Add<Button>();
        button.Transform.Name = "Light the torch";
        return button;
    }

    /// <summary>The round light on the cloth.</summary>
    public static readonly Sprite Pool = new(new Picture(512, 512, canvas =>
    {
        // Four colours for the four stops below. The light fades mostly between .72 and .84 of the
        // radius, and is clear at 254 dots, before the picture's edge at 256, so no square shows.
        SKColor[] colours = [new(255, 206, 130, 120), new(255, 196, 116, 104), new(255, 176, 90, 30), new(255, 160, 70, 0)];
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(256, 256), 254, colours, [0, .72f, .84f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawPaint(light);
    }), dotsPerUnit: 62);

    public static readonly Material Shine = new Material("Sprite", "Torchlight") { Blending = Blending.Add }.With("_Color", Vector4.One);
}
