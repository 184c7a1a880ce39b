/*
 * Flies one shooting star along a list of paths, taken in turn. SendStar puts the star on the
 * path's first point, switches it on and lets a tween carry it through the rest; when that
 * completes, the caller's callback runs and the star is switched off.
 */
using Mabbo.Audio;

namespace Mabbo.BoatTrip;

/// <summary>The way of a shooting star.</summary>
public sealed record StarPath(params Transform[] Path);

/// <summary>Sends a star across the sky, each time along another way.</summary>
public class ShootingStarController : Component
{
    private const float flightDuration = 8;

    public StarPath[] shootingStarPaths = [];
    public ShootingStar shootingStar;
    public Ease ease = Ease.Linear;
    public AudioPlayer? oneshotAudio;

    private int pathIndex;

    public void SendStar(Action? onComplete = null)
    {
        Vector3[] points = [.. GetStarPath().Path.Select(point => point.Position)];
        if (this.IsShown) oneshotAudio?.PlayAudio2D();
        // A flight still under way is finished first, so that its ending can't switch off the new
        // one.
        Tween.CompleteAll(shootingStar);
        shootingStar.Transform.Position = points[0];
        shootingStar.ToggleActive(true);
        shootingStar.MoveAlong(points[1..], flightDuration, ease).OnComplete(() =>
        {
            onComplete?.Invoke();
            shootingStar.ToggleActive(false);
        });
    }

    public StarPath GetStarPath()
    {
        // Needs at least one path. With three, the index goes 0, 1, 2, 0.
        var path = shootingStarPaths[pathIndex];
        pathIndex = (pathIndex + 1) % shootingStarPaths.Length;
        return path;
    }
}
