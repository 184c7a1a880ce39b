using Mabbo.AI;

namespace Mabbo.Input;

/// <summary>Lets go of what he holds, jumps off his seat and walks here. Meanwhile the thing rests.</summary>
public class BaseSeekTapAction : AbstractTapAction
{
    private const float askingAgain = .1f;

    public float stoppingDistance = 1;
    public float jumpDuration = .4f;
    public bool shouldRun;
    public bool shouldReleaseCurrentProps = true;
    /// <summary>Off: whoever sits stays there.</summary>
    public bool shouldSeekIfAttached = true;
    public bool shouldTurnToCameraAfter;

    /// <summary>Those who will set off as soon as they have time: once, however often the child taps.</summary>
    private readonly HashSet<MabboTottle> expected = [];
    private int trips;

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        var figure = tottle.Tottle;
        if (!CanBeVisited(tappedObject) || expected.Contains(figure) || figure.IsAttached && !ShouldSeekIfAttached()) return;
        if (ShouldReleaseCurrentProps())
            foreach (var prop in figure.HeldProps.OfType<BaseProp>()) prop.Release();

        if (!figure.IsAttached)
        {
            SeekWhenIdle(tappedObject, tottle);
            return;
        }
        var (target, height) = GetJumpTargetAndHeight(tottle);
        StartRoutine(Trip(tappedObject, figure, end =>
        {
            bool doesJump = figure.JumpTo(target, jumpDuration, Utils.JumpCurve, height, () => SeekWhenIdle(tappedObject, tottle), end);
            if (doesJump) figure.Detach();
            return doesJump;
        }, target.Destroy));
    }

    private void SeekWhenIdle(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (!expected.Add(tottle.Tottle)) return;
        tottle.Tottle.WhenIdle(() =>
        {
            // Somebody may have taken it away by now.
            if (!CanBeVisited(tappedObject)) return;
            if (tottle.Tottle.HasNothingToDo) SeekTarget(tappedObject, tottle);
            // Something else has come first: he comes afterwards.
            else StartRoutine(Utils.DoAfter(askingAgain, () => SeekWhenIdle(tappedObject, tottle)));
        }, doAlways: () => expected.Remove(tottle.Tottle));
    }

    /// <summary>The way itself.</summary>
    protected virtual void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        var place = Scene.Create($"{Name} Seek Target", tappedObject.Transform.Position with { Y = tottle.Tottle.GroundLevel });
        Walk(tappedObject, tottle, place, stoppingDistance, doAlways: place.Destroy);
    }

    /// <summary>For things that one uses from another place: he walks there and plays.</summary>
    protected void Walk(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle, Transform target, float distance, Action? doAlways = null)
    {
        var figure = tottle.Tottle;
        // What he usually walks around is the very thing that he wants to reach.
        var agent = figure.Get<SteeredAiAgent>();
        var obstacle = tappedObject.Transform.InChildren<AgentObstacle>();
        if (agent == null || obstacle == null || !agent.HasObstacle(obstacle)) obstacle = null;
        else agent.RemoveObstacle(obstacle);

        bool isInVain = false;
        StartRoutine(Trip(tappedObject, figure,
            end => figure.Seek(target, distance, ShouldRun(), () => tappedObject.PerformInteraction(tottle), end,
                () => isInVain = !CanBeVisited(tappedObject)),
            () =>
            {
                // Where he stops he may hide the very one who was there first.
                if (isInVain && figure.Exists()) figure.Get<TottleManners>()?.ClearTheView();
                if (shouldTurnToCameraAfter && figure.Exists()) figure.WhenIdle(figure.ShowFind);
                if (obstacle != null) agent!.AddObstacle(obstacle);
                doAlways?.Invoke();
            }));
    }

    public virtual bool ShouldReleaseCurrentProps() => shouldReleaseCurrentProps;
    public virtual bool ShouldSeekIfAttached() => shouldSeekIfAttached;
    public virtual bool ShouldRun() => shouldRun;

    /// <summary>The thing cannot be touched until he has arrived, was taken away or hidden.</summary>
    private IEnumerator Trip(BaseTapPlayObject tappedObject, MabboTottle figure, Func<Action, bool> setOff, Action doAlways)
    {
        bool hasEnded = false;
        trips++;
        tappedObject.Touchable.IsTouchable = false;
        try
        {
            if (setOff(() => hasEnded = true)) yield return Wait.Until(() => hasEnded || !figure.Exists() || !figure.Transform.IsActive);
        }
        finally
        {
            doAlways();
            if (--trips == 0) tappedObject.Touchable.IsTouchable = true;
        }
    }

    /// <summary>It is still there, and in nobody's hand.</summary>
    protected virtual bool CanBeVisited(BaseTapPlayObject thing) => thing.Exists() && thing.Transform.IsActive && !thing.Touchable.IsInHand;
}
