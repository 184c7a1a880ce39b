namespace Mabbo.GetReadyForTheDay;

/// <summary>The head around the open mouth. Its eyes follow the brush, blink, and are all joy when a corner is clean. Tapped, it laughs and shakes.</summary>
public sealed class BrushedFace : AbstractTappable
{
    private const float joySeconds = 1.3f, giggleSeconds = .7f, blinkSeconds = .15f, turnSeconds = .12f, raised = 45, shut = .1f, shake = 5;
    /// <summary>How far an eye moves, in units of the sheet, and the light in it, in studs.</summary>
    private static readonly Vector2 eyeReach = new(26, 22), shineReach = new(.3f, .3f);

    public BrushingStep brushing;
    /// <summary>On the left half of the screen first.</summary>
    public List<MeshRenderer> eyes = [];
    public List<Transform> shines = [], brows = [];

    private readonly List<Vector3> homes = [];
    private Vector3 gaze, turning;
    private BusyBathroomTottle.TottleNames owner;
    private bool isBlinking, isCurious;
    private float joyUntil;
    private Routine? living;
    private Tween? laughter;

    protected override void Awake()
    {
        base.Awake();
        homes.AddRange(eyes.Select(eye => eye.Transform.LocalPosition).Concat(brows.Select(brow => brow.LocalPosition)));
        foreach (var corner in brushing.dirt) corner.OnCleaningFinished += () => joyUntil = Time.Now + joySeconds;
    }

    protected override void OnEnable()
    {
        (joyUntil, isBlinking) = (0, false);
        StartRoutine(ref living, Live());
    }

    protected override void OnDisable() => StopRoutine(ref living);

    public void Become(BusyBathroomTottle.TottleNames who) => owner = who;

    protected override void HandleTap()
    {
        joyUntil = Time.Now + joySeconds;
        laughter?.Kill();
        Transform.LocalRotation = Quaternion.Identity;
        laughter = this.PunchRotation(new(0, 0, shake), joySeconds, vibrato: 5);
        string giggle = owner switch
        {
            BusyBathroomTottle.TottleNames.Zindle => VO.emb_zindle_happy_giggle,
            BusyBathroomTottle.TottleNames.Tobble => VO.emb_tobble_happy_giggle,
            BusyBathroomTottle.TottleNames.Mummy => VO.rem_mummyhobbin_happy_giggle,
            _ => VO.rem_daddyhobbin_happy_giggle,
        };
        if (!Sounds.IsPlaying(giggle)) this.PlayFlat(giggle);
    }

    protected override void Update()
    {
        var brush = brushing.bathroomToothbrush;
        bool hasLashes = owner == BusyBathroomTottle.TottleNames.Mummy;
        bool isHappy = Time.Now < joyUntil || brushing.dirt.TrueForAll(corner => corner.IsClean);
        var goal = isCurious || brush.IsBrushing ? Vector3.Normalize(brush.Transform.LocalPosition - (homes[0] + homes[1]) / 2) : default;
        gaze = Motion.SmoothDamp(gaze, isHappy ? default : goal, ref turning, turnSeconds);
        for (int i = 0; i < eyes.Count; i++)
        {
            var eye = eyes[i].Transform;
            int side = i == 0 ? 1 : -1;
            var look = (isHappy ? MouthModels.HappyEye(side, hasLashes) : MouthModels.OpenEye(side, hasLashes)).Mesh;
            if (eyes[i].Mesh != look) eyes[i].Mesh = look;
            eye.LocalPosition = homes[i] + new Vector3(gaze.XY() * eyeReach, 0);
            eye.LocalScale = eye.LocalScale with { Y = eye.LocalScale.X * (isBlinking && !isHappy ? shut : 1) };
            shines[i].Active = !isHappy && !isBlinking;
            // An eye looks at the child: its own right is the child's left.
            shines[i].LocalPosition = shines[i].LocalPosition with { X = -gaze.X * shineReach.X, Y = gaze.Y * shineReach.Y };
            brows[i].LocalPosition = homes[eyes.Count + i] + Vector3.UnitY * (isHappy ? raised : raised * gaze.Y / 2);
        }
    }

    /// <summary>Blinks, looks now at the brush, now at the child, and giggles while it tickles.</summary>
    private IEnumerator Live()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(1.5f, 3));
            if (brushing.bathroomToothbrush.IsBrushing) joyUntil = MathF.Max(joyUntil, Time.Now + giggleSeconds);
            isCurious = !isCurious;
            isBlinking = true;
            yield return Wait.Seconds(blinkSeconds);
            isBlinking = false;
        }
    }
}
