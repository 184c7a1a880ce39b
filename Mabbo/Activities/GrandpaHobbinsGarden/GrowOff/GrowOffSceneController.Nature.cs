/*
 * Shows the rainbow and lets small animals come and go. Rainbow, bush animal and butterfly each
 * have a field: the first two block a second one while set and are cleared by an end event, the
 * third remembers whom to send off when the child leaves.
 */
using Mabbo.Incidentals;

namespace Mabbo.GrandpaHobbinsGarden;

// The rainbow, and who lives in the garden.
public sealed partial class GrowOffSceneController
{
    private const float rainbowComes = 3, rainbowStays = 3, rainbowGoes = 1.5f;
    private const float wormStays = 10, betweenButterflies = 30, butterflyStays = 15;

    private Routine? incidentalsRoutine, wormIncidentalRoutine;
    private GrowOffButterfly? currentButterfly;
    /// <summary>The snail or the worm, as long as it is out.</summary>
    private AbstractTappable? currentBushIncidental;
    private Sequence? rainbowSequence;

    /// <summary>Sun and rain together make one.</summary>
    private void ShowRainbow()
    {
        // Called when rain starts and when sunshine starts; whichever comes second finds both
        // true. A rainbow takes 3 + 3 + 1.5 = 7.5 seconds.
        if (!sunshineController.IsSunny || !rainController.IsRaining || rainbowSequence != null) return;
        rainbowSequence = new Sequence(this).Append(Fade(0, 1, rainbowComes)).Interval(rainbowStays).Append(Fade(1, 0, rainbowGoes));
        // Without this the field would stay set and no further rainbow could come.
        rainbowSequence.OnKill(() => rainbowSequence = null);

        Tween Fade(float from, float to, float seconds) => Tweens.Run(from, to, seconds, alpha => rainbow.Colour = Colour.White.Fade(alpha), Ease.Linear);
    }

    private void HandleBushTap(ITouchable touchable)
    {
        // One animal at a time: taps count for nothing until the one that is out reports its end.
        if (currentBushIncidental != null) return;
        if (Dice.Value < .5f)
        {
            currentBushIncidental = snail;
            snail.Enter();
            return;
        }
        currentBushIncidental = worm;
        worm.Enter();
        StartRoutine(ref wormIncidentalRoutine, Utils.DoAfter(wormStays, worm.Hide));
    }

    private void HandleSnailAnimationFinished(AbstractTappableIncidental incidental) => currentBushIncidental = null;
    private void HandleWormAnimationFinished() => currentBushIncidental = null;

    private IEnumerator IncidentalsRoutine()
    {
        while (IsActiveScene)
        {
            yield return Wait.Seconds(betweenButterflies);
            if (!IsActiveScene || flyingIncidentals.RandomElement() is not { } butterfly) yield break;
            currentButterfly = butterfly;
            butterfly.Enter();
            // The next wait begins as this one enters: in at 30 seconds, out at 45, the next in at
            // 60.
            StartRoutine(Utils.DoAfter(butterflyStays, butterfly.Exit));
        }
    }

    private void SendIncidentalsAway()
    {
        StopRoutine(ref incidentalsRoutine);
        currentButterfly?.Exit();
        // Only the worm is sent off by hand. Its delayed Hide is stopped first, so that it is not
        // hidden a second time later.
        if (currentBushIncidental != worm) return;
        StopRoutine(ref wormIncidentalRoutine);
        worm.Hide();
    }
}
