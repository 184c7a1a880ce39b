/*
 * Hides the cloud dispenser at close-down and holds back the completion callback for a pause.
 */
using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>Leaves time to rejoice before the torch goes on.</summary>
public sealed class ShadowGameSequenceCloseDown : Component, ISequenceCloseDown
{
    private const float joy = 3;

    public CloudDispenserController cloudDispenserController;

    public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
    {
        cloudDispenserController.Hide(minimizedState: false);
        // The wait runs as a routine: the method returns at once, and onCloseDownComplete follows
        // after joy.
        StartRoutine(Utils.DoAfter(joy, onCloseDownComplete));
        return (true, null);
    }
}
