/*
 * Ties a guest's throwing, catching, shaking and unwrapping to clips by name and trigger.
 * PartyClips writes the same pairs, so a name changed here must change there too. The states move
 * no parcel: PassTheParcelActivity enters a throwing state, waits .3 seconds and detaches the
 * parcel itself. When the item leaves the hands, a throw plays on, while shaking and unwrapping
 * break off.
 */
namespace Mabbo.BirthdayParty;

/// <summary>The ways to throw a parcel. It leaves the hands in the middle of them.</summary>
public static class PassParcelStates
{
    public abstract class ThrowingParcelState(StateClip clip, ITottleState nextState) : AbstractClipState(clip, nextState, null, null)
    {
        // The arms swing on without it.
        protected override void HandleItemDraggedOff(Finger? touchData, float eventValue) { }

        /// <summary>
        /// Drops the carrying pose, both arm lifts and the holding flag, because the parcel has
        /// flown to somebody else.
        /// </summary>
        protected override void HandleExit()
        {
            animator.SetLeftArmLiftAmount(0);
            animator.SetRightArmLiftAmount(0);
            animator.IsHoldingItem = false;
            base.HandleExit();
        }
    }

    /// <summary>
    /// PartyClips sets the release at .3 / length, so it comes at .3 of this one-second clip but at
    /// about .23 of the 1.3-second large one. A new length there keeps the .3 seconds.
    /// </summary>
    public sealed class SmallState(ITottleState nextState) : ThrowingParcelState(new("Throw-Small", "ThrowSmall") { EndsIdling = true }, nextState);
    public sealed class MediumState(ITottleState nextState) : ThrowingParcelState(new("Throw-Medium", "ThrowMedium") { EndsIdling = true }, nextState);
    public sealed class LargeState(ITottleState nextState) : ThrowingParcelState(new("Throw-Large", "ThrowLarge") { EndsIdling = true }, nextState);

    /// <summary>Up, and into the own hands again.</summary>
    public sealed class PassToSelfState(ITottleState nextState)
        : AbstractClipState(new("Throw-To-Self", "ThrowToSelf") { EndsIdling = true }, nextState, null, null)
    {
        // Ignored as in the other throws, but the pose is not cleared on exit, since the parcel
        // comes back to these hands.
        protected override void HandleItemDraggedOff(Finger? touchData, float eventValue) { }
    }
}

/// <summary>
/// Begun .2 seconds before the parcel lands, which is at once for a throw of power 0. On landing
/// the activity asks for IdleState, without waiting for the clip to end.
/// </summary>
public sealed class PassTheParcelCatchState(ITottleState nextState)
    : AbstractClipState(new("Sitting-Catch", "Catch") { EndsIdling = true }, nextState, null, null);

/// <summary>What somebody does with the parcel in his hands. Without it he stops.</summary>
public abstract class ParcelInHandsState(StateClip clip, string sound, ITottleState nextState, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(clip, nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        Sounds.Play(sound, tottle);
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        BreakOff();
    }
}

public sealed class PassTheParcelShakingPropState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : ParcelInHandsState(new("Shaking-Prop", "ShakingPropTrigger") { EndsIdling = true }, SFX.ywj_present_shaking, nextState, doOnComplete, doAlways);

public sealed class PassTheParcelUnwrappingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : ParcelInHandsState(new("Unwrapping", "Unwrap") { EndsIdling = true }, SFX.ywj_present_unwrap, nextState, doOnComplete, doAlways);
