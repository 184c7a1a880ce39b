/*
 * Keeps one flag for running water and hands it to all its streams: a tap on the sink flips the
 * flag, while a tap reported by the attach point only ever turns the water off.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A tap turns the water on and off; whoever washes stands beside it.</summary>
public class BathroomSink : AbstractTappable
{
    public AttachedTouchableTapComponent SinkAttachPoint;
    public List<BathroomSinkWaterStream> waterStreams = [];
    public bool turnedOn;

    protected override void Awake()
    {
        base.Awake();
        SinkAttachPoint.OnTapAction += HandleTapAction;
    }

    protected override void HandleTap()
    {
        turnedOn = !turnedOn;
        ToggleWaterStreams();
    }

    public void HandleTapAction(ITouchable touchable) => StopWaterStream();

    public void StopWaterStream()
    {
        turnedOn = false;
        ToggleWaterStreams();
    }

    public void ToggleWaterStreams()
    {
        // Streams ignore a state they already have, so stopping a dry sink does nothing.
        foreach (var stream in waterStreams) stream.ToggleWaterStream(turnedOn);
    }
}
