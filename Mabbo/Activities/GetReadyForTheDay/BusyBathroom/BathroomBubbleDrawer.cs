/*
 * Slides a drawer open and shut on taps, and blows bubbles while it is open. Opening starts sound
 * and bubbles together with a timer that closes it again; a tap before then closes it at once.
 * Both ways go through CloseDrawer, which ends timer, bubbles and sound.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A drawer full of soap bubbles.</summary>
public class BathroomBubbleDrawer : AbstractTappable
{
    private const float opened = .4f, slideSeconds = .5f;

    public PoppingBubbleController poppingBubbleController;
    public Transform animatingTransform;
    /// <summary>How long it stays open and blows bubbles.</summary>
    public float tapSpawningDuration = 1;

    private bool isOpened;
    private Routine? stopBubbleSoundRoutine;

    protected override void Awake()
    {
        base.Awake();
        poppingBubbleController.OnPop += HandlePop;
    }

    protected override void HandleTap()
    {
        if (isOpened) CloseDrawer();
        else OpenDrawer();
    }

    public void OpenDrawer()
    {
        // Set before AnimateDrawer, which reads it to choose where the slide ends.
        isOpened = true;
        AnimateDrawer();
        StartRoutine(ref stopBubbleSoundRoutine, Utils.DoAfter(tapSpawningDuration, CloseDrawer));
        Sounds.Play(SFX.rem_bubble_spawn_loop, poppingBubbleController);
        poppingBubbleController.SpawnBubblesForDuration(tapSpawningDuration);
    }

    public void CloseDrawer()
    {
        isOpened = false;
        AnimateDrawer();
        // After a tap the timer is still running, and would shut a drawer that has been opened
        // again in the meantime.
        stopBubbleSoundRoutine?.Stop();
        poppingBubbleController.StopSpawning();
        StopBubbleSound();
    }

    public void StopBubbleSound() => Sounds.Stop(SFX.rem_bubble_spawn_loop, poppingBubbleController);

    private void AnimateDrawer()
    {
        // A quick second tap comes during the slide; without this two tweens would pull at the
        // same Z.
        Tween.KillAll(animatingTransform);
        animatingTransform.LocalMoveTo(Axis.Z, isOpened ? opened : 0, slideSeconds, Ease.OutBounce);
    }

    private void HandlePop(Transform bubbleTransform) => Sounds.Play(SFX.rem_bubble_pop, bubbleTransform);
}
