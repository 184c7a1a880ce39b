using R3;

namespace Mabbo;

/// <summary>Movements that every playset uses.</summary>
public static partial class MotionExtensions
{
    /// <summary>A hop on the spot with a swing about a direction, or about the way it looks.</summary>
    public static void Wobble(this IPart part, Vector3? direction = null)
    {
        var thing = part.Transform;
        // Still jumping home it would land beside its place, and askew.
        if (thing.Get<BaseProp>() is { IsOnWayHome: true }) return;
        Log.Note("wobble", thing.Name);
        thing.Hop(height: .4f, seconds: .5f);
        thing.BlendPunchRotation((direction ?? thing.Forward).Normalised() * 25, seconds: .5f);
    }

    /// <summary>Scenery answers a tap, long enough that one sees it at the edge of the picture, too.</summary>
    /// <param name="lean">How far it leans to each side, in degrees.</param>
    public static void Rock(this IPart part, float lean, float hop = 0)
    {
        part.BlendPunchRotation(new(0, 0, lean), seconds: 1.2f, vibrato: 4);
        if (hop > 0) part.Hop(hop, seconds: .5f);
    }

    /// <summary>A picture of the interface shakes its head.</summary>
    public static void Wobble(this RectTransform rect) => rect.PunchRotation(new(0, 0, 35), seconds: .6f, vibrato: 8, elasticity: .8f);
    public static void Wobble(this Image image) => image.Rect.Wobble();

    /// <summary>
    /// Up and down on top of whatever else moves it: however often it is tapped, it comes back to where it belongs. Whoever takes it meanwhile
    /// holds it straight.
    /// </summary>
    public static Tween Hop(this IPart part, float height, float seconds)
    {
        float last = 0;
        var place = part.Transform.Parent;
        return Tweens.Run(0, 1, seconds, t =>
        {
            float now = 4 * height * t * (1 - t);
            part.Transform.Position += Vector3.UnitY * (now - last);
            last = now;
        }, target: part).While(() => part.Transform.Parent == place);
    }
}

public static class TweenReactiveExtensions
{
    /// <summary>Gives the tween once when it ends, however it ends. Whoever stops listening kills it.</summary>
    public static Observable<T> ToObservable<T>(this T tween) where T : Tween => Observable.Create<T>(observer =>
    {
        tween.OnKill(() =>
        {
            observer.OnNext(tween);
            observer.OnCompleted();
        });
        return Disposable.Create(tween.Kill);
    });
}
