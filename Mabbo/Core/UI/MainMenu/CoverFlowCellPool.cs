/*
 * Hands out tiles by id, reusing the first inactive one and creating another from the registered
 * template when there is none. An id must be registered before CreateCell asks for it, or the call
 * throws.
 */
namespace Mabbo.UI;

/// <summary>Keeps tiles that are not in use and makes new ones when there are none.</summary>
public sealed class CoverFlowCellPool : Component
{
    private readonly Dictionary<string, ITemplate<AbstractCoverFlowCell>> templates = [];
    private readonly Dictionary<string, List<AbstractCoverFlowCell>> tiles = [];

    public void Register(string id, ITemplate<AbstractCoverFlowCell> template) => templates[id] = template;

    public AbstractCoverFlowCell CreateCell(string id, Transform owner)
    {
        if (!templates.TryGetValue(id, out var template)) throw new InvalidOperationException($"[CoverFlowCellPool] No Prefab registered for ({id})");
        if (!tiles.TryGetValue(id, out var made)) tiles[id] = made = [];
        // Deactivating a tile is what gives it back; it stays in the list.
        if (made.Find(tile => !tile.IsActive) is not { } cell) made.Add(cell = Create(template));
        cell.SetActive(true, owner);
        return cell;
    }
}
