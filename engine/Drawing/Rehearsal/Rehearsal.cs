using System.Diagnostics;

namespace Diorama;

/// <summary>
/// Behind the curtain a scene is drawn as if it were seen, so that nothing has to be made for the first time when the curtain opens. Only what was
/// never drawn is drawn there, and each time only as much as does not hold up the loading picture.
/// </summary>
internal sealed class Rehearsal(Gpu gpu)
{
    private const int milliseconds = 15, pause = 5, mostWait = 40, timesOnceAwake = 2;

    private Scene? waking;
    private long next, last, end;
    private int left;
    private bool isOn, hasDrawn;

    /// <summary>The interface hides all else.</summary>
    public static bool IsCurtainClosed => Interfaces.CoverAll;

    /// <summary>All is drawn as if it were seen, but hardly a pixel of it.</summary>
    public void KeepToCorner() => gpu.KeepTo((0, 0, 4, 4));

    /// <summary>The last one did not get through.</summary>
    public bool HasLeftOut { get; private set; }

    /// <summary>Nothing behind the curtain still has to be drawn for the first time, and what rests has settled; for that nobody waits long.</summary>
    public bool IsOver => !IsCurtainClosed || waking == null && !HasLeftOut && (left == 0 || gpu.Pictures > last);

    /// <summary>The scene will wake with the next steps. To wake takes as long as a picture may: only the next one shows it.</summary>
    public void Await(Scene scene) => waking = scene;

    public void Forget(Scene scene)
    {
        if (waking == scene) waking = null;
    }

    /// <summary>Whether the scene is to be drawn with this picture. What nobody sees is drawn now and then.</summary>
    public bool IsCalled()
    {
        bool isWaking = waking != null;
        if (waking is { IsAwake: true }) (waking, left, last) = (null, timesOnceAwake, gpu.Pictures + mostWait);
        return !IsCurtainClosed || !isWaking && !(IsOver && gpu.Pictures < next);
    }

    /// <param name="isSettled">All who rest have come to rest.</param>
    public void HandlePlayed(bool isSettled)
    {
        next = gpu.Pictures + pause;
        if (left > 0 && !HasLeftOut && isSettled) left--;
    }

    /// <summary>From here on only what was never drawn is drawn, at least one thing; the rest is left out when time is up.</summary>
    public void Begin()
    {
        (isOn, hasDrawn, HasLeftOut) = (true, false, false);
        end = Stopwatch.GetTimestamp() + milliseconds * Stopwatch.Frequency / 1000;
    }

    public void End() => isOn = false;

    /// <summary>Whether something is left out, since it was drawn before or there is no more time.</summary>
    public bool Skips(bool isKnown)
    {
        if (!isOn) return false;
        if (isKnown) return true;
        if (hasDrawn && Stopwatch.GetTimestamp() > end) return HasLeftOut = true;
        hasDrawn = true;
        return false;
    }
}
