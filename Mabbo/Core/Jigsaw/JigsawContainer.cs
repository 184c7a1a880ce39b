/*
 * Carries a jigsaw from the offered picture through its pieces to the finished one, and on to the
 * next. HandleTransitionIn goes by CurrentState: it offers a picture, brings the hint back, or
 * moves on from a picture already sent off. CreatePuzzle sets up the puzzle in the controller, and
 * the callback of the board's Hide spawns one holder with one piece for each cell. CompletePuzzle
 * then grows what has been joined, and InitNewGame slides it away and makes the next offer.
 */
using Mabbo.Settings;
using Quillamar.JigsawPuzzle.Core;
using CorePiece = Quillamar.JigsawPuzzle.Core.JigsawPiece;

namespace Mabbo.Jigsaw;

/// <summary>How many pieces are chosen, and the colour that stands for it.</summary>
public readonly record struct JigsawSelectionData(int Level, Colour Color)
{
    public static readonly JigsawSelectionData DefaultData = new(0, Colour.White);
}

/// <summary>
/// A picture is offered on a board; a tap on it sends its pieces flying. Once they are joined again the picture grows, and the next tap brings
/// another one.
/// </summary>
public sealed class JigsawContainer : Component
{
    /// <summary>
    /// None while a picture is on offer, InProgress from CreatePuzzle on, Complete from
    /// CompletePuzzle until the next offer.
    /// </summary>
    public enum PlayState { None, InProgress, Complete }

    private const float finishedSize = 1.6f, growSeconds = 1.25f, mostTilt = 15;
    /// <summary>
    /// Square numbers, because CreatePuzzle takes the root for the side: 16 gives 4 by 4. Awake
    /// turns a stored level that is not listed here into 9.
    /// </summary>
    private static readonly int[] allowedDifficulties = [4, 9, 16, 25];

    /// <summary>In the order in which they are offered.</summary>
    public List<Picture> textures;
    public JigsawPuzzleController controller;
    public Picture[] outerMasks = [JigsawShapes.Tab], innerMasks = [JigsawShapes.Notch];
    public ITemplate<JigsawPieceHolder> pieceHolderTemplate = JigsawPieceHolder.Template;
    public ITemplate<JigsawPiece> pieceTemplate = JigsawPiece.Template;
    public JigsawPuzzleBoard puzzleBoard;
    public List<Transform> startPiecePoints;
    /// <summary>For the last of nine pieces.</summary>
    public Transform middleOfNine;
    public Transform originPoint, centerPoint, finishPoint;
    public int ppuMultiplier = 250;
    public JigsawHintPanel jigsawHintPanel;

    /// <summary>Board and hint; the pieces lie outside of it.</summary>
    public Transform puzzleView;

    /// <summary>
    /// CreatePuzzle fills this before it sets InProgress and before SpawnPieces reads it.
    /// </summary>
    private Picture? storedTexture;

    public PlayState CurrentState { get; set; }

    /// <summary>One choice and one row of pictures for all playsets.</summary>
    public static JigsawSelectionData DifficultyLevel { get; private set; }
    public static int TextureIndex { get; private set; }

    protected override void Awake()
    {
        puzzleView.Active = false;
        int level = StoredSettings.GetInt(PlayerPrefKeys.JigsawPuzzleDifficulty, otherwise: 9);
        if (!allowedDifficulties.Contains(level)) level = 9;
        SetDifficultyLevel(new(level, JigsawPuzzleBoard.GetColorForDifficultyLevel(level)));
        Game.OnClosing += () => TextureIndex = 0;
    }

    public void HandleTransitionIn()
    {
        puzzleBoard.SetBorderColorAndLevel(DifficultyLevel.Color, DifficultyLevel.Level);
        // A finished picture that has not reached finishPoint matches no case, so it stays as it
        // is.
        switch (CurrentState)
        {
            case PlayState.None: OfferPicture(); break;
            case PlayState.InProgress:
                puzzleView.Active = true;
                jigsawHintPanel.Show(storedTexture!);
                break;
            // The picture was sent off, and the child left before it was gone.
            case PlayState.Complete when MathF.Abs(controller.LastHolder!.Transform.Position.X - finishPoint.Position.X) < .1f: OfferPicture(); break;
        }
    }

    public void HandleTransitionAway()
    {
        if (puzzleBoard.IsShown) puzzleBoard.Hide(() => puzzleView.Active = false, doAlways: true);
        else if (!jigsawHintPanel.IsShown) puzzleView.Active = false;
        if (jigsawHintPanel.IsShown)
            jigsawHintPanel.Hide(() =>
            {
                puzzleView.Active = false;
                jigsawHintPanel.ContractHintPanel();
            });
    }

    /// <summary>
    /// Neither saves the choice nor repaints the board: Awake needs just this, and
    /// HandleTransitionIn paints the border later. SetDifficulty does all three.
    /// </summary>
    public static void SetDifficultyLevel(JigsawSelectionData value) => DifficultyLevel = value;

    public void SetDifficulty(JigsawSelectionData value)
    {
        SetDifficultyLevel(value);
        StoredSettings.SetInt(PlayerPrefKeys.JigsawPuzzleDifficulty, value.Level);
        StoredSettings.Save();
        puzzleBoard.SetBorderColorAndLevel(value.Color, value.Level);
    }

    public void CreatePuzzle(Picture picture)
    {
        storedTexture = picture;
        CurrentState = PlayState.InProgress;
        // Another number chosen while the board leaves is for the next puzzle.
        int side = (int)MathF.Sqrt(DifficultyLevel.Level);
        controller.CreatePuzzle(picture, new(side, side), outerMasks, innerMasks);
        puzzleBoard.Hide(() => SpawnPieces(side), doAlways: false);
    }

    public void CompletePuzzle()
    {
        CurrentState = PlayState.Complete;
        jigsawHintPanel.SetEnabled(false);
        jigsawHintPanel.Hide();
        CenterAndGrowPuzzle();
    }

    public void CenterAndGrowPuzzle()
    {
        if (controller.LastHolder is not { } holder) return;
        // From the holder's position to the middle of its pieces. Growing stretches this distance
        // too, so the target is moved back by the stretched one: a middle 2 to the right ends up
        // 3.2 to the right at size 1.6, and the holder therefore stops 3.2 left of centerPoint.
        var aside = new Vector3(holder.GetCenter(), 0) - holder.Transform.Position;
        holder.MoveTo((centerPoint.Position - finishedSize * aside) with { Z = 0 }, growSeconds);
        holder.RotateTo(new Vector3(-10, 0, 0), growSeconds);
        holder.ScaleTo(finishedSize, growSeconds);
    }

    /// <summary>Sends the finished picture off and offers the next one.</summary>
    public void InitNewGame(Action? onComplete, IActiveSceneCheck sceneCheck)
    {
        // It may still be on its way to the middle, and would come back there.
        Tween.KillAll(controller.LastHolder);
        controller.LastHolder!.MoveTo(Axis.X, finishPoint.Position.X, seconds: .5f).OnComplete(() =>
        {
            // With the scene inactive nothing is offered and onComplete is not called.
            // CurrentState stays Complete with the holder at finishPoint, which is what
            // HandleTransitionIn looks for to make the offer later.
            if (!sceneCheck.IsActiveScene) return;
            OfferPicture();
            onComplete?.Invoke();
        });
    }

    public Picture GetPuzzleTexture()
    {
        // The index is shared, and another container's list may be longer: 7 with five pictures
        // here gives picture 2, and the index goes on to 3. The list must not be empty.
        var picture = textures[TextureIndex % textures.Count];
        TextureIndex = (TextureIndex + 1) % textures.Count;
        return picture;
    }

    private void OfferPicture()
    {
        CurrentState = PlayState.None;
        puzzleView.Active = true;
        puzzleBoard.Show(GetPuzzleTexture());
    }

    private void SpawnPieces(int side)
    {
        jigsawHintPanel.Show(storedTexture!);
        // Needs at least side * side points, 25 for the largest puzzle. Take hands back fewer
        // without complaint, and the lookup by cell below would then run past the end.
        var places = startPiecePoints.Take(side * side).ToList();
        // Swapped in before the shuffle, so any of the nine pieces may land there.
        if (side == 3) places[^1] = middleOfNine;
        places = [.. places.OrderBy(_ => Dice.Value)];
        // Row by row: in a puzzle of side 3 the cell (1, 2) takes places[7].
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++) SpawnPiece(new(x, y), side, places[y * side + x]);
        // Comes after the loops, when the controller has been given every holder.
        controller.ReorderPieces();
    }

    private void SpawnPiece(GridVector cell, int side, Transform place)
    {
        var boardSize = new GridVector(side, side);
        var holder = Create(pieceHolderTemplate, under: Transform, at: originPoint.Position, before: made => made.controller = controller);
        holder.MoveTo(place.Position, seconds: .5f, Ease.OutSine);
        controller.AddHolder(holder);

        var piece = Create(pieceTemplate, under: holder, before: made =>
        {
            (made.Name, made.controller, made.Holder) = ($"piece_{cell.X}_{cell.Y}", controller, holder);
            made.Piece = new CorePiece { Coordinate = cell };
        });
        piece.LocalRotateTo(new Vector3(0, 0, Dice.Range(-mostTilt, mostTilt)), seconds: .15f);
        // The last number grows with the side: 750 for 3, 1250 for 5.
        controller.Puzzle!.SliceTexture(piece.Renderer, cell, side * ppuMultiplier);
        piece.ExtendedDirections = controller.Puzzle.GetExtendedDirections();
        piece.SetupCollider();
        piece.SetupContactTriggers(boardSize);
        piece.SetupTexturePosition(boardSize);
        piece.ApplyMaskCorrections(boardSize);
        piece.ApplyShadow();
    }
}
