using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>"Aaah!" A mouth fills the screen, with breakfast, lunch and dinner between the teeth.</summary>
public sealed class BrushingTeethActivity : InterfacePart
{
    private const float celebrationSeconds = 4;

    public BrushingStep brushingStep;
    public Button closeButton;
    public Renderer toothBrushImage;
    public Image mouthImage;
    public BrushedFace face;
    public ConfettiCelebration confettiCelebration;
    public CollectableObject collectableObject;
    /// <summary>One for everybody who uses the bathroom.</summary>
    public List<BrushingTeethVariant> brushingTeethVariants = [];

    private bool finishedSuccessfully;

    /// <summary>The teeth are clean, and the panel closes.</summary>
    public event Action? OnActivityFinished;

    protected override void Awake()
    {
        Get<Canvas>()!.Camera = Camera.Main;
        closeButton.OnClick += Hide;
        brushingStep.OnEndState += Reset;
    }

    public void Reveal(TottleNames character)
    {
        if (Transform.Active) return;
        this.PlayFlat(SFX.emb_brick_dispenser_open);
        var variant = brushingTeethVariants.Find(one => one.Character == character) ?? brushingTeethVariants[0];
        (toothBrushImage.Colour, mouthImage.Picture) = (variant.Toothbrush, variant.Mouth.Picture);
        face.Become(variant.Character);
        // All are equally wide; how high they are depends on the hair.
        mouthImage.Rect.Height = mouthImage.Rect.Width * mouthImage.Picture.Height / mouthImage.Picture.Width;
        Transform.Active = true;
        // The stars would sit in somebody's hair.
        collectableObject.SlideRow(isShown: false);
        brushingStep.StartStep();
    }

    /// <summary>Closes it, wherever the child is. What is clean stays clean.</summary>
    public void Hide()
    {
        bool isFinished = finishedSuccessfully;
        finishedSuccessfully = false;
        if (isFinished) confettiCelebration.StopAllConfetti();
        collectableObject.SlideRow(isShown: true);
        brushingStep.Transform.Active = false;
        Transform.Active = false;
        // Whoever hears of it finds it closed.
        if (isFinished) OnActivityFinished?.Invoke();
    }

    public void Prompt()
    {
        if (!finishedSuccessfully) brushingStep.Prompt();
    }

    public void StartGame() => brushingStep.StartStep();

    /// <summary>All teeth shine.</summary>
    public void Reset()
    {
        collectableObject.SlideRow(isShown: true);
        collectableObject.RevealCollectableObject();
        confettiCelebration.PlayAllConfetti();
        finishedSuccessfully = true;
        StartRoutine(CloseUp.Admire(collectableObject, celebrationSeconds, Hide));
        this.PlayFlat(SFX.rem_jigsaw_celebration_star);
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
    }
}

/// <summary>Whose mouth it is, and whose brush.</summary>
public sealed record BrushingTeethVariant(TottleNames Character, Snapshot Mouth, Colour Toothbrush);
