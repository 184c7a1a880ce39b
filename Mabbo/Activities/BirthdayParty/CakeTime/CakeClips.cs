using static Mabbo.Beat;

namespace Mabbo.BirthdayParty;

/// <summary>Blowing a candle out takes a small breath and a large one.</summary>
internal sealed class CakeClips : FigureClips
{
    protected override void Write()
    {
        Blow("Blowing-Small", "BlowSmall", 1.4f, might: .55f, lean: 24, FaceAtlas.Squint, then: (.86f, HumanExpression.Happy));
        Blow("Blowing-Big", "BlowBig", 2.5f, might: 1, lean: 14, HumanExpression.Shocked, then: (.38f, FaceAtlas.Squint));
    }

    private static void Blow(string name, string trigger, float seconds, float might, float lean, Vector3 face, (float, Vector3) then) => Sitting(Act(name, trigger, seconds, t =>
    {
        // Up on the toes with a deep breath, and out with it.
        float draw = Stay(t, 0, .28f, .34f, .44f) * might, puff = Stay(t, .36f, .46f, .84f, 1) * might;
        return Stand with
        {
            Lift = .1f * draw, Hips = new(lean * .4f * puff), Torso = new(-13 * draw + (17 + lean) * puff, 0, 0), Head = new(-12 * draw + (4 - lean * .5f) * puff, 0, 2.5f * Swing(t, 11) * puff),
            Arms = new(4 + 12 * draw - 30 * puff, 9 + 30 * draw + 8 * puff), Ears = -9 * draw + 16 * puff, Tail = new(-10 * draw + 14 * puff, 0, 0),
        };
    }, face, then: then));
}
