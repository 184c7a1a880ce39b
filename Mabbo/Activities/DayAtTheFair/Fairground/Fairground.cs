namespace Mabbo.DayAtTheFair;

/// <summary>What every scene of the fair stands in: tents and stalls behind a lawn, bunting and lights over it, and the big wheel far away.</summary>
public static class Fairground
{
    private const uint path = 0xF3D9A4;
    private const float nearHills = 9;
    /// <summary>As far as one sees it on the widest screen and on the squarest one, and not a stud more.</summary>
    private const int lawnWidth = 46, lawnDepth = 22;

    private static readonly Template<BalloonBunch>
        warmBalloons = BalloonBunch.Of(Palette.Coral, Palette.Sunflower, Palette.Pink, Palette.Berry),
        coolBalloons = BalloonBunch.Of(Palette.Sunflower, Palette.Sky, Palette.Lavender, Palette.Teal);

    /// <summary>A sunny afternoon; clouds hang in the set.</summary>
    public static Mood Light { get; } = Moods.Garden with { Backdrop = Sky.Clear };

    /// <summary>All that stands behind the play, from z = 6 on.</summary>
    /// <param name="wheelAt">Where the wheel turns; without it, the scene has a wheel of its own.</param>
    /// <param name="balloonsAt">Where the bunch on the left floats: not right behind a head, which would wear it as a hat.</param>
    public static void Behind(SetBuilder set, float? wheelAt = 5.4f, float balloonsAt = -10.6f, float balloonsFar = 6.2f)
    {
        if (wheelAt is { } x) set.Place(FarWheel.Template, new(x, 0, 10.5f), yaw: 180);
        set.Place(FairTents.BigTop(Palette.Berry), new(-6.6f, 0, 9), yaw: 172, scale: 1.05f);
        set.Place(FairTents.BigTop(Palette.Teal, pennant: Palette.Coral), new(-15, 0, 7.6f), yaw: 160, scale: 1.2f);
        set.Place(FairTents.BigTop(Palette.Sunflower, pennant: Palette.Berry), new(13, 0, 8), yaw: 196, scale: 1.15f);
        set.Place(FairTents.BigTop(Palette.Sky, pennant: Palette.Tangerine), new(20, 0, 8.6f), yaw: 200);
        set.Place(warmBalloons, new(balloonsAt, 0, balloonsFar), yaw: 180);
        set.Place(coolBalloons, new(9.6f, 0, 6.4f), yaw: 180);
        set.Place(DriftingCloud.Template, new(-9, 12.4f, 14), scale: 1.3f);
        set.Place(DriftingCloud.Template, new(6, 13.4f, 15), scale: 1.1f);
        set.Place(DriftingCloud.Template, new(17, 12, 14));
        Overhead(set);
    }

    /// <summary>Daisies at the front corners, beside the lanes of play.</summary>
    public static void Daisies(SetBuilder set, float x, float z)
    {
        uint[] petals = [Palette.White, Palette.Pink, Palette.White, Palette.Butter, Palette.White];
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < petals.Length; i++)
                set.Place(Plants.Flower(petals[i], stem: .3f + i % 2 * .14f), new(side * (x + i * .66f), 0, z + (i * 5 % 3 - 1) * .45f), yaw: 180, scale: .8f);
    }

    /// <summary>The ground. Placed last, because no stud grows where something stands.</summary>
    /// <param name="lanes">Ovals without studs: their middles and their sizes.</param>
    public static Model Ground(SetBuilder set, params (Vector2 Middle, Vector2 Size)[] lanes)
    {
        var (hasRoom, isSeen) = (set.StandingRoom(), set.SeenGround());
        return new("Fairground", kit => kit
            .Paint(Palette.Lawn, .2f).Lawn(lawnWidth, lawnDepth, (x, z) => z < nearHills && !IsPath(x, z) && !lanes.Any(lane => ((new Vector2(x, z) - lane.Middle) / lane.Size * 2).LengthSquared() < 1) && hasRoom(x, z), z: 1, (x, z) => isSeen(x, z) && !IsBelowPath(z))
            .Hills(Palette.Leaf, 0x7CCB58).Paint(Palette.Fern, .3f).At(-22, -1.7f, 13).Ball(9, 3.6f, 3, 7).Paint(Palette.Leaf, .3f).At(23, -1.7f, 13).Ball(9, 3.8f, 3, 7)
            .Patch(0, 4.6f, 50, 2.4f, path, height: .06f, wobble: .01f));

        static bool IsPath(float x, float z) => MathF.Abs(z - 4.6f) < 1.5f;
        static bool IsBelowPath(float z) => MathF.Abs(z - 4.6f) < .6f;
    }

    /// <summary>Poles with lights and bunting between them.</summary>
    private static void Overhead(SetBuilder set)
    {
        const float z = 6.2f, height = 7, apart = 18;
        for (int i = -1; i <= 2; i++) set.Place(Pole, new((i - .5f) * apart, 0, z));
        for (int i = -1; i <= 1; i++)
        {
            set.Place(Buildings.Bunting(apart, 17, 1.5f), new(i * apart, height, z), yaw: 180);
            set.Place(FairLights.String(apart, 18, 1.9f), new(i * apart, height - .8f, z - .1f), yaw: 180);
        }
    }

    internal static readonly Model Pole = new("Pole", kit =>
    {
        for (int i = 0; i < 6; i++) kit.Paint(i % 2 == 0 ? Palette.White : Palette.Coral, .4f).At(0, i * 1.17f, 0).Cylinder(.13f, 1.17f, .03f, 12);
        kit.Paint(Palette.Sunflower, .6f).At(0, 7.12f, 0).Ball(.24f, 4);
    });
}
