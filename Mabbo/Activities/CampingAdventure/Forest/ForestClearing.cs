namespace Mabbo.CampingAdventure;

/// <summary>A clearing in the woods: smooth grass where one plays, studs around it, firs in rows behind and soft hills beyond them.</summary>
public static class ForestClearing
{
    private const uint darkFir = 0x2E8A5E, lightFir = 0x55A84E;

    private static readonly (float X, float Z, float Size, uint Leaves)[] firs =
    [
        (-17.5f, 6.2f, 1.25f, darkFir), (-14.2f, 7.8f, 1.3f, Palette.Fern), (-11.2f, 6.4f, 1.15f, darkFir), (-8.6f, 8.6f, 1.3f, lightFir),
        (-5.9f, 7.3f, 1.05f, Palette.Fern),
        (-3.2f, 9.2f, 1.15f, darkFir), (-.4f, 8.4f, .9f, lightFir), (2.3f, 9.4f, 1.1f, Palette.Fern), (4.9f, 7.8f, 1, darkFir),
        (7.6f, 8.8f, 1.25f, lightFir), (10.4f, 6.8f, 1.2f, Palette.Fern), (13.3f, 8, 1.3f, darkFir), (16.8f, 6.4f, 1.25f, Palette.Fern),
    ];

    /// <summary>
    /// The wood behind the clearing, lower in the middle so that the sky looks in. Its firs are still: those that answer a touch stand before
    /// it.
    /// </summary>
    public static void Firs(SetBuilder set)
    {
        foreach (var fir in firs) set.Place(Plants.Fir(fir.Leaves), new(fir.X, 0, fir.Z), yaw: fir.X * 40, scale: fir.Size);
    }

    /// <summary>The ground. Placed last, because no stud grows where something stands.</summary>
    /// <param name="smooth">Ovals without studs: their middles and their sizes.</param>
    /// <param name="grass">Its colour; evenings take a darker one.</param>
    public static Model Ground(SetBuilder set, (Vector2 Middle, Vector2 Size)[] smooth, uint grass = 0x7DBE62)
    {
        var hasRoom = set.StandingRoom();
        return new("Clearing", kit => kit
            .Paint(grass, .2f).Lawn(56, 28, (x, z) => z < 9 && !smooth.Any(oval => ((new Vector2(x, z) - oval.Middle) / oval.Size * 2).LengthSquared() < 1) && hasRoom(x, z))
            .Hills(0x5DAF5A, 0x6CBB57));
    }
}
