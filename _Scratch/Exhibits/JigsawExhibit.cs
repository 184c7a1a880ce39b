/*
 * Builds a felt board with a jigsaw before it and joins the jigsaw's events to sounds and to its
 * container. Build makes the container and hands it to Play, whose Start does the joining. From
 * then on events drive the game: a chosen picture creates a puzzle, a finished one is completed,
 * and a request for a new game prepares the next round.
 */
using Mabbo.Jigsaw;

namespace Mabbo.Scratch;

/// <summary>A whole jigsaw: choose a number of pieces, tap the picture, put it together again. A tap on the finished picture brings the next.</summary>
public sealed class JigsawExhibit : Exhibit
{
    private sealed class Play : Component, IActiveSceneCheck
    {
        public JigsawContainer container;

        /// <summary>
        /// True from the request for a new game until InitNewGame calls back, so that a second
        /// request in between is dropped.
        /// </summary>
        private bool isPreparing;

        public bool IsActiveScene => true;

        protected override void Start()
        {
            var (controller, board, hint) = (container.controller, container.puzzleBoard, container.jigsawHintPanel);
            container.HandleTransitionIn();
            controller.OnPiecesJoined += () => Sounds.Play("sfx_rem_jigsaw_item_connect");
            controller.OnPuzzleComplete += HandleOnPuzzleComplete;
            controller.OnReadyForNewGame += HandleOnReadyForNewGame;
            hint.OnExpand += () => Sounds.Play("sfx_rem_jigsaw_solution_open");
            hint.OnContract += () => Sounds.Play("sfx_rem_jigsaw_solution_close");
            board.OnDifficultySelected += container.SetDifficulty;
            board.OnPuzzleSet += HandleOnPuzzleSet;
        }

        private void HandleOnPuzzleSet(Picture picture)
        {
            Sounds.Play("sfx_rem_jigsaw_new_puzzle");
            container.CreatePuzzle(picture);
        }

        private void HandleOnPuzzleComplete()
        {
            Sounds.Play("sfx_rem_jigsaw_celebration_star");
            container.CompletePuzzle();
        }

        private void HandleOnReadyForNewGame()
        {
            if (isPreparing) return;
            isPreparing = true;
            container.InitNewGame(() => isPreparing = false, this);
        }
    }

    private static readonly string[] pictures = ["GardenTreehouse/muddy-puddles"];

    private static readonly Model board = new("Felt board", kit => kit.Paint(0xFBE3BE, 0).Box(26, 14, .4f, .2f));

    public override void Build(SetBuilder set)
    {
        var middle = new Vector3(0, 2.4f, 0);
        // Two units behind the puzzle's middle as the camera sees it, so the felt lies behind the
        // pieces.
        set.Place(board, middle + new Vector3(0, 0, 2));
        set.Camera(at: middle - new Vector3(0, 0, 17), lookAt: middle);
        // Start reads the container, so it must be assigned here before Play starts.
        set.Place<Play>().container = set.Jigsaw(new(), [.. pictures.Select(name => Picture.Load($"pictures/{name}.webp"))], middle);
    }
}
