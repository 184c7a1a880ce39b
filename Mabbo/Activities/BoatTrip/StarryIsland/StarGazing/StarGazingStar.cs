/*
 * One star of a picture, with its face, its light and its size. WakeUp shows either the sleeping
 * or the smiling face, following IsConnected, while Highlight and ResetHighlight set colour, size
 * and turning. Two transforms share the scaling: Update pulses the star's own, and the body is
 * left to the tweens that grow, shrink and move it, so neither overwrites the other.
 */
using SkiaSharp;

namespace Mabbo.BoatTrip.StarGazing;

/// <summary>A star that sleeps until it is joined to others.</summary>
public class StarGazingStar : Component
{
    /// <summary>A soft round light, to be tinted.</summary>
    public static readonly Sprite Halo = new(new(128, 128, canvas =>
    {
        // The light is even up to .2 of the radius, weaker at .5 and gone at the rim, so the disc
        // shows no edge.
        SKColor[] outwards = [new(0xB0FFFFFF), new(0x38FFFFFF), new(0x00FFFFFF)];
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(64, 64), 64, outwards, [.2f, .5f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(64, 64, 64, light);
    }), dotsPerUnit: 48);

    public static readonly Template<StarGazingStar> Template = new("Star", (star, parts) =>
    {
        star.body = parts.Spot("Body");
        star.spriteRenderer = parts.Add(Toys.SkyStar(FaceMood.Asleep), yaw: 180, under: star.body).Get<MeshRenderer>()!;
        star.awakeRenderer = parts.Add(Toys.SkyStar(FaceMood.Smiling), yaw: 180, under: star.body).Get<MeshRenderer>()!;
        star.glowRenderer = parts.Add<SpriteRenderer>("Glow", new(0, 0, .25f), under: star.body);
        star.glowRenderer.Sprite = Halo;
        star.body.CastNoShadow();
    });

    private const float rotationSpeed = .045f, colourTime = .5f, glowAlpha = .25f, darkSize = .8f, litSize = 1.1f;

    /// <summary>Asleep it is bluish; once joined it stays warm.</summary>
    public Colour defaultColor = 0xC9D4FF, joinedColor = 0xFFEFB0, defaultGlow = Colour.Hex(0xC9D4FF, .08f);
    public float amountMultiplier = .1f, minSize = .42f, maxSize = .5f;
    public MeshRenderer spriteRenderer, awakeRenderer;
    public SpriteRenderer glowRenderer;
    /// <summary>Grows and shrinks as the star comes and goes.</summary>
    public Transform body;

    private float highlightMultiplier = darkSize, scaleAmount;
    private Routine? turning;

    public bool IsConnected { get; private set; }

    protected override void Awake() => WakeUp(false);
    /// <summary>
    /// A random start keeps the stars from pulsing in step.
    /// </summary>
    protected override void Start() => scaleAmount = Dice.Value;

    protected override void Update()
    {
        // The size swings between .42 and .5 before the multiplier: an unlit star goes from .336
        // to .4, a lit one from .462 to .55. At .1 a second each way takes .8 seconds.
        Transform.LocalScale = new((minSize + Motion.PingPong(scaleAmount, maxSize - minSize)) * highlightMultiplier);
        scaleAmount += Time.StepSeconds * amountMultiplier;
    }

    /// <summary>It is lit: the next line begins here.</summary>
    public void Highlight(Colour glow)
    {
        // The controller may light a star that is lit already; its turning then goes on and isn't
        // started twice.
        if (turning is not { IsRunning: true }) StartRoutine(ref turning, Turn());
        highlightMultiplier = litSize;
        Shine(glow, glow.Fade(glowAlpha));
    }

    public void ResetHighlight()
    {
        turning?.Stop();
        highlightMultiplier = darkSize;
        // Reads IsConnected, so SetConnected has to come first for the right colour.
        Shine(IsConnected ? joinedColor : defaultColor, defaultGlow);
    }

    /// <summary>
    /// Only the body is switched, so the star itself stays active and keeps its pulse and its
    /// place.
    /// </summary>
    public void ToggleVisible(bool visible) => body.Active = visible;

    public void SetConnected(bool connected = true)
    {
        IsConnected = connected;
        WakeUp(connected);
    }

    /// <summary>The picture is complete.</summary>
    public void Dance(float delay) => body.LocalJumpTo(Vector3.Zero, .5f, 2, 1.1f).Delay(delay);

    private void WakeUp(bool awake)
    {
        awakeRenderer.Transform.Active = awake;
        spriteRenderer.Transform.Active = !awake;
    }

    private void Shine(Colour colour, Colour glow)
    {
        // Both faces are tinted though one is hidden, so the colour is right whenever WakeUp swaps
        // them.
        spriteRenderer.ColourTo(colour, colourTime, Ease.InOutCirc);
        awakeRenderer.ColourTo(colour, colourTime, Ease.InOutCirc);
        glowRenderer.ColourTo(glow, colourTime, Ease.InOutCirc);
    }

    private IEnumerator Turn()
    {
        while (true)
        {
            Transform.LocalRotation *= Motion.Euler(0, 0, rotationSpeed);
            yield return Wait.NextStep;
        }
    }
}
