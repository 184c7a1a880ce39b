using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.Jigsaw;

/// <summary>Puts up a whole jigsaw: the board, the hint, and the places where pieces wait.</summary>
public static class JigsawTable
{
    /// <summary>The sketch and the large hint fill most of its height, and leave room for the buttons beside them on a 4:3 screen.</summary>
    private const float canvasHeight = 1536, pictureSize = 1340, frame = 34, toggleSize = 210;

    /// <summary>From the middle of the picture; the first ones lie far apart, for few large pieces. On a square screen too they are clear of edges and arrows.</summary>
    private static readonly Vector2[] places =
    [
        new(-3.2f, 2.1f), new(3.2f, -2.1f), new(3.2f, 2.1f), new(-3.2f, -2.1f),
        new(0, 2.1f), new(0, -2.5f), new(4.4f, 0), new(-4.4f, 0), new(0, 0),
        new(-1.6f, 1.2f), new(1.6f, -1.2f), new(1.6f, 1.2f), new(-1.6f, -1.2f), new(-4.6f, 2.2f), new(4.6f, -2.2f), new(-4.6f, -2.2f),
        new(4.7f, 1.7f), new(-3.1f, 0), new(3.1f, 0), new(-1.7f, 3.2f), new(1.7f, 3.2f), new(-1.7f, -3.2f), new(1.7f, -3.2f), new(3.3f, -3.2f),
        new(-3.3f, -3.2f),
    ];

    /// <summary>Of nine pieces the one in the middle lies beside those above and below it: their tabs would touch.</summary>
    private static readonly Vector2 middleOfNine = new(1, 0);

    /// <summary>So high that no piece can sink into the floor, on the squarest screen either.</summary>
    private const float eyeLevel = 5.5f, boardWidth = 17.2f, boardHeight = 9.7f;

    /// <summary>Felt with a seam and shapes sewn onto it, paler than any picture, in a shiny frame.</summary>
    private static Model FeltBoard(uint felt, uint frame, uint studs) => Model.Shared("Felt board", (felt, frame, studs), kit =>
    {
        const float width = boardWidth - 1.1f, height = boardHeight - 1.1f, stitch = .62f;
        kit.Paint(frame, .6f).At(0, 0, 0).Box(boardWidth, boardHeight, .6f, .28f, 3).Paint(felt, 0).At(0, 0, -.24f).Box(width, height, .3f, .1f, 2);
        foreach (int side in new[] { -1, 1 })
            foreach (int end in new[] { -1, 1 }) kit.Paint(studs, .6f).At(side * (boardWidth / 2 - .32f), end * (boardHeight / 2 - .32f), -.26f).Ball(.42f, .42f, .26f, 5);
        kit.AsDetail();
        uint pale = Colour.Mix(Colour.Hex(felt), Colour.White, .42f).ToHex();
        Vector2[][] shapes = [Outline.Heart(.62f), Outline.Star(.8f), Outline.Circle(.5f)];
        for (int i = 0; i < 15; i++)
            kit.Paint(pale, 0).At((i % 5 - 2) * 3.2f + (i / 5 % 2 - .5f) * 1.3f, (1 - i / 5) * 2.75f + (i % 2 - .5f) * .6f, -.39f, roll: i * 47 % 30 - 15).Extrude(shapes[i % 3], .05f, .02f, 1);
        kit.Paint(Palette.White, 0);
        for (float x = -width / 2 + stitch; x < width / 2 - stitch / 2; x += stitch)
            foreach (int side in new[] { -1, 1 }) kit.At(x, side * (height / 2 - .3f), -.4f).Box(stitch * .55f, .07f, .05f, .02f);
        for (float y = -height / 2 + stitch; y < height / 2 - stitch / 2; y += stitch)
            foreach (int side in new[] { -1, 1 }) kit.At(side * (width / 2 - .3f), y, -.4f).Box(.07f, stitch * .55f, .05f, .02f);
        kit.AsDetail(false);
    });

    /// <summary>A broad moulding where the walls of a room end.</summary>
    private static readonly Model moulding = new("Moulding", kit => kit
        .Paint(Palette.White, .3f).At(0, 9.7f, Rooms.Back - .2f).Box(36, .34f, .5f, .14f, 2).At(0, 12, Rooms.Back + .1f).Box(36, 4.6f, .2f, .05f));

    /// <summary>A dot of what pieces are made of: where one has been drawn, many can come at once.</summary>
    private static Template<SpriteRenderer> Sample(Picture picture) => new("Sample", (dot, _) =>
    {
        dot.Sprite = new(picture, dotsPerUnit: 99999);
        dot.Material = new Material("JigsawPiece") { Blending = Blending.Cover }.With("_MaskUp", JigsawShapes.Tab).With("_MaskDown", JigsawShapes.Notch);
    });

    /// <summary>A whole scene around a felt board on the back wall of a room.</summary>
    public static T JigsawScene<T>(this SetBuilder set, IEnumerable<Snapshot> pictures, uint felt, uint frame, uint studs)
        where T : JigsawSceneController<T>, new()
    {
        var middle = new Vector3(0, eyeLevel, 0);
        // Pieces lie flat before the eye, as large as there is room for them.
        set.Camera(at: middle - new Vector3(0, 0, 17), lookAt: middle, fieldOfView: 27);
        set.Place(FeltBoard(felt, frame, studs), middle + new Vector3(0, .05f, 4.4f));
        set.Place(moulding);

        var scene = set.Place<T>();
        scene.controller = new();
        scene.jigsawContainer = set.Jigsaw(scene.controller, [.. pictures.Select(snapshot => snapshot.Picture)], middle);
        set.Place(Sample(scene.jigsawContainer.textures[0]), middle + new Vector3(0, 0, 4.6f));
        (scene.puzzleBoard, scene.jigsawHintPanel) = (scene.jigsawContainer.puzzleBoard, scene.jigsawContainer.jigsawHintPanel);
        scene.collectableObject = set.Place(CollectableObject.Template);
        scene.collectableObject.ShowAtCornerOf(admired: new(870), corner: new(450, -310), scale: .42f);
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.collectableObject.activeSceneCheckObject = scene.confetti.activeSceneCheckObject = scene;
        return scene;
    }

    /// <param name="middle">Of the picture, straight before the camera.</param>
    public static JigsawContainer Jigsaw(this SetBuilder set, JigsawPuzzleController controller, List<Picture> pictures, Vector3 middle)
    {
        var container = set.Place<JigsawContainer>();
        (container.controller, container.textures) = (controller, pictures);
        container.originPoint = set.Spot("origin", middle + new Vector3(0, 7, 0));
        container.centerPoint = set.Spot("centre", middle);
        container.finishPoint = set.Spot("finish", middle - new Vector3(16, 0, 0));
        container.startPiecePoints = [.. places.Select(place => set.Spot("start", middle + new Vector3(place, 0)))];
        container.middleOfNine = set.Spot("start", middle + new Vector3(middleOfNine, 0));

        var view = set.Place<Canvas>("Jigsaw view");
        view.ReferenceHeight = canvasHeight;
        container.puzzleView = view.Transform;
        container.puzzleBoard = Board(view.Transform);
        container.jigsawHintPanel = Hint(view);
        return container;
    }

    private static JigsawPuzzleBoard Board(Transform view)
    {
        var board = view.Add("Board").Add<JigsawPuzzleBoard>();
        board.Rect.Size = new(pictureSize);
        board.borderImage = board.Transform.Field(Colour.White, new(pictureSize + 2 * frame + 40));
        var panel = board.buttonPanel = board.Transform.Add("Numbers of pieces").Add<JigsawSelectionButtonPanel>();
        panel.previewBorder = board.Transform.Patch(Colour.White, new(pictureSize + frame));
        var picture = board.puzzleImage = board.Transform.Add("Picture").Add<Image>();
        picture.Rect.Size = new(pictureSize);
        picture.Transform.Add<CutPicture>().OnClick += board.HandleImageTap;

        var sketch = panel.jigsawUiOverlay = picture.Transform.Add("Cuts").Add<JigsawPieceOverlay>();
        sketch.Rect.Size = new(pictureSize);
        (sketch.previewSize, sketch.pivotCorrection) = (pictureSize, new(.5f, JigsawShapes.LINE_FOOT));
        sketch.overlays = [.. Enumerable.Range(0, 40).Select(_ =>
        {
            var edge = sketch.Transform.Add("Cut").Add<Image>();
            (edge.Picture, edge.CatchesFingers) = (JigsawShapes.Line, false);
            edge.Rect.AnchorMin = edge.Rect.AnchorMax = Side.UpperLeft;
            return edge;
        })];

        var choice = panel.Transform.Add<ToggleGroup>();
        panel.Rect.Pin(Side.Right, toggleSize + 70, 0, toggleSize, 4 * (toggleSize + Style.GAP));
        Toggle[] toggles = [.. new[] { 2, 3, 4, 5 }.Select(side => NumberToggle(panel, choice, side))];
        panel.toggle4 = toggles[0];
        panel.toggle9 = toggles[1];
        panel.toggle16 = toggles[2];
        panel.toggle25 = toggles[3];
        return board;
    }

    private static Toggle NumberToggle(JigsawSelectionButtonPanel panel, ToggleGroup choice, int side)
    {
        int level = side * side;
        var colour = JigsawPuzzleBoard.GetColorForDifficultyLevel(level);
        var thing = panel.Transform.Add($"{level} pieces");
        ((RectTransform)thing).Pin(Side.Upper, 0, -(side - 2) * (toggleSize + Style.GAP), toggleSize, toggleSize);
        var area = thing.Add<Image>();
        area.Colour = Colour.Clear;
        var toggle = thing.Add<Toggle>().Clicking();
        var number = thing.Add<JigsawToggle>();
        (number.toggle, number.value) = (toggle, new(level, colour));
        (number.toggleOffImage, number.toggleOnImage) = (Cap("key", colour, Colour.White), Cap("key-pressed", Colour.White, colour));
        toggle.Group = choice;
        toggle.OnChanged += _ => panel.ToggleButtonHandler(number);
        return toggle;

        Image Cap(string piece, Colour printed, Colour cap)
        {
            var image = thing.Piece(piece, new(toggleSize));
            (image.Colour, image.CatchesFingers) = (cap, false);
            var print = image.Transform.Add("Print").Add<Image>();
            (print.Picture, print.Colour, print.CatchesFingers) = (Squares(side), printed, false);
            print.Rect.Size = new(toggleSize * .56f);
            return image;
        }
    }

    /// <summary>As many little pieces as the picture will have.</summary>
    private static Picture Squares(int side) => new(128, 128, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        float cell = 128f / side, gap = 7;
        for (int i = 0; i < side * side; i++)
            canvas.DrawRoundRect(i % side * cell + gap / 2, i / side * cell + gap / 2, cell - gap, cell - gap, 5, 5, ink);
    });

    private static JigsawHintPanel Hint(Canvas view)
    {
        const float margin = 30, rim = 12;
        var close = view.Transform.Add("Close hint").Add<Image>();
        close.Colour = Style.Veil;
        close.Rect.Fill(-2);
        var panel = view.Transform.Patch(Colour.White).Transform.Add<JigsawHintPanel>();
        panel.Name = "Hint";
        panel.Rect.Pin(Side.UpperRight, -margin, -margin, 256, 256);
        panel.hintImage = panel.Transform.Add("Picture").Add<Image>();
        panel.hintImage.Rect.Fill(rim);
        (panel.fullScreenCloseButton, panel.parentTransform) = (close.Transform, view.Rect);
        close.Transform.Add<Button>().OnClick += panel.HandleTap;
        panel.Transform.Add<Button>().OnClick += panel.HandleTap;
        return panel;
    }
}

/// <summary>The picture that is offered. Whoever pulls at one of its pieces wants it in pieces, too.</summary>
public class CutPicture : Button
{
    protected override void OnBeginDrag(Finger finger) => OnPointerClick(finger);
}
