/*
 * Builds a lamp from one stand and two shades in the same place, a dark one and a glowing one, of
 * which just one is to be seen once Start has run. Each tap swaps them, plays the matching sound
 * and shakes the lamp.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A floor lamp that a tap switches on and off.</summary>
public sealed class EntertainingMimbiLamp : AbstractTappable
{
    private static readonly Model stand = new("Lamp stand", kit => kit.Paint(Palette.Wood).At(0, 0, 0).Cylinder(.62f, .2f, .08f, 26, 2).Tube([new(0, .1f, 0), new(0, 3.9f, 0)], .1f, 10)
        .Paint(Palette.Sunflower).At(0, 2.2f, 0).Ball(.19f, 4));

    public static readonly Template<EntertainingMimbiLamp> Template = new("Lamp", (lamp, parts) =>
    {
        parts.Add(stand);
        lamp.dark = parts.Add(Shade(Palette.Teal, 0), new(0, 3.5f, 0));
        lamp.bright = parts.Add(Shade(0x5FD8C4, .55f), new(0, 3.5f, 0));
    });

    public Transform dark, bright;

    protected override void Start() => bright.Active = false;

    protected override void HandleTap()
    {
        // The bright shade itself is the memory of whether the lamp is on, so the two must change
        // together: with bright hidden, isOn becomes true, and dark goes as bright comes.
        bool isOn = !bright.Active;
        (bright.Active, dark.Active) = (isOn, !isOn);
        Sounds.Play(isOn ? SFX.vyb_lamp_light_on : SFX.vyb_lamp_light_off, this);
        Transform.BlendPunchRotation(new(0, 0, 4), seconds: .7f, vibrato: 5);
    }

    private static Model Shade(uint colour, float glow) => Model.Shared("Lamp shade", (colour, glow), kit => kit.Paint(colour, .3f, glow)
        .At(0, 0, 0).Lathe(32, Outline.Fillet([new(0, 0), new(1.02f, 0), new(.62f, 1.25f), new(0, 1.25f)], .12f, 3, closed: false))
        .Paint(Palette.White, .3f, glow * .8f).At(0, .08f, 0).Drum(1.02f, .14f, .05f, 32).At(0, 1.2f, 0).Drum(.66f, .12f, .05f, 28));
}
