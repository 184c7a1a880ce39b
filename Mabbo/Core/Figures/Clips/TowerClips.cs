using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>With a tower of things on the head: arms out like a tightrope walker, small steps, and all the while under the tower's middle.</summary>
internal sealed class TowerClips : FigureClips
{
    protected override void Write()
    {
        Stance("Standing-Tower", "IsCarryingOnHead", 2, t => Carry(t), HumanExpression.Curious, Limbs.Arms, rank: 1);
        Keep(new("Walking-Tower", .7f, (_, t) =>
        {
            float step = Swing(t);
            return Carry(t) with { Crouch = .08f + .04f * Swing(t, 2), LegRight = new(24 * step, 6), LegLeft = new(-24 * step, 6) };
        }, when: "WalkSpeed IsBalancing IsCarryingOnHead", loops: true) { SpeedBy = "WalkSpeed", Face = HumanExpression.Curious, Needs = Limbs.Arms, Rank = 2 });
    }

    private static Pose Carry(float t)
    {
        float sway = Swing(t, 1, .1f);
        return Stand with
        {
            Hips = new(0, 0, 5 * sway), Torso = new(1, 0, -8 * sway), Head = new(0, 0, 5 * Swing(t, 1, .2f)),
            ArmRight = new(8, 86 + 20 * sway), ArmLeft = new(8, 86 - 20 * sway), Tail = new(6, -20 * sway, 0), Ears = 6 * Swing(t, 2),
        };
    }
}
