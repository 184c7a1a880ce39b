/*
 * Builds a lighthouse whose beam swings without end and, on a tap, grows and changes colour for a
 * moment. HandleTap starts Show, which runs ExtendLight out, waits, and runs it back. Extend sets
 * the beam's points and remembers its share of the full length, so a change can begin from
 * wherever the beam is.
 */
using Mabbo.Audio;

namespace Mabbo.BoatTrip;

/// <summary>Its beam always goes round; a tap makes it long and golden for a moment.</summary>
public class BoatTripLightHouse : AbstractTappable
{
    private const float shows = 3, changes = .5f, resting = .5f, turns = 2, length = 13;

    public static readonly Template<BoatTripLightHouse> Template = new("Lighthouse", (house, parts) =>
    {
        parts.Add(Lighthouse.Tower);
        house.lightTransform = parts.Spot("Lamp", new(0, 5.2f, 0), yaw: 90);
        house.lightRenderer = parts.Add<LineRenderer>("Beam", under: house.lightTransform);
        (house.lightRenderer.IsInWorld, house.lightRenderer.Width) = (false, new Curve((0, .5f), (1, 3.4f)));
        house.lightRenderer.Colours = [Colour.White.Fade(.75f), Colour.White.Fade(.3f), Colour.White.Fade(0)];
        house.lightRenderer.Colour = 0xFFF3C8;
        house.onTapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.bot_lighthouse_ontap);
        parts.TouchBox(new(0, 3, 0), new(2.6f, 6.6f, 2));
    });

    public LineRenderer lightRenderer;
    public Transform lightTransform;
    public Colour tappedColor = 0xFFEB04;
    public AudioPlayer onTapSFX;

    private Colour initialLightColor;
    private Routine? lightRoutine;
    private float extension;
    private bool isShowing;

    protected override void Awake()
    {
        base.Awake();
        initialLightColor = lightRenderer.Colour;
        Extend(resting);
    }

    /// <summary>
    /// Half a turn in 2 seconds, then back the same way.
    /// </summary>
    protected override void Start() => lightTransform.SpinBy(new(0, 180, 0), turns).Loops(-1, Loop.ThereAndBack);

    protected override void HandleTap()
    {
        // Taps are dropped until Show clears the flag.
        if (isShowing) return;
        isShowing = true;
        if (this.IsShown) onTapSFX.PlayAudio2D();
        StartRoutine(ref lightRoutine, Show());
    }

    private IEnumerator Show()
    {
        yield return ExtendLight(1, tappedColor);
        // Growing has used .5 of the 3 seconds, so 2.5 are left.
        yield return Wait.Seconds(shows - changes);
        // Cleared before the beam shrinks, so a tap in that last half second counts and lets it
        // grow again from its present length.
        isShowing = false;
        yield return ExtendLight(resting, initialLightColor);
    }

    private IEnumerator ExtendLight(float amount, Colour colour)
    {
        var (from, fromColour) = (extension, lightRenderer.Colour);
        return Utils.DoActionForDuration(changes, t =>
        {
            Extend(Motion.Lerp(from, amount, t));
            lightRenderer.Colour = Colour.Mix(fromColour, colour, t);
        });
    }

    private void Extend(float amount)
    {
        extension = amount;
        // One point for each of the three fading colours: at the resting share of .5 they lie at
        // 0, 3.25 and 6.5.
        lightRenderer.Points = [Vector3.Zero, new(0, 0, length * amount / 2), new(0, 0, length * amount)];
    }
}
