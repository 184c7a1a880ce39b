using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.UI;

/// <summary>Builds a cloud with its toys and its arrow.</summary>
public static class CloudTray
{
    private const float widest = 1240, height = 238, pictureHeight = 330, toyHeight = 150, between = 26, edge = 60, arrow = 109, minimized = 200;

    /// <param name="toys">One list for each place in the cloud: its toys take turns.</param>
    public static TCloud Cloud<TCloud, TToy>(this SetBuilder set, IActiveSceneCheck scene, params IEnumerable<Spawnable[]> toys)
        where TCloud : CloudDispenserController, new() where TToy : CloudDispenserUIElement, new()
    {
        var canvas = set.Place<Canvas>("Cloud");
        var (group, view, row, cap, sign) = Hang(canvas);

        var cloud = canvas.Transform.Add<TCloud>();
        (cloud.sceneCheckObject, cloud.timeoutControllerObject) = (scene, scene as ITimeOutController);
        cloud.cloudDispenserGroup = group;
        cloud.scrollRect = view;
        cloud.parentRect = view.Rect;
        cloud.canvasScaler = canvas;
        float scale = ScaleOf(group);
        foreach (var turns in toys)
        {
            var image = row.Transform.Add(turns[0].SpawnableTransform.Name).Add<Image>();
            (image.Picture, image.KeepsShape) = (turns[0].Sprite, true);
            image.Rect.Size = scale * new Vector2(MathF.Max(toyHeight, turns.Max(toy => toy.Sprite.Width)), toyHeight);
            var toy = image.Transform.Add<TToy>();
            toy.prefabs = [.. turns];
            cloud.UIElements.Add(toy);
        }
        view.Get<ShrinkingEnds>()!.Space(row);
        var toggle = cap.Transform.Add<ToggleDispenser>();
        (toggle.dispenserController, toggle.arrowImage) = (cloud, sign.Rect);
        return cloud;
    }

    /// <summary>How large the things in a cloud are; 1 where it is as wide as can be.</summary>
    internal static float ScaleOf(RectTransform cloud) => cloud.Width / widest;

    /// <summary>The cloud itself: what slides, the window in it, the row for its toys, the cap below it and the arrow on that.</summary>
    internal static (RectTransform Sliding, MultiEventMultiTouchScrollRect View, RowLayout Row, Image Cap, Image Arrow) Hang(Canvas canvas)
    {
        // As wide as fits between the corners.
        float width = MathF.Min(widest, canvas.Rect.Width - 2 * (Style.EDGE + Style.BIG + Style.GAP));
        // On a squarer screen all in it is closer together, so that the child sees as many things.
        float scale = width / widest;
        var group = canvas.Transform.Add("Sliding").Add<Group>().Rect.Pin(Side.Upper, 0, 0, width, height);
        group.Piece("cloud", new(width, pictureHeight), Side.Upper, new(0, pictureHeight - height));

        var view = group.Add("Tray").Add<Image>().Transform.Add<MultiEventMultiTouchScrollRect>();
        view.Get<Image>()!.Colour = Colour.Clear;
        view.Rect.Pin(Side.Upper, 0, 0, width - 60, height - 20);
        view.Transform.Add<ShrinkingEnds>().reach *= scale;
        (view.scrollsHorizontally, view.scrollsVertically) = (true, false);
        var row = view.Transform.Add("Row").Add<RowLayout>();
        row.fitsWidth = true;
        row.spacing = new(scale * between, 0);
        row.padding = new(scale * edge, scale * edge, 0, 34);
        row.gather = Side.Lower;
        row.Rect.Pin(Side.Left, 0, 0, 100, height - 20);
        view.content = row.Rect;

        var cap = group.Piece("button-tray", new(arrow), Side.Lower, new(0, -80));
        var sign = cap.Transform.Piece("arrow-tray", new(Style.TINY));
        sign.CatchesFingers = false;
        return (group, view, row, cap, sign);
    }
}
