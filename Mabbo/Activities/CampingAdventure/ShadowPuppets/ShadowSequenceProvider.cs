using Mabbo.SequenceGame;

namespace Mabbo.CampingAdventure;

/// <summary>Thinks up riddles: whose shadow is this? All shapes have their turn before one comes again.</summary>
public sealed class ShadowSequenceProvider : Component, ISequenceProvider
{
    /// <summary>One shape that throws the shadow, and a few to choose from.</summary>
    public sealed class Sequence : ISequence
    {
        public SequenceItemID[] sequenceItemIds = [];
        public SequenceItemID[] completionOptions = [];

        public SequenceItemID[] IDs => [.. sequenceItemIds];
        public SequenceItemID[] StartingItemIDs => [.. sequenceItemIds];
        public SequenceItemID[] OptionItemIDs => completionOptions;
    }

    public SequenceItemID[] allIDs = [];
    /// <summary>So many shapes are offered.</summary>
    public int sequenceLenght = 3;
    public int startingIndex;

    private readonly Sequence sequence = new();

    public ISequence GetFirst()
    {
        allIDs.Shuffle();
        return PrepareNewSequence();
    }

    public ISequence GetNext() => PrepareNewSequence();

    private Sequence PrepareNewSequence()
    {
        startingIndex = (startingIndex + 1) % allIDs.Length;
        if (startingIndex == allIDs.Length - 1) allIDs.Shuffle();
        var target = allIDs[startingIndex];
        var others = allIDs.Where(id => id != target).ToArray();
        others.Shuffle();
        sequence.sequenceItemIds = [target];
        sequence.completionOptions = [.. others.Take(sequenceLenght - 1), target];
        return sequence;
    }
}
