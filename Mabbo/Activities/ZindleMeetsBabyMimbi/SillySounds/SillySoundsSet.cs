/*
 * Lays out the sound board scene: camera and light first, then the room and the board, then what
 * can be touched, and hands these parts to the scene controller. The order counts, for later steps
 * read what earlier ones filled: a brick finds its sound by the length of the brick list, the
 * sequencer needs both finished sliders, the mirror needs its camera's target, and the time-out
 * components are gathered from the hidden family last. The sliders' strategies report to the
 * sequencer, and a whack brick calls the tottle that the local Hide paired with it.
 */
using Mabbo.Materials;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A sound board as wide as the room. The baby sits on top of it, and the family hides behind.</summary>
public sealed class SillySoundsSet : SceneSet
{
    /// <summary>
    /// Up to hidden reaches the head of a waiting figure, .75 below the board's top of 5.85.
    /// Popping up adds 3.5, which brings the same head to 8.6.
    /// </summary>
    private const float eyeLevel = 4.6f, hidden = 5.1f, popUp = 3.5f;
    /// <summary>So much farther out one has to hide, seen from the middle, to look out right above one's brick.</summary>
    private const float farther = 1.08f;
    /// <summary>
    /// Both the mirror camera's mask and Mimbi's transform use this layer; were the names to
    /// differ, she would be missing from the glass.
    /// </summary>
    private const string mirrored = "Seen in the mirror";
    private static readonly uint[] rainbow = [Palette.Coral, Palette.Tangerine, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];

    /// <summary>A level eye sees farther up than in other rooms.</summary>
    private static readonly Model upperWall = new("Upper wall", kit => kit.Paint(Rooms.Decor.Nursery.Wall, .3f).At(0, 11.1f, Rooms.Back, pitch: -90).Sheet(32, 3, .4f));

    /// <summary>
    /// Hung under the cushion point, which is .22 above the board, it reaches from .07 below the
    /// board's top to .27 above it, so no gap shows beneath.
    /// </summary>
    private static readonly Model pillow = new("Pillow", kit => kit.Paint(Palette.Pink, .3f).At(0, -.12f, 0).Ball(.95f, .17f, .6f, 6));

    /// <summary>
    /// Handed out in this order, row after row, so brickDimensions may not ask for more than twelve
    /// bricks.
    /// </summary>
    private static readonly string[] sounds =
    [
        SFX.vyb_board_sound_01, SFX.vyb_board_sound_02, SFX.vyb_board_sound_03, SFX.vyb_board_sound_04, SFX.vyb_board_sound_05, SFX.vyb_board_sound_06,
        SFX.vyb_board_sound_07, SFX.vyb_board_sound_08, SFX.vyb_board_sound_09, SFX.vyb_board_sound_10, SFX.vyb_board_sound_11, SFX.vyb_board_sound_12,
    ];

    protected override void Build(SetBuilder set)
    {
        set.Title("ZindleMeetsBabyMimbi/SS_header");
        // Level, so that the sliders go straight up.
        set.Camera(at: new(0, eyeLevel, -17), lookAt: new(0, eyeLevel, 0));
        set.Light(Nursery.Day());
        var data = set.Loops(SFX.vyb_ambience_scene02_loop, SFX.vyb_soundboard_loop, SceneEnvironment.Indoors, loudness: -5);
        data.fourToThreeScreenCamOffset = 4.6f;
        set.Place(Nursery.Room());
        set.Place(upperWall);
        set.Place(SoundBoard.Body);

        var scene = set.Place<SillySoundsSceneController>();
        // On a narrow screen only their edges would be seen beside the board: there they stand outside.
        float outside = Utils.IsWideScreenDevice ? 0 : 2;
        scene.timeoutTouchables.Add(set.Place(RockingThing.Of(Furniture.Bookcase(), SFX.emb_brick_click, lean: 2), new(10.6f + outside, 0, 4.1f), yaw: 180));
        scene.timeoutTouchables.Add(set.Place(RockingThing.Of(Toys.Teddy(), SFX.vyb_couch_ontap, lean: 9),
            new(-9.5f - outside, 0, 3.8f), yaw: 160, scale: 1.85f));
        // The colour follows row + column, so bricks on a diagonal match, and six colours allow a
        // sum of 5 at most. Four columns, 1.78 apart, lie evenly about the middle: -2.67, -.89,
        // .89 and 2.67. The list's length is read before the new brick joins it, so the first
        // brick gets sounds[0]. Beats count from 1, as they do in the sequencer's OnBeat.
        for (int row = 0; row < scene.brickDimensions.Y; row++)
            for (int column = 0; column < scene.brickDimensions.X; column++)
                scene.sequenceBricks.Add(set.Place(SequenceBrick.Of(rainbow[row + column], beat: column + 1, sounds[scene.sequenceBricks.Count]),
                    new(1.78f * (column - 1.5f), 4.68f - 1.48f * row, SoundBoard.FRONT)));

        // Pitch belongs at negative x, between the bird and the bear, and tempo at positive x,
        // between the rabbit and the snail. Each knob takes the spot where it is placed for the
        // middle of its slot, so it starts at half its range.
        scene.pitchTouchable = set.Place(SoundBoardSlider.Of("Pitch slider", Palette.Coral),
            new(-SoundBoard.SLIDER_X, SoundBoard.SLOT_HEIGHT, SoundBoard.FRONT));
        scene.tempoTouchable = set.Place(SoundBoardSlider.Of("Tempo slider", Palette.Teal), new(SoundBoard.SLIDER_X, SoundBoard.SLOT_HEIGHT, SoundBoard.FRONT));
        // The sequencer subscribes to all four strategies in its Start, so none may be missing by
        // then. The slider's template adds both kinds, hence Get finds them here.
        var sequencer = scene.sequencer = set.Place<SillySoundsSequencer>();
        (sequencer.pitchSlider, sequencer.pitchTapSlider) =
            (scene.pitchTouchable.Get<SillySoundsSliderDraggingStrategy>()!, scene.pitchTouchable.Get<SillySoundsSliderTapStrategy>()!);
        (sequencer.tempoSlider, sequencer.tempoTapSlider) =
            (scene.tempoTouchable.Get<SillySoundsSliderDraggingStrategy>()!, scene.tempoTouchable.Get<SillySoundsSliderTapStrategy>()!);

        scene.flowerTouchable = set.Place(SoundBoardFlower.Template, SoundBoardFlower.Place);

        // She sits on top of the board, where everybody sees her, and is the greatest of all.
        var cushion = scene.cushion = set.Place<AttachPoint>("Cushion", new(0, SoundBoard.TOP + .22f, -.1f), yaw: 180);
        cushion.BecomeSeat();
        // It gives way under her.
        set.Place(pillow, under: cushion.Transform).Still = false;
        scene.mimbiTottle = set.Figure<MabboTottle>(Hobbins.Mimbi, cushion.Transform.LocalPosition);
        (scene.mimbiTottle.IsDraggable, cushion.attachedItem) = (false, scene.mimbiTottle);
        scene.mimbiTottle.Transform.LocalScale = new(1.25f);

        // The mirror has eyes only for her.
        var eye = set.Place<Camera>("Reflection", new(0, 7.3f, -7));
        // With a square target, 20 degrees take in about 2.4 units at her distance of 6.9: from
        // the cushion, at 6.07, up to about 8.5.
        eye.FieldOfView = 20;
        // The mirror binds this target to its glass when it is built, and releases it when it is
        // destroyed, so the target has to be there before the mirror is placed.
        eye.Target = new(256, 256);
        // The mirror itself calls Shoot, at most once in .12 seconds and only while it is shown.
        eye.IsOnDemand = true;
        eye.Mask = Layers.Mask(mirrored);
        eye.Transform.Add<GradientSkyboxMaterial>(sky => (sky.topColor, sky.bottomColor, sky.endAndStartPositions) = (Palette.Sky, Palette.White, new(0, 2)));
        scene.mimbiTottle.Transform.Layer = Layers.Named(mirrored);
        var mirror = set.Place(SoundBoardMirror.Of(eye), SoundBoardMirror.Place);

        scene.mimbiHand = set.Place<SillySoundsMimbiHand>("Mimbi's hand", new(0, SoundBoard.TOP + .9f, .5f));
        scene.mimbiHand.handSpriteRenderer = scene.mimbiHand.Transform.Add<SpriteRenderer>();
        scene.mimbiHand.handSprites = MimbiHandPictures.Sprites;
        scene.mimbiHand.handSpriteRenderer.Sprite = scene.mimbiHand.handSprites[0];

        // Daddy has to come first, for tottles[0] is raised right after this call. That still
        // works then, because a tottle reads popUpHeight anew at each update: 3.5 becomes 3.7. The
        // tube of his badge swells from .05 at its ends to .15 in the middle.
        Hide(Hobbins.Daddy, -5.5f, Palette.Navy, kit => kit.Paint(Palette.Butter, .6f).Tube(ModelKit.Path(16, t => new(1.1f * (t - .5f), .1f * MathF.Cos((t - .5f) * 13), 0)), t => .05f + .1f * MathF.Sin(t * MathF.PI), 10),
            [SFX.vyb_daddyhobbin_soundboard_greet_hi, SFX.vyb_daddyhobbin_soundboard_fun],
            [SFX.vyb_daddyhobbin_soundboard_celebrate, SFX.vyb_daddyhobbin_soundboard_laugh],
            [SFX.vyb_daddyhobbin_soundboard_impact_oof, SFX.vyb_daddyhobbin_soundboard_impact_oops, SFX.vyb_daddyhobbin_soundboard_effort_huh]);
        // Else his large head would seem to lie on its brick.
        scene.tottles[0].popUpHeight += .2f;
        Hide(Hobbins.Zindle, -2.75f, Palette.Sunflower, kit => kit.Blossom(Palette.Berry, .17f),
            [SFX.vyb_zindle_soundboard_greet_hi, SFX.vyb_zindle_soundboard_fun], [SFX.vyb_zindle_soundboard_celebrate, SFX.vyb_zindle_soundboard_happy_laugh],
            [SFX.vyb_zindle_soundboard_impact_oops, SFX.vyb_zindle_soundboard_effort_huh]);
        Hide(Hobbins.Tobble, 2.75f, Palette.Tangerine, kit => kit.Paint(Palette.Teal, .6f).Extrude(Outline.Star(.33f), .12f, .05f),
            [SFX.vyb_tobble_soundboard_greet_hi, SFX.vyb_tobble_soundboard_fun], [SFX.vyb_tobble_soundboard_celebrate, SFX.vyb_tobble_soundboard_happy_laugh],
            [SFX.vyb_tobble_soundboard_oops, SFX.vyb_tobble_soundboard_huh]);
        Hide(Hobbins.Mummy, 5.5f, Palette.Berry, kit => kit.Paint(Palette.Pink, .6f).Extrude(Outline.Heart(.3f), .14f, .06f),
            [SFX.vyb_mummyhobbin_soundboard_greet_hi, SFX.vyb_mummyhobbin_soundboard_fun],
            [SFX.vyb_mummyhobbin_soundboard_celebrate, SFX.vyb_mummyhobbin_soundboard_laugh],
            [SFX.vyb_mummyhobbin_soundboard_impact_oops, SFX.vyb_mummyhobbin_soundboard_effort_huh]);

        scene.timeoutTouchables.AddRange([scene.mimbiTottle, scene.flowerTouchable, scene.pitchTouchable, scene.tempoTouchable, mirror]);
        // Takes the tottles as they are listed now, so it must follow the four calls of Hide. A
        // tottle's time-out does the same as a hit on its brick.
        scene.timeoutComponents = [.. scene.tottles, mirror.Get<SillySoundsMirrorDragStrategy>()!];

        // Pairs a figure with the brick before it; the brick knows its tottle, not the other way
        // round. One counter in the tottle steps through all three lists of lines, so their
        // lengths may differ.
        void Hide(Figure figure, float x, uint colour, Action<ModelKit> badge, string[] greetings, string[] cheers, string[] protests)
        {
            // The figure's height is taken off so that tall and small ones hide equally low, and
            // the tottle remembers this place as its hiding height when it awakes. It is 18.5 from
            // the camera and its brick 17, so an x of 5.5 becomes 5.94 to be seen in nearly the
            // same line.
            var tottle = set.Figure<SillySoundsWhackamoleTottle>(figure, new(x * farther, hidden - figure.Size.Height, 1.5f));
            tottle.popUpHeight = popUp;
            tottle.greetings = greetings;
            tottle.cheers = cheers;
            tottle.protests = protests;
            tottle.Get<MeshRenderer>()!.ContactShade = 0;
            var brick = set.Place(SillySoundsWhackamoleBrick.Of(colour, badge), new(x, SoundBoard.TOP, 0));
            brick.tottle = tottle;
            scene.tottles.Add(tottle);
            scene.timeoutTouchables.AddRange([tottle, brick]);
        }
    }
}
