/*
 * Puts two swimming figures in a pond, each starting idle and answering taps with splashing and
 * waving in turn.
 */
using static Mabbo.Tottle.States.SwimmingAnimationStates;

namespace Mabbo.Scratch;

/// <summary>Two friends in a pond: taps make them wave and splash in turn, and each swims back to face the child.</summary>
public sealed class SwimmingExhibit : Exhibit
{
    /// <summary>
    /// Shared by the figures' starting height and their ground level, so that the two agree.
    /// </summary>
    private const float depth = .75f;

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(new Model("Pond", kit => kit.Paint(Palette.Sky, .7f).At(0, .02f, 0).Slab(Outline.Oval(7, 3.2f, 48), .05f, .03f)), new(0, 0, -1));
        set.Figure<Swimmer>(Hobbins.Zindle, new(-2.4f, -depth, -1), yaw: 90);
        set.Figure<Swimmer>(Hobbins.Daddy, new(2.4f, -depth, -1), yaw: -60);
    }

    private sealed class Swimmer : MabboTottle
    {
        private bool splashes;

        protected override void Start()
        {
            base.Start();
            GroundLevel = -depth;
            TrySetState(new SwimmingIdleState());
        }

        protected override void HandleTap()
        {
            // Flipped before use, so the first tap splashes and the second waves. Either state is
            // given a new idle state to go on to.
            splashes = !splashes;
            TrySetState(splashes ? new SwimmingSplashState(new SwimmingIdleState()) : new SwimmingWavingState(new SwimmingIdleState()));
        }
    }
}
