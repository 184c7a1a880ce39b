namespace Mabbo.ZindlesHealthCheck;

/// <summary>Whoever lies in bed keeps still, so that a plaster stays on its nose. Its face is all the livelier: it blinks, and laughs when tapped.</summary>
public sealed class FeelGoodPatient : MabboTottle
{
    private const float laughter = 1.4f;

    public event Action? OnTickled;

    protected override void Start()
    {
        base.Start();
        TouchInput.isDraggable = false;
        Get<FigureAnimator>()!.HoldStill("Sitting-Idling");
    }

    protected override void HandleTap() => OnTickled?.Invoke();

    public void ShowJoy() => face?.PushExpression(HumanExpression.Laughing, laughter, overwriteAllPrevious: true);
}
