namespace Mabbo.ShoppingTrip;

/// <summary>Keeps the smoothie panel before the middle of the picture while it is shown, whatever camera and window do.</summary>
public sealed class SmoothieBillboard : Component
{
    /// <summary>How far before the camera.</summary>
    public float zDepth = 3;
    /// <summary>From the middle of the screen, in points.</summary>
    public Vector2 offset;
    public SmoothieCooking2DActivity smoothieActivity;

    private Routine? following;

    protected override void Awake()
    {
        smoothieActivity.OnDisplay += HandleDisplay;
        smoothieActivity.OnHide += HandleHide;
    }

    private void HandleDisplay() => StartRoutine(ref following, Follow());
    private void HandleHide() => StopRoutine(ref following);

    private IEnumerator Follow()
    {
        while (smoothieActivity.IsDisplayed)
        {
            var camera = Camera.Main;
            Transform.Position = camera.ScreenToWorld(new Vector2(Screen.Width, Screen.Height) / 2 + offset, zDepth);
            Transform.Forward = camera.Transform.Forward;
            yield return Wait.NextStep;
        }
    }
}
