using Mabbo.Outfits;

namespace Mabbo.Effects;

/// <summary>Makes a figure muddy from its boots up, for three seconds.</summary>
public class MuddyMaterialsHelper : Component
{
    private const string tint = "_SecondaryTexColor";

    private static readonly BodyPart[] lowerHalf =
        [BodyPart.FootLeft, BodyPart.FootRight, BodyPart.LegLeft, BodyPart.LegRight, BodyPart.Hips, BodyPart.Skirt, BodyPart.Torso];

    /// <summary>What gets muddy; without any, the lower half of its figure.</summary>
    public List<Renderer> muddyRenderers = [];
    public Colour dirtcolor = Utils.ColorFromHex("5E5A41");
    /// <summary>How often the splashes are repeated across and up: the fewer, the larger they are.</summary>
    public Vector2 splashes = Vector2.One;
    public float fadeIn = .1f, persist = 2, fadeOut = 1;

    private Routine? change;

    /// <summary>The mud begins to go.</summary>
    public event Action? OnFadeOutStarted;

    protected override void Awake()
    {
        if (muddyRenderers.Count == 0 && Get<MeshRenderer>() is { Parts.Count: > 0 } figure)
            muddyRenderers.AddRange(lowerHalf.Select(part => figure.Parts[(int)part]));
    }

    // Hidden while it was muddy, it comes back clean.
    protected override void OnEnable()
    {
        if (change != null) Paint(dirtcolor.Fade(0));
        change = null;
    }

    public void Display() => Display(fadeIn, persist, fadeOut);
    public void Display(float fadeInDuration, float persistDuration, float fadeOutDuration) =>
        StartRoutine(ref change, Come(fadeInDuration, persistDuration, fadeOutDuration));

    public void FadeMud() => FadeMud(fadeOut);

    public void FadeMud(float fadeOutDuration)
    {
        OnFadeOutStarted?.Invoke();
        StartRoutine(ref change, FadeTo(dirtcolor.Fade(0), fadeOutDuration));
    }

    public void HideInstant()
    {
        StopRoutine(ref change);
        OnFadeOutStarted?.Invoke();
        Paint(dirtcolor.Fade(0));
    }

    private IEnumerator Come(float fadeInDuration, float persistDuration, float fadeOutDuration)
    {
        // Mud lies over whatever was printed there.
        foreach (var part in muddyRenderers)
        {
            part.Set("_SecondaryTex", Prints.Splashes);
            part.Set("_SecondaryTex_Scale", splashes);
        }
        yield return FadeTo(dirtcolor, fadeInDuration);
        yield return Wait.Seconds(persistDuration);
        FadeMud(fadeOutDuration);
    }

    private IEnumerator FadeTo(Colour target, float duration)
    {
        if (muddyRenderers.Count == 0) yield break;
        var start = muddyRenderers[0].GetColour(tint);
        if (start.A == 0) start = target.Fade(0);
        yield return Utils.DoActionForDuration(duration, t => Paint(Colour.Mix(start, target, t)));
    }

    private void Paint(Colour colour)
    {
        foreach (var part in muddyRenderers) part.Set(tint, colour);
    }
}
