namespace Diorama;

/// <summary>How far a toy has come to rest: it is drawn with every picture, is being drawn into the kept one, or is seen there.</summary>
internal enum Rest { None, Begins, IsSeen }

/// <summary>What the darkroom knows of a toy: since when it looks the same, and where it rests.</summary>
internal sealed class Repose
{
    /// <summary>Counted in pictures.</summary>
    private const int patience = 30, mostPatience = 600;

    private int look, waits;
    private long since;
    private (RestingCast? Cast, Rest State) now;

    /// <summary>What is seen in two scenes at once rests in one of them only.</summary>
    public Rest With(RestingCast cast) => now.Cast == cast ? now.State : Rest.None;

    public void Enter(RestingCast cast, Rest rest) => now = (cast, rest);
    public void Leave() => now = default;

    /// <summary>Whether it moves or looks different than with the last picture.</summary>
    /// <param name="isSeenThere">It has come to rest, and is seen there.</param>
    public bool HasStirred(int lookNow, long picture, bool isSeenThere)
    {
        if (lookNow == look) return false;
        // Whoever comes and goes with the beat of a song costs more in the kept picture than beside it.
        if (isSeenThere) waits = picture - since > mostPatience ? 0 : Math.Min(mostPatience, Math.Max(patience, waits) * 2);
        (look, since) = (lookNow, picture);
        return true;
    }

    /// <summary>It may come to rest now.</summary>
    /// <param name="isHidden">Behind the curtain nobody waits: most of what has just come stays where it is.</param>
    public bool IsCalm(long picture, bool isHidden) => picture - since > Math.Max(isHidden ? 0 : patience, waits);

    /// <summary>The more of the picture has to be made anew for somebody, the longer he stays out: who is touched once is soon touched again.</summary>
    /// <param name="share">Of the picture.</param>
    public void StayOut(float share) => waits = Math.Max(waits, (int)(share * mostPatience));
}
