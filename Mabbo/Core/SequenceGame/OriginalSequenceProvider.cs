namespace Mabbo.SequenceGame;

/// <summary>Gives the sequences of its list, again and again.</summary>
public class OriginalSequenceProvider : Component, ISequenceProvider
{
    /// <param name="startingItemAmount">So many of the first places are filled from the beginning.</param>
    public sealed class Sequence(SequenceItemID[] sequenceItemIds, int startingItemAmount, SequenceItemID[] completionOptions) : ISequence
    {
        public SequenceItemID[] IDs => sequenceItemIds;
        public SequenceItemID[] StartingItemIDs => [.. sequenceItemIds.Take(startingItemAmount)];
        public SequenceItemID[] OptionItemIDs => completionOptions;
    }

    public Sequence[] sequences;

    private int currentSequenceIndex;

    public virtual ISequence GetFirst() => sequences[0];
    public virtual ISequence GetNext() => sequences[currentSequenceIndex = (currentSequenceIndex + 1) % sequences.Length];
}
