/*
 * Describes the worlds of the stage as data and turns one into a stage in the scene. Put places
 * the stage element, hands it the row of toys, music, light and card, and lets Build fill an empty
 * scenery group beneath it. Reading All makes new records each time, so keep the list if you need
 * the same instances.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>All that makes a world on the stage.</summary>
internal sealed record World(string Name, IEnumerable<ToyPlace> Toys, string Song, string Surroundings, Mood Light, Action<Scenery> Build)
{
    /// <summary>In the order in which the postcards lie.</summary>
    public static IReadOnlyList<World> All =>
    [
        new("Garden", StageToys.Garden, Music.tqz_05_garden_stroll, SFX.tqz_ambience_garden_loop, StageLight.Summer, GardenStage.Build),
        new("Sea", StageToys.Ocean, Music.tqz_06_under_the_sea, SFX.tqz_ambience_ocean_loop, StageLight.Sea, SeaStage.Build),
        new("Halloween", StageToys.Halloween, Music.tqz_07_pumpkin_tiptoe, SFX.tqz_ambience_halloween_loop, StageLight.Spooky, SpookyStage.Build),
        new("Winter", StageToys.Winter, Music.tqz_10_winter_bells_loop, SFX.tqz_ambience_winter_cold, StageLight.Frost, WinterStage.Build) { IsCold = true },
        new("Lunar new year", StageToys.LunarNewYear, Music.tqz_11_lantern_parade, SFX.tqz_ambience_lunarnewyear_loop, StageLight.Lanterns, LanternStage.Build),
        new("Kitchen", StageToys.Kitchen, Music.qvz_10_bake_a_cake, SFX.tqz_ambience_kitchen_loop, StageLight.Kitchen, KitchenStage.Build),
    ];

    /// <summary>Figures dance to keep warm.</summary>
    public bool IsCold { get; private init; }

    public StagePlayStageElement Put(SetBuilder set, StagePlayDispenserController chest)
    {
        // The name also titles the row of toys and picks the card in StageCards, so a new name
        // must suit all three.
        StagePlayStageElement stage = IsCold ? set.Place<StagePlayWinterElement>(Name) : set.Place<StagePlayStageElement>(Name);
        stage.viewport = chest.Row($"{Name} toys", Toys);
        stage.stageMusic = Song;
        stage.stageAmbience = Surroundings;
        stage.light = Light;
        stage.backgroundUISprite = StageCards.Of(Name);
        stage.backgroundGroup = set.Spot("Scenery", under: stage);
        // The group has to exist by now, for Build gets it as the place for its scenery.
        Build(new(set, stage.backgroundGroup));
        return stage;
    }
}
