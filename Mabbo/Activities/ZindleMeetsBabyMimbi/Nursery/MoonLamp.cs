/*
 * A lamp with a dull and a glowing moon under one pivot, of which one is shown at a time. A tap
 * flips IsOn, swaps the moons, swings the pivot and raises OnSwitched last, so that listeners
 * already read the new state.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A sleeping moon on a little table. A tap switches it on and off.</summary>
public sealed class MoonLamp : AbstractTappable
{
    public static readonly Template<MoonLamp> Template = new("Moon lamp", (lamp, parts) =>
    {
        parts.Add(Furniture.Stool(Palette.Pink, seat), yaw: 180);
        lamp.hanger = parts.Spot("Moon", new(0, seat, 0), yaw: 180);
        (lamp.dark, lamp.shining) = (parts.Add(Moon(glow: 0), under: lamp.hanger), parts.Add(Moon(glow: .8f), under: lamp.hanger));
        // Agrees with IsOn, which starts as true; the two must change together.
        lamp.dark.Active = false;
        parts.TouchBox(new(0, 1.2f, 0), new(1.8f, 2.5f, 1.4f));
    });

    /// <summary>
    /// Stool, pivot and Light follow this height; the touch box has numbers of its own.
    /// </summary>
    private const float seat = .95f;

    /// <summary>Where its light comes from.</summary>
    public static readonly Vector3 Light = new(0, seat + 1, -.8f);

    public Transform hanger, dark, shining;

    public event Action? OnSwitched;

    public bool IsOn { get; private set; } = true;

    /// <summary>
    /// The glow is handed to Shared beside the name, to tell the dark moon from the lit one.
    /// </summary>
    private static Model Moon(float glow) => Model.Shared("Moon lamp", glow, kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Cylinder(.4f, .16f, .06f, 24, 2).At(0, .1f, 0).Cylinder(.12f, .3f, .04f, 14);
        kit.Paint(0xFFDD7A, .5f, glow).At(0, .95f, 0, roll: 24).Extrude(Outline.Fillet(Outline.Crescent(.66f), .06f, 2, closed: true), .34f, .14f, 4);
        kit.Group(ModelKit.PlaceOf(new(-.3f, .9f, 0)), () => kit.AddFace(.19f, size: .95f, mood: FaceMood.Asleep));
    });

    protected override void HandleTap()
    {
        IsOn = !IsOn;
        (shining.Active, dark.Active) = (IsOn, !IsOn);
        Sounds.Play(IsOn ? SFX.vyb_lamp_light_on : SFX.vyb_lamp_light_off, this);
        hanger.BlendPunchRotation(new(0, 0, 14), seconds: 1.2f, vibrato: 4);
        OnSwitched?.Invoke();
    }
}
