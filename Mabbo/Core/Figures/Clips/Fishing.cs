/*
 * Defines the clips of a figure with a fishing rod in its hands. Stances, which hold as long as
 * their conditions do, go through WithRod; answers to a trigger go through Fish; both also pass
 * the clip to Sitting. The poses are variations of two shared ones, rod and overWater, so the grip
 * and the slant of the rod carry over from clip to clip. Some clips raise a named event with At,
 * and its time has to match the movement in the pose.
 */
using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>An afternoon with a rod, standing or sitting: cast, wait, a tug, pull, and a flick that sends the catch to where it belongs.</summary>
internal sealed class Fishing : FigureClips
{
    /// <summary>
    /// The space at the end matters: WithRod appends its own conditions directly to this text.
    /// </summary>
    private const string atRest = "!IsDragged !IsInAir !WalkSpeed ";

    /// <summary>Both hands on it, and it leans outwards, past the ear.</summary>
    private static readonly Pose rod = Stand with { ArmRight = new(62, 12), ArmLeft = new(58, -58), HandRight = new(-16, -44), Touches = new() { Shaft = 1 } };

    /// <summary>Out over the water: neither rod nor line is before the face.</summary>
    private static readonly Pose overWater = rod with { ArmRight = new(70, 12), ArmLeft = new(66, -58), HandRight = new(-58, -44) };

    protected override void Write()
    {
        // These conditions also hold whenever those of the next two stances do, which merely add
        // IsFishing or HasBite.
        WithRod("Fishing-HoldingRod", "IsHoldingFishingRod", 4, t => rod with { Torso = new(2 * Swing(t), 0, 2 * Swing(t)), Head = new(0, 0, 5 * Swing(t)) }, null);
        WithRod("Fishing-Idling", "IsHoldingFishingRod IsFishing", 4, t => overWater with { Torso = new(5 + 2 * Swing(t), 0, 0), Head = new(6 + 3 * Swing(t, 2), 5 * Swing(t), 0), HandRight = new(-58 + 5 * Swing(t, 2), -44), Tail = rod.Tail + new Bend(0, 10 * Swing(t)) }, HumanExpression.Curious);
        WithRod("Fishing-HoldingCatch", "IsHoldingFishingRod HasBite", 1.6f, t => rod with { ArmRight = new(74 + 5 * Swing(t, 2), 20), ArmLeft = new(70 + 5 * Swing(t, 2), -54), HandRight = new(-20, -40), Torso = new(-7, 0, 4 * Swing(t)), Head = new(-6, 0, 6 * Swing(t)) }, HumanExpression.Happy);

        Fish("Fishing-PickUp", "PickUp", 1.3f, t =>
        {
            // The rod stays up while the left hand goes down.
            float down = Stay(t, .04f, .36f, .46f, .78f);
            // The left hand's Shaft weight goes from 1 to 0 by .14 and is back at .80, while
            // Ground lasts from .12 to .70. The two barely overlap, so the hand is not pulled to
            // the rod and to the ground at once.
            return rod with
            {
                Crouch = .38f * down, Hips = new(24 * down, 0, 0), Torso = new(26 * down, 12 * down, 0), Head = new(-16 * down, -6 * down, 0), ArmRight = new(62 + 20 * down, 12 + 30 * down), ArmLeft = new(58 - 10 * down, -58 + 58 * down), HandRight = new(-16 + 10 * down, -44),
                TouchRight = Free(down), TouchLeft = new() { Shaft = 1 - Rise(t, .04f, .14f) + Rise(t, .68f, .80f), Ground = Stay(t, .12f, .34f, .44f, .70f) }, Ears = 8 * down,
            };
        });
        Fish("Fishing-CastOff", "CastOff", 1.5f, t =>
        {
            // Out past the shoulder, and over with the whole body.
            float back = Stay(t, .04f, .34f, .42f, .54f), cast = Stay(t, .46f, .58f, .66f, 1);
            // The right hand tips from (46, -66) at the back of the swing to (-66, -30) at the
            // front. CastLine comes at .54, when back has run out and cast is nearly full; move
            // the one with the other.
            return rod with
            {
                Hips = new(0, 8 * back - 4 * cast, 3 * back), Torso = new(-9 * back + 16 * cast, 24 * back - 8 * cast, 5 * back), Head = new(-2 * back - 6 * cast, -22 * back + 4 * cast, -4 * back), ArmRight = new(62 + 26 * back + 18 * cast, 12 + 26 * back), ArmLeft = new(58 + 30 * back + 18 * cast, -58),
                HandRight = new(-16 + 62 * back - 50 * cast, -44 - 22 * back + 14 * cast), Ears = 12 * cast, Lift = .05f * Throw(t, .42f, .58f), Tail = new(0, -14 * back + 16 * cast, 0),
            };
        }).At(.54f, "CastLine");
        Fish("Fishing-Bite", "Bite", 1, t => rod with { Torso = new(11 * Bounce(t, 3), 0, 0), ArmRight = new(62 - 16 * Bounce(t, 3), 12), HandRight = new(-36 - 24 * Bounce(t, 3), -44), Head = new(-6, 0, 4 * Swing(t, 3)), Ears = -14 }, HumanExpression.Shocked);
        // A short recoil, then everything sags from .3 on. The product of the two Rises gives the
        // torso the same course as the Stay(t, .3f, .5f, .8f, 1) used for head and ears.
        Fish("Fishing-BiteTimeout", "BiteTimeout", 1.5f, t => rod with { Torso = new(-8 * Stay(t, 0, .1f, .2f, .4f) + 9 * Rise(t, .3f, .5f) * Rise(1 - t, 0, .2f), 0, 0), Head = new(11 * Stay(t, .3f, .5f, .8f, 1), 0, 7 * Stay(t, .3f, .5f, .8f, 1)), Ears = 24 * Stay(t, .3f, .5f, .8f, 1) }, HumanExpression.Disappointed);
        // Event and laughing face share .54, the moment Pull leaves the ground.
        Fish("Fishing-PullCatch", "PullCatch", 1.6f, t => Pull(t, weight: 1), FaceAtlas.Squint, "HasBite", then: (.54f, HumanExpression.Laughing)).At(.54f, "PullCatch");
        // The same trigger without the HasBite condition: less than half the weight, a puzzled
        // face and no PullCatch event.
        Fish("Fishing-PullCatchEmpty", "PullCatch", 1.4f, t => Pull(t, weight: .4f), HumanExpression.Curious, then: (.54f, HumanExpression.Confused));
        Fish("Fishing-Collect", "Collect", 1.4f, t =>
        {
            // Down a little, and up with a flick over the shoulder.
            float dip = Stay(t, .04f, .24f, .28f, .40f), flick = Stay(t, .30f, .42f, .56f, .96f);
            // Flick is full at .42, the time of FlickToTower, so the catch leaves with the rod at
            // its furthest, after about .6 of a second.
            return rod with { Torso = new(9 * dip - 10 * flick, 20 * flick, 0), Head = new(-8 * flick, -16 * flick, 0), ArmRight = new(62 - 22 * dip + 30 * flick, 12 + 26 * flick), ArmLeft = new(58 - 16 * dip + 32 * flick, -58), HandRight = new(-16 - 34 * dip + 56 * flick, -44 - 20 * flick), Lift = .1f * Throw(t, .32f, .56f) };
        }, HumanExpression.Happy).At(.42f, "FlickToTower");
        // Freak, Fret, Celebrate and Wave are triggers that figures without a rod answer too.
        // These versions ask for the rod and keep the right hand on it.
        Fish("Fishing-Surprised", "Freak", 1.3f, t => rod with { Lift = .16f * Throw(t, .04f, .26f), Torso = new(-13 * Stay(t, .02f, .12f, .6f, 1), 0, 0), ArmLeft = new(54, -18 + 108 * Stay(t, .04f, .14f, .6f, 1)), Touches = Free(Stay(t, .04f, .14f, .6f, 1)), Ears = -16 * Stay(t, .02f, .12f, .6f, 1) }, HumanExpression.Shocked);
        Fish("Fishing-Disgusted", "Fret", 1.6f, t =>
        {
            // Shoulders, rod and ears droop.
            float down = Stay(t, .04f, .2f, .7f, 1);
            return rod with
            {
                Crouch = .1f * down, Torso = new(13 * down, -8 * down, 0), Head = new(6 * down, 24 * Swing(t, 2) * Stay(t, .1f, .25f, .7f, 1), 0), ArmRight = new(62 - 26 * down, 12), ArmLeft = new(58 - 24 * down, -58), HandRight = new(-16 - 38 * down, -44),
                Ears = 30 * down, Tail = rod.Tail + new Bend(-12 * down, 0, 0),
            };
        }, HumanExpression.Unhappy);
        Fish("Fishing-Celebrate", "Celebrate", 2, t => rod with { Lift = .12f * Bounce(t, 4), ArmLeft = new(14, -18 + 138 * Stay(t, .04f, .16f, .8f, 1)), Touches = Free(Stay(t, .04f, .16f, .8f, 1)), Torso = new(-5, 0, 6 * Swing(t, 2)), Head = new(-6, 0, -6 * Swing(t, 2)) }, HumanExpression.Laughing);
        Fish("Fishing-Wave", "Wave", 1.9f, t => Wave(rod, t), HumanExpression.Happy);
        // While the line is out, the wave starts from overWater, so the rod stays low instead of
        // swinging up before the face.
        Fish("Fishing-WaveOverWater", "Wave", 1.9f, t => Wave(overWater, t), HumanExpression.Happy, "IsFishing");
    }

    /// <summary>The left hand lets go of the rod.</summary>
    private static Grasp Free(float t) => new() { Shaft = 1 - t };

    private static Pose Wave(Pose pose, float t)
    {
        // The swing is multiplied by up, so the arm leaves from -18 and returns there. In between
        // it moves around 114, from 96 to 132.
        float up = Stay(t, .04f, .2f, .8f, 1);
        return pose with { ArmLeft = new(22, -18 + up * (132 + 18 * Swing(t, 4))), Touches = Free(up), Head = new(-3, 0, -8 * up) };
    }

    private static Pose Pull(float t, float weight)
    {
        // Leans back against the weight, twice, and up it comes, with an eye on the water where the rod points.
        float strain = Stay(t, .02f, .20f, .50f, .60f), up = Stay(t, .52f, .66f, .84f, 1);
        // Weight scales how hard the body works, not what the arms do: the crouch is .20 at weight
        // 1 and .08 at .4, while the arms give the same 14 degrees. Lift and up are not scaled
        // either, so an empty line comes up just as high. Up begins at .52, while strain is still
        // fading, which turns the pull into the heave.
        return rod with
        {
            Crouch = .20f * strain * weight, Ahead = -.12f * strain * weight, Hips = new(-10 * strain * weight, 0, 0), Torso = new(-9 * strain * weight + 5 * Swing(t, 6) * strain * weight - 6 * up, 0, 0), Head = new(6 * strain - 6 * up, 34 * Rise(t, 0, .1f), 4 * Swing(t, 6) * strain * weight), ArmRight = new(62 - 14 * strain + 34 * up, 12), ArmLeft = new(58 - 14 * strain + 34 * up, -58),
            HandRight = new(-36 - 12 * strain - 20 * up, -44), Lift = .20f * Throw(t, .54f, .72f), LegRight = new(20 * strain * weight, 8 * strain), LegLeft = new(-6 * strain * weight, 8 * strain), Ears = 18 * strain,
        };
    }

    /// <summary>
    /// Takes both arms and passes the finished stance to Sitting, so one call serves standing and
    /// sitting.
    /// </summary>
    private static void WithRod(string name, string when, float seconds, Func<float, Pose> pose, Vector3? face) => Sitting(Stance(name, atRest + when, seconds, pose, face, Limbs.Arms, rank: 1));

    /// <summary>Only who has a rod answers like this.</summary>
    private static FigureClip Fish(string name, string on, float seconds, Func<float, Pose> pose, Vector3? face = null, string when = "", (float, Vector3)? then = null)
    {
        // The rod is put before any further condition, so callers name just what they need
        // besides. The clip is returned for callers that add an event with At.
        var clip = Act(name, on, seconds, pose, face, $"IsHoldingFishingRod {when}", Limbs.Arms, rank: 1, then: then);
        Sitting(clip);
        return clip;
    }
}
