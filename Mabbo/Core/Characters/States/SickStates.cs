namespace Mabbo.Tottle.States;

/// <summary>
/// Feels sick: the skin takes on another colour and gets its own back. It does so to the end, also when something else comes up meanwhile.
/// </summary>
public abstract class AbstractSickState(ITottleState nextState, Colour sickColor, IEnumerable<AbstractSickState.Skin> skin,
    ParticleSystem? optionalSickBubbles, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(new("Sick", "Sick", Sitting: "Sitting-Sick", LooksAround: false), nextState, doOnComplete, doAlways)
{
    /// <summary>Something whose colour can be read and changed.</summary>
    public readonly record struct Skin(object Part, Func<Colour> Read, Action<Colour> Write);

    /// <summary>Knows the healthy colours while they are faded, also for somebody who gets sick again meanwhile.</summary>
    private sealed class Complexion : Component
    {
        private readonly Dictionary<object, Colour> own = [];
        private Routine? fade;

        public Colour OwnOf(Skin part) => fade is { IsRunning: true } && own.TryGetValue(part.Part, out var colour) ? colour : own[part.Part] = part.Read();
        public void Fade(IEnumerator colours) => StartRoutine(ref fade, colours);
    }

    private (Skin Skin, Colour Own)[] parts = [];

    protected override void HandleEnter()
    {
        base.HandleEnter();
        var complexion = tottle.Get<Complexion>() ?? tottle.Transform.Add<Complexion>();
        parts = [.. skin.Select(part => (part, complexion.OwnOf(part)))];
        complexion.Fade(ChangeColour(duration / 2));
        if (optionalSickBubbles == null) return;
        optionalSickBubbles.Stop();
        optionalSickBubbles.Duration = duration;
        optionalSickBubbles.Play();
    }

    protected override void HandleExit()
    {
        optionalSickBubbles?.Stop();
        base.HandleExit();
    }

    private IEnumerator ChangeColour(float seconds)
    {
        yield return Utils.DoActionForDuration(seconds, t => Blend(part => part.Own, _ => sickColor, t));
        var now = parts.ToDictionary(part => part.Skin.Part, part => part.Skin.Read());
        yield return Utils.DoActionForDuration(seconds, t => Blend(part => now[part.Skin.Part], part => part.Own, t));
    }

    private void Blend(Func<(Skin Skin, Colour Own), Colour> from, Func<(Skin Skin, Colour Own), Colour> to, float t)
    {
        foreach (var part in parts) part.Skin.Write(Colour.Mix(from(part), to(part), Math.Clamp(t, 0, 1)));
    }
}

/// <summary>Tints whatever is drawn.</summary>
public class SickState(ITottleState nextState, Colour sickColor, IEnumerable<Renderer> renderers, ParticleSystem? optionalSickBubbles = null,
    Action? doOnComplete = null, Action? doAlways = null)
    : AbstractSickState(nextState, sickColor, renderers.Select(part => new Skin(part, () => part.Colour, colour => part.Colour = colour)), optionalSickBubbles,
        doOnComplete, doAlways);

/// <summary>Tints plastic that keeps its own colour.</summary>
public class SickStateVantroPlastic(ITottleState nextState, Colour sickColor, IEnumerable<VantroPlasticMaterial> materials,
    ParticleSystem? optionalSickBubbles = null, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractSickState(nextState, sickColor, materials.Select(part => new Skin(part, () => part.Color, colour => part.Color = colour)), optionalSickBubbles,
        doOnComplete, doAlways);
