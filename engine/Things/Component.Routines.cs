namespace Diorama;

// The stories that a component tells.
public abstract partial class Component
{
    private List<Routine>? routines;

    /// <summary>Starts a routine; its first step runs inside this call.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = Prepare();
        if (routine != null) routine.Begin(steps);
        return routine ?? new Routine(this);
    }

    /// <summary>Stops what runs in the field and stores the new routine there before its first step.</summary>
    public void StartRoutine(ref Routine? field, IEnumerator steps)
    {
        field?.Stop();
        field = Prepare();
        field?.Begin(steps);
    }

    public static void StopRoutine(ref Routine? field)
    {
        field?.Stop();
        field = null;
    }

    public void StopAllRoutines()
    {
        if (routines == null) return;
        for (int i = routines.Count - 1; i >= 0; i--)
            if (i < routines.Count) routines[i].Stop();
    }

    private Routine? Prepare()
    {
        if (IsDestroyed || !Transform.IsOnStage)
        {
            Log.Warning($"{this} is not on the stage and cannot start a routine", this);
            return null;
        }
        var routine = new Routine(this);
        (routines ??= []).Add(routine);
        return routine;
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);
}
