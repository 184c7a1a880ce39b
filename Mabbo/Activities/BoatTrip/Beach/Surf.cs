namespace Mabbo.BoatTrip;

/// <summary>A line of foam that runs up the sand and back again.</summary>
public sealed class Surf : Component
{
    private const float seconds = 5.2f, reach = .42f;

    /// <param name="shore">Where the sand ends in the middle of the scene.</param>
    public static Template<Surf> Along(float shore, float front = -10, float back = 7) => new("Surf", (_, parts) => parts.Add(Model.Shared("Foam", (shore, front, back), kit => kit
        .Paint(0xFBFFFC, .5f).At(Matrix4x4.CreateScale(1, .6f, 1))
        .Tube(ModelKit.Path(90, t => new(Beach.ShoreAt(shore, front + (back - front) * t) + .12f, .08f, front + (back - front) * t)), t => .20f + .05f * MathF.Sin(t * 37) + .03f * MathF.Sin(t * 83), 10, 3))));

    private float home;

    protected override void Awake() => home = Transform.LocalPosition.X;

    protected override void Update()
    {
        float wave = MathF.Sin(Time.Now * MathF.Tau / seconds);
        Transform.LocalPosition = Transform.LocalPosition with { X = home - reach * (.5f + .5f * wave) };
    }
}
