/*
 * Mirrors the direct children of its thing from left to right whenever the reading direction no
 * longer matches the one they are arranged for, checking at Awake and after each change of
 * language.
 */
namespace Mabbo.UI;

/// <summary>What lies on it changes sides in languages that are read to the left.</summary>
public sealed class ReadingSide : InterfacePart
{
    private bool isTurned;

    protected override void Awake()
    {
        Terms.OnLanguageChanged += Follow;
        Follow();
    }

    protected override void OnDestroy() => Terms.OnLanguageChanged -= Follow;

    private void Follow()
    {
        if (Writing.IsRightToLeft == isTurned) return;
        isTurned = !isTurned;
        foreach (var child in Transform.Children.OfType<RectTransform>()) Turn(child);
    }

    private static void Turn(RectTransform thing)
    {
        var (low, high) = (thing.AnchorMin, thing.AnchorMax);
        // Anchors from 0 to 0.3 become 0.7 to 1: each takes the other's X, so low stays below
        // high.
        thing.AnchorMin = low with { X = 1 - high.X };
        thing.AnchorMax = high with { X = 1 - low.X };
        thing.Pivot = thing.Pivot with { X = 1 - thing.Pivot.X };
        thing.AnchoredPosition *= new Vector2(-1, 1);
    }
}
