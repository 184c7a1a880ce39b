namespace Diorama;

/// <summary>What the darkroom knows of a toy: since when it looks the same, and where it rests.</summary>
internal sealed class Repose
{
    /// <summary>Counted in pictures.</summary>
    private const int patience = 30, mostPatience = 600;

    private int look, waits;
    private long since;

    /// <summary>The cast that it rests with, or the list of those who are coming there.</summary>
    public object? Place { get; set; }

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
