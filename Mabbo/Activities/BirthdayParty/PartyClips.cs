using static Mabbo.Beat;

namespace Mabbo.BirthdayParty;

/// <summary>What guests do with parcels, mostly on their stools.</summary>
internal sealed class PartyClips : FigureClips
{
    protected override void Write()
    {
        Shake("ShakingPresent", "ShakePresent", 2.2f);
        Sitting(Shake("Shaking-Prop", "ShakingPropTrigger", 1.8f));

        Toss("Throw-Small", "ThrowSmall", 1, reach: 44);
        Toss("Throw-Medium", "ThrowMedium", 1.1f, reach: 70);
        Toss("Throw-Large", "ThrowLarge", 1.3f, reach: 98);
        Toss("Throw-To-Self", "ThrowToSelf", 1.35f, reach: 88, back: true);
        Sitting(Act("Catching", "Catch", .8f, t =>
        {
            // Opens the arms to it, gives way, and has it.
            float open = Stay(t, 0, .14f, .26f, .40f), give = Throw(t, .26f, .66f);
            return Stand with
            {
                Torso = new(-7 * open + 11 * give, 0, 0), Head = new(-10 * open + 7 * give, 0, 4 * Settle(t, .3f)), Arms = new(58 + 22 * open - 10 * give, 14 * open - 20), Touches = new() { Front = .8f * (1 - open) },
                Crouch = .08f * give, Ears = 14 * give, Tail = new(0, 12 * Settle(t, .3f), 0),
            };
        }, HumanExpression.Happy, needs: Limbs.Arms), "Sitting-Catch");

        Sitting(Act("Unwrapping", "Unwrap", 2.3f, t =>
        {
            // Tears at it with both hands, left and right in turn; scraps fly, and then: what is it?
            float on = Stay(t, .04f, .12f, .70f, .80f), tear = Swing(t, 7) * on, look = Stay(t, .74f, .84f, .92f, 1);
            return Stand with
            {
                Torso = new(9 * on - 7 * look, 9 * tear, 0), Head = new(11 * on - 9 * look, -5 * tear, 4 * tear), ArmRight = new(58 + 24 * tear, -20 + 8 * on), ArmLeft = new(58 - 24 * tear, -20 + 8 * on),
                TouchRight = new() { Front = .8f - .35f * Math.Max(tear, 0) }, TouchLeft = new() { Front = .8f - .35f * Math.Max(-tear, 0) }, Lift = .14f * Throw(t, .74f, .88f), Ears = 9 * on - 12 * look, Tail = new(0, 18 * Swing(t, 5) * on, 0),
            };
        }, HumanExpression.Curious, needs: Limbs.Arms, then: (.74f, HumanExpression.Laughing)));
    }

    /// <summary>Shakes it below one ear and then below the other. Something rattles.</summary>
    private static FigureClip Shake(string name, string trigger, float seconds) => Act(name, trigger, seconds, t =>
    {
        float on = Stay(t, .03f, .14f, .86f, 1), side = 1 - 2 * Rise(t, .44f, .56f), rattle = Swing(t, 12) * Stay(t, .12f, .18f, .40f, .46f) + Swing(t, 12) * Stay(t, .54f, .60f, .82f, .88f);
        return Stand with
        {
            Torso = new(-4 * on, 30 * side * on, -5 * side * on), Head = new(4 * on, -18 * side * on, 19 * side * on), Arms = new(58 + 44 * rattle, -24), Touches = new() { Front = .8f * (1 - on), Offer = .78f * on },
            HandRight = new(6 * rattle, 9 * rattle), Crouch = .05f * Math.Abs(rattle), Ears = -10 * on + 4 * rattle, Tail = new(0, 14 * Swing(t, 4) * on, 0),
        };
    }, HumanExpression.Curious, needs: Limbs.Arms, then: (.84f, HumanExpression.Happy));

    /// <summary>Both hands swing down with it, then up, as high as it is to fly. What is thrown up for fun is caught again.</summary>
    private static void Toss(string name, string trigger, float seconds, float reach, bool back = false)
    {
        // It leaves the hands .3 seconds after the beginning.
        float go = .3f / seconds, after = back ? .82f : .96f;
        Sitting(Act(name, trigger, seconds, t =>
        {
            float down = Stay(t, 0, go * .75f, go * .8f, go * 1.1f), up = Stay(t, go * .8f, go * 1.35f, back ? .66f : go * 1.8f, after), hold = 1 - Rise(t, go * .8f, go * 1.2f) + (back ? Rise(t, .66f, .84f) : 0);
            return Stand with
            {
                Torso = new(13 * down - 9 * up, 0, 0), Head = new(7 * down - (9 + reach * .1f) * up, 0, 3 * Settle(t, go * 1.3f)), Arms = new(4 + 50 * Math.Max(hold, down) - 22 * down + reach * up, 9 - 30 * hold), Touches = new() { Front = .8f * hold * (1 - up) * (1 - .6f * down) },
                Lift = reach * .004f * Throw(t, go, go * 2.2f), Ears = 12 * up - 6 * down, Tail = new(0, 14 * Swing(t, 2) * up, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.Arms, then: (go, HumanExpression.Laughing)));
    }
}
