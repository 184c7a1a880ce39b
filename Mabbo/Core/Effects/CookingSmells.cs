/*
 * Shows and hides a plume of three wisps by animating two things together: the alpha of its
 * renderer and the height of the pivot it hangs from. Awake makes it transparent and flat. Reveal
 * and Hide share one sequence and kill the running one first, so that two never pull at the same
 * values.
 */
namespace Mabbo.Effects;

/// <summary>A curl of good smell that rises from a pot or a cake.</summary>
public class CookingSmells : Component
{
    private static readonly Model plume = new("Cooking smell", kit =>
    {
        // Each wisp has its own place, phase and height, so they do not sway alike. For t from 0
        // to 1 the radius goes from about .046 through .115 near t = .47 to about .031.
        foreach (var (x, phase, height) in new[] { (-.55f, 0f, 1.7f), (0f, 2f, 2.3f), (.55f, 4f, 1.8f) })
            kit.Paint(Palette.White, .2f, .2f).At(0, 0, 0).Tube(ModelKit.Path(18, t => new(x + .16f * MathF.Sin(phase + t * 7), .2f + height * t, 0)), t => .10f * MathF.Sin(MathF.PI * (.1f + .85f * t)) + .015f, 9);
    });

    public static readonly Template<CookingSmells> Template = new("Cooking smells", (smells, parts) =>
    {
        smells.cookingSmellsPivot = parts.Spot("Plume");
        smells.cookingSmells = parts.Add(plume, under: smells.cookingSmellsPivot).Get<MeshRenderer>()!;
        smells.cookingSmells.Material = new Material("Plastic", "Cooking smell") { Blending = Blending.Cover }.LikePlastic();
    });

    /// <summary>Its height grows with the smell.</summary>
    public Transform cookingSmellsPivot;
    public MeshRenderer cookingSmells;

    private Sequence? sequence;

    public Material CookingSmellMaterial => cookingSmells.Material;

    protected override void Awake()
    {
        cookingSmells.Colour = cookingSmells.Colour with { A = 0 };
        SetHeight(0);
    }

    public void RevealCookingSmell(float targetAlpha, float duration)
    {
        sequence?.Kill();
        // The plume reaches full height in half the time the fade takes.
        sequence = new Sequence(this).Append(cookingSmells.FadeTo(targetAlpha, duration)).Join(cookingSmellsPivot.ScaleTo(Axis.Y, 1, duration * .5f));
    }

    public void HideCookingSmell(float targetAlpha, float duration)
    {
        sequence?.Kill();
        // Flattened only once the fade is over. A reveal that kills this sequence earlier finds
        // the height as it was and grows on from there.
        sequence = new Sequence(this).Append(cookingSmells.FadeTo(targetAlpha, duration)).Append(() => SetHeight(0));
    }

    private void SetHeight(float height) => cookingSmellsPivot.LocalScale = cookingSmellsPivot.LocalScale with { Y = height };
}
