namespace Mabbo.Scratch;

/// <summary>One season. The tree invites whoever has not touched anything for a while.</summary>
public abstract class SeasonSceneController<T> : AbstractSceneController<T> where T : SeasonSceneController<T>
{
    public SeasonTree tree;
    public SeasonBall ball;

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        AddTimeoutHandlers(tree);
        AddTimeoutHandlers(ball);
    }

    public override void HandleTransitionAway()
    {
        RemoveTimeoutHandlers(tree);
        RemoveTimeoutHandlers(ball);
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut() => tree.Dance();
}

public sealed class SpringSceneController : SeasonSceneController<SpringSceneController>;
public sealed class SummerSceneController : SeasonSceneController<SummerSceneController>;
public sealed class AutumnSceneController : SeasonSceneController<AutumnSceneController>;
public sealed class WinterSceneController : SeasonSceneController<WinterSceneController>;

public sealed class SpringSet() : SeasonSet<SpringSceneController>(new(Moods.Garden, Meadow(Palette.Lawn, Palette.Leaf), Plants.Tree(Palette.Pink), Toys.Ball(), 
    "sfx_emb_ambience_sunflowers_loop", "mus_gth_sunflower_waltz_loop"))
{
    public static Model Meadow(uint grass, uint hills) => Model.Shared("Meadow", (grass, hills), kit => kit
        .Paint(grass, .2f).Lawn(48, 28, (x, z) => z is < -5 and > -7 || MathF.Abs(x) > 10 && z < 3)
        .Hills(hills, hills));
}

public sealed class SummerSet() : SeasonSet<SummerSceneController>(new(Moods.Garden, SpringSet.Meadow(0x9FCB5A, Palette.Fern), Plants.Tree(), Toys.Ball(colour: Palette.Teal),
    "sfx_gth_ambience_muddypuddlesloop", "mus_emb_muddy_boots_loop"));

public sealed class AutumnSet() : SeasonSet<AutumnSceneController>(new(Moods.Garden, SpringSet.Meadow(0xC9B25E, Palette.Tangerine),
    Plants.Tree(Palette.Coral, 0xC9662E, Palette.Tangerine, Palette.Sunflower), Toys.Ball(colour: Palette.Berry),
    "sfx_cmp_ambience_camping_day_loop", "mus_cmp_cozycampfire_loop"));

public sealed class WinterSet() : SeasonSet<WinterSceneController>(new(Moods.Snow, snow, Plants.Fir(snow: true), Toys.Ball(colour: Palette.Navy),
    "sfx_sno_ambience_snowflake_loop", "mus_sno_snowflakesequence_loop"))
{
    private static readonly Model snow = new("Snow", kit => kit.Drifts(48, 32, Palette.Snow, Palette.Ice).Hills(Palette.Snow, Palette.Ice));
}
