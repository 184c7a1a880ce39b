/*
 * Builds the sliding chest and fills it with toys, one row for each stage. Chest lays tray, tap
 * blocker and lid into a single group and hands them to the controller, so that moving the group
 * moves them all. Row comes after it, since it measures the controller's scroll view and shares
 * its Cast. The viewport it returns goes to UpdateUIElements, which makes that row the scrolled
 * content and enables its toys.
 */
using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Builds the chest before the stage: what slides, the window in it, the arrow on its lid.</summary>
public static class ToyChest
{
    private const float widest = 1240, height = 198, toyHeight = 152, narrowest = 96, between = 34, lid = 64, arrow = 109;

    public static StagePlayDispenserController Chest(this SetBuilder set, IActiveSceneCheck scene, BrickBuildingController board)
    {
        var canvas = set.Place<Canvas>("Chest");
        canvas.Transform.Add<StagePlayCanvasDistanceSetter>(setter => setter.distanceRange = new(15, 16.5f));
        float width = MathF.Min(widest, canvas.Rect.Width - 2 * (Style.EDGE + Style.SMALL + Style.GAP));
        var group = canvas.Transform.Add("Sliding").Add<Group>().Rect.Pin(Side.Lower, 0, 0, width, height);
        // Being 90 taller than the group and pinned to its top, the picture reaches below the
        // group's lower edge.
        group.Piece("chest", new(width, height + 90), Side.Upper, default).Borders = new(Style.MARGIN + 80);

        var view = group.Add("Tray").Add<Image>().Transform.Add<MultiEventMultiTouchScrollRect>();
        view.Get<Image>()!.Colour = Colour.Clear;
        view.Rect.Pin(Side.Upper, 0, -26, width - 64, height - 30);
        view.Transform.Add<ClipArea>();
        view.Transform.Add<ShrinkingEnds>();
        (view.scrollsHorizontally, view.scrollsVertically, view.content) = (true, false, view.Rect);

        // The scene also serves as timeout controller if it implements that interface; otherwise
        // that field is null.
        var chest = canvas.Transform.Add<StagePlayDispenserController>();
        (chest.sceneCheckObject, chest.timeoutControllerObject, chest.brickBuildingController) = (scene, scene as ITimeOutController, board);
        // The controller slides this group. From 198, 64 and 109 follow -307 for hidden, which
        // takes the arrow down too, and -134 for minimized, which leaves the 64 of the lid in
        // sight.
        chest.cloudDispenserGroup = group;
        chest.uiPanel = group;
        chest.scrollRect = view;
        chest.parentRect = view.Rect;
        chest.canvasScaler = canvas;
        (chest.dragOutDir, chest.zSpawnPlane) = (CloudDispenserController.DragOutDir.Up, 0);
        (chest.hiddenPosition, chest.minimizedPostion) = (new(0, -height - arrow), new(0, lid - height));

        // Minimize and Hide turn this on when their slide ends. The lid must still answer then, so
        // it is added after the blocker.
        var blocker = group.Add("Tap blocker").Add<Image>();
        blocker.Colour = Colour.Clear;
        blocker.Rect.Fill();
        chest.tapBlocker = blocker;
        AddToggle(chest, group);
        return chest;
    }

    private static void AddToggle(StagePlayDispenserController chest, RectTransform group)
    {
        var panel = group.Add("Lid").Add<Image>();
        panel.Colour = Colour.Clear;
        panel.Rect.Pin(Side.Upper, 0, 0, group.Width, lid);
        var cap = group.Piece("button-tray", new(arrow), Side.Upper, new(0, arrow - 24));
        var sign = cap.Transform.Piece("arrow-tray", new(Style.TINY));
        // Taps must reach the cap beneath, which carries the toggle.
        sign.CatchesFingers = false;
        // The chest goes the other way than clouds do.
        sign.Transform.LocalScale = new(1, -1, 1);
        cap.Transform.Add<StagePlayToggleDispenser>(toggle =>
            (toggle.dispenserController, toggle.arrowImage, toggle.largerTapPanel) = (chest, sign.Rect, panel.Transform.Add<Button>()));
    }

    /// <summary>The toys of one stage.</summary>
    public static StagePlaySwappableViewport Row(this StagePlayDispenserController chest, string stage, IEnumerable<ToyPlace> toys)
    {
        var view = chest.scrollRect.Rect;
        var viewport = view.Add(stage).Add<StagePlaySwappableViewport>();
        viewport.Rect.Pin(Side.Middle, default, view.Size);
        // Read only after pinning, which sets it. Hidden is 228 higher, more than the tray's 168,
        // so the clip area cuts the whole row off.
        var home = viewport.Rect.LocalPosition.XY();
        (viewport.revealedPosition, viewport.hiddenPosition) = (home, home.Add(y: height + 30));
        var row = viewport.Transform.Add("Row").Add<RowLayout>();
        row.fitsWidth = true;
        row.spacing = new(between, 0);
        row.padding = new(60, 60, 0, 20);
        row.gather = Side.Lower;
        row.Rect.Pin(Side.Left, 0, 0, 100, view.Height);
        viewport.content = row.Rect;
        foreach (var place in toys)
        {
            // Needs at least one turn, whose name and picture stand for the place at first.
            var image = row.Transform.Add(place.Turns[0].SpawnableTransform.Name).Add<Image>();
            (image.Picture, image.KeepsShape) = (place.Turns[0].Sprite, true);
            // Tall pictures shrink to 152, small ones are not enlarged, and the widest turn
            // counts, so the place keeps its size when the next figure is shown. Turns of 200 by
            // 304 and 120 by 100 give 100 and 120, hence 120; a lone 60 by 152 gets 96.
            image.Rect.Size = new(MathF.Max(narrowest, place.Turns.Max(toy => toy.Sprite.Width * MathF.Min(1, toyHeight / toy.Sprite.Height))), toyHeight);
            // The cast is set while adding, because Awake already subscribes to it.
            var toy = place.IsForFigures ? image.Transform.Add<StagePlayTottleUIElement>(player => player.cast = chest.Cast)
                : image.Transform.Add<StagePlayUIElement>();
            (toy.prefabs, toy.maxCount) = ([.. place.Turns], place.Most);
            viewport.uiElements.Add(toy);
        }
        chest.scrollRect.Get<ShrinkingEnds>()!.Space(row);
        return viewport;
    }
}
