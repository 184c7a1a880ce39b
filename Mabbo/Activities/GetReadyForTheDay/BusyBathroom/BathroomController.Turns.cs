/*
 * Decides whose turn it is in the bathroom, which activity is expected, and who waits unseen. The
 * handlers for a finished activity let the current figure walk on or celebrate, then call
 * FindNextActivity, which notes what is done and chooses what follows. When all three activities
 * are noted, StartNewLoop sends the figure to the queue and fetches the first one waiting there.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.GetReadyForTheDay;

// Whose turn it is, and what comes next.
public sealed partial class BathroomController
{
    private const float beyondEdge = 2, besideSink = 1, besideToilet = 2, inQueue = .1f;

    /// <summary>First come, first served.</summary>
    private readonly List<BusyBathroomTottle> queueBehindDoors = [];
    /// <summary>
    /// A set, so washing the hands twice counts once.
    /// </summary>
    private readonly HashSet<BathroomActivity> activityCompleted = [];
    private BathroomActivity currentActivity;
    /// <summary>
    /// True until the figure is first sent to the toilet: a tap on it then works even if it is not
    /// dancing.
    /// </summary>
    private bool currentFigFirstTap = true;

    public IReadOnlyList<BusyBathroomTottle> QueueBehindDoors => queueBehindDoors;
    public BathroomActivity CurrentActivity => currentActivity;

    private bool AreAllActivitesCompleted => activityCompleted.Count == Enum.GetValues<BathroomActivity>().Length;

    private void ChooseWhoIsFirst()
    {
        CurrentTottle = Dice.Value < .5f ? zindleTottle : tobbleTottle;
        CurrentTottle.AreHandsDirty = true;
        foreach (var tottle in tottles)
            if (tottle != CurrentTottle) MoveCharacterToQueue(tottle, seekAttachPoint: false);
    }

    private void HandleFinishedUsingToilet()
    {
        // Kept in a local, because FindNextActivity may hand CurrentTottle to the next one before
        // the idle callback runs.
        var tottle = CurrentTottle;
        tottle.WhenIdle(() => tottle.SeekAttachPoint(sink.SinkAttachPoint, besideSink));
        FindNextActivity(BathroomActivity.Toilet);
    }

    private void HandleHandwashingFinished()
    {
        var tottle = CurrentTottle;
        tottle.AreHandsDirty = false;
        tottle.WhenIdle(() => tottle.Celebrate(() => tottle.Head.SetObjectOfInterest(toothBrushCup, overrideCurrent: true)));
        FindNextActivity(BathroomActivity.HandWashing);
    }

    private void HandleTeethBrushingFinished()
    {
        ResetTimeout();
        var tottle = CurrentTottle;
        tottle.WhenIdle(() => tottle.Celebrate());
        FindNextActivity(BathroomActivity.TeethBrushing);
    }

    private void FindNextActivity(BathroomActivity completed)
    {
        ResetTimeout();
        activityCompleted.Add(completed);
        // The activities may be done out of order. Washing first leads to TeethBrushing, then to
        // Toilet, and the third one ends the turn whichever it is.
        if (AreAllActivitesCompleted) StartNewLoop();
        else currentActivity = completed switch
        {
            BathroomActivity.Toilet => BathroomActivity.HandWashing,
            BathroomActivity.HandWashing => BathroomActivity.TeethBrushing,
            _ => BathroomActivity.Toilet,
        };
    }

    private void StartNewLoop()
    {
        ResetTimeout();
        // He joins the list when his walk is over, so the next line takes someone who was waiting
        // before. With A and B waiting and C leaving, A comes in and the queue becomes B, C.
        MoveCharacterToQueue(CurrentTottle, seekAttachPoint: true);
        CurrentTottle = MoveFirstCharacterFromQueue() ?? CurrentTottle;
        currentActivity = BathroomActivity.Toilet;
        activityCompleted.Clear();
        currentFigFirstTap = true;
    }

    /// <summary>
    /// Either walks him out or, at the start, puts him there at once. He cannot be touched from the
    /// first moment, so no tap interrupts him on his way.
    /// </summary>
    private void MoveCharacterToQueue(BusyBathroomTottle tottle, bool seekAttachPoint)
    {
        tottle.IsTouchable = false;
        tottle.Detach();
        if (seekAttachPoint) tottle.SeekWithBuilder(queueTransform).SetStoppingDistance(inQueue).AsErrand().DoOnComplete(Queue).Play();
        else
        {
            tottle.Transform.Position = queueTransform.Position;
            Queue();
        }

        void Queue()
        {
            // Hands become dirty again here, ready for his next turn.
            queueBehindDoors.Add(tottle);
            tottle.AreHandsDirty = true;
            tottle.Transform.Active = false;
        }
    }

    private BusyBathroomTottle? MoveFirstCharacterFromQueue()
    {
        if (queueBehindDoors.Count == 0) return null;
        var tottle = queueBehindDoors[0];
        queueBehindDoors.RemoveAt(0);
        // The picture may have become wider since.
        tottle.Transform.Position = queueTransform.Position;
        tottle.Transform.Active = true;
        tottle.IsTouchable = true;
        tottle.Detach();
        // Two stages: the toilet becomes his goal when he has reached the passing place.
        tottle.WhenIdle(() => tottle.Seek(passingTransform, besideSink, doOnComplete: () => ComeToToilet(tottle)));
        return tottle;
    }

    /// <summary>Beside it one sees how urgent it is.</summary>
    private void ComeToToilet(BusyBathroomTottle tottle)
    {
        // HandleTimeOut calls this method for a figure attached to the sink, so he has to be
        // detached before it is called again below.
        tottle.Detach();
        tottle.WhenIdle(() => tottle.Seek(toilet, besideToilet, doOnComplete: () =>
        {
            ResetTimeout();
            // Called directly, so that the prompt comes on arrival and not after a full timeout.
            HandleTimeOut();
        }));
    }
}
