/*
 * Builds a crab from a trunk with legs, arms and pincers, and moves them all from one clock. While
 * it walks, Update advances the clock, plays the click whenever a click period ends, and calls
 * Pose, which works out each angle afresh from the time, so no error builds up from frame to
 * frame. Play and Stop merely let the clock run or stand: a stopped crab freezes in its pose and
 * later goes on from there.
 */
namespace Mabbo.BoatTrip;

/// <summary>A crab runs sideways and clicks its claws.</summary>
public class SeashellIslandCrabAnimation : Component
{
    private const uint shell = Palette.Coral, belly = 0xFFB08C;

    private static readonly Model body = new("Crab's body", kit =>
    {
        kit.Paint(shell, .55f).At(0, .46f, 0).Ball(.62f, .40f, .44f, 8).Paint(belly, .4f).At(0, .36f, -.08f).Ball(.50f, .28f, .40f, 6);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(shell, .55f).At(0, 0, 0).Tube([new(side * .18f, .72f, -.14f), new(side * .21f, 1.02f, -.18f)], .06f, 8);
            kit.Paint(Palette.White, .7f).At(side * .21f, 1.08f, -.18f).Ball(.16f, 5).Paint(Palette.Cocoa, .9f).At(side * .20f, 1.08f, -.30f).Ball(.08f, .10f, .06f, 4).Paint(Palette.White, .5f, glow: .6f).At(side * .20f + .03f, 1.12f, -.355f).Ball(.025f, 2);
            kit.Paint(Palette.Tangerine, .3f).At(side * .30f, .47f, -.40f).Ball(.08f, .055f, .04f, 3);
        }
        kit.Paint(Palette.Cocoa, .5f).At(0, .47f, -.46f).Tube(ModelKit.Curve(new(-.11f, .03f, .02f), new(0, -.07f, -.01f), new(.11f, .03f, .02f), 8), .018f, 6);
    });

    private static readonly Model leg = new("Crab's leg", kit => kit.Paint(shell, .55f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 0, 0), new(.34f, .20f, 0), new(.42f, -.33f, 0), 8), t => .075f - .03f * t, 8));
    private static readonly Model arm = new("Crab's arm", kit => kit.Paint(shell, .55f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 0, 0), new(.34f, -.04f, -.1f), new(.36f, .34f, -.16f), 8), .08f, 9).At(.36f, .50f, -.16f).Ball(.20f, .22f, .14f, 6));
    private static readonly Model pincer = new("Crab's pincer", kit => kit.Paint(shell, .55f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 0, 0), new(.14f, .16f, 0), new(.03f, .34f, 0), 8), t => .10f - .06f * t, 9));

    /// <summary>It looks along -z, and runs to its sides.</summary>
    public static readonly Template<SeashellIslandCrabAnimation> Template = new("Crab", (crab, parts) =>
    {
        crab.trunk = parts.Add(body);
        foreach (int side in new[] { 1, -1 })
        {
            // What is made for its right side is turned round for the left one.
            float yaw = side > 0 ? 0 : 180;
            for (int i = 0; i < 3; i++) crab.legs.Add(parts.Add(leg, new(side * .48f, .34f, -.16f + i * .18f), yaw, under: crab.trunk));
            var claw = parts.Add(arm, new(side * .50f, .46f, -.2f), yaw, under: crab.trunk);
            crab.claws.Add(claw);
            // Both halves hang on the arm, a little above the centre of the ball at its end (y .62
            // against .50), so they swing along with it.
            foreach (int half in new[] { 1, -1 }) crab.pincers.Add(parts.Add(pincer, new(.36f, .62f, -.16f), half > 0 ? 0 : 180, under: claw));
        }
    });

    private const float stepTime = .28f, clickTime = .56f;

    public Transform trunk;
    /// <summary>
    /// Pose relies on the order in which the template fills these: legs 0 to 2 and claw 0 are on
    /// the right, the rest on the left, and pincers alternate between unturned and turned halves.
    /// </summary>
    public List<Transform> legs = [], claws = [], pincers = [];

    private float time;
    private bool isWalking;

    protected override void Start()
    {
        time = Dice.Range(0, clickTime);
        // Update poses it only while it walks, so a crab that has not started yet needs this.
        Pose();
    }

    public void Play() => isWalking = true;
    public void Stop() => isWalking = false;

    public void HandleClawClick() => Sounds.Play(SFX.bot_animal_crab_clawclick, Transform);

    protected override void Update()
    {
        if (!isWalking) return;
        float before = time % clickTime;
        time += Time.StepSeconds;
        // The remainder drops when a period ends: from .55 a step of .02 leads to .57, which
        // leaves .01, and it clicks. At that moment the sine in Pose is about 0, so sound and
        // pincers meet.
        if (time % clickTime < before) HandleClawClick();
        Pose();
    }

    private void Pose()
    {
        float step = time / stepTime * MathF.Tau, click = MathF.Abs(MathF.Sin(time / clickTime * MathF.PI));
        trunk.LocalPosition = new(0, .05f * MathF.Abs(MathF.Sin(step)), 0);
        trunk.LocalEulerAngles = new(0, 0, 5 * MathF.Sin(step));
        // The angles are replaced as a whole, so the half turn of the left side must be given
        // again here, as for claws and pincers below. The 2.1 radians between neighbours keep the
        // legs out of step.
        for (int i = 0; i < legs.Count; i++) legs[i].LocalEulerAngles = new(0, i < 3 ? 0 : 180, 22 * MathF.Sin(step + i * 2.1f));
        for (int i = 0; i < claws.Count; i++) claws[i].LocalEulerAngles = new(0, i == 0 ? 0 : 180, 10 * MathF.Sin(step / 2 + i));
        for (int i = 0; i < pincers.Count; i++) pincers[i].LocalEulerAngles = new(0, i % 2 == 0 ? 0 : 180, -26 * click);
    }
}
