/*
 * Prepares one round of the shadow game from a sequence whose first ID is the answer. The shadow
 * gets that ID with its image and sound, then the cloud's buttons are narrowed to the offered IDs.
 * The matching entries of shadowProps go back to the caller as the options.
 */
using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>Puts a shadow on the wall and the shapes that may have thrown it into the cloud.</summary>
public sealed class ShadowGameMatchingSetup : Component, ISequenceSetup
{
    public List<ShadowGameOptionUIElement> shadowProps = [];
    public ShadowGameShadowAttachPoint sequenceShadow;
    public CloudDispenserController cloudDispenserController;

    public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action doOnSetupComplete)
    {
        var target = sequence.IDs[0];
        var original = Find(target);
        sequenceShadow.SetID(target);
        sequenceShadow.SetImage(original?.Shadow);
        sequenceShadow.SetAudioSFX(original?.SoundGroupName ?? "");
        // The round is refused if the answer is not on offer, though the shadow has already been
        // given its new ID, image and sound.
        if (!sequence.OptionItemIDs.Contains(target)) return (false, []);

        var options = new List<ISequenceItem>();
        foreach (var button in cloudDispenserController.UIElements)
        {
            bool isOffered = button is ISequenceItem item && sequence.OptionItemIDs.Contains(item.ID);
            button.Transform.Active = isOffered;
            if (!isOffered) continue;
            button.EnableUI();
            if (Find(((ISequenceItem)button).ID) is { } option) options.Add(option);
        }
        sequenceShadow.ToggleVisible(true);
        doOnSetupComplete();
        return (true, [.. options]);
    }

    private ShadowGameOptionUIElement? Find(SequenceItemID id) => shadowProps.Find(prop => prop.ID == id);
}
