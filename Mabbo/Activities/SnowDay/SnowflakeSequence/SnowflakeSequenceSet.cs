/*
 * Builds the evening scene of the snowflake game and wires it together. Build places camera,
 * light, friends and scenery; PlaceGame adds the slots, the choice places, the patterns and the
 * components that play them. The slots are shared: the scene controller, the setup and the
 * receiver work on the same objects. Friend gives each figure a home to return to and, after a
 * drag, lets it fall in front of the flakes.
 */
using Mabbo.Audio;
using Mabbo.Composable;
using Mabbo.SequenceGame;
using Mabbo.Tottle.AI;
using static Mabbo.SequenceGame.SequenceItemID;

namespace Mabbo.SnowDay;

/// <summary>A quiet blue evening: before the lit house three friends look up to the snowflakes that float over their heads.</summary>
public sealed class SnowflakeSequenceSet : SceneSet
{
    /// <summary>The depth at which the snowflakes hang, near enough for small fingers.</summary>
    internal const float RowsAt = -9.2f;
    /// <summary>
    /// Both rows hang above the middle of the picture: the camera's line of sight climbs from 3.6
    /// to 4.3 over 18 units and is at about 3.94 where the flakes hang.
    /// </summary>
    private const float rowHeight = 5.3f, choiceHeight = 4.12f;
    /// <summary>
    /// Bounds for the patterns in PlaceGame: SnowflakeSequenceSetup takes a place by index for each
    /// flake, so a pattern with five choices would run past the list.
    /// </summary>
    private const int mostSlots = 6, mostChoices = 4;

    private static readonly Sky sky = new Sky(470, 0x121C5A, 0x20358A, 0x3A5CB4, 0x7C9BDB, 0xC9D6F4).Stars(60, 380)
        .Peak(1160, 470, 560, 220, 0x4A68B4, 0xB9CCF2).Peak(820, 480, 480, 150, 0x5B79C2, 0xC4D4F4).Peak(1460, 480, 460, 180, 0x5B79C2, 0xC4D4F4)
        .Peak(240, 480, 460, 170, 0x5B79C2, 0xC4D4F4);

    /// <summary>
    /// SnowflakesExhibit uses this mood too, so a change here shows there. The lamps have fixed
    /// places: whoever moves the house or the tree in Build must move their lamps along.
    /// </summary>
    internal static readonly Mood Evening = new()
    {
        Key = new(.24f, .30f, .62f), Below = new(.24f, .24f, .46f), Above = new(.16f, .22f, .54f), Fill = new(.55f, .40f, .30f),
        MirrorLow = new(.62f, .60f, .86f), MirrorHigh = new(.46f, .58f, 1), Haze = new(.40f, .52f, .86f, .35f), Corners = .4f, Backdrop = sky,
        // Before the house, beside the tree, and for the three faces.
        Lamps = [new(new(-9.2f, 2.2f, 3.6f), new(1.9f, 1.05f, .42f), Reach: 4), new(new(7.4f, 3.2f, 2.2f), new(1.1f, .62f, .3f), Reach: 3),
            new(new(-1.5f, 3.4f, -6.4f), new(3, 2, .9f), Reach: 4)],
    };

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 3.6f, -18), lookAt: new(0, 4.3f, 0));
        set.Light(Evening);
        set.Title("SnowDay/SSeq_header");
        set.Loops(ambience: SFX.sno_ambience_snowflake_loop, music: Music.sno_snowflakesequence_loop, loudness: -2);

        var scene = set.Place<SnowflakeSequenceSceneController>();
        set.Place(SkyBirds.Owl, new(0, 7, 11), scale: .8f).activeSceneCheckObject = scene;
        scene.zindle = Friend(set, FamilyInWool.Zindle, new(0, 0, -2.6f), yaw: 180);
        scene.lomira = Friend(set, FamilyInWool.Lomira, new(-3, 0, -2), yaw: 165);
        scene.harlo = Friend(set, FamilyInWool.Harlo, new(3, 0, -2), yaw: 195);
        // The controller moves this point in its parent's space, from 3 to -10 under a parent at
        // height 6: from 9 down to -4.
        scene.setupLookPoint = set.Spot("Falling snow", under: set.Spot("Sky", new(0, 6, -7)));
        PlaceGame(set, scene);

        set.Place(EveningHouse.Template, new(-9.6f, 0, 9), yaw: 166);
        SnowyFir.Wood(set, (12.4f, 7, 1.3f), (2.9f, 8.2f, .8f), (-2.6f, 8.6f, .65f), (-15, 6, 1.2f));
        set.Place(FirWithLights.Template, new(8.2f, 0, 4.6f), yaw: 180, scale: 1.15f);
        set.Place(EveningMoon.Template, new(9.9f, 12, 12), scale: .7f);
        set.Place(Snowflakes.Flurry, new(0, 10, 0));
        // Halfway between the two rows, at height 4.71, and .15 nearer to the camera than the
        // flakes, so that the glints flash in front of them.
        set.Place(Snowflakes.Glints, new(0, (rowHeight + choiceHeight) / 2, RowsAt - .15f));
        set.Place(SnowyGround.UnderFinger);
        set.Place(SnowyGround.Around(set, (new(0, -3), new(24, 12))));
    }

    private static void PlaceGame(SetBuilder set, SnowflakeSequenceSceneController scene)
    {
        // Only height and depth last: SnowflakeSequenceSetup.OrganiseRows sets X anew for each
        // pattern.
        scene.sequenceAttachPoints = [.. Enumerable.Range(0, mostSlots).Select(i => set.Place(Slot, new(i - 2.5f, rowHeight, RowsAt)))];
        scene.optionAttachPoints = [.. Enumerable.Range(0, mostChoices)
            .Select(i => set.Place<AttachPoint>($"Choice {i + 1}", new(i - 1.5f, choiceHeight, RowsAt)))];

        var patterns = set.Place<OriginalSequenceProvider>();
        // Each entry holds the row, how many flakes lie in it from the start, and the choices.
        // These need one flake for each gap, repeats counted: A B B A B B with 3 given leaves A B
        // B open, so B is offered twice, beside A and a C that fits nowhere.
        patterns.sequences =
        [
            new([A, B, A, B, A, B], 4, [B, C, A]),
            new([A, A, B, A, A, B], 4, [B, A, C]),
            new([A, B, C, A, B, C], 3, [C, A, D, B]),
            new([A, B, B, A, B, B], 3, [B, A, C, B]),
            new([A, B, C, B, A, B], 4, [B, D, A]),
        ];
        // Each letter used in the patterns must be listed here and find a design, or
        // TrySetupSequence gives up.
        var setup = set.Place<SnowflakeSequenceSetup>();
        (setup.allIds, setup.snowflakeProps) = ([A, B, C, D, E, F], [.. Snowflakes.All]);
        (setup.sequenceAttachPoints, setup.optionAttachPoints) = (scene.sequenceAttachPoints, scene.optionAttachPoints);
        var receiver = set.Place<SnowflakeReceiver>();
        receiver.sequenceAttachPoints = [.. scene.sequenceAttachPoints];
        receiver.acceptedParticles = Snowflakes.Burst;
        receiver.cloudSFX = receiver.Transform.Add<AudioPlayer>(player => player.oneshotSFX = SFX.sno_snowflake_layer02);

        var game = scene.sequenceController = set.Place<SequenceController>();
        game.sequenceProvider = patterns;
        game.sequenceSetup = setup;
        game.itemReceiver = receiver;
        game.sequenceCloseDown = scene.closeDown = set.Place<SnowflakeSequenceCloseDown>();
    }

    private static MabboTottle Friend(SetBuilder set, Figure figure, Vector3 home, float yaw)
    {
        var friend = set.Figure<MabboTottle>(figure, home, yaw);
        SnowDayFootstepComponent.Of(friend);
        friend.OnDragEnd += (_, _) => friend.StartRoutine(FallBeforeSnowflakes(friend));
        // On the way back to its place it walks around the others.
        friend.Transform.Add<SteeredAiAgent>();
        var place = set.Place<TottleStandPoint>($"Home of {figure.Name}", home);
        (place.tottle, place.standPoint, place.lookPoint) = (friend, place.Transform, set.Spot($"Before {figure.Name}", home with { Z = -18 }));
        // Whoever has made room for somebody soon stands between both again.
        place.distanceThreshold = .6f;
        return friend;
    }

    /// <summary>They hang nearer to the child, who has just held him before them.</summary>
    private static IEnumerator FallBeforeSnowflakes(MabboTottle friend)
    {
        // By then the hand has let him go back among the others.
        yield return Wait.NextStep;
        friend.Transform.SetLayerBelow(Layers.OverInterface, from: Layers.Default);
        yield return Wait.While(() => friend is { IsInAir: true, IsDragging: false });
        // Caught again in mid-air, he keeps the front layer; the routine begun by the next letting
        // go puts him back once he has landed.
        if (!friend.IsDragging) friend.Transform.SetLayerBelow(Layers.Default, from: Layers.OverInterface);
    }

    private static readonly Template<SnowflakeSequenceAttachPoint> Slot = new("Place in the row", (slot, parts) =>
    {
        slot.dot = parts.Spot("Dot");
        slot.dotSprite = parts.Add<SpriteRenderer>("Light", under: slot.dot);
        (slot.white, slot.highlighted, slot.disabledScale) = (Snowflakes.Gap(0xDCE8FF, .45f), Snowflakes.Gap(Palette.Butter, .95f), new(.72f));
        slot.pingPongScale = slot.dotSprite.Transform.Add<PingPongScale>(pulse =>
            (pulse.target, pulse.duration, pulse.ease) = (new(1.2f), .6f, Ease.InOutSine));
        parts.With<SphereCollider>(round => (round.Radius, round.IsTrigger) = (.4f, true));
        parts.With<MabboTouchInput>(touch => touch.isDraggable = touch.isLongPressable = false);
    });
}
