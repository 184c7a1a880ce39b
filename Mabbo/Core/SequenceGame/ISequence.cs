namespace Mabbo.SequenceGame;

/// <summary>Kinds of things to put in order. What each letter means is up to the scene: a snowflake, a colour, a fruit.</summary>
public enum SequenceItemID { A, B, C, D, E, F, G, H, I, J, K, L }

/// <summary>A thing that can be put into a place of a sequence.</summary>
public interface ISequenceItem
{
    SequenceItemID ID { get; }
}

/// <summary>What belongs into which place, from the first to the last.</summary>
public interface ISequence
{
    SequenceItemID[] IDs { get; }
    int SequenceLength => IDs.Length;
    /// <summary>Lie in the first places from the beginning.</summary>
    SequenceItemID[] StartingItemIDs { get; }
    /// <summary>From these the child chooses.</summary>
    SequenceItemID[] OptionItemIDs { get; }

    bool IsItemCorrect(ISequenceItem item, int index) => item.ID == IDs[index];
}
