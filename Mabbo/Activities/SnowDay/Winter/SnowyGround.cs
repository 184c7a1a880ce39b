namespace Mabbo.SnowDay;

/// <summary>The garden under snow: smooth where one plays, studs of snow all around, soft drifts at its rim and white hills behind.</summary>
public static class SnowyGround
{
    private const uint shade = 0xDCE8FA;
    private const float nearHills = 9, width = 52, depth = 28;

    /// <summary>A finger on the snow makes it fly up.</summary>
    public static readonly Template<TappableLawn> UnderFinger = TappableLawn.Of("Snow", SnowPuffs.Lump, SFX.sno_snow_puff);

    /// <summary>Placed last, because no stud grows where something stands.</summary>
    /// <param name="lanes">Ovals without studs: their middles and their sizes.</param>
    public static Model Around(SetBuilder set, params (Vector2 Middle, Vector2 Size)[] lanes)
    {
        var hasRoom = set.StandingRoom();
        return new("Snowy ground", kit =>
        {
            // A little bluer far away, so that white things stand out.
            kit.Paint(Palette.Snow, .25f).Dye = p => Palette.Mix(Palette.Snow, shade, (p.Z + 2) / 10);
            kit.Lawn((int)width, (int)depth, (x, z) => z < nearHills && !IsPlayedOn(new(x, z)) && hasRoom(x, z));
            kit.Dye = null;
            kit.Hills(shade, Palette.Snow)
                .Paint(Palette.Snow, .3f).At(-22, -1.7f, 13).Ball(9, 3.6f, 3, 7).Paint(shade, .3f).At(23, -1.7f, 13).Ball(9, 3.8f, 3, 7);
        });

        bool IsPlayedOn(Vector2 point) => lanes.Any(lane => ((point - lane.Middle) / lane.Size * 2).LengthSquared() < 1);
    }

    /// <summary>A flat heap that the wind has left; it stands beside what is played with.</summary>
    public static Model Drift(float width, float height = .5f) => Model.Shared("Snow drift", (width, height), kit => kit
        .Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(width / 2, height, width * .3f, 6).At(width * .3f, 0, -.2f).Ball(width * .32f, height * .7f, width * .24f, 5));
}
