namespace Mabbo.ZindlesHealthCheck;

/// <summary>Comes to see the doctor, and has a heart to listen to. Stays at home until the scene calls.</summary>
public class PatientTottle : LetsTakeALookTottle, IAuscultative
{
    private const float stoppingDistance = 1.1f, jumpTime = .5f;

    private AttachPoint? goal;

    public string AudioID => SFX.zuk_heartbeat_loop;

    protected override void Awake()
    {
        base.Awake();
        Transform.Active = false;
    }

    public virtual void PrepareForAuscultation()
    {
        if (CurrentState is FrettingState) return;
        if (Dice.Value > .5f) WhenIdle(() => Fret());
        else WhenIdle(() => Laugh());
    }

    /// <summary>Gets up from wherever it is and jumps onto the lounger.</summary>
    public void MoveToAuscultation(AttachPoint loungerAttachPoint, Action? onComplete) => GoTo(loungerAttachPoint, doRun: false, onComplete);

    /// <summary>Walks to a free place and jumps onto it. A new goal replaces the old one.</summary>
    public void GoTo(AttachPoint place, bool doRun, Action? onComplete = null) => Do(Go(place, doRun, onComplete));

    public bool IsOnWayTo(AttachPoint place) => goal == place;

    private IEnumerator Go(AttachPoint place, bool doRun, Action? onComplete)
    {
        goal = place;
        try
        {
            yield return GetDown();
            if (IsAttached) yield break;
            yield return Wait.Until(() => IsIdle);
            var walk = this.SeekWithBuilder(place).SetStoppingDistance(stoppingDistance).DoRun(doRun);
            yield return walk;
            if (!walk.IsComplete) yield break;
            yield return Wait.Until(() => IsIdle);
            var jump = this.JumpToPointWithBuilder(place, jumpTime, Utils.JumpCurve);
            yield return jump;
            if (jump.IsComplete) onComplete?.Invoke();
            // Somebody else sits there by now.
            else Get<TottleManners>()!.ClearTheView();
        }
        finally
        {
            goal = null;
        }
    }
}
