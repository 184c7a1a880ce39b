/*
 * Builds the canvas of the shopping list in one call: a veil, the button in the corner, and a pad
 * with a row for the cards. It then wires them to the AisleStyleChecklistController: the page gets
 * pad, veil and button, the panel gets the card template and the row. The pairs of ID and picture
 * come from ListedGrocery.All, so a grocery added there is mapped here too.
 */
using Mabbo.UI;

namespace Mabbo.ShoppingTrip;

/// <summary>Lays out the shopping list and its button.</summary>
internal static class ShoppingListWords
{
    private const float width = 900, height = 440, cardSize = 1.8f, gap = 16;

    public static void ShoppingList(this SetBuilder set, Component scene, AisleStyleChecklistController list)
    {
        var canvas = set.Place<Canvas>("Shopping list");
        // Home and the other scenes stay within reach.
        canvas.Order = -1;
        var veil = canvas.Transform.Add("Veil").Add<Image>();
        veil.Rect.Fill(-2);
        veil.Transform.Add<Button>().face = canvas.Transform.Add("Nothing").Add<Image>(nothing => (nothing.Enabled, nothing.CatchesFingers) = (false, false));

        var button = canvas.Transform.Button("button-list", new(Style.BIG), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));

        var note = canvas.Transform.Piece("shopping-pad", new(width, height));
        note.Transform.Add<Group>();
        var row = note.Transform.Add("Pictures").Add<RowLayout>();
        // 3 * (136 + 16) is 456 wide; the scale of 1.8 makes the row about 821 by 252, within the
        // pad's 900 by 440.
        row.Rect.Pin(Side.Middle, 0, -6, 3 * (136 + gap), 140);
        (row.spacing, row.gather, row.Transform.LocalScale) = (new(gap, 0), Side.Middle, new(cardSize));

        var panel = list.checklistPanel = canvas.Transform.Add<IconChecklistPanel>();
        (panel.checkistItemPrefab, panel.contentsContainer) = (ChecklistWords.Card<IconChecklistItem>(), row.Rect);
        var page = list.checklistHideablePanel = note.Transform.Add<AisleStyleChecklistPage>();
        (page.sceneCheckObject, page.image, page.backgroundImage) = (scene, note, veil);
        page.checklistButton = button;
        (list.activeSceneObject, list.idMappings) =
            (scene, [.. ListedGrocery.All.Select(one => new AisleStyleChecklistController.SpriteSequenceIDMapping(one.ID, one.Portrait.Picture))]);
    }
}
