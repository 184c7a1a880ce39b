/*
 * Holds the data that InputService writes for each finger, and the limits by which gestures can be
 * told apart. The records are plain fields without checks; the default settings read screen size
 * and time afresh at each call, so nothing is cached.
 */
namespace Quillamar.Inputs;

public enum TouchPhase { Began, Stationary, Moved, Released, Ended }

/// <summary>What a finger has done since it came, in points of the screen and seconds.</summary>
public sealed class TouchInfo
{
    public int index;
    public float startTime, endTime;
    public float totalDistance;
    public TouchPhase phase;
    public Vector2 startPosition, endPosition, deltaPosition, currentPosition;
    public readonly List<Vector2> pathPositions = [];
}

public interface IInputGestureSettings
{
    float TapTimeThreshold { get; }
    float HoldTimeThreshold { get; }
    float LongHoldTimeThreshold { get; }
    float DragBeginThreshold { get; }
    float ScreenHeight { get; }
    float ScreenWidth { get; }
    float CurrentTime { get; }
}

public sealed class InputGestureSettings : IInputGestureSettings
{
    public float TapTimeThreshold => .25f;
    public float HoldTimeThreshold => 1;
    public float LongHoldTimeThreshold => 2;
    /// <summary>
    /// Five hundredths of the shorter side, so turning the screen changes nothing: 1920 by 1080
    /// gives 54.
    /// </summary>
    public float DragBeginThreshold => MathF.Min(ScreenWidth, ScreenHeight) * .05f;
    public float ScreenHeight => Screen.Height;
    public float ScreenWidth => Screen.Width;
    public float CurrentTime => Time.RealNow;
}
