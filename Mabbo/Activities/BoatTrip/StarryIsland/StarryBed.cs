namespace Mabbo.BoatTrip;

/// <summary>A blanket on the sand with a cushion; the feet point along +z.</summary>
public static class StarryBed
{
    public static Model Of(uint cloth, uint cushion) => Model.Shared("Bed under the stars", (cloth, cushion), kit =>
    {
        kit.Add(BeachModels.Towel(cloth, Palette.Mix(cloth, Palette.White, .35f)), z: -.55f, scale: 1.12f);
        kit.Paint(cushion, .15f).At(0, .34f, -1.75f, pitch: 14).Box(2, .62f, 1.15f, .3f, 5);
        foreach (int x in new[] { -1, 1 }) kit.Paint(Palette.Butter, .2f).At(x * 1, .36f, -1.75f).Ball(.13f, 4);
    });
}
