namespace Mabbo.GardenTreehouse;

/// <summary>Drifts across the sky, slowly rising and sinking, and comes back at the other side.</summary>
public class DriftingCloud : Component
{
    public static readonly Template<DriftingCloud> Template = new("Cloud", (_, parts) => parts.With<MeshRenderer>().Mesh = Toys.Cloud().Mesh);

    public float speed = .18f;
    /// <summary>Half the width of the sky.</summary>
    public float reach = 21;

    private Vector3 home;

    protected override void Awake() => home = Transform.Position;

    protected override void Update()
    {
        float x = Motion.Repeat(home.X - Scene.Origin.X + reach + speed * Time.Now, reach * 2) - reach;
        Transform.Position = home with { X = Scene.Origin.X + x, Y = home.Y + .18f * MathF.Sin(Time.Now * .5f + home.X) };
    }
}
