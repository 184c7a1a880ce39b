/*
 * Brings the stars of one picture in and out. Reveal lets them grow from nothing and, once the
 * last in the array is full size, calls Preview, which draws a line for each connection and lets
 * it fade; Hide shrinks the stars and removes the lines still there. The hidden flag binds them:
 * while it is set, Preview draws nothing.
 */
namespace Mabbo.BoatTrip.StarGazing;

/// <summary>Two stars between which a faint line shows the child the picture.</summary>
public readonly record struct PreviewConnection(StarGazingStar firstStar, StarGazingStar secondStar);

/// <summary>A picture of stars. It grows in, shows for a moment how it is meant, and waits to be joined.</summary>
public class StarGazingConstellation : Component
{
    private const float previewDuration = 5, appearTime = 1;
    /// <summary>The last picture has faded by then.</summary>
    private const float emptySky = .35f;

    public StarGazingStar[] stars = [];
    public ITemplate<LineRenderer> previewLineRenderer;
    public Ease previewEase = Ease.OutBack;
    public PreviewConnection[] previewConnections = [];

    private readonly List<LineRenderer> previewLines = [];
    private bool hidden;

    public StarGazingStar[] Stars => stars;
    public Colour GlowColor { get; set; } = Colour.White;

    protected override void Start() => HideInEditor();

    public void HideInEditor()
    {
        foreach (var star in stars) star.ToggleVisible(false);
        hidden = true;
    }

    public void Unhide()
    {
        foreach (var star in stars) star.ToggleVisible(true);
        hidden = false;
    }

    public void Reveal()
    {
        Unhide();
        foreach (var star in stars)
        {
            // The last star takes 1.5 seconds and the others 1 to 3, so the preview may begin
            // while some still grow.
            bool isLast = star == stars[^1];
            // This also ends the shrinking begun by Hide, which would otherwise switch the star
            // off after it has come back.
            Tween.KillAll(star.body);
            // It may have left in the middle of its dance.
            (star.body.LocalPosition, star.body.LocalScale) = (Vector3.Zero, Vector3.Zero);
            var growth = star.body.ScaleTo(1, isLast ? 1.5f : Dice.Range(1f, 3f), previewEase).Delay(emptySky);
            if (isLast) growth.OnComplete(() => Preview());
        }
    }

    public void Hide()
    {
        hidden = true;
        foreach (var star in stars)
        {
            Tween.KillAll(star.body);
            // Switched off only when the shrinking is over, or it would vanish at once.
            star.body.ScaleTo(0, 1 + .5f * Dice.Value, Ease.OutExpo).OnComplete(() => star.ToggleVisible(false));
        }
        foreach (var line in previewLines) line.Transform.Destroy();
        previewLines.Clear();
    }

    public void Preview(ITemplate<LineRenderer>? template = null)
    {
        if (hidden) return;
        foreach (var (first, second) in previewConnections)
        {
            var line = Create(template ?? previewLineRenderer, under: Transform);
            line.Points = [first.Transform.Position, second.Transform.Position];
            line.Colour = Colour.White.Fade(0);
            previewLines.Add(line);
            // One second in, five out. Then the line leaves the list before it is destroyed, so
            // Hide won't destroy it again.
            line.FadeTo(1, appearTime, Ease.OutExpo).OnComplete(() => line.FadeTo(0, previewDuration, Ease.InExpo).OnComplete(() =>
            {
                previewLines.Remove(line);
                line.Transform.Destroy();
            }));
        }
    }
}
