/*
 * Steers one round of a jigsaw by passing events from the puzzle controller, the board and the
 * hint panel on to the container, the star's row, the confetti and the sounds. A round runs from
 * HandleDifficultySelection through CreatePuzzle and FinishJigsaw to InitNewGame, whose callback
 * opens the next one. Listen ties these handlers to the objects in the public fields, so the
 * fields must be filled before it runs, as JigsawTable.JigsawScene does.
 */
namespace Mabbo.Jigsaw;

/// <summary>Pictures cut into pieces. Whoever puts one together gets a star and confetti, and taps it away for the next one.</summary>
public abstract class JigsawSceneController<T> : AbstractSceneController<T> where T : JigsawSceneController<T>
{
    /// <summary>
    /// Swells in the plane of the picture only; z stays 0 because the pieces lie flat before the
    /// camera.
    /// </summary>
    private static readonly Vector3 nod = new(.15f, .15f, 0);

    public JigsawPuzzleController controller;
    public JigsawContainer jigsawContainer;
    public JigsawPuzzleBoard puzzleBoard;
    public CollectableObject collectableObject;
    public ConfettiCelebration confetti;
    public JigsawHintPanel jigsawHintPanel;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> sceneProps = [];

    /// <summary>
    /// True from an accepted tap until the container calls back or the scene is left; taps in
    /// between are ignored.
    /// </summary>
    private bool isInitingNewGame;

    protected override void Listen()
    {
        AddTimeoutHandlers(sceneProps);
        controller.OnPuzzleComplete += FinishJigsaw;
        controller.OnInteractionComplete += ResetTimeout;
        controller.OnReadyForNewGame += InitNewGame;
        controller.OnPiecesJoined += HandlePiecesJoined;
        jigsawHintPanel.OnExpand += HandleHintPanelExpand;
        jigsawHintPanel.OnContract += HandleHintPanelContract;
        puzzleBoard.OnDifficultySelected += HandleDifficultySelection;
        puzzleBoard.OnPuzzleSet += CreatePuzzle;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        collectableObject.HandleTransitionIn();
        jigsawContainer.HandleTransitionIn();
        // It would lie across the picture that is offered.
        if (puzzleBoard.IsShown) collectableObject.SlideRow(isShown: false);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        confetti.SetConfettiPosition();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        // Were the flag still set from a clearing whose callback never ran, InitNewGame would
        // refuse each tap after a return to the scene.
        isInitingNewGame = false;
        WhenOutOfSight(collectableObject.HandleTransitionAway);
        jigsawContainer.HandleTransitionAway();
    }

    private void HandleDifficultySelection(JigsawSelectionData data)
    {
        jigsawContainer.SetDifficulty(data);
        // By now the container has the data, so the level decides only the sound here: 9 plays the
        // second one, while 10 plays none and is logged.
        string? sound = data.Level switch
        {
            4 => SFX.rem_jigsaw_selectpieces_01,
            9 => SFX.rem_jigsaw_selectpieces_02,
            16 => SFX.rem_jigsaw_selectpieces_03,
            25 => SFX.rem_jigsaw_selectpieces_04,
            _ => null,
        };
        if (sound != null) Sounds.Play(sound);
        else Log.Error($"[SelectionButtonPanel:SetDifficultyLevel] Invalid level set ({data})", about: this);
    }

    private void CreatePuzzle(Picture picture)
    {
        ResetTimeout();
        jigsawContainer.CreatePuzzle(picture);
        // Brings back the row that HandleTransitionIn or InitNewGame slid away while a picture was
        // on offer.
        collectableObject.SlideRow(isShown: true);
        Sounds.Play(SFX.rem_jigsaw_new_puzzle);
    }

    private void HandlePiecesJoined() => Sounds.Play(SFX.rem_jigsaw_item_connect);

    /// <summary>
    /// An override that leaves out the base call also leaves out CompletePuzzle, not just star and
    /// noise.
    /// </summary>
    protected virtual void FinishJigsaw()
    {
        ResetTimeout();
        collectableObject.RevealCollectableObject();
        confetti.PlayAllConfetti();
        jigsawContainer.CompletePuzzle();
        Sounds.Play(SFX.rem_jigsaw_celebration_star);
        Sounds.Play(SFX.emb_kids_cheer);
    }

    /// <summary>The finished picture was tapped.</summary>
    private void InitNewGame()
    {
        if (isInitingNewGame || !IsActiveScene) return;
        isInitingNewGame = true;
        // No prompt should fall into the clearing; the callback starts the waiting time afresh.
        CancelTimeout();
        Sounds.Play(SFX.rem_jigsaw_item_remove);
        jigsawContainer.InitNewGame(() =>
        {
            isInitingNewGame = false;
            collectableObject.SlideRow(isShown: false);
            ResetTimeout();
            Sounds.Play(SFX.emb_item_transition, Transform);
        }, this);
    }

    private void HandleHintPanelExpand()
    {
        ResetTimeout();
        collectableObject.SlideRow(isShown: false);
        Sounds.Play(SFX.rem_jigsaw_solution_open);
    }

    private void HandleHintPanelContract()
    {
        // Stands before the check so that the row is put back even when the scene is on its way
        // out.
        collectableObject.SlideRow(isShown: true);
        // Nobody hears it close behind whoever leaves.
        if (SceneChangeObservable.Value == SceneChangeState.Out) return;
        ResetTimeout();
        Sounds.Play(SFX.rem_jigsaw_solution_close);
    }

    public override void HandleTimeOut()
    {
        // Without a puzzle, or with a piece in hand, no prompt is due. In progress the waiting
        // pieces wobble; in other states the last holder nods, and if there is none, only the
        // sound is heard.
        if (jigsawContainer.CurrentState == JigsawContainer.PlayState.None || controller.IsInteracting) return;
        Sounds.Play(SFX.emb_prompt);
        if (jigsawContainer.CurrentState == JigsawContainer.PlayState.InProgress) controller.WobbleHolderPieces();
        else controller.LastHolder?.PunchScale(nod, seconds: .4f);
    }
}
