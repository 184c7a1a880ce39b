/*
 * Joins the four season scenes in a carousel, adds the daisy hunt and the moon, and defines what
 * each season looks and sounds like. The season sets differ only in the Season they hand to
 * SeasonSet; spring, summer and autumn share the shape of Meadow in other colours, while winter
 * brings its own ground.
 */
using Mabbo.CollectableHunt;

namespace Mabbo.Scratch;

/// <summary>
/// A playset as small as can be: four scenes in a ring, to try the road from one to the next. The same moon hangs over all of them, and
/// daisies hide there; in winter nobody looks for any.
/// </summary>
public sealed class SeasonsSet : SceneSet
{
    private static readonly string[] scenes = ["Scratch/Spring", "Scratch/Summer", "Scratch/Autumn", "Scratch/Winter"];
    /// <summary>
    /// Measured from the middle of a scene; the hunt repeats them for each scene it is shown in.
    /// </summary>
    private static readonly Vector3[] places = [new(-5, 0, 4.6f), new(-2.9f, 0, 1.4f), new(2.9f, 0, 1.4f), new(5, 0, 4.6f)];

    protected override void Build(SetBuilder set)
    {
        var carousel = set.Carousel(scenes);
        // Winter, the last, is cut off by [..3], which leaves 3 * 4 = 12 places. Scene number
        // times the transition distance shifts them along x: the first place of the second scene
        // lies at that distance minus 5.
        set.Hunt(shownIn: scenes[..3],
            scenes[..3].SelectMany((_, scene) => places.Select(place => place + Vector3.UnitX * (scene * carousel.loopTransitionDistance))));
        set.Place(SpriteMoon2022.Template, new(4.6f, 5.3f, 12));
    }
}

public sealed class SpringSet() : SeasonSet<SpringSceneController>(new(Moods.Garden, Meadow(Palette.Lawn, Palette.Leaf), Plants.Tree(Palette.Pink), Toys.Ball(),
    "sfx_emb_ambience_sunflowers_loop", "mus_gth_sunflower_waltz_loop"))
{
    /// <summary>
    /// The test given to Lawn holds for a strip with z between -7 and -5, and for both sides beyond
    /// x = 10 as long as z is below 3: (0, -6) and (12, 0) pass, (0, 0) and (12, 5) do not.
    /// </summary>
    public static Model Meadow(uint grass, uint hills) => Model.Shared("Meadow", (grass, hills), kit => kit
        .Paint(grass, .2f).Lawn(48, 28, (x, z) => z is < -5 and > -7 || MathF.Abs(x) > 10 && z < 3)
        .Hills(hills, hills));
}

public sealed class SummerSet()
    : SeasonSet<SummerSceneController>(new(Moods.Garden, SpringSet.Meadow(0x9FCB5A, Palette.Fern), Plants.Tree(), Toys.Ball(colour: Palette.Teal),
    "sfx_gth_ambience_muddypuddlesloop", "mus_emb_muddy_boots_loop"));

public sealed class AutumnSet() : SeasonSet<AutumnSceneController>(new(Moods.Garden, SpringSet.Meadow(0xC9B25E, Palette.Tangerine),
    Plants.Tree(Palette.Coral, 0xC9662E, Palette.Tangerine, Palette.Sunflower), Toys.Ball(colour: Palette.Berry),
    "sfx_cmp_ambience_camping_day_loop", "mus_cmp_cozycampfire_loop"));

public sealed class WinterSet() : SeasonSet<WinterSceneController>(new(Moods.Snow, snow, Plants.Fir(snow: true), Toys.Ball(colour: Palette.Navy),
    "sfx_sno_ambience_snowflake_loop", "mus_sno_snowflakesequence_loop"))
{
    /// <summary>
    /// Static, because it is handed to the base constructor, where no instance field can be read
    /// yet.
    /// </summary>
    private static readonly Model snow = new("Snow", kit => kit.Drifts(48, 32, Palette.Snow, Palette.Ice).Hills(Palette.Snow, Palette.Ice));
}
