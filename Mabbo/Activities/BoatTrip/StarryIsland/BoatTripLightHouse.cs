using Mabbo.Audio;

namespace Mabbo.BoatTrip;

/// <summary>Its beam always goes round; a tap makes it long and golden for a moment.</summary>
public class BoatTripLightHouse : AbstractTappable
{
    private static readonly Model beam = new("Beam", kit => kit.Paint(Palette.White, 0, 1).Tinted().At(0, 0, 0).Tube([new(0, 0, .3f), new(0, 0, 9)], t => .25f + .9f * t, 20, 0));

    public static readonly Template<BoatTripLightHouse> Template = new("Lighthouse", (house, parts) =>
    {
        parts.Add(Lighthouse.Tower);
        house.lightTransform = parts.Spot("Lamp", new(0, 5.2f, 0), yaw: 90);
        house.lightRenderer = parts.Add(beam, under: house.lightTransform).Get<MeshRenderer>()!;
        house.lightRenderer.Material = Material.Clear;
        house.lightRenderer.Colour = Colour.Hex(0xFFF3C8, .16f);
        house.onTapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.bot_lighthouse_ontap);
        parts.With<BoxCollider>(area => (area.Center, area.Size, area.IsTrigger) = (new(0, 3, 0), new(2.6f, 6.6f, 2), true));
    });

    private const float shows = 3, changes = .5f, resting = .5f;

    public Renderer lightRenderer;
    public Transform lightTransform;
    public Colour tappedColor = Colour.Hex(0xFFEB04, .3f);
    public AudioPlayer onTapSFX;

    private Colour initialLightColor;
    private Routine? lightRoutine;
    private bool isShowing;
    private float extension = resting;

    protected override void Awake()
    {
        base.Awake();
        initialLightColor = lightRenderer.Colour;
    }

    protected override void Start() => lightTransform.SpinBy(new(0, 180, 0), 2).Loops(-1, Loop.ThereAndBack);

    protected override void HandleTap()
    {
        if (isShowing) return;
        isShowing = true;
        if (this.IsShown) onTapSFX.PlayAudio2D();
        StartRoutine(ref lightRoutine, ExtendLight(1, tappedColor));
        StartRoutine(Utils.DoAfter(shows, () =>
        {
            StartRoutine(ref lightRoutine, ExtendLight(resting, initialLightColor));
            isShowing = false;
        }));
    }

    private IEnumerator ExtendLight(float amount, Colour colour)
    {
        var (from, fromColour) = (extension, lightRenderer.Colour);
        return Utils.DoActionForDuration(changes, t =>
        {
            extension = Motion.Lerp(from, amount, t);
            lightRenderer.Transform.LocalScale = new(1, 1, extension);
            lightRenderer.Colour = Colour.Mix(fromColour, colour, t);
        });
    }
}
