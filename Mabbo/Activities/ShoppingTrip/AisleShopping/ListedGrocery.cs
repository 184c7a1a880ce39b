/*
 * Holds the fixed table of groceries, each tying a sequence ID to a model, a cut-out picture for
 * the list and a shelf size. Of makes each row with its picture, while the shelf template is built
 * at its first use and then kept.
 */
using Mabbo.SequenceGame;
using static Mabbo.SequenceGame.SequenceItemID;

namespace Mabbo.ShoppingTrip;

/// <summary>What can be on a shopping list.</summary>
/// <param name="Size">On the shelf; all of them are about equally high there.</param>
public sealed record ListedGrocery(SequenceItemID ID, Model Look, Snapshot Portrait, float Size)
{
    /// <summary>
    /// Must stay above portraits: static initialisers run from top to bottom, and portraits would
    /// otherwise find null here.
    /// </summary>
    public static readonly IReadOnlyList<ListedGrocery> All =
    [
        Of(A, Foods.Apple(), "apple", 1.65f),
        Of(B, Foods.Banana, "banana", 1.35f),
        Of(C, Foods.Milk, "milk", 1.1f),
        Of(D, Foods.Cheese, "cheese", 1.3f),
        Of(E, Foods.Bread, "bread", 1.25f),
        Of(F, Foods.Carrot, "carrot", 1.05f),
        Of(G, Foods.Orange, "orange", 1.65f),
        Of(H, Foods.Pumpkin, "pumpkin", 1.15f),
        Of(I, Foods.Pineapple, "pineapple", 1),
        Of(J, Foods.Strawberry, "strawberry", 1.45f),
    ];

    /// <summary>The pictures on the list.</summary>
    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(one => one.Portrait)];

    public Template<AisleStyleSequenceItem> Template => field ??= AisleStyleSequenceItem.Of(Look, ID, Size);

    private static ListedGrocery Of(SequenceItemID id, Model look, string name, float size) =>
        new(id, look, Snapshot.CutOut($"ShoppingTrip/list-{name}", look, size: 256), size);
}
