namespace Mabbo.GardenTreehouse;

/// <summary>What lives in the garden without being part of the play.</summary>
public static class GardenScenery
{
    /// <summary>The brick house. Its lights are on, and the smallest of the family looks out of its window.</summary>
    public static readonly Template<MuddyPuddleTappableHouse> House = new("House", (house, parts) =>
    {
        parts.Add(Buildings.House(hasSash: false));
        house.houseSprites = [Buildings.HousePanes(lit: true, hasSash: false), Buildings.HousePanes(lit: false, hasSash: false)];
        house.houseRenderer = parts.Add(house.houseSprites[0]).Get<MeshRenderer>()!;
        parts.With<BoxCollider>(box => (box.Center, box.Size) = (new(0, 2.8f, 0), new(8, 5.6f, 5)));
        parts.Add(RezivEzuviTappableWindowOrDoor.InHouse(Hobbins.Mimbi), Buildings.HouseHinges);
        parts.Still();
    });

    public static readonly Template<DriftingCloud> Cloud = new("Cloud", (_, parts) => parts.With<MeshRenderer>().Mesh = Toys.Cloud().Mesh);
}
