using Mabbo.Materials;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// The round glass through which one sees inside. It follows the finger, glides to where the screen was tapped, and jumps to the next hiding
/// place when it is tapped itself. Whatever it holds for half a second is found.
/// </summary>
public sealed partial class WhatsInsideViewFinder : BaseDraggable
{
    public const float Radius = .92f;

    private const float fadeDuration = .5f, confirmSeconds = .5f, glideSeconds = .4f, hintSeconds = 2;
    /// <summary>Long enough to see what it was.</summary>
    private const float revealSeconds = 1.6f;

    private static readonly Colour viewfinderColor = 0xFF9ECD, locatedObjectColor = 0xEFDE62;

    public Renderer viewFinderRenderer;
    public VantroPlasticMaterial viewFinderOutline;
    /// <summary>What makes the patient's inside visible.</summary>
    public Transform exteriorXRayPanel;
    /// <summary>The viewfinder stays inside.</summary>
    public Renderer panelSprite;
    public SpriteRenderer blackBackground, doorOverlay;
    public ParticleSystem puffParticleSystem, hintParticleSystem;
    public WhatsInsideXRayTappableArea xrayTappableArea;

    /// <summary>Who is inside is small, and the viewfinder begins so much lower then.</summary>
    public bool isForChild;
    public float lowerForChild;

    private bool shouldScan;
    private Vector3 baseScale, baseViewFinderPosition;
    private IList<WhatsInsideHideSpot> possibleItemsTransforms = [];
    private int possibleItemTransformIndex;
    private Tween? moveOnTapTween;
    private Sequence? pulsateTween;
    private Routine? confirming;

    /// <summary>The child has begun to look for it.</summary>
    public bool UserSearchingStarted { get; private set; }
    public WhatsInsideItem? CurrentItem { get; private set; }

    /// <summary>The item has been found, and is gone.</summary>
    public event Action? OnItemRevealed;
    public event Action? OnItemDetected;

    protected override void Start()
    {
        exteriorXRayPanel.Active = false;
        (baseViewFinderPosition, baseScale) = (Transform.LocalPosition, Transform.LocalScale);
        xrayTappableArea.OnTapWithEventData += HandleXRayAreaTap;
        blackBackground.Alpha = doorOverlay.Alpha = 0;
        Show(false);
    }

    public void StartSearch(WhatsInsideItem item, List<WhatsInsideHideSpot> itemHolderTransforms)
    {
        if (CurrentItem != null) return;
        UserSearchingStarted = false;
        viewFinderOutline.Color = viewfinderColor;
        (possibleItemsTransforms, possibleItemTransformIndex) = (itemHolderTransforms.Shuffle(), 0);
        (CurrentItem, shouldScan, IsDraggable) = (item, true, true);
        Sounds.Play(SFX.zuk_xray_machine_turns_on, Transform);
        ResetLoopAudio(turnOff: false);
        ShowPanel();
    }

    /// <summary>Whoever has left the machine takes what is in him along.</summary>
    public void BreakOff()
    {
        confirming?.Stop();
        CurrentItem?.Hide();
        (CurrentItem, shouldScan) = (null, false);
    }

    /// <summary>It grows dark, and what is looked for can be seen.</summary>
    public void ShowPanel()
    {
        Fade(blackBackground, 1);
        // What changes behind the dark, nobody sees.
        Fade(doorOverlay, 1).OnComplete(() =>
        {
            if (CurrentItem is not { } item) return;
            Transform.LocalPosition = baseViewFinderPosition - Vector3.UnitY * (isForChild ? lowerForChild : 0);
            item.Show();
            exteriorXRayPanel.Active = true;
            Show(true);
            Fade(doorOverlay, 0).OnComplete(() => CurrentItem?.PlayItemPromptAudio());
        });
    }

    public void HidePanel()
    {
        ResetLoopAudio(turnOff: true);
        Fade(blackBackground, 0);
        Fade(doorOverlay, 0);
        exteriorXRayPanel.Active = false;
        CurrentItem?.Hide();
        Show(false);
    }

    /// <summary>The hum of the machine.</summary>
    public void ResetLoopAudio(bool turnOff)
    {
        if (turnOff) Sounds.Stop(SFX.zuk_xray_machine_running_loop, Transform);
        else Sounds.Play(SFX.zuk_xray_machine_running_loop, Transform);
    }

    /// <summary>Something glitters where it hides.</summary>
    public void ShowHint()
    {
        if (CurrentItem == null) return;
        Sounds.Play(SFX.emb_prompt);
        hintParticleSystem.Transform.Position = CurrentItem.Transform.Position with { Z = Transform.Position.Z };
        hintParticleSystem.Play();
        StartRoutine(Utils.DoAfter(hintSeconds, () => hintParticleSystem.Stop()));
    }

    public void PulsateOutline()
    {
        Sounds.Play(SFX.emb_prompt);
        pulsateTween?.Kill();
        Transform.LocalScale = baseScale;
        Sounds.Play(SFX.zuk_xray_ui_finder_moves_oneshot);
        int passes = 0;
        pulsateTween = new Sequence(this)
            .Append(this.ScaleTo(baseScale.X * 1.2f, .5f, Ease.InOutSine).Loops(3, Loop.ThereAndBack).OnPass(() =>
            {
                if (++passes == 2) Sounds.Play(SFX.zuk_xray_ui_finder_moves_oneshot);
            }))
            .Append(this.ScaleTo(baseScale, .5f));
        pulsateTween.OnComplete(() => CurrentItem?.PlayItemPromptAudio());
    }

    protected override void LateUpdate()
    {
        // Swelling to invite the child, it would find by itself what lies at its rim.
        bool isInviting = pulsateTween is { IsPlaying: true } && !IsDragging;
        if (!shouldScan || isInviting || CurrentItem is not { } item || !exteriorXRayPanel.Active || !IsItemInsideViewFinder()) return;
        item.Shake();
        shouldScan = false;
        StartRoutine(ref confirming, Confirm(item));
    }

    private IEnumerator Confirm(WhatsInsideItem item)
    {
        yield return Wait.Seconds(confirmSeconds);
        if (!IsItemInsideViewFinder())
        {
            shouldScan = true;
            yield break;
        }
        Sounds.Play(SFX.zuk_xray_ui_finds_correct);
        OnItemDetected?.Invoke();
        IsDraggable = false;
        CancelDrag();
        moveOnTapTween?.Kill();
        Tweens.To(() => viewFinderOutline.Color, colour => viewFinderOutline.Color = colour, locatedObjectColor, fadeDuration, target: this);
        item.UncoveredAnimation();
        item.PlayItemFoundAudio();
        yield return Wait.Seconds(revealSeconds);
        puffParticleSystem.Transform.Position = item.Transform.Position with { Z = Transform.Position.Z };
        puffParticleSystem.Play();
        item.Hide();
        CurrentItem = null;
        OnItemRevealed?.Invoke();
    }

    private void Show(bool isSeen)
    {
        Transform.Active = isSeen;
        IsTouchable = isSeen;
    }

    private Tween Fade(SpriteRenderer sheet, float to)
    {
        Tween.KillAll(sheet);
        return Tweens.Run(sheet.Alpha, to, fadeDuration, alpha => sheet.Alpha = alpha, target: sheet);
    }
}
