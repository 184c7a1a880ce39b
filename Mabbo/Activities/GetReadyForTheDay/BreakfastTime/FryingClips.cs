using static Mabbo.Beat;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The cook with the pan in his left hand. What lies in it flies off .7 s after a toss has begun.</summary>
internal sealed class FryingClips : FigureClips
{
    /// <summary>Low before him, over the ring.</summary>
    private static readonly Limb holding = new(46, 24);

    protected override void Write()
    {
        Stance("FryingFood", "IsHoldingFryingPan", 2.4f, t =>
        {
            // Small circles with the pan, hips in time.
            float round = Swing(t, 2), late = Swing(t, 2, .25f);
            return Cook(t) with
            {
                Crouch = .03f + .03f * Swing(t, 4), Hips = new(0, 4 * round, 7 * round), Torso = new(2, -6 * round, -8 * round), Head = new(4 + 2 * late, -6, 7 * Swing(t, 1, .08f)), ArmLeft = holding + new Limb(7 + 6 * late, 8 * round), ArmRight = new(5 + 14 * round, 16),
                Tail = new(0, 16 * Swing(t, 2, .1f), 0), Ears = 4 * Bounce(t, 4),
            };
        }, HumanExpression.Happy, Limbs.LeftArm);

        // The pan slides back over the ring as the knees give, and never below it.
        Act("FryingFood-FlipFood", "FlipFood", 1.6f, t =>
        {
            float dip = Stay(t, .10f, .32f, .36f, .44f), toss = Stay(t, .36f, .46f, .54f, .74f), look = Stay(t, .42f, .52f, .80f, 1);
            return Cook(t) with
            {
                Crouch = .14f * dip, Torso = new(-5 * dip - 4 * toss, 8 * dip, 4 * toss), Head = new(8 * dip - 15 * look, 0, 4 * look),
                ArmLeft = holding + new Limb(16 * dip + 46 * toss), HandLeft = new(4 * dip + 16 * toss), ArmRight = new(4 + 20 * toss, 9 + 34 * toss), Ears = 12 * toss, Tail = new(-12 * dip + 16 * toss, 0, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.LeftArm, then: (.44f, HumanExpression.Laughing));

        Act("FryingFood-BigFlipFood", "BigFlipFood", 2.2f, t =>
        {
            // Deep down, and up with the whole body; then he looks after it.
            float dip = Stay(t, .04f, .22f, .27f, .33f), toss = Stay(t, .27f, .34f, .44f, .64f), look = Stay(t, .30f, .40f, .82f, 1);
            return Cook(t) with
            {
                Crouch = .34f * dip + .10f * Stay(t, .42f, .48f, .50f, .62f), Lift = .26f * Throw(t, .30f, .46f), Torso = new(-8 * dip - 7 * toss, 14 * dip, 6 * toss), Head = new(10 * dip - 24 * look, 0, 5 * look),
                ArmLeft = holding + new Limb(34 * dip + 70 * toss, 6 * toss), HandLeft = new(6 * dip + 22 * toss), ArmRight = new(4 + 26 * toss, 9 + 70 * toss), Ears = 20 * toss, Tail = new(-16 * dip + 24 * toss, 0, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.LeftArm, then: (.32f, HumanExpression.Shocked));

        Act("FryingFood-Waving", "RightHandWave", 1.9f, t =>
        {
            float up = Stay(t, .04f, .20f, .80f, .98f), swing = Swing(t, 4) * Stay(t, .16f, .26f, .74f, .84f);
            return Stand with
            {
                Torso = new(0, -10 * up, -5 * up), Head = new(-3 * up, 8 * up, 8 * up + 2.5f * swing), ArmRight = new(4 + 22 * up, 9 + 92 * up + 17 * swing), ArmLeft = new(4 + 10 * up, 9 + 14 * up), Tail = new(0, 12 * Swing(t, 3) * up, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.RightArm);
    }

    private static Pose Cook(float t) => Stand with
    {
        Hips = new(0, 0, 2 * Swing(t)), Torso = new(2, 0, -2.5f * Swing(t)), Head = new(1, 0, 3 * Swing(t, 1, .08f)), ArmLeft = holding, ArmRight = new(5, 12),
    };
}
