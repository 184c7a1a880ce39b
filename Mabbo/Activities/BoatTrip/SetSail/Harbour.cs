namespace Mabbo.BoatTrip;

/// <summary>A quay of planks, as wide as the widest picture, and the bay before it.</summary>
public static class Harbour
{
    /// <summary>How far away one plays, where the quay ends, and how deep the water lies below it.</summary>
    public const float PlayDepth = -2.3f, Edge = -.5f, WaterLevel = -.85f;

    private const float near = -9.5f, plank = 1.3f;
    private const int planks = 38;

    public static readonly Model Quay = new("Quay", kit =>
    {
        uint[] woods = [0xDDA76A, 0xE5B47A, 0xD69D60, 0xE0AD72];
        for (int i = 0; i < planks; i++)
            kit.Paint(woods[i * 7 % 4], .3f).At((i - planks / 2 + .5f) * plank, -.2f, (near + Edge) / 2).Box(plank - .06f, .4f, Edge - near, .09f, 2);
        kit.Paint(Palette.Bark, .3f).At(0, -.5f, Edge - .22f).Box(planks * plank, .5f, .34f, .1f, 2);
        for (int i = 0; i < 10; i++) kit.Paint(Palette.Bark, .3f).At((i - 4.5f) * 5, -2, Edge - .05f).Cylinder(.3f, 1.95f, .08f, 14);
    });

    /// <summary>Ropes are laid around it.</summary>
    public static readonly Model Bollard = new("Bollard", kit =>
    {
        kit.Paint(Palette.Navy).At(0, 0, 0).Lathe(22, new(.46f, 0), new(.46f, .08f), new(.30f, .16f), new(.28f, .62f), new(.46f, .78f), new(.44f, .96f), new(.2f, 1.04f), new(0, 1.05f));
        for (int i = 0; i < 3; i++) kit.Paint(Palette.Butter, .2f).At(0, .28f + i * .13f, 0).Tube(ModelKit.Ring(.35f, .35f, 0, 18), .075f, 7, 0);
    });

    public static readonly Model Bay = new("Bay", kit => kit.Water(-34, 34, Edge - .3f, 40, WaterLevel, shallow: 0x9BE4E2, deep: 0x35AEDB));

    /// <summary>A rope that sags from the quay to the boat.</summary>
    public static Model Rope(Vector3 to, float sag = .7f) => Model.Shared("Rope", (to, sag), kit =>
        kit.Paint(Palette.Butter, .2f).At(0, 0, 0).Tube(ModelKit.Path(14, t => to * t - new Vector3(0, sag * 4 * t * (1 - t), 0)), .07f, 7, 1));

    /// <summary>A low island in the mist with a few trees.</summary>
    public static Model Island(int seed, uint trees = Palette.Fern) => Model.Shared("Island", (seed, trees), kit =>
    {
        float wide = 5 + seed * 1.7f % 3;
        kit.Paint(Palette.Sand, .3f).At(0, -.3f, 0).Ball(wide, 1.0f, 2.4f, 6).Paint(Palette.Leaf, .3f).At(wide * .12f, .1f, .3f).Ball(wide * .72f, 1.7f + seed * .53f % .8f, 1.9f, 6);
        for (int i = 0; i < 3; i++) kit.Add(i % 2 == 0 ? Plants.SmallTree(trees) : Plants.Palm(3), (i - 1) * wide * .36f, 1.1f - .3f * MathF.Abs(i - 1), -.4f, yaw: 70 * i + seed * 40, scale: .85f);
    });
}
