/*
 * Raises the menu in LateUpdate by how far the transition value is from this scene's index, and
 * leaves it alone while there is no TransitionSystem.
 */
namespace Mabbo.UI;

/// <summary>Lifts a cloud out of the picture while the camera travels to another scene.</summary>
public class CloudMenuTransitionPositioner : InterfacePart
{
    private const float planeDistance = 20;

    public RectTransform menuRect;
    public TransitionData transitionData;
    public float transitionSpeed = 2;

    protected float sceneIndex;
    protected Vector2 menuPosition;

    protected override void Awake()
    {
        sceneIndex = transitionData.sceneIndex;
        if (Get<Canvas>() is { } canvas) (canvas.Camera, canvas.Distance) = (Camera.Main, planeDistance);
    }

    protected override void LateUpdate()
    {
        if (!TransitionSystem.Instance.Exists()) return;
        float away = MathF.Abs(TransitionSystem.Instance.FloatTransitionValue - sceneIndex);
        // Either direction lifts it, since the distance has no sign. Half a scene away, a menu 200
        // high at speed 2 stands at .5 × 200 × 2 × 2 = 400.
        menuRect.AnchoredPosition = menuPosition = menuRect.AnchoredPosition with { Y = away * menuRect.Height * 2 * transitionSpeed };
    }
}
