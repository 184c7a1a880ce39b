using Mabbo.UI;

namespace Mabbo.Stickers;

/// <summary>
/// A page to decorate: a tray full of stickers at the top, a button that clears the page and, where there are several backgrounds, one that
/// turns to the next. The scene starts and ends the game and hears of all that the child does.
/// </summary>
public partial class StickerGame : Component
{
    /// <summary>Who invites the child when nothing happens.</summary>
    public enum TimeoutType { TrayOnly, PlacedStickerOnly, TrayAndPlacedStickers }

    public Image backgroundImage;
    public Button hooverButton, swapBGButton, toggleButton;
    /// <summary>Where there is none, the page is clear and the scene itself is seen and felt.</summary>
    public Picture?[] backgrounds = [];
    /// <summary>The camera before which the page is held; the main one if none is named.</summary>
    public Camera uiCamera;
    /// <summary>The page, and what lies over the tray while a sticker is pulled out.</summary>
    public RectTransform stickerContainer, stickerDragContainer;
    /// <summary>The area of the tray.</summary>
    public RectTransform uiRect;
    public Canvas gameCanvas;
    public StickerScrollViewController scrollView;
    public RectTransform arrowImage;
    public Group canvasGroup;
    /// <summary>What slides in and out.</summary>
    public RectTransform dispenserGroup;
    /// <summary>Where the page shows somebody's face: no sticker falls there by itself.</summary>
    public Vector2[] faces = [];
    /// <summary>Beds or rooms of the scene behind the page: there they fall by themselves, rather where nothing lies yet.</summary>
    public Transform[] places = [];
    /// <summary>There they fall when all of those are taken.</summary>
    public Transform[] sparePlaces = [];
    public TimeoutType timeoutType = TimeoutType.TrayAndPlacedStickers;
    public IStickerHoover stickerHooverObject;
    public Colour transparent = Colour.White.Fade(0);
    public Vector2 hiddenPanelPosition = new(0, 400), revealPosition, minimizedPostion = new(0, 210);

    private readonly List<Sticker> placedStickers = [];
    /// <summary>The sticker that has invited last.</summary>
    private Sticker? lastCaller;
    private float leftAt;
    private bool wasMinimized;

    public event DragHandler? OnStickerTouchBegin;
    public event DragHandler? OnStickerDragBegin;
    public event DragHandler? OnStickerDragEnd;
    public event Action<ITouchable>? OnStickerTap;
    public event Action<ITouchable>? OnStickerLongPressBegin;
    public event Action<Sticker>? OnStickerAdded;
    /// <summary>It may be said twice of the same one.</summary>
    public event Action<Sticker>? OnStickerRemoved;
    public event Action? OnStickersHoovered;
    /// <summary>With the number of the new background.</summary>
    public event Action<int>? OnBackgroundCycled;
    public event Action<StickerUIElement>? OnUIElementTapped;
    public event Action<Finger>? OnUIDragBegin;
    public event Action<Finger>? OnUIDragEnd;

    public Camera UICamera => uiCamera;
    public RectTransform StickerContainer => stickerContainer;
    public RectTransform DragContainer => stickerDragContainer;
    public RectTransform ScrollView => (RectTransform)scrollView.Transform;
    public Canvas Scaler => gameCanvas;
    public Canvas GameCanvas => gameCanvas;
    public RectTransform UIRect => uiRect;

    protected virtual string ClearAllStickersSFX => SFX.emb_hoover_oneshot;

    public bool AnyStickersIsDragging => placedStickers.Exists(sticker => sticker.IsDragging);
    public virtual bool AnyStickersPlaced => placedStickers.Exists(sticker => !sticker.IsBeingHoovered && !sticker.IsBeingThrown);

    protected override void Awake()
    {
        gameCanvas.Camera = uiCamera;
        hooverButton.OnClick += HooverStickers;
        toggleButton.OnClick += Toggle;
        arrowBaseScale = arrowImage.LocalScale;
        dispenserGroup.AnchoredPosition = hiddenPanelPosition;
        if (backgrounds.Length < 2) swapBGButton.Transform.Active = false;
        else swapBGButton.OnClick += CycleBG;
    }

    /// <summary>Begins with an empty page on one of the backgrounds.</summary>
    public void InitGame(int bgIndex)
    {
        RemoveAllStickers();
        backgroundIndex = bgIndex;
        Transform.Active = true;
        SetBackground();
        Reveal(minimizedState: false);
    }

    /// <summary>Begins with an empty page, through which the scene is seen.</summary>
    public void InitGameNoBackground()
    {
        RemoveAllStickers();
        // A background that was still on its way when the child left has kept the button waiting.
        StopRoutine(ref fading);
        (backgroundImage.Colour, backgroundImage.CatchesFingers, swapBGButton.IsUsable) = (transparent, false, true);
        // The first one is the scene as it is: the button brings the next.
        backgroundIndex = 0;
        Transform.Active = true;
        Reveal(minimizedState: false);
    }

    /// <summary>Goes on with the page that the child has just left, unless nothing lies on it. Whoever still eats there is seen to finish.</summary>
    public bool TryGoOn()
    {
        if (!AnyStickersPlaced && placedStickers.Count == 0 || Time.Now - leftAt > TransitionData.REMEMBERED_SECONDS) return false;
        StopRoutine(ref fading);
        (backgroundImage.Colour, swapBGButton.IsUsable) = (backgroundImage.CatchesFingers ? Colour.White : transparent, true);
        Transform.Active = true;
        Reveal(minimizedState: false);
        if (wasMinimized) Hide(minimizedState: true);
        return true;
    }

    public void DeinitGame()
    {
        if (!Transform.IsActive) return;
        (leftAt, wasMinimized) = (Time.Now, IsMinimized);
        Hide(minimizedState: false);
        StartRoutine(ref fading, FadeOut());
    }

    /// <summary>What lies on a clear page must not hang over the next scene either.</summary>
    public void DeinitGameNoBackground() => DeinitGame();

    /// <summary>Invites the child, unless it drags something.</summary>
    public void HandleTimeOut()
    {
        if (AnyStickersIsDragging) return;
        // On an empty page the tray is all there is to play with, unless the child has just put it away.
        if (IsMinimized && !AnyStickersPlaced && Time.Now > staysAwayUntil) Reveal(minimizedState: false);
        // The same one twice in a row looks like a clock.
        var sticker = timeoutType == TimeoutType.TrayOnly ? null : placedStickers.Where(placed => placed != lastCaller).RandomElement()
            // With the tray away there is nobody else.
            ?? (IsMinimized ? placedStickers.FirstOrDefault() : null);
        lastCaller = sticker;
        // A sticker has a sound of its own.
        if (sticker != null) sticker.Signal();
        else this.PlayFlat(SFX.emb_prompt);
        if (timeoutType != TimeoutType.PlacedStickerOnly || sticker == null) scrollView.HandleTimeOut();
    }

    /// <summary>Shows how it goes: onto an empty page one sticker comes out by itself.</summary>
    public void ForceOutFirstSticker()
    {
        if (!AnyStickersPlaced) scrollView.ForceOutFirstSticker();
    }

    /// <summary>The first one, where it belongs in the scene behind the page.</summary>
    public void ForceOutFirstSticker(Vector3 place)
    {
        if (AnyStickersPlaced) return;
        ForceOutFirstSticker();
        if (AnyStickersPlaced && OnPage(place) is { } own) StickerContainer.Children[^1].LocalPosition = new(own, 0);
    }

    /// <summary>One of the scene's places on which nothing lies yet. With all of them taken, where most of what lies there still shows.</summary>
    public Vector2? FreePlace()
    {
        const float enoughRoom = 160, beside = 90;
        var (best, spare) = (Find(places), Find(sparePlaces));
        if (best.Count == 0) return null;
        foreach (var free in new[] { best, spare }.Select(found => found.FindAll(place => RoomAround(place) > enoughRoom)))
            if (free.Count > 0) return Dice.Pick(free);
        return best.Concat(spare).SelectMany(place => Outline.Circle(beside, 8).Select(way => place + way)).MaxBy(RoomAround);

        List<Vector2> Find(Transform[] spots) => [.. spots.Select(spot => OnPage(spot.Position)).OfType<Vector2>()];
    }

    /// <summary>From under the tray or a button it slides towards the middle of the page: a pizza further than a cherry.</summary>
    public void BringOut(Sticker sticker)
    {
        const float step = .02f, seconds = .35f, halfSeen = .45f;
        var from = sticker.Transform.LocalPosition.XY();
        float way = 0, belowTray = halfSeen * ((RectTransform)sticker.Transform).Height;
        while (way < 1 && IsCovered(Vector2.Lerp(from, Vector2.Zero, way), belowTray)) way += step;
        if (way > 0) sticker.LocalMoveTo(new(Vector2.Lerp(from, Vector2.Zero, way), 0), seconds, Ease.OutBack).While(() => !sticker.IsDragging);
    }

    /// <summary>How far it is from there to the next sticker, or to a face.</summary>
    public float RoomAround(Vector2 place)
    {
        float room = float.MaxValue;
        foreach (var sticker in placedStickers) room = MathF.Min(room, Vector2.Distance(sticker.Transform.LocalPosition.XY(), place));
        foreach (var face in faces) room = MathF.Min(room, Vector2.Distance(face, place));
        return room;
    }

    /// <summary>What is much smaller and lies on it, the lowest first.</summary>
    public Sticker[] FindToppings(Sticker sticker) =>
        [.. placedStickers.Where(other => other.Transform.Index > sticker.Transform.Index && FitsOn(sticker, other)).OrderBy(other => other.Transform.Index)];

    /// <summary>Something much larger lies over it.</summary>
    public bool IsBuried(Sticker sticker) =>
        placedStickers.Exists(other => other.Transform.Index > sticker.Transform.Index && FitsOn(other, sticker));

    /// <summary>Whether the other one is much smaller, and in the same place.</summary>
    private static bool FitsOn(Sticker sticker, Sticker other)
    {
        const float muchSmaller = .6f;
        var (large, small) = ((RectTransform)sticker.Transform, (RectTransform)other.Transform);
        return small.Width * small.Height < muchSmaller * large.Width * large.Height && large.Contains(small.ScreenMiddle);
    }

    /// <summary>The uppermost sticker that lies over that place of the scene.</summary>
    public Sticker? FindOver(Vector3 place)
    {
        var seen = Camera.Main.WorldToScreen(place).XY();
        return placedStickers.Where(sticker => !sticker.IsDragging && IsOver((RectTransform)sticker.Transform)).MaxBy(sticker => sticker.Transform.Index);

        bool IsOver(RectTransform paper) => paper.FromScreen(seen, out var own) && paper.Area.Contains(own);
    }

    /// <summary>Where the page covers that place of the scene.</summary>
    private Vector2? OnPage(Vector3 place) => StickerContainer.FromScreen(Camera.Main.WorldToScreen(place).XY(), out var own) ? own : null;

    /// <param name="place">On the page.</param>
    private bool IsCovered(Vector2 place, float belowTray)
    {
        const float margin = 70;
        var seen = StickerContainer.ToScreen(place);
        return UIBlockingController.Instance?.IsBlocked(seen) == true
            || new[] { uiRect, toggleButton.Rect }.Any(part => IsUnder(part, MathF.Max(margin, belowTray)))
            || new[] { hooverButton.Rect, swapBGButton.Rect }.Any(button => IsUnder(button, margin));

        bool IsUnder(RectTransform part, float reach) => part.IsActive && part.FromScreen(seen, out var own) && part.Area.Grow(reach).Contains(own);
    }

    public void AddSticker(Sticker sticker)
    {
        OnStickerAdded?.Invoke(sticker);
        sticker.OnThrownFromScreen += RemoveSticker;
        sticker.OnTouchBegin += HandleStickerTouchBegin;
        sticker.OnDragBegin += HandleStickerDragBegin;
        sticker.OnDragEnd += HandleStickerDragEnd;
        sticker.OnTap += HandleStickerTap;
        sticker.OnLongPressBegin += HandleStickerLongPressBegin;
        placedStickers.Add(sticker);
        hooverButton.IsUsable = true;
    }

    public void RemoveSticker(Sticker sticker)
    {
        placedStickers.Remove(sticker);
        hooverButton.IsUsable = AnyStickersPlaced;
        OnStickerRemoved?.Invoke(sticker);
        Discard(sticker);
    }

    public virtual void RemoveAllStickers()
    {
        // Whoever hears that one is gone may ask for it to be removed.
        Sticker[] removed = [.. placedStickers];
        placedStickers.Clear();
        Array.ForEach(removed, Discard);
        hooverButton.IsUsable = false;
    }

    public void HandleUIElementTapped(StickerUIElement uiElement) => OnUIElementTapped?.Invoke(uiElement);
    public void HandleUIDragBegin(Finger finger) => OnUIDragBegin?.Invoke(finger);
    public void HandleUIDragEnd(Finger finger) => OnUIDragEnd?.Invoke(finger);

    private void HooverStickers()
    {
        OnStickersHoovered?.Invoke();
        hooverButton.IsUsable = false;
        Sounds.Play(ClearAllStickersSFX);
        stickerHooverObject.HooverStickers(placedStickers, RemoveSticker);
    }

    private void Discard(Sticker sticker)
    {
        sticker.OnThrownFromScreen -= RemoveSticker;
        sticker.OnTouchBegin -= HandleStickerTouchBegin;
        sticker.OnDragBegin -= HandleStickerDragBegin;
        sticker.OnDragEnd -= HandleStickerDragEnd;
        sticker.OnTap -= HandleStickerTap;
        sticker.OnLongPressBegin -= HandleStickerLongPressBegin;
        sticker.Transform.Destroy();
    }

    private void HandleStickerTouchBegin(ITouchable sticker, Finger finger) => OnStickerTouchBegin?.Invoke(sticker, finger);
    private void HandleStickerDragBegin(ITouchable sticker, Finger finger) => OnStickerDragBegin?.Invoke(sticker, finger);
    private void HandleStickerDragEnd(ITouchable sticker, Finger finger) => OnStickerDragEnd?.Invoke(sticker, finger);
    private void HandleStickerTap(ITouchable sticker) => OnStickerTap?.Invoke(sticker);
    private void HandleStickerLongPressBegin(ITouchable sticker) => OnStickerLongPressBegin?.Invoke(sticker);
}
