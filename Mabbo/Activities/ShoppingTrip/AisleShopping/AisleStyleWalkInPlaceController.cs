namespace Mabbo.ShoppingTrip;

/// <summary>Lets all of them walk on the spot together. A finger on one of them, or an errand, stops them all.</summary>
public class AisleStyleWalkInPlaceController : Component
{
    private const float walkInPlaceSpeed = .66f;

    /// <summary>Where they are going.</summary>
    public Transform rightSide;

    private readonly List<AisleStyleTottle> tottles = [];
    private Routine? start;

    /// <summary>All of them walk, or they stop.</summary>
    public event Action<bool>? OnWalkingChanged;

    public bool AllTurned => tottles.TrueForAll(tottle => tottle.IsTurned);
    public bool AllWalking => tottles.TrueForAll(tottle => tottle.IsWalkingInPlace);

    public void RegisterTottle(AisleStyleTottle tottle)
    {
        if (tottles.Contains(tottle)) return;
        tottle.OnDragBegin += HandleDrag;
        tottle.OnDragEnd += HandleDrag;
        tottle.OnTap += HandleTap;
        tottle.OnInterrupted += HandleWalkingInPlaceChanged;
        tottles.Add(tottle);
    }

    public void UnregisterTottle(AisleStyleTottle tottle)
    {
        tottle.OnDragBegin -= HandleDrag;
        tottle.OnDragEnd -= HandleDrag;
        tottle.OnTap -= HandleTap;
        tottle.OnInterrupted -= HandleWalkingInPlaceChanged;
        tottles.Remove(tottle);
    }

    public void Walk()
    {
        if (AllWalking) return;
        foreach (var tottle in tottles.ToArray())
            tottle.GetReadyToWalk(rightSide, () =>
            {
                tottle.ChangeTurned(true);
                tottle.WhenIdle(SetOff);
            });
    }

    public void StopWalking()
    {
        foreach (var tottle in tottles.ToArray())
        {
            tottle.ChangeTurned(false);
            if (tottle.IsWalkingInPlace) tottle.CancelWalkInPlace();
            OnWalkingChanged?.Invoke(false);
        }
    }

    // Waits for its first user.
    public void Interacted(ITouchable touchable) => StopWalking();

    private void HandleDrag(ITouchable touchable, Finger finger) => StopWalking();
    private void HandleTap(ITouchable touchable) => StopWalking();
    private void HandleWalkingInPlaceChanged(AisleStyleTottle tottle) => StopWalking();

    /// <summary>The last one to turn gives the sign.</summary>
    private void SetOff()
    {
        if (AllTurned && !AllWalking) StartRoutine(ref start, WalkTogether());
    }

    private IEnumerator WalkTogether()
    {
        // Somebody may have found something else to do since he turned: the floor must not stand still under those who walk.
        while (!tottles.TrueForAll(tottle => tottle.IsIdle || tottle.IsWalkingInPlace)) yield return Wait.NextStep;
        if (!AllTurned || AllWalking) yield break;
        foreach (var tottle in tottles.ToArray())
        {
            tottle.WalkInPlace(walkInPlaceSpeed);
            if (AllWalking) OnWalkingChanged?.Invoke(true);
        }
    }
}
