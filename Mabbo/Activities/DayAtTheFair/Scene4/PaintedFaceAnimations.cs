/*
 * Plays celebrations and walks that suit a painted face, by means of three animator flags. Both
 * states set the flag of their style as they are entered and clear the flags as they are left, so
 * the style lasts as long as the state. Celebration chooses the clip, while the seeking state
 * leaves the walking to SeekState and adds just the flags.
 */
using Mabbo.Tottle.AI;

namespace Mabbo.DayAtTheFair;

/// <summary>Whoever is painted as a tiger roars and prowls like one; so do dinosaurs, and fairy princesses spin and hop.</summary>
public static class PaintedFaceAnimations
{
    private static readonly int tigerStyleKey = Animator.Id("IsTiger"), fairyPrincessStyleKey = Animator.Id("IsFairyPrincess"),
        dinosaurStyleKey = Animator.Id("IsDinosaur");

    public static void ResetAllStyles(BaseTottleAnimator animator) => SetStyle(animator, FacePaintStyle.None);

    /// <summary>
    /// Writes all three flags each time, so at most one is true and none is left over from an
    /// earlier style; None makes all of them false.
    /// </summary>
    private static void SetStyle(BaseTottleAnimator animator, FacePaintStyle style)
    {
        animator.SetBool(tigerStyleKey, style == FacePaintStyle.Tiger);
        animator.SetBool(dinosaurStyleKey, style == FacePaintStyle.Dinosaur);
        animator.SetBool(fairyPrincessStyleKey, style == FacePaintStyle.FairyPrincess);
    }

    /// <summary>
    /// A style without a case of its own, None among them, gets the plain clip, the one that names
    /// a sitting version.
    /// </summary>
    private static StateClip Celebration(FacePaintStyle style) => style switch
    {
        FacePaintStyle.Tiger => new("Tiger-Roar", "Celebrate", LooksAround: false),
        FacePaintStyle.Dinosaur => new("Dinosaur-Roar", "Celebrate", LooksAround: false),
        FacePaintStyle.FairyPrincess => new("Fairy-Spin", "Celebrate", LooksAround: false),
        _ => new("Celebrating", "Celebrate", Sitting: "Sitting-Celebrating", LooksAround: false),
    };

    public class PaintedFaceCelebration(FacePaintStyle style, ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(Celebration(style) with { EndsIdling = true, ResetAfter = .15f }, nextState, doOnComplete, doAlways)
    {
        protected override void HandleEnter()
        {
            // Before the base, so that the flag is already set when the clip state begins.
            SetStyle(animator, style);
            base.HandleEnter();
        }

        protected override void HandleExit()
        {
            ResetAllStyles(animator);
            base.HandleExit();
        }
    }

    public class PaintedFaceSeekingState(FacePaintStyle style, Transform seekTarget, AiAgent agent, float stoppingDistance, bool doRun,
        Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null)
        : SeekState(seekTarget, agent, stoppingDistance, doRun, doOnComplete, doAlways, cancelCondition)
    {
        protected override void HandleEnter()
        {
            SetStyle(animator, style);
            base.HandleEnter();
        }

        protected override void HandleExit()
        {
            ResetAllStyles(animator);
            base.HandleExit();
        }
    }
}
