using static Mabbo.BuildingBrick;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What stands behind the curtain when it opens for the first time: a queen before her gate, and a friend.</summary>
internal static class FirstPlay
{
    public static void SetUp(SetBuilder set, StagePlayBrickBuildingController board, StagePlaySwappableViewport toys)
    {
        // On a narrow stage, too, there is room for somebody at both sides.
        float middle = Screen.Aspect < 1.6f ? 2 : 3;
        // Low enough that whoever stands on the roof has his face below the valance.
        foreach (float side in new[] { -2.5f, 2.5f }) Build(One(Palette.Lavender), middle + side, 0);
        Build(Arch(Palette.Teal), middle, 0);
        Build(SmallRoof(Palette.Coral, isLeft: true), middle - 1.5f, 2 * Bricks.Height);
        Build(SmallRoof(Palette.Coral, isLeft: false), middle + 1.5f, 2 * Bricks.Height);

        var figures = toys.UIElements.OfType<StagePlayTottleUIElement>().ToArray();
        Wait(Friends.Lomira, middle - 6.2f, figures[1]);
        // She has peeped out right here.
        Wait(Hobbins.Zindle, middle - 4.1f, figures[0]);

        void Build(BuildingBrick brick, float x, float y)
        {
            var prop = set.Place(brick.OnStage(), new(x, y, 0));
            prop.isStarterBuild = true;
            board.anchoredBricks.Add(prop.Get<BuildComponent>()!);
        }

        void Wait(Figure figure, float x, StagePlayUIElement place)
        {
            var actor = set.Figure<StagePlayTottle>(figure, new(x, Bricks.StudHeight, 0));
            board.looseBricks.Add(actor.Get<BuildComponent>()!);
            board.startingElementCollection.Add(new(actor, place));
        }
    }
}
