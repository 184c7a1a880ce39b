using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A sound board as wide as the room. The baby sits on top of it, and the family hides behind.</summary>
public sealed class SillySoundsSet : SceneSet
{
    private const float eyeLevel = 4.35f, hidden = 5.1f, popUp = 3.25f;
    private static readonly uint[] rainbow = [Palette.Coral, Palette.Tangerine, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];

    /// <summary>A level eye sees farther up than in other rooms.</summary>
    private static readonly Model upperWall = new("Upper wall", kit =>
    {
        kit.Paint(Rooms.Decor.Nursery.Wall, .3f).At(0, 11.2f, Rooms.Back + .25f).Box(34, 3.4f, .5f, .05f);
        kit.Paint(Palette.White).At(0, 9.6f, Rooms.Back - .05f).Box(34, .36f, .4f, .14f, 3);
    });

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
        var data = set.Loops(SFX.vyb_ambience_scene02_loop, SFX.vyb_soundboard_loop, SceneEnvironment.Indoors);
        data.fourToThreeScreenCamOffset = 3.2f;
        set.Place(Nursery.Room());
        set.Place(upperWall);
        set.Place(SoundBoard.Body);

        var scene = set.Place<SillySoundsSceneController>();
        for (int row = 0; row < scene.brickDimensions.Y; row++)
            for (int column = 0; column < scene.brickDimensions.X; column++)
                scene.sequenceBricks.Add(set.Place(SequenceBrick.Of(rainbow[row + column], beat: column + 1, sounds[scene.sequenceBricks.Count]),
                    new(1.78f * (column - 1.5f), 4.68f - 1.48f * row, SoundBoard.FRONT)));

        scene.pitchTouchable = set.Place(SoundBoardSlider.Of("Pitch slider", Palette.Coral), new(-4.32f, SoundBoard.SlotHeight, SoundBoard.FRONT));
        scene.tempoTouchable = set.Place(SoundBoardSlider.Of("Tempo slider", Palette.Teal), new(4.32f, SoundBoard.SlotHeight, SoundBoard.FRONT));
        var sequencer = scene.sequencer = set.Place<SillySoundsSequencer>();
        (sequencer.pitchSlider, sequencer.pitchTapSlider) = (scene.pitchTouchable.Get<SillySoundsSliderDraggingStrategy>()!, scene.pitchTouchable.Get<SillySoundsSliderTapStrategy>()!);
        (sequencer.tempoSlider, sequencer.tempoTapSlider) = (scene.tempoTouchable.Get<SillySoundsSliderDraggingStrategy>()!, scene.tempoTouchable.Get<SillySoundsSliderTapStrategy>()!);

        scene.flowerTouchable = set.Place(SoundBoardFlower.Template, new(-6.05f, 3.6f, SoundBoard.FRONT - .2f));

        // She sits on top of the board, where everybody sees her.
        var cushion = set.Place<AttachPoint>("Cushion", new(0, SoundBoard.TOP + .1f, -.1f), yaw: 180);
        cushion.shouldTriggerSit = true;
        scene.mimbiTottle = set.Figure<MabboTottle>(Hobbins.Mimbi, new(0, SoundBoard.TOP + .1f, -.1f));
        (scene.mimbiTottle.IsDraggable, cushion.attachedItem) = (false, scene.mimbiTottle);

        var eye = set.Place<Camera>("Reflection", new(0, 7, -7));
        (eye.FieldOfView, eye.Target, eye.IsOnDemand) = (18, new(256, 256), true);
        var mirror = set.Place(SoundBoardMirror.Of(eye), new(6.05f, 3.4f, SoundBoard.FRONT - 1.1f));

        scene.mimbiHand = set.Place<SillySoundsMimbiHand>("Mimbi's hand", new(0, SoundBoard.TOP + .9f, .5f));
        scene.mimbiHand.handSpriteRenderer = scene.mimbiHand.Transform.Add<SpriteRenderer>();
        scene.mimbiHand.handSprites = MimbiHandPictures.Sprites;
        scene.mimbiHand.handSpriteRenderer.Sprite = scene.mimbiHand.handSprites[0];

        foreach (var (figure, x, colour) in new[] { (Hobbins.Daddy, -5.5f, Palette.Navy), (Hobbins.Zindle, -2.75f, Palette.Sunflower), (Hobbins.Tobble, 2.75f, Palette.Tangerine), (Hobbins.Mummy, 5.5f, Palette.Berry) })
        {
            var tottle = set.Figure<SillySoundsWhackamoleTottle>(figure, new(x, hidden - figure.Size.Height, 1.5f));
            tottle.popUpHeight = popUp;
            tottle.Get<MeshRenderer>()!.ContactShade = 0;
            var brick = set.Place(SillySoundsWhackamoleBrick.Of(colour), new(x, SoundBoard.TOP, 0));
            brick.tottle = tottle;
            scene.tottles.Add(tottle);
            scene.timeoutTouchables.AddRange([tottle, brick]);
        }
        scene.timeoutTouchables.AddRange([scene.mimbiTottle, scene.flowerTouchable, scene.pitchTouchable, scene.tempoTouchable, mirror]);
        scene.timeoutComponents = [.. scene.tottles, mirror.Get<SillySoundsMirrorDragStrategy>()!];
    }
}
