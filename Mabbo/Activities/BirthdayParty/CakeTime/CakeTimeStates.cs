/*
 * Defines the two states a guest takes for the candle and the song. Both leave the course of
 * things to their base classes and mainly supply animation names; the breath also hands on the
 * state that follows it.
 */
namespace Mabbo.BirthdayParty;

public static class CakeTimeStates
{
    public enum BlowSize { Small, Large }

    /// <summary>One breath at the candle.</summary>
    public sealed class BlowCandleState(ITottleState nextState, BlowSize blowSize) : AbstractHandlingState(
        blowSize == BlowSize.Large
            ? new("Blowing-Big", "BlowBig", Sitting: "Sitting-Blowing-Big") { EndsIdling = true, ResetAfter = .15f }
            : new("Blowing-Small", "BlowSmall", Sitting: "Sitting-Blowing-Small") { EndsIdling = true, ResetAfter = .15f },
        nextState, null, null)
    {
        protected override void HandleEnter()
        {
            // The base enters first, then the sound starts. Only a large breath by a
            // CakeTimeTottle has a voice of its own; a small one, or any other kind of figure,
            // gets the common sound.
            base.HandleEnter();
            Sounds.Play(blowSize == BlowSize.Large && tottle is CakeTimeTottle guest ? guest.BlowSound : SFX.ywj_allcharacters_cake_blow_small, tottle);
        }
    }

    /// <summary>Sways to the song until something else comes up.</summary>
    public sealed class SwayingState() : AbstractPoseState("IsSwaying", canBeDragged: true);
}
