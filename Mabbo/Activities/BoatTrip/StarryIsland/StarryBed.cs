namespace Mabbo.BoatTrip;

/// <summary>A blanket on the sand with a cushion; the feet point along +z.</summary>
public static class StarryBed
{
    /// <param name="plump">How thick the cushion is: it reaches up to the head of whoever sleeps there.</param>
    public static Model Of(uint cloth, uint cushion, float plump = 1) => Model.Shared("Bed under the stars", (cloth, cushion, plump), kit =>
    {
        kit.Add(BeachModels.Towel(cloth, Palette.Mix(cloth, Palette.White, .35f)), z: -.55f, scale: 1.12f);
        kit.Group(ModelKit.PlaceOf(new(0, .62f * plump, -1.5f * plump), pitch: 34, scale: plump), () =>
        {
            kit.Paint(cushion, .15f).At(0, 0, 0).Box(2.6f, .8f, 1.7f, .38f, 5);
            foreach (int x in new[] { -1, 1 }) kit.Paint(Palette.Butter, .2f).At(x * 1.3f, 0, 0).Ball(.14f, 4);
        });
    });
}
