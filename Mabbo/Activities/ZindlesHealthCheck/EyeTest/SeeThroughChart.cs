namespace Mabbo.ZindlesHealthCheck;

/// <summary>The large chart hides nobody: it turns to glass while somebody is carried or walks behind it.</summary>
public sealed class SeeThroughChart : InterfacePart
{
    private const float glass = .3f, fading = 5;

    public Group group;
    public List<MabboTottle> figures = [];
    /// <summary>It has come near: one does not see it a second time through the glass.</summary>
    public EyetestChart chartOnTheWall;

    private bool IsSomebodyBehind
    {
        get
        {
            foreach (var figure in figures)
                if (figure.Transform.IsActive && Covers(figure.visibilityRenderer.Bounds.Middle)) return true;
            return false;
        }
    }

    protected override void Update()
    {
        // While the room slides past, nobody is where the camera looks for him.
        if (Camera.Main.IsTravelling) return;
        group.Alpha = Motion.MoveTowards(group.Alpha, IsSomebodyBehind ? glass : 1, fading * Time.StepSeconds);
        chartOnTheWall.IsSeen = !Covers(chartOnTheWall.LowerEdge);
    }

    protected override void OnDisable() => chartOnTheWall.IsSeen = true;

    private bool Covers(Vector3 place) => Rect.Contains(Camera.Main.WorldToScreen(place).XY());
}
