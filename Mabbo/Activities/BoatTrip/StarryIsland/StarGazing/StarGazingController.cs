/*
 * Keeps the state of the star game: the picture shown, the star that is lit and which stars are
 * joined. InitStargazing brings up the next picture and lights its first star. StarGazingInput
 * then passes finger positions to ValidatePosition, which moves the light and, when the last star
 * is joined, sets off the dance and the completion event. A star may be reached from any other, as
 * the picture's own lines aren't checked.
 */
namespace Mabbo.BoatTrip.StarGazing;

/// <summary>Shows one constellation after the other and knows which star is lit.</summary>
public class StarGazingController : Component
{
    public enum ValidationResult { Failed = 0, Succeeded = 1, Completed = 2 }

    private const float pointRadius = .35f, firstInvitation = 1.1f, danceDelay = .12f;

    public StarGazingConstellation[] levels = [];

    private readonly List<StarGazingStar> activeStar = [];
    private int currentLevelIndex;
    private StarGazingInput stargazingInput = null!;
    private Routine? invitation;

    public event Action? OnConstellationInit, OnConstellationComplete, OnStargazingInput;

    public StarGazingConstellation? CurrentLevel { get; private set; }
    /// <summary>The lit one: the line goes on from here.</summary>
    public StarGazingStar? CurrentStar { get; private set; }
    public bool IsStargazingInit { get; private set; }

    /// <summary>The share of stars that the child has joined.</summary>
    public float CompletionPercent => activeStar.Count == 0 ? 0 : activeStar.Count(star => star.IsConnected) / (float)activeStar.Count;

    protected override void Start() => stargazingInput = Get<StarGazingInput>()!;

    public void InitStargazing()
    {
        ActivateLevel();
        IsStargazingInit = true;
        // Raised after the picture is set up, so listeners can already read CurrentLevel.
        OnConstellationInit?.Invoke();
    }

    private void ActivateLevel()
    {
        // Must run before CurrentLevel is replaced, because it hides the picture found there.
        ResetLevel();
        CurrentLevel = levels[currentLevelIndex];
        currentLevelIndex = (currentLevelIndex + 1) % levels.Length;
        CurrentLevel.Reveal();
        activeStar.AddRange(CurrentLevel.Stars);
        foreach (var star in activeStar) star.SetConnected(false);
        CurrentStar = activeStar[0];
        // The first star counts as joined from the start: a picture of six begins at 1/6 and needs
        // five more.
        CurrentStar.SetConnected();
        // Comes after SetConnected, since the unlit colour depends on whether a star is joined.
        RestoreStarsColor();
        StartRoutine(ref invitation, Utils.DoAfter(firstInvitation, InviteToPlay));
    }

    public void ResetLevel()
    {
        activeStar.Clear();
        stargazingInput.ResetLevel();
        CurrentLevel?.Hide();
    }

    /// <summary>Lights the star at a place, if it is another one than the lit one, and moves the place into its middle.</summary>
    public ValidationResult ValidatePosition(ref Vector3 position)
    {
        // The lit star is ruled out before the search, so a finger resting on it doesn't join it
        // again at each step.
        if (!IsStargazingInit || CurrentStar == null || IsColliding(position, CurrentStar.Transform.Position, pointRadius)) return ValidationResult.Failed;
        foreach (var star in activeStar)
        {
            if (!IsColliding(position, star.Transform.Position, pointRadius)) continue;
            position = star.Transform.Position;
            // Read before SetConnected changes it. Going back to a joined star moves the light and
            // succeeds, but can't celebrate a second time.
            bool isNew = !star.IsConnected;
            CurrentStar = star;
            star.SetConnected();
            RestoreStarsColor();
            // The comparison is exact, because 6 / 6f is 1 without rounding. Completion is told by
            // the event; the result is still Succeeded.
            if (isNew && CompletionPercent == 1) Celebrate();
            return ValidationResult.Succeeded;
        }
        return ValidationResult.Failed;
    }

    private void Celebrate()
    {
        this.PlayFlat(SFX.rem_brick_starlight);
        // The dance runs through the stars in array order: in a picture of six the last one starts
        // .6 seconds after the first.
        for (int i = 0; i < activeStar.Count; i++) activeStar[i].Dance(i * danceDelay);
        OnConstellationComplete?.Invoke();
    }

    public static bool IsColliding(Vector3 point, Vector3 star, float radius) => Vector3.Distance(point, star) <= radius;

    public void RestoreStarsColor()
    {
        if (CurrentLevel == null) return;
        foreach (var star in CurrentLevel.Stars)
        {
            if (star == CurrentStar) star.Highlight(CurrentLevel.GlowColor);
            else star.ResetHighlight();
        }
    }

    /// <summary>Shows with a line where one could go on, but never into the child's own.</summary>
    public void InviteToPlay()
    {
        if (CurrentLevel == null || CurrentStar == null || stargazingInput.IsDragging) return;
        var stars = CurrentLevel.Stars;
        // The first star not yet joined, in array order. When all are joined it is the one after
        // the lit star, and after the last comes the first.
        var target = stars.FirstOrDefault(star => star != CurrentStar && !star.IsConnected) ?? stars[(Array.IndexOf(stars, CurrentStar) + 1) % stars.Length];
        stargazingInput.StartInviteToPlay(CurrentStar.Transform.Position, target.Transform.Position);
    }

    public void PreviewCurrent() => CurrentLevel?.Preview();

    public void FireStarGazingInputEvent() => OnStargazingInput?.Invoke();
}
