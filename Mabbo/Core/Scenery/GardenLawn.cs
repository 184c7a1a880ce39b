namespace Mabbo;

/// <summary>The lawn: smooth where the children play, studs all around, and hills behind it.</summary>
public static class GardenLawn
{
    private const float nearHills = 9;

    /// <summary>Placed last, because no stud grows where something stands.</summary>
    /// <param name="lanes">Ovals without studs: their middles and their sizes.</param>
    public static Model Around(SetBuilder set, params (Vector2 Middle, Vector2 Size)[] lanes)
    {
        var hasRoom = set.StandingRoom();
        return new("Lawn", kit => kit
            .Paint(Palette.Lawn, .2f).Lawn(52, 28, (x, z) => z < nearHills && !IsPlayedOn(new(x, z)) && hasRoom(x, z))
            .Hills(Palette.Leaf, 0x7CCB58)
            .Paint(Palette.Fern, .3f).At(-22, -1.7f, 13).Ball(9, 3.6f, 3, 7).Paint(Palette.Leaf, .3f).At(23, -1.7f, 13).Ball(9, 3.8f, 3, 7));

        bool IsPlayedOn(Vector2 point) => lanes.Any(lane => ((point - lane.Middle) / lane.Size * 2).LengthSquared() < 1);
    }
}
