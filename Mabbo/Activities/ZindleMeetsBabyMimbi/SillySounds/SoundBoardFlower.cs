/*
 * Assembles the flower from petals that turn and a face that keeps still, since both turning
 * decorators are given the petals alone. Dragging and tapping each have a strategy for the sounds
 * and a decorator for the movement, side by side on the same object, and both strategies draw on
 * one table of notes.
 */
using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A smiling flower that sings when its petals are twisted.</summary>
public static class SoundBoardFlower
{
    /// <summary>
    /// The board's stem takes its x from here but ends at a fixed height, so a flower moved far up
    /// would part from it.
    /// </summary>
    public static readonly Vector3 Place = new(-6.05f, 3.75f, SoundBoard.FRONT - .35f);

    private static readonly Model petals = new("Petals", kit =>
    {
        uint[] colours = [Palette.Berry, Palette.Pink];
        for (int i = 0; i < 8; i++)
        {
            // Petals stand 45 degrees apart, about .6 from middle to middle, and so overlap; the
            // shift of .05 for every second one keeps their surfaces from coinciding.
            var petal = .78f * Outline.Angle(i * MathF.Tau / 8);
            kit.Paint(colours[i % 2], .7f).At(petal.X, petal.Y, i % 2 * .05f).Ball(.4f, .4f, .2f, 5);
        }
    });

    private static readonly Model face = new("Laughing face", kit =>
        kit.Paint(Palette.Sunflower, .7f).At(0, 0, .12f).Ball(.6f, .6f, .28f, 7).AddFace(.38f, 2, FaceMood.Laughing));

    private static readonly string[] notes =
    [
        SFX.vyb_soundboard_flower_note_01, SFX.vyb_soundboard_flower_note_02, SFX.vyb_soundboard_flower_note_03, SFX.vyb_soundboard_flower_note_04,
        SFX.vyb_soundboard_flower_note_05, SFX.vyb_soundboard_flower_note_06, SFX.vyb_soundboard_flower_note_07, SFX.vyb_soundboard_flower_note_08,
    ];

    public static readonly Template<StrategyTouchable> Template = new("Flower", (flower, parts) =>
    {
        var turning = parts.Add(petals, yaw: 180);
        parts.Add(face, yaw: 180);
        parts.With<SphereCollider>(ball => ball.Radius = 1.2f);
        parts.With<SillySoundsFlowerDraggingStrategy>(drag =>
        {
            (drag.rotationSounds, drag.dragParticles) = (notes, parts.Add(SceneEffects.Glitter, new(0, 0, -.6f)));
            (drag.dragParticles.PlaysAtOnce, drag.dragParticles.Bursts) = (false, []);
            flower.draggingStrategy = drag;
        });
        parts.With<ScreenSpaceRotationOnDragDecorator>(turn => (turn.target, turn.rotationAxis) = (turning, -Vector3.UnitZ));
        parts.With<SillySoundsFlowerTappingStrategy>(tap =>
        {
            tap.tapSounds = [SFX.vyb_soundboard_flower, notes[2], notes[4], notes[7], SFX.vyb_soundboard_flower, notes[5], notes[3], notes[1]];
            flower.tappingStrategy = tap;
        });
        // A turn of 45 degrees is one petal, so after each tap the two colours have changed
        // places.
        parts.With<RotateOnTapDecorator>(turn => (turn.target, turn.angle, turn.duration) = (turning, 45, .3f));
        flower.touchStrategy = flower.longPressStrategy = parts.With<NullTouchStrategy>();
        flower.swipeStrategy = parts.With<NullSwipeStrategy>();
    });
}
