namespace Mabbo.ZindlesStagePlay;

public enum ScreenEdges { Left, Right, Top, Bottom }

/// <summary>Stands at the same distance from an edge of the picture on every screen.</summary>
public class StagePlayScreenEdgeComponent : Component
{
    public ScreenEdges screenEdge;
    /// <summary>How far inside the picture.</summary>
    public float screenEdgeOffset = .6f;

    private Camera mainCam;

    protected override void Start()
    {
        mainCam = Camera.Main;
        SetScreenEdgeOffset();
    }

    public void SetScreenEdgeOffset()
    {
        var place = Transform.Position;
        // What waits at the back of the stage is enlarged, and so is its distance.
        float inside = screenEdgeOffset * Transform.Scale.X;
        Transform.Position = screenEdge switch
        {
            ScreenEdges.Left => Utils.ScreenLeftPosition(mainCam, place).Add(x: inside),
            ScreenEdges.Right => Utils.ScreenRightPosition(mainCam, place).Add(x: -inside),
            ScreenEdges.Top => Utils.ScreenTopPosition(mainCam, place).Add(y: -inside),
            _ => Utils.ScreenBottomPosition(mainCam, place).Add(y: inside),
        };
    }
}
