/*
 * Moves the viewfinder and measures what it covers. A drag follows the finger, while taps on the
 * glass or the screen end in MoveViewFinderToTarget; both paths clamp in screen coordinates, so
 * that a glass that fits stays wholly on the panel. The same projected rectangles tell
 * IsItemInsideViewFinder whether the item is held.
 */
namespace Mabbo.ZindlesHealthCheck;

// How it is led over the screen, and what it holds there.
public sealed partial class WhatsInsideViewFinder
{
    protected override void HandleDragBegin(Finger finger)
    {
        UserSearchingStarted = true;
        moveOnTapTween?.Kill();
        Sounds.Play(SFX.zuk_xray_ui_finder_moving_loop);
        base.HandleDragBegin(finger);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var camera = Camera.Main;
        Transform.Position = camera.ScreenToWorld(ClampScreenCenterToPanel(camera.WorldToScreen(Transform.Position) + new Vector3(finger.Moved, 0),
            Seen(panelSprite), Seen(viewFinderRenderer)));
    }

    protected override void HandleDragEnd(Finger finger) => Sounds.Stop(SFX.zuk_xray_ui_finder_moving_loop);

    protected override void HandleTap()
    {
        // A tap during a glide is dropped, so that no hiding place is passed over.
        if (IsDragging || moveOnTapTween is { IsPlaying: true } || !IsDraggable) return;
        Sounds.Play(SFX.zuk_xray_ui_ontap);
        if (CurrentItem == null || possibleItemsTransforms.Count == 0) return;
        // StartSearch sets the index to 0 and it moves on before use: three places are visited as
        // 1, 2, 0.
        possibleItemTransformIndex = (possibleItemTransformIndex + 1) % possibleItemsTransforms.Count;
        MoveViewFinderToTarget(possibleItemsTransforms[possibleItemTransformIndex].Transform.Position);
    }

    private void HandleXRayAreaTap(Finger finger)
    {
        if (!IsDraggable || !Transform.IsActive) return;
        MoveViewFinderToTarget(finger.Point);
        Sounds.Play(SFX.zuk_xray_ui_finder_moves_oneshot);
    }

    /// <summary>Glides until it covers, for the viewer, something behind it.</summary>
    private void MoveViewFinderToTarget(Vector3 targetWorldCenter)
    {
        UserSearchingStarted = true;
        var camera = Camera.Main;
        // Keeping its own depth, the viewfinder stops in front of the target instead of moving
        // into it.
        var target = camera.WorldToScreen(targetWorldCenter) with { Z = camera.WorldToScreen(Transform.Position).Z };
        moveOnTapTween?.Kill();
        moveOnTapTween = this.MoveTo(camera.ScreenToWorld(ClampScreenCenterToPanel(target, Seen(panelSprite), Seen(viewFinderRenderer))), glideSeconds);
    }

    /// <summary>
    /// Needs a CurrentItem: LateUpdate checks for one, and BreakOff stops Confirm before clearing
    /// it.
    /// </summary>
    private bool IsItemInsideViewFinder() => RectContainsRect(Seen(viewFinderRenderer), Seen(CurrentItem!.ItemRenderer));

    private static Area Seen(Renderer renderer) => WorldBoundsToScreenRect(renderer.Bounds);

    /// <summary>The back of the box, as it is seen.</summary>
    public static Area WorldBoundsToScreenRect(Bounds bounds)
    {
        var camera = Camera.Main;
        Vector2 a = camera.WorldToScreen(new(bounds.Least.X, bounds.Least.Y, bounds.Most.Z)).XY(), b = camera.WorldToScreen(bounds.Most).XY();
        // The corners may swap sides on the screen: (300, 100) and (200, 160) give low (200, 100)
        // and size (100, 60).
        return new(Vector2.Min(a, b), Vector2.Abs(b - a));
    }

    public static bool RectContainsRect(Area outer, Area inner) =>
        outer.Low.X <= inner.Low.X && outer.Low.Y <= inner.Low.Y && inner.High.X <= outer.High.X && inner.High.Y <= outer.High.Y;

    /// <summary>One that is larger than the panel goes where it likes.</summary>
    public static Vector3 ClampScreenCenterToPanel(Vector3 center, Area panelRect, Area viewFinderRect)
    {
        // A glass 80 wide on a panel from 100 to 500 keeps its centre between 140 and 460. If it
        // is too large either way, low passes high and the centre is returned as it came.
        Vector2 low = panelRect.Low + viewFinderRect.Size / 2, high = panelRect.High - viewFinderRect.Size / 2;
        return low.X > high.X || low.Y > high.Y ? center : new(Vector2.Clamp(center.XY(), low, high), center.Z);
    }
}
