namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// The light of the machine. As long as it is on, whoever stands there is seen dark with bright edges, and through the viewfinder the heart beats
/// and the wheels turn inside.
/// </summary>
public sealed class XRayLight : Component
{
    public static readonly Material Seen = new Material("XRay").LikePlastic();

    /// <summary>On squarer screens the picture ends in the middle of the toys.</summary>
    private const float leastAspect = 1.7f;

    public WhatsInsideXRayDoor door;
    /// <summary>To both sides of the machine.</summary>
    public List<Transform> toys = [];

    private WhatsInsideTottle? patient;

    protected override void OnEnable()
    {
        patient = door.CurrentTottle;
        if (patient == null) return;
        foreach (var toy in toys) toy.Active = Screen.Aspect > leastAspect;
        door.doorPane.swingingTransform.Active = false;
        patient.insides.Show(true);
    }

    protected override void OnDisable()
    {
        if (door.Exists()) door.doorPane.swingingTransform.Active = true;
        if (patient.Exists()) patient.insides.Show(false);
    }
}

/// <summary>What toys have inside: a heart that beats, wheels that turn each other, and a spring for a neck.</summary>
public sealed class XRayInsides : Component
{
    private const uint steel = 0xBFF3FF;

    public static readonly Model Heart = new("Heart inside", kit => kit.Paint(0xFF6F7D, .4f, .5f).At(0, 0, 0).Extrude(Outline.Heart(.15f), .12f, .05f, 2));

    private static readonly Model wheel = new("Wheel inside", kit => kit.Paint(steel, .3f, .6f).At(0, 0, 0)
        .Extrude(Outline.Around(64, a => Outline.Angle(a) * (.25f + .035f * MathF.Sign(MathF.Sin(a * 8)))), .07f, .02f).Paint(0x2E6C92).At(0, 0, .05f).Extrude(Outline.Circle(.09f), .04f, .01f));

    private static readonly Model spring = new("Spring inside", kit => kit.Paint(steel, .3f, .6f).At(0, 0, 0)
        .Tube(ModelKit.Path(48, t => new(.13f * MathF.Cos(t * 5 * MathF.Tau), t * .42f - .1f, .13f * MathF.Sin(t * 5 * MathF.Tau))), .028f, 6, 1));

    private readonly List<Transform> inside = [];
    private readonly List<(Transform Wheel, float Speed)> wheels = [];
    private Transform beating;

    /// <summary>Puts everything where it moves along with the body.</summary>
    public void MoveInto(FigureBody body)
    {
        float torso = body.Figure.Size.Torso;
        beating = Put(Heart, body.Torso, new(-.1f, torso * .66f, .02f));
        Put(spring, body.Neck, new(0, -.08f, 0));
        Turning(body.Torso, new(.16f, torso * .34f, 0), 1, 80);
        Turning(body.Torso, new(-.2f, torso * .2f, 0), .72f, -111);
        Turning(body.Head, new(.2f, .78f, 0), 1.1f, 60);
        Turning(body.Head, new(-.22f, .62f, 0), .8f, -82);
        Show(false);
    }

    public void Show(bool isSeen)
    {
        Enabled = isSeen;
        foreach (var thing in inside) thing.Active = isSeen;
    }

    private void Turning(Transform on, Vector3 at, float size, float speed)
    {
        var one = Put(wheel, on, at);
        one.LocalScale = new(size);
        wheels.Add((one, speed));
    }

    private Transform Put(Model model, Transform on, Vector3 at)
    {
        var thing = model.Furnish(on.Add(model.Name));
        thing.LocalPosition = at;
        inside.Add(thing);
        return thing;
    }

    protected override void Update()
    {
        foreach (var (wheel, speed) in wheels) wheel.LocalRotation = Motion.Euler(new(0, 0, Time.Now * speed));
        float beat = Time.Now * 1.3f % 1;
        beating.LocalScale = new(1 + .22f * (Bump(beat, .1f) + .7f * Bump(beat, .32f)));

        static float Bump(float t, float at) => MathF.Max(0, 1 - MathF.Abs(t - at) / .1f);
    }
}
