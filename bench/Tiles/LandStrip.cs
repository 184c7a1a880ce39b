/*
 * Builds strips of landscape whose left and right edges fit together when the picture is repeated.
 * Build picks the light from the season and the time of day, then calls the Fill of the particular
 * strip, which sets out its models through Place and Hill. Place repeats each model one Width to
 * the left and right where it can still be seen. The four strips, clouds, hills, village and
 * meadow, differ in width, scale and content.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>
/// A strip of the land behind the menu, as wide as it is said to be; it is built again beyond both ends, so that its picture joins with itself.
/// </summary>
public abstract class LandStrip : SceneSet
{
    public const float SLANT = .34f;

    public readonly record struct Season(string Prefix, string Suffix, bool IsWinter, bool IsNight);

    /// <summary>
    /// The four pairings of season and time of day; prefix and suffix combine around a name, as in
    /// "winter-" and "-night".
    /// </summary>
    public static readonly Season[] Kinds = [new("", "", false, false), new("", "-night", false, true), new("winter-", "", true, false), new("winter-", "-night", true, true)];

    /// <summary>
    /// Build and Fill read this, so it has to be set before the set is built, for example in the
    /// change action of Studio.Show, which runs before the set is shown.
    /// </summary>
    public Season Kind { get; set; }

    /// <summary>In studs.</summary>
    public abstract float Width { get; }
    /// <summary>Dots of a screen 1080 high for one stud.</summary>
    public abstract float UnitsPerStud { get; }
    /// <summary>Studs above and below the ground; what a nearer strip always hides is left away.</summary>
    public abstract float Above { get; }
    public abstract float Below { get; }
    public virtual float Softness => 0;
    public virtual bool HasSeasons => true;

    protected bool IsWinter => Kind.IsWinter;
    protected bool IsNight => Kind.IsNight;

    /// <summary>
    /// Build fills this before it calls Fill; Place has nothing to put models into until then.
    /// </summary>
    private SetBuilder set = null!;

    /// <summary>
    /// Only the light's colours are given here; Build sets reach, backdrop and corners for night
    /// and day alike.
    /// </summary>
    private static readonly Mood night = new()
    {
        Key = new(.28f, .32f, .62f), Below = new(.16f, .18f, .42f), Above = new(.14f, .20f, .52f), Fill = new(.16f, .15f, .24f), MirrorLow = new(.34f, .38f, .74f), MirrorHigh = new(.40f, .52f, 1),
    };

    protected sealed override void Build(SetBuilder builder)
    {
        set = builder;
        var day = IsWinter ? Moods.Snow with { Haze = default } : Moods.Garden;
        // The reach goes 4 studs past the edge of the strip: 34 for a width of 60.
        set.Light((IsNight ? night : day) with { Reach = Width / 2 + 4, Backdrop = null, Corners = 0 });
        Fill();
    }

    protected abstract void Fill();

    protected void Place(Model model, float x, float y, float z, float yaw = 180, float scale = 1)
    {
        // With a width of 36 the limit is 18 + 14 = 32, so a model at x 14 is placed at -22 and
        // 14, while the copy at 50 is dropped. A model that reaches more than 14 studs sideways
        // from its origin could lack its copy and break the seam.
        for (int round = -1; round <= 1; round++)
            if (MathF.Abs(x + round * Width) < Width / 2 + 14) set.Place(model, new(x + round * Width, y, z), yaw, scale);
    }

    /// <summary>A rounded rise.</summary>
    protected void Hill(float x, float z, float width, float height, uint colour, float depth = 4) =>
        Place(Model.Shared("Hill", (width, height, colour, depth), kit => kit.Paint(colour, .15f).At(0, -5, 0).Ball(width, height + 5, depth, 10)), x, 0, z);

    /// <summary>The same colour under snow.</summary>
    protected uint Ground(uint green, uint snow) => IsWinter ? snow : green;
}

/// <summary>White clouds of plastic.</summary>
public sealed class CloudsStrip : LandStrip
{
    public override float Width => 60;
    /// <summary>
    /// One round is 60 * 46 = 2760 units wide; nearer strips use more units for a stud and so look
    /// larger.
    /// </summary>
    public override float UnitsPerStud => 46;
    public override float Above => 3.6f;
    public override float Below => 1.8f;
    public override float Softness => 2;
    /// <summary>
    /// Fill never asks for the winter here, only for the night, which tints the clouds.
    /// </summary>
    public override bool HasSeasons => false;

    protected override void Fill()
    {
        foreach (var (x, y, size) in new[] { (-26f, 1.2f, .9f), (-15f, -.4f, 1.3f), (-3f, 1.8f, .75f), (8.5f, 0, 1.15f), (18.5f, 1.9f, .95f), (26f, -.7f, .7f) })
            Place(Toys.Cloud(IsNight ? 0x8C9AE0u : 0xFFFFFFu), x, y, 0, scale: size);
    }
}

/// <summary>Far away: pale round hills.</summary>
public sealed class HillsStrip : LandStrip
{
    public override float Width => 60;
    public override float UnitsPerStud => 46;
    public override float Above => 4.5f;
    public override float Below => 2.9f;
    public override float Softness => 3;

    protected override void Fill()
    {
        // The hills are 15 apart, and 21 + 15 is -24 + 60, so the row goes on evenly across the
        // seam. They alternate between two depths and two colours, and their widths overlap so
        // that no gap opens.
        Hill(-24, 5, 13, 2.4f, Ground(0xA6D49E, 0xDDEBFA));
        Hill(-9, 2.5f, 12, 2.4f, Ground(0x98CC8E, 0xD2E4F7));
        Hill(6, 5, 14, 2.6f, Ground(0xA6D49E, 0xDDEBFA));
        Hill(21, 2.5f, 11, 2.7f, Ground(0x98CC8E, 0xD2E4F7));
    }
}

/// <summary>A village among low hills; at night its windows are lit.</summary>
public sealed class VillageStrip : LandStrip
{
    public override float Width => 48;
    public override float UnitsPerStud => 60;
    public override float Above => 3.6f;
    public override float Below => .65f;
    public override float Softness => .8f;

    protected override void Fill()
    {
        // The far hills are set back to 3.7 and are twice as high or nearly so, which lets them
        // show above the near ones.
        foreach (var (x, width, height, isFar) in new[] { (-18f, 10f, 1.6f, true), (-7f, 9f, .8f, false), (6f, 10f, 1.6f, true), (18f, 9f, .9f, false) })
            Hill(x, isFar ? 3.7f : 3, width, height, isFar ? Ground(0x6FC05A, 0xE6F0FB) : Ground(0x84C462, 0xF1F5FC));
        foreach (var (x, y, z, yaw, scale, paint) in new[] { (6.2f, .4f, 2, 170f, .31f, Buildings.Paintwork.Sunny), (-16.2f, .35f, 2, 190f, .3f, Buildings.Paintwork.Rosy), (17.5f, .2f, 1.6f, 186f, .28f, Buildings.Paintwork.Sea) })
        {
            // House and panes are separate models that must get the same place, yaw and scale, or
            // the windows leave their walls.
            Place(Buildings.House(paint), x, y, z, yaw, scale);
            Place(Buildings.HousePanes(lit: IsNight), x, y, z, yaw, scale);
        }
        // The whole part of x chooses the leaves: -21.5 gives 21, odd, so Leaf; -20 is even, so
        // Fern. In winter firs take their places at .6 of the size.
        foreach (var (x, y, size) in new[] { (-21.5f, .1f, .9f), (-20f, .2f, 1.15f), (-12.6f, -.2f, 1), (-5.5f, -.5f, 1.1f), (-4f, -.6f, .85f), (1.6f, 0, 1.1f), (10.6f, .1f, .95f), (12f, -.2f, 1.15f), (21.5f, -.5f, 1) })
            Place(IsWinter ? Plants.Fir(snow: true) : Plants.SmallTree((int)MathF.Abs(x) % 2 == 0 ? Palette.Fern : Palette.Leaf), x, y - .1f, .4f, scale: IsWinter ? size * .6f : size);
        Place(Buildings.Fence(11), -5, 0, .5f, scale: .55f);
    }
}

/// <summary>Near the viewer: a studded meadow with flowers, or smooth snow with a snowman.</summary>
public sealed class MeadowStrip : LandStrip
{
    public override float Width => 36;
    public override float UnitsPerStud => 80;
    public override float Above => 3.4f;
    public override float Below => .9f;

    protected override void Fill()
    {
        // The lawn is as wide as the strip, so its copies at -36 and 36 fall outside the limit of
        // 32 and one piece fills the picture. The chequered pattern repeats every two studs and 36
        // is even, so it also meets itself at the seam. The key holds the winter because the shape
        // and paint depend on nothing else.
        Place(Model.Shared("Meadow", IsWinter, kit => kit.Paint(Ground(Palette.Lawn, Palette.Snow), .2f)
            .Lawn(36, 14, (x, z) => !IsWinter && z > -4 && (int)(MathF.Floor(x) + MathF.Floor(z) + 100) % 2 == 0)), 0, 0, -2, yaw: 0);
        // Four hills 9 apart make up the 36 of the width, so the spacing holds across the seam
        // too.
        for (int i = 0; i < 4; i++) Hill(-13.5f + i * 9, i % 2 == 0 ? 4.8f : 4.2f, 11, i % 2 == 0 ? .9f : .6f, Ground(Palette.Lawn, 0xE9EFF8), depth: 1.4f);
        if (IsWinter)
        {
            Place(Toys.Snowman, -9, 0, 2, yaw: 172, scale: .62f);
            foreach (var (x, z, size) in new[] { (-15f, .9f, .7f), (-3f, 2.4f, .57f), (4.5f, 1.2f, .66f), (14f, 2.4f, .52f) }) Place(Plants.Fir(snow: true), x, 0, z, scale: size);
            Place(Toys.Sled(), 9, 0, 1.2f, yaw: 115, scale: .7f);
            // Winter ends here; bushes, flowers and grass belong to the green meadow.
            return;
        }
        foreach (var (x, leaves, flowers) in new[] { (-14f, Palette.Fern, Palette.Pink), (-2f, Palette.Leaf, Palette.Coral), (8.5f, Palette.Fern, Palette.White) })
            Place(Plants.Bush(leaves, flowers), x, 0, 2.4f, scale: .85f);
        if (!IsNight)
            foreach (float x in new[] { -9f, 4, 14 }) Place(Plants.Sunflower(1.6f), x, 0, 2.6f);
        uint[] petals = [Palette.White, Palette.Pink, Palette.Tangerine];
        for (int i = 0; i < 9; i++)
        {
            // The product and remainder come first: i * 7 % 3 runs 0, 1, 2 just as i % 3 does, so
            // each colour keeps its own row. For i = 2 that is Tangerine at x -8 and z .6 - 2 * .6
            // = -.6. Nine steps of 4 again fill the 36.
            Place(Plants.Flower(petals[i % 3]), -16 + i * 4, 0, .6f - i * 7 % 3 * .6f);
            if (i % 2 == 0) Place(Plants.Grass(), -14 + i * 4, 0, -.8f);
        }
    }
}
