using Mabbo.SequenceGame;
using Quillamar;

namespace Mabbo.DayAtTheFair;

/// <summary>Thinks up the rows of flowers. In the first one it is easy to choose: one flower, two, three, four.</summary>
public class HookAFlowerSequenceProvider : Component, ISequenceProvider
{
    private const int maxItemCount = 5;

    public FlowerSequence sequence = new();
    public int[] groupSizes = [4, 4, 4, 4, 4], onboardingGroupSizes = [1, 2, 3, 4, 4];

    private bool isOnboarded;

    /// <summary>None, and no row can be laid out, unless each place has a group.</summary>
    public ISequence GetFirst() => groupSizes.Length == maxItemCount && onboardingGroupSizes.Length == maxItemCount ? GetNext() : null!;

    public ISequence GetNext()
    {
        sequence.PrepareNewSequence(maxItemCount);
        sequence.PrepareOptions(isOnboarded ? groupSizes : onboardingGroupSizes);
        isOnboarded = true;
        return sequence;
    }

    /// <summary>The flowers from which the child chooses for one place, in any order.</summary>
    public sealed record GroupedOptions(SequenceItemID[] IDs, SequenceItemID CorrectIDOfTheGroup);

    public sealed class FlowerSequence : ISequence
    {
        /// <summary>The kinds that may appear.</summary>
        public SequenceItemID[] allIDs = [];

        private SequenceItemID[] correctIDs = [], completionOptions = [];
        private readonly List<GroupedOptions> groupsOfOptions = [];

        public SequenceItemID[] IDs => correctIDs;
        public SequenceItemID[] StartingItemIDs => [];
        public SequenceItemID[] OptionItemIDs => completionOptions;
        public IReadOnlyList<GroupedOptions> GroupsOfOptions => groupsOfOptions;

        public void PrepareNewSequence(int count) => correctIDs = [.. Enumerable.Range(0, count).Select(_ => allIDs.RandomElement())];

        public void PrepareOptions(int[] sizes)
        {
            groupsOfOptions.Clear();
            for (int i = 0; i < sizes.Length; i++)
            {
                var correct = correctIDs[i];
                SequenceItemID[] others = [.. allIDs.Where(id => id != correct)],
                    group = [correct, .. Enumerable.Range(1, sizes[i] - 1).Select(_ => others.RandomElement())];
                groupsOfOptions.Add(new([.. group.Shuffle()], correct));
            }
            completionOptions = [.. groupsOfOptions.SelectMany(group => group.IDs)];
        }
    }
}
