namespace Mabbo.ZindlesHealthCheck;

/// <summary>What only those need who test eyes.</summary>
public static class EyetestFurniture
{
    public static readonly Vector3 Seat = new(0, 1.35f, 0);

    /// <summary>The patients' chair; it rocks a little.</summary>
    public static readonly Template<RockingThing> Chair = RockingThing.Of(Furniture.Stool(Palette.Coral, Seat.Y), SFX.emb_clickselect_02, lean: 4);
}
