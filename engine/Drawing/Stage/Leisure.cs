namespace Diorama;

/// <summary>How much time pictures leave. What is only nice to have is left out where they come slowly, and comes back when there is room for it.</summary>
internal sealed class Leisure(bool isUnlimited)
{
    /// <summary>What a picture may take, in milliseconds, before it is late.</summary>
    public const double BEARABLE = 13;

    /// <summary>When usual pictures take longer than this there is no time left, and less than that before there is again.</summary>
    private const double tooLong = 19, shortAgain = 9;

    private double usual, lately;
    private float moving = 1;
    private bool hasTime = true, isShort;

    /// <summary>There is time for soft shadows and smooth edges.</summary>
    public bool HasTime => isUnlimited || hasTime;

    /// <summary>Pictures are late just now.</summary>
    public bool IsShort => !isUnlimited && isShort;

    /// <summary>What a picture usually leaves of the time that it has, in milliseconds.</summary>
    public double Left => BEARABLE - usual;

    public void HandleDrawn(double milliseconds)
    {
        usual += (milliseconds - usual) * .05;
        lately += (milliseconds - lately) * .3;
        isShort = lately > (isShort ? 12 : 22);
        hasTime = usual < (hasTime ? tooLong : shortAgain);
    }

    /// <summary>
    /// Comes before a picture is drawn. One in which nearly all begins to move takes much longer than those before it did: nobody waits until that has
    /// been found out.
    /// </summary>
    /// <param name="share">How much of the picture moves.</param>
    public void HandleMoving(float share)
    {
        const float nearlyAll = .75f, leap = .25f;
        if (share > nearlyAll && share - moving > leap) (usual, hasTime) = (Math.Max(usual, tooLong), false);
        moving = share;
    }

    /// <summary>A photograph is worth all the time that it takes.</summary>
    public void TakeTimeFor(Action work)
    {
        var before = (hasTime, isShort);
        (hasTime, isShort) = (true, false);
        work();
        (hasTime, isShort) = before;
    }
}
