/*
 * Builds the rod as a chain of joints and draws the line from its tip to the hook. The controller
 * calls IdleFishLine when the rod is grabbed, CastLine for a throw, StartPullingCatch for the bend
 * and Reset when the rod is let go. hasFishingLine keeps the drawing routine alive, so it must be
 * true before that starts. The hook in turn follows FishingLineEnd, which is set below the tip at
 * each update.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>The one rod of the stall. It bends under a catch, and its line follows the hook a little late.</summary>
public class HookAFlowerFishingRod : BaseProp
{
    private const int lineSmoothness = 20, pieces = 7;
    private const float length = 2.5f, easing = 10, bendTime = .4f, mostBend = .5f, bendOfPiece = 26, hangs = 1.05f;

    private static readonly int bend = Animator.Id("Bend");

    private static readonly Model grip = new("Grip", kit =>
    {
        kit.Paint(Palette.Coral, .5f).At(0, -.42f, 0).Cylinder(.13f, .84f, .06f, 14, 3).Paint(Palette.White, .5f).At(0, .38f, 0).Cylinder(.15f, .12f, .05f, 14, 2);
        kit.Paint(Palette.Sunflower, .6f).At(.2f, .2f, 0, roll: 90).Cylinder(.19f, .16f, .06f, 16, 2).Paint(Palette.Navy, .5f).At(-.08f, .2f, .16f).Ball(.07f, 3);
    });

    public static readonly Template<HookAFlowerFishingRod> Template = new("Fishing rod", (rod, parts) =>
    {
        parts.Add(grip);
        // Seven pieces, each turned a little against the one below.
        var joints = new Transform[pieces];
        for (int i = 0; i < pieces; i++)
        {
            // Each joint hangs under the one before, so a turn passes on to all pieces above. The
            // first sits .45 above the middle of the rod, the others 2.5 / 7, about .36, further
            // on, which puts the tip at 2.95.
            joints[i] = parts.Spot($"Piece {i + 1}", new(0, i == 0 ? .45f : length / pieces, 0), under: i == 0 ? null : joints[i - 1]);
            parts.Add(Piece(i), under: joints[i]);
        }
        rod.fishingRodEnd = parts.Spot("Tip", new(0, length / pieces, 0), under: joints[^1]);
        // Not under the joints: its place is set from the tip in Update, and so does not swing
        // with their turns.
        rod.fishingLineEnd = parts.Spot("End of the line");
        rod.fishingLine = parts.Add<LineRenderer>("Line");
        (rod.fishingLine.Count, rod.fishingLine.Width, rod.fishingLine.Colours) = (lineSmoothness + 1, Curve.Constant(.05f), [Colour.Hex(Palette.White)]);
        var animator = rod.fishingRodAnimator = parts.Add<Animator>("Bending");
        animator.Repertoire.Add(new("Bending", seconds: 1, (_, _) =>
        {
            // The same turn for each joint adds up along the chain: at a bend of .5 it is 13
            // degrees a piece, and 7 * 13 = 91 at the last.
            var turn = Motion.Euler(animator.Get(bend) * bendOfPiece, 0, 0);
            foreach (var joint in joints) joint.LocalRotation = turn;
        }, loops: true));
        (rod.holdPosition, rod.armLiftAmount) = (HoldPosition.RightHand, .6f);
        rod.draggingPlane = new(0, 0, HookAFlowerSet.PlayAt);
        parts.With<CapsuleCollider>(shape =>
        {
            shape.Height = length + .8f;
            shape.Radius = .24f;
            shape.Center = new(0, length / 2, 0);
            shape.IsTrigger = true;
        });
    });

    public Transform fishingLineEnd, fishingRodEnd;
    public Animator fishingRodAnimator;
    public LineRenderer fishingLine;
    /// <summary>How far it hangs out sideways along its length.</summary>
    public Curve lineCurve = new((0, 0), (.5f, .14f), (1, 0));

    private Routine? lineRendererRoutine, bendRodRoutine;
    private float lineSectionLength;
    private bool hasFishingLine;

    public Transform FishingLineEnd => fishingLineEnd;

    protected override void Start()
    {
        base.Start();
        lineSectionLength = 1f / lineSmoothness;
        // A line given out before Start stays visible.
        if (!hasFishingLine) fishingLine.Transform.Active = false;
    }

    // However the rod is held, the hook hangs straight down from its tip.
    protected override void Update() => fishingLineEnd.Position = fishingRodEnd.Position - hangs * Vector3.UnitY;

    public void IdleFishLine(Transform hook)
    {
        // Set first, since the routine draws nothing while this is false.
        hasFishingLine = true;
        CastLine(hook);
    }

    /// <summary>
    /// Thrown with the same hook, the line starts afresh, without the bow it had.
    /// </summary>
    public void CastLine(Transform hook) => StartRoutine(ref lineRendererRoutine, FishingLineRendererRoutine(hook));

    public void StartPullingCatch()
    {
        Transform.LocalEulerAngles = new(0, 15, 0);
        StartRoutine(ref bendRodRoutine, Bend());
    }

    public void Reset()
    {
        hasFishingLine = false;
        // The flag alone would end the loop at its next step; stopping it and hiding the line
        // takes effect at once.
        lineRendererRoutine?.Stop();
        fishingLine.Transform.Active = false;
    }

    private IEnumerator Bend()
    {
        // Up to the full bend and back to straight, .4 seconds each way.
        yield return Utils.DoActionForDuration(bendTime, t => fishingRodAnimator.Set(bend, mostBend * t));
        yield return Utils.DoActionForDuration(bendTime, t => fishingRodAnimator.Set(bend, mostBend * (1 - t)));
    }

    private IEnumerator FishingLineRendererRoutine(Transform hook)
    {
        fishingLine.Transform.Active = true;
        int last = fishingLine.Count - 1;
        // Starts halfway between the ends, so that the line does not whip in from elsewhere.
        var middle = (fishingRodEnd.Position + hook.Position) / 2;
        while (hasFishingLine)
        {
            // The middle closes a share of its gap in each step: at 1/60 second a sixth of it.
            // From .1 seconds on the clamp makes it the whole gap, so a long step cannot
            // overshoot.
            Vector3 tip = fishingRodEnd.Position, end = hook.Position, straight = (tip + end) / 2;
            // Both ends are tied. Its middle lags behind, and between them it stays one soft bow.
            middle = Vector3.Lerp(middle, straight, Math.Clamp(Time.StepSeconds * easing, 0, 1));
            for (int i = 0; i <= last; i++)
            {
                float way = lineSectionLength * i;
                // The weight 4 * way * (1 - way) is 0 at both ends, .75 at a quarter and 1
                // halfway, so the lag shows fully in the middle and the ends stay on tip and hook.
                // The curve adds up to .14 sideways there.
                fishingLine[i] = Vector3.Lerp(tip, end, way) + (middle - straight) * (4 * way * (1 - way)) + lineCurve.At(way) * Vector3.UnitX;
            }
            yield return Wait.NextStep;
        }
    }

    /// <summary>
    /// Shared by number, since thickness and colour depend on it.
    /// </summary>
    private static Model Piece(int i) => Model.Shared("Piece of the rod", i, kit =>
    {
        // Tapers from .085 at the grip to .031 at the last piece. More than nine further pieces
        // would bring it below zero.
        float thick = .085f - .009f * i;
        kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine, .55f).At(0, 0, 0).Tube([default, new(0, length / pieces, 0)], thick, 10, 2);
        if (i == pieces - 1) kit.Paint(Palette.Coral, .6f).At(0, length / pieces, 0).Ball(.08f, 3);
    });
}
