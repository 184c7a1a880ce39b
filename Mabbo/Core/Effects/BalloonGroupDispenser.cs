namespace Mabbo.Effects;

/// <summary>A bunch of balloons: whenever one is pulled off, another grows in its place.</summary>
public class BalloonGroupDispenser : Component
{
    private const float push = .5f, knock = 1.8f, farthest = 1.2f;

    /// <summary>A present that is too heavy to fly away.</summary>
    public static readonly Template<BalloonGroupDispenser> Template = new("Bunch of balloons", (bunch, parts) =>
    {
        parts.Add(Toys.Present());
        bunch.connectedRigidbody = parts.Add<Body>("Bow", new(0, 1.25f, 0));
        bunch.connectedRigidbody.IsKinematic = true;
        bunch.balloonTemplate = Balloon.Template;
        bunch.randomColors = [.. new[] { Palette.Coral, Palette.Sunflower, Palette.Sky, Palette.Lavender, Palette.Leaf,
            Palette.Pink }.Select(paint => Colour.Hex(paint))];
    });

    /// <summary>What the balloons are tied to.</summary>
    public Body connectedRigidbody;
    public int balloonMaxAmount = 4;
    public ITemplate<Balloon> balloonTemplate;
    public List<Colour> randomColors = [];

    private readonly List<AttachPoint> attachPoints = [];

    /// <summary>A new one is tied on: whoever may hold it must tell it so.</summary>
    public event Action<Balloon>? OnSpawn;

    protected override void Start()
    {
        for (int i = 1; i <= balloonMaxAmount; i++) attachPoints.Add(connectedRigidbody.Transform.Add($"AttachPoint {i}").Add<AttachPoint>());
        for (int i = 0; i < balloonMaxAmount; i++) SpawnBalloon();
    }

    public void SpawnBalloon()
    {
        var balloon = Create(balloonTemplate, under: connectedRigidbody);
        balloon.Prop.AttachToPoint(attachPoints.Find(point => point.IsAvailable));
        balloon.Prop.OnTap += HandleTap;
        balloon.Prop.OnDragBegin += HandleDragBegin;
        balloon.Prop.OnDetached += HandleDetached;
        // All are born on one spot: each goes its own way from there.
        float way = Dice.Range(0, MathF.Tau);
        balloon.RBody.AddImpulse(new Vector3(MathF.Cos(way), 0, MathF.Sin(way)) * push);
        balloon.SetColor(randomColors.Count > 0 ? Dice.Pick(randomColors) : Colour.White);
        balloon.Inflate();
        OnSpawn?.Invoke(balloon);
    }

    /// <summary>Cuts one loose.</summary>
    public void Release(Balloon balloon)
    {
        balloon.Prop.OnTap -= HandleTap;
        balloon.Prop.OnDragBegin -= HandleDragBegin;
        balloon.Prop.OnDetached -= HandleDetached;
        balloon.Prop.Detach();
        balloon.Transform.SetParent(null);
        SpawnBalloon();
    }

    /// <summary>All of them fly apart: the one that was tapped may be behind the others.</summary>
    private void HandleTap(ITouchable _)
    {
        foreach (var balloon in connectedRigidbody.AllInChildren<Balloon>())
            // However often it is tapped, none lies down.
            if (balloon.Middle.X - connectedRigidbody.Transform.Position.X is > -farthest and < farthest and var way)
                balloon.RBody.Velocity = Vector3.UnitX * MathF.CopySign(knock, way);
    }

    private void HandleDragBegin(ITouchable touchable, Finger finger) => ((BaseProp)touchable).Detach();

    private void HandleDetached(IAttachable item, AttachPoint point)
    {
        if (item.TryGetComponent<Balloon>(out var balloon)) Release(balloon);
    }
}
