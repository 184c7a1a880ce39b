/*
 * Turns the current list of fingers into one lasting record per finger id. Update does the work:
 * it starts a record through CreateTouch, moves it through SetPosition and closes it through
 * Release. Records stay in the dictionary after they end, so GetTouch can still return an Ended
 * one while ActiveTouches leaves it out.
 */
namespace Quillamar.Inputs.Services;

public interface IInputService
{
    TouchInfo[] ActiveTouches { get; }
    TouchInfo? GetTouch(int index);
    TouchInfo CreateTouch(int pointerId, Vector2 position);
    void ClearTouches();
}

/// <summary>Keeps the story of each finger. Whoever owns it gives it a step, for example through the ServiceUpdater.</summary>
public class InputService : IInputService, IUpdatable
{
    /// <summary>
    /// Compared with a squared length, so steps shorter than 0.00001 count as standing still.
    /// </summary>
    private const float stillnessSquared = 1e-10f;

    private readonly OrderedDictionary<int, TouchInfo> touchesDict = [];

    public virtual TouchInfo[] ActiveTouches => [.. touchesDict.Values.Where(touch => touch.phase != TouchPhase.Ended)];

    public virtual TouchInfo? GetTouch(int index) => touchesDict.TryGetValue(index, out var touch) ? touch : null;

    public virtual TouchInfo CreateTouch(int pointerId, Vector2 position)
    {
        // An id that returns gets its old object back, reset, so a reference held from the earlier
        // touch sees the new one.
        if (!touchesDict.TryGetValue(pointerId, out var touch)) touchesDict[pointerId] = touch = new() { index = pointerId };
        touch.startTime = Time.RealNow;
        touch.startPosition = touch.currentPosition = position;
        touch.deltaPosition = default;
        touch.totalDistance = 0;
        touch.phase = TouchPhase.Began;
        touch.pathPositions.Clear();
        touch.pathPositions.Add(position);
        return touch;
    }

    public virtual void ClearTouches() => touchesDict.Clear();

    public virtual void Update()
    {
        // This must run before the release loop below: a finger that lifts now stays Released
        // until the next Update, so others have one step to see it.
        foreach (var touch in touchesDict.Values)
            if (touch.phase == TouchPhase.Released) touch.phase = TouchPhase.Ended;

        foreach (var finger in Finger.All)
        {
            if (!finger.HasJustCome && GetTouch(finger.Id) is { phase: not TouchPhase.Ended } touch) SetPosition(touch, finger.Position);
            else CreateTouch(finger.Id, finger.Position);
        }
        foreach (var touch in touchesDict.Values)
            if (touch.phase != TouchPhase.Ended && !Finger.All.Any(finger => finger.Id == touch.index)) Release(touch);
    }

    private static void SetPosition(TouchInfo touch, Vector2 position)
    {
        touch.deltaPosition = position - touch.currentPosition;
        touch.currentPosition = position;
        touch.phase = touch.deltaPosition.LengthSquared() < stillnessSquared ? TouchPhase.Stationary : TouchPhase.Moved;
        touch.totalDistance += touch.deltaPosition.Length();
    }

    private static void Release(TouchInfo touch)
    {
        touch.endPosition = touch.currentPosition;
        touch.endTime = Time.RealNow;
        touch.pathPositions.Add(touch.endPosition);
        touch.phase = TouchPhase.Released;
    }
}
