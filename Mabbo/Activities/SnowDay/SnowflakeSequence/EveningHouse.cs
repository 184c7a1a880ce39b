/*
 * Builds the template of a tappable house in the snow. The chimney's own template is begun on the
 * same object first, and the walls, lit panes, roof snow and a resident behind the window are then
 * added to it.
 */
namespace Mabbo.SnowDay;

/// <summary>The house on a winter evening: snow lies on its roof, all its windows are lit, and who is at home looks out.</summary>
internal static class EveningHouse
{
    private static readonly Figure resident = Hobbins.Mimbi;

    /// <summary>
    /// Lengths along the roof, not across the ground: at this slope 4.1 down from the ridge comes
    /// to about 3.28 outwards and 2.46 down.
    /// </summary>
    private const float ridge = 6.76f, slope = 36.87f, covered = 4.1f, depth = 5.7f;

    private static readonly Model snow = new("Snow on the roof", kit =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Group(ModelKit.PlaceOf(new(0, ridge, 0), roll: -side * slope), () =>
            {
                kit.Paint(Palette.Snow, .3f).At(side * covered / 2, .3f, 0).Box(covered + .3f, .42f, depth, .2f, 3);
                // It hangs down in tongues.
                for (int i = 0; i < 6; i++) kit.At(side * (covered + .1f), .24f, (i - 2.5f) * .95f).Ball(.5f + .18f * (i % 2), .24f, .52f, 4);
            });
        kit.At(-2.5f, 7.36f, -1).Ball(.78f, .26f, .78f, 5);
    });

    public static readonly Template<TappableChimney> Template = new("Evening house", (chimney, parts) =>
    {
        TappableChimney.Of(Buildings.ChimneyMouth, new(new(-2.9f, 5.6f, -2.4f), new(2.9f, 8.2f, 2.4f))).Begin(chimney, parts);
        parts.Add(Buildings.House(Buildings.Paintwork.Rosy, hasSash: false));
        parts.Add(Buildings.HousePanes(lit: true, hasSash: false));
        parts.Add(snow);
        // The resident's height is subtracted, so a taller one stands lower and its head stays
        // near the window.
        var window = parts.Add<AttachPoint>("Behind the window",
            Buildings.BehindHouseWindow + new Vector3(0, 1.3f - resident.Size.Height + 1.3f * resident.Size.Head, 0));
        window.attachedItem = parts.Add(resident.As<MabboTottle>((somebody, _) =>
            (somebody.IsDraggable, somebody.Get<MeshRenderer>()!.ContactShade) = (false, 0)), under: window);
        parts.Still();
    });
}
