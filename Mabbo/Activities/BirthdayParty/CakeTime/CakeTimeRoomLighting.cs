/*
 * Fades two things apart from each other, the darkness over the room and the glow of the candle,
 * each with its own routine field. IsLightOn guards the darkness and flips before the fade has
 * run, so a second call in the same direction does nothing. The glow has no such guard: each call
 * starts a fade from the strength it has now.
 */
namespace Mabbo.BirthdayParty;

/// <summary>The lights of the room: when they are out, the candle alone lights up the faces.</summary>
public sealed class CakeTimeRoomLighting : Component
{
    private const float dark = .5f, darkSeconds = .5f, glowSeconds = .1f;

    public Darkness group;
    public Glow candleGlow;
    public Mood daylight, candlelight;

    private Routine? lightRoutine, glowRoutine;

    public bool IsLightOn { get; private set; } = true;

    protected override void Start()
    {
        group.Alpha = candleGlow.Strength = 0;
        group.Enabled = false;
    }

    public void TurnOffLights()
    {
        if (!IsLightOn) return;
        IsLightOn = false;
        group.Enabled = true;
        Scene.Dissolve(candlelight, darkSeconds);
        StartRoutine(ref lightRoutine, SetDarkness(dark, null));
    }

    public void TurnOnLights()
    {
        if (IsLightOn) return;
        IsLightOn = true;
        Scene.Dissolve(daylight, darkSeconds);
        // The group goes off only once the fade has reached 0; earlier, the darkness would vanish
        // in one step.
        StartRoutine(ref lightRoutine, SetDarkness(0, () => group.Enabled = false));
    }

    public void ShowCandleLight() => StartRoutine(ref glowRoutine, SetGlow(1));
    public void HideCandleLight() => StartRoutine(ref glowRoutine, SetGlow(0));

    private IEnumerator SetDarkness(float value, Action? onComplete)
    {
        // Starting from the present alpha keeps a change halfway from jumping: from .25 towards
        // .5, t = .5 gives .375. The clamp stops a t above 1 from overshooting.
        float start = group.Alpha;
        yield return Utils.DoActionForDuration(darkSeconds, t => group.Alpha = float.Lerp(start, value, Math.Clamp(t, 0, 1)));
        onComplete?.Invoke();
    }

    private IEnumerator SetGlow(float value)
    {
        float start = candleGlow.Strength;
        yield return Utils.DoActionForDuration(glowSeconds, t => candleGlow.Strength = float.Lerp(start, value, Math.Clamp(t, 0, 1)));
    }
}
