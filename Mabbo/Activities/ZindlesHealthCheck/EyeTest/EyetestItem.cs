/*
 * Pairs each toy's model with the angles it is photographed at, and gives two cut-out pictures of
 * it, coloured and white. Each picture is made on first use and then kept, the white one from a
 * copy of the model built with every paint dyed white. Photos asks for them all, so initialising
 * this type already creates every Snapshot.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// The numbers count: EyetestChart uses an id as index into All, so a new id needs its item at the
/// same place there.
/// </summary>
public enum EyetestItemID { Apple, Banana, Berry, Carrot, Duck, Flower, Lollipop, Star, Watermelon }

/// <summary>One of the toys that can be found on the chart: white as plaster until somebody has seen what it is.</summary>
public sealed record EyetestItem(EyetestItemID ID, Model Look, float Yaw = 180, float Roll = 0)
{
    private const int dots = 288;

    private static readonly Model flower = new("Flower with leaves", kit =>
    {
        kit.Paint(Palette.Leaf, .5f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, -1.15f, 0), new(.1f, -.6f, 0), default), .09f, 10);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .36f, -.74f, 0, roll: side * 32).Ball(.36f, .15f, .1f, 5);
        kit.Paint(Palette.Pink, .6f);
        for (int i = 0; i < 7; i++)
        {
            // Seven petals, the first straight up. Each rolls by the same angle as its place on
            // the ring, so its longer side points outwards.
            var petal = .46f * Outline.Angle(i * MathF.Tau / 7 + MathF.PI / 2);
            kit.At(petal.X, petal.Y + .05f, .05f, roll: i * 360f / 7).Ball(.24f, .33f, .16f, 6);
        }
        kit.Paint(Palette.Sunflower, .6f).At(0, .05f, .14f).Ball(.27f, .27f, .18f, 7);
    });

    /// <summary>
    /// The white spiral winds inwards from radius .5 to .04 over 14 radians, a little more than two
    /// turns.
    /// </summary>
    private static readonly Model lollipop = new("Lollipop to look at", kit => kit
        .Paint(Palette.White, .5f).At(0, -.95f, 0).Capsule(.075f, 1.2f, 4)
        .Paint(Palette.Berry, .8f).At(0, 0, 0).Extrude(Outline.Circle(.62f, 44), .3f, .13f, 5)
        .Paint(Palette.White, .8f).Tube(ModelKit.Path(50, t => new((.5f - .46f * t) * MathF.Cos(t * 14), (.5f - .46f * t) * MathF.Sin(t * 14), .14f)), .06f, 8));

    private static readonly Model watermelon = new("Slice of watermelon", kit =>
    {
        // Rind, pale rim and red flesh: each outline is smaller than the last but deeper, so it
        // stands out in front of it.
        kit.Paint(Palette.Fern, .6f).At(0, 0, 0).Extrude(Half(1), .34f, .1f, 4);
        kit.Paint(0xF3F7D9, .5f).At(0, .02f, 0).Extrude(Half(.88f), .4f, .08f, 4);
        kit.Paint(0xF5505E, .7f).At(0, .03f, 0).Extrude(Half(.79f), .46f, .1f, 4);
        foreach (var (x, y) in new[] { (-.42f, -.16f), (0f, -.2f), (.42f, -.16f), (-.22f, -.44f), (.22f, -.44f) }) kit.Paint(Palette.Cocoa, .8f).At(x, y, .23f).Ball(.05f, .09f, .04f, 4);

        // Runs from angle pi to 2 pi in 24 steps, the lower half of a circle, with its flat side
        // up.
        static Vector2[] Half(float radius) =>
            Outline.Fillet([.. Enumerable.Range(0, 25).Select(i => radius * Outline.Angle(MathF.PI * (1 + i / 24f)))], .07f, 3, closed: true);
    });

    /// <summary>
    /// In the order of EyetestItemID: Star is 7, and All[7] is the star. It must stay below the
    /// three models above, since static fields are filled from top to bottom.
    /// </summary>
    public static readonly EyetestItem[] All =
    [
        new(EyetestItemID.Apple, Foods.Apple()),
        new(EyetestItemID.Banana, Foods.Banana, Roll: 38),
        new(EyetestItemID.Berry, Foods.Strawberry),
        new(EyetestItemID.Carrot, Foods.Carrot, Roll: 35),
        new(EyetestItemID.Duck, Toys.Duck(), Yaw: 112),
        new(EyetestItemID.Flower, flower),
        new(EyetestItemID.Lollipop, lollipop, Roll: 20),
        new(EyetestItemID.Star, Toys.Star()),
        new(EyetestItemID.Watermelon, watermelon, Roll: -28),
    ];

    /// <summary>
    /// Must stay below All, which would still be null higher up. Coloured comes before plain, so
    /// item n has places 2n and 2n + 1.
    /// </summary>
    public static readonly Snapshot[] Photos = [.. All.SelectMany(item => new[] { item.Coloured, item.Plain })];

    public Snapshot Coloured => field ??= Photograph(ID.ToString(), Look);
    public Snapshot Plain => field ??= Photograph($"{ID}-white", White);

    /// <summary>The same toy, all white.</summary>
    public Model White => field ??= new($"White {Look.Name}", kit =>
    {
        // Cleared again after the build, so that whatever the same kit paints next keeps its own
        // colours.
        kit.Dye = _ => Palette.White;
        Look.Build(kit);
        kit.Dye = null;
    });

    private Snapshot Photograph(string file, Model look) =>
        Snapshot.CutOut($"ZindlesHealthCheck/eyetest/{file}", set => set.Place(look, yaw: Yaw).LocalEulerAngles = new(0, Yaw, Roll), dots);
}
