/*
 * Brings a figure that has gone out of sight back into view, as long as its scene is the active
 * one. Awake subscribes to the visibility event; a disappearance waits until the figure is idle,
 * then pauses, then starts a walk to the middle of the screen. Pause and walk share the field
 * returning, so a later disappearance can stop either of them.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Whoever was left beside the picture comes back after a while.</summary>
public class BreakfastTimeTottleReturnOnScreen : Component
{
    private const float farthestStop = 1.4f;
    private static readonly object returnOnScreenDelay = Wait.Seconds(4);

    public IActiveSceneCheck sceneCheckObject;

    private MabboTottle tottle = null!;
    private Routine? returning;

    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        tottle.OnVisibilityChanged += HandleVisibilityChanged;
    }

    private void HandleVisibilityChanged(MabboTottle _, bool isVisible)
    {
        // Coming into view returns here, before StopRoutine, so a walk that has just reached the
        // edge of the screen goes on to its middle.
        if (!sceneCheckObject.IsActiveScene || tottle.IsVisible) return;
        StopRoutine(ref returning);
        if (!isVisible) tottle.WhenIdle(WaitAndReturn);
    }

    private void WaitAndReturn() => StartRoutine(ref returning, Return());

    private IEnumerator Return()
    {
        yield return returnOnScreenDelay;
        ReturnOnScreen();
    }

    public void ReturnOnScreen()
    {
        // By now the picture may be another one.
        if (!tottle.IsVisible && sceneCheckObject.IsActiveScene && !Camera.Main.IsTravelling) StartRoutine(ref returning, WalkIn());
    }

    private IEnumerator WalkIn()
    {
        var here = tottle.Transform.Position;
        // Halfway between the two edges at his own position: edges at -6 and 10 give 2. The marker
        // takes just X from this, and keeps his height and depth.
        float middle = (Utils.ScreenLeftPosition(Camera.Main, here).X + Utils.ScreenRightPosition(Camera.Main, here).X) / 2;
        var place = Scene.Create($"{tottle.Name} returns here", here with { X = middle });
        try
        {
            yield return Wait.Until(() => tottle.IsIdle);
            var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(Dice.Range(0, farthestStop));
            yield return walk;
            if (walk.IsComplete) tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
        }
        finally
        {
            place.Destroy();
        }
    }
}
