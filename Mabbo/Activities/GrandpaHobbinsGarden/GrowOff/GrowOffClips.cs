using static Mabbo.Beat;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>How one takes it when a pumpkin pops out, or when somebody jumps into the mud again.</summary>
internal sealed class GrowOffClips : FigureClips
{
    protected override void Write()
    {
        Act("Fall-Over", "FallOver", 2.6f, t =>
        {
            // Arms like a windmill, plump on the back, legs in the air, and up again with a swing.
            float reel = Stay(t, 0, .07f, .14f, .22f), down = Rise(t, .12f, .24f), kick = Stay(t, .24f, .32f, .60f, .68f);
            if (t > .68f) return GetUp((t - .68f) / .32f);
            return Stand with
            {
                Lying = down, Lift = .30f * Throw(t, .08f, .26f) + .12f * Throw(t, .26f, .36f), Hips = OnBack.Hips * down, Torso = new(-12 * reel + 8 * Settle(t, .25f, 2, .3f) + 3 * down, 0, 0), Head = OnBack.Head * down + new Bend(0, 0, 7 * Swing(t, 6) * kick),
                ArmRight = new(16 * (1 - down) + 8 * down, 9 + 88 * MathF.Max(reel * (1 + .4f * Swing(t, 12)), .6f * kick) + 3 * down), ArmLeft = new(16 * (1 - down) + 8 * down, 9 + 88 * MathF.Max(reel * (1 - .4f * Swing(t, 12)), .6f * kick) + 3 * down),
                LegRight = new((62 + 24 * Swing(t, 6)) * kick - 9 * down * (1 - kick), 8), LegLeft = new((62 - 24 * Swing(t, 6)) * kick - 9 * down * (1 - kick), 8), Tail = OnBack.Tail * down, Ears = 20 * reel + 10 * kick,
            };
        }, HumanExpression.Shocked, then: (.34f, HumanExpression.Laughing));

        Act("Exasperated", "Exasperated", 2.6f, t =>
        {
            // Hands over the eyes, a slow shake of the head; they slide down to the cheeks for a peep, and the shoulders drop.
            float on = Stay(t, .04f, .20f, .72f, .94f), sigh = Stay(t, .30f, .44f, .50f, .64f), peep = Rise(t, .50f, .60f);
            return Stand with
            {
                Crouch = .08f * on - .05f * sigh, Torso = new(9 * on - 9 * sigh, 0, 0), Head = new(14 * on, 13 * Swing(t, 3) * on, 5 * on),
                ArmRight = new(4 + 104 * on, 9 - 20 * on), TouchRight = new() { Cheek = on, Eye = on * (1 - peep) }, ArmLeft = new(4 + 104 * on, 9 - 20 * on), TouchLeft = new() { Cheek = on, Eye = on * (1 - peep) }, Ears = 28 * on, Tail = new(-16 * on, 0, 0),
            };
        }, FaceAtlas.Squint, then: (.5f, HumanExpression.Disappointed));
    }
}
