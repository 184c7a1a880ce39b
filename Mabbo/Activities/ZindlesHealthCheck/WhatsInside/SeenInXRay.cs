namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// The darker the room grows, the more somebody near the machine is seen in its light. Farther off he is lost in the dark: a wide picture ends in
/// the middle of him.
/// </summary>
public sealed class SeenInXRay : Component
{
    /// <summary>To both sides of the machine: there one sees nothing of him, and from nearer on he grows darker.</summary>
    public const float Far = 5;
    private const float near = 3.5f;

    public WhatsInsideXRayDoor door;
    public WhatsInsideViewFinder viewFinder;

    private MeshRenderer body;
    private bool isDark;

    protected override void Start() => body = (MeshRenderer)Get<MabboTottle>()!.visibilityRenderer;

    protected override void LateUpdate()
    {
        float dark = viewFinder.blackBackground.Alpha;
        if (isDark != dark > 0) body.Material = (isDark = dark > 0) ? XRayLight.Seen : Material.Plastic;
        if (!isDark) return;
        float lost = Math.Clamp((MathF.Abs(Transform.Position.X - door.Transform.Position.X) - near) / (Far - near), 0, 1);
        var light = new Vector4(1 - dark, lost, 0, 0);
        // Before the machine is on, nobody looks through it.
        var lens = new Vector4(viewFinder.Transform.Position, viewFinder.exteriorXRayPanel.Active ? WhatsInsideViewFinder.Radius : 0);
        foreach (var part in body.Parts)
        {
            part.Values.Set("_Daylight", light);
            part.Values.Set("_Lens", lens);
        }
    }
}
