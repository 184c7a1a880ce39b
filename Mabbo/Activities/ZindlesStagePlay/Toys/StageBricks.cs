/*
 * Turns the playset's bricks into stage props and, for doors and windows, pairs each with its
 * picture so that the chest can offer it. Both OnStage overloads end in parts.CanReturn, which
 * lets a brick go back into the chest.
 */
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The bricks of every playset, as the stage wants them.</summary>
internal static class StageBricks
{
    /// <summary>Doors and windows in which somebody can appear.</summary>
    public static IEnumerable<Spawnable> Openings =>
        OpeningBrick.Doors.Concat(OpeningBrick.Windows).Select(brick => new Spawnable(OnStage(brick), brick.Picture));

    /// <summary>A brick like any other.</summary>
    public static Template<StagePlayBrickBuildingProp> OnStage(this BuildingBrick brick) =>
        brick.As<StagePlayBrickBuildingProp, StagePlayBuildComponentProp>((_, parts) => parts.CanReturn());

    private static Template<StagePlayBrickBuildingProp> OnStage(OpeningBrick brick) =>
        brick.As<StagePlayBrickBuildingProp, StagePlayBuildComponentProp>((_, parts, hinge, behind, back) =>
    {
        parts.CanReturn();
        // Doors and windows alike get a StagePlayTappableDoor, so a door too opens and closes with
        // the window sounds.
        parts.With<StagePlayTappableDoor>(door =>
        {
            door.attachPoint = behind;
            door.pivot = hinge;
            door.openRotation = OpeningBrick.openRotation;
            door.windowCollider = back;
            (door.doorOpen, door.doorClose) = (parts.Sound(SFX.emb_brick_window_open), parts.Sound(SFX.emb_brick_window_close));
        });
    });
}
