using Mabbo.UI;

namespace Mabbo.ShoppingTrip;

/// <summary>Lays out the shopping list and its button.</summary>
internal static class ShoppingListWords
{
    private const float width = 900, height = 420, cardSize = 1.7f, gap = 16, buttonSize = 168;

    private static readonly Snapshot sign = Snapshot.CutOut("ShoppingTrip/shopping-list", new Model("Shopping list", kit =>
    {
        kit.Paint(Palette.White, .4f).At(0, 0, 0, roll: 4).Extrude(Outline.RoundRect(1.9f, 2.3f, .22f, 4), .14f, .06f);
        kit.Paint(Palette.Coral, .6f).At(-.08f, 1.1f, .06f, roll: 4).Box(.8f, .3f, .24f, .1f, 3);
        kit.Add(Foods.Apple(), -.42f, .1f, .3f).Add(Foods.Carrot, .46f, -.1f, .3f).Add(Foods.Milk, -.32f, -.95f, .3f, scale: .85f).Add(Foods.Cheese, .42f, -.8f, .3f, scale: .72f);
    }), size: 256, yaw: 172);

    public static void ShoppingList(this SetBuilder set, Component scene, AisleStyleChecklistController list)
    {
        var canvas = set.Place<Canvas>("Shopping list");
        // Home and the other scenes stay within reach.
        canvas.Order = -1;
        var veil = canvas.Transform.Add("Veil").Add<Image>();
        veil.Rect.Fill(-2);
        veil.Transform.Add<Button>().face = canvas.Transform.Add("Nothing").Add<Image>(nothing => (nothing.Enabled, nothing.CatchesFingers) = (false, false));

        var button = canvas.Transform.Add("List button").Add<Image>();
        (button.Picture, button.KeepsShape) = (sign.Picture, true);
        button.Rect.Pin(Side.UpperRight, -Style.EDGE, -Style.EDGE, buttonSize, buttonSize);

        var note = canvas.Transform.Field(0xFFF3DC);
        note.Rect.Pin(Side.Middle, 0, 0, width, height);
        note.Transform.Add<Group>();
        var clamp = note.Transform.Patch(Palette.Coral);
        clamp.Rect.Pin(Side.Upper, 0, 26, 190, 66);
        clamp.CatchesFingers = false;
        var row = note.Transform.Add("Pictures").Add<RowLayout>();
        row.Rect.Pin(Side.Middle, 0, -14, 3 * (136 + gap), 140);
        (row.spacing, row.gather, row.Transform.LocalScale) = (new(gap, 0), Side.Middle, new(cardSize));

        var panel = list.checklistPanel = canvas.Transform.Add<IconChecklistPanel>();
        (panel.checkistItemPrefab, panel.contentsContainer) = (ChecklistWords.Card<IconChecklistItem>(), row.Rect);
        var page = list.checklistHideablePanel = note.Transform.Add<AisleStyleChecklistPage>();
        (page.sceneCheckObject, page.image, page.backgroundImage) = (scene, note, veil);
        page.checklistButton = button.Transform.Add<Button>().Clicking();
        (list.activeSceneObject, list.idMappings) = (scene, [.. Groceries.All.Select(one => new AisleStyleChecklistController.SpriteSequenceIDMapping(one.ID, one.Portrait.Picture))]);
    }
}
