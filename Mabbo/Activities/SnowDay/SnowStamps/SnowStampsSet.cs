using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>A field of fresh snow, seen from above: everything faces the child. Studs and toys frame it.</summary>
public sealed class SnowStampsSet : SceneSet
{
    /// <summary>From the eye to the snow: the page of stamps is held as far away, so that it lies on it.</summary>
    private const float height = 18.6f;

    private static readonly Vector3 middle = new(0, 5.33f, 0);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: middle with { Z = -height }, lookAt: middle);
        set.Light(Moods.Snow with { Sun = new(-.46f, .40f, -.80f), Reach = 15, Haze = default });
        set.Place(SnowField.Ground, yaw: 180);
        Frame(set);
        set.Place(SnowStampsEffects.Glints, middle - new Vector3(0, .6f, .03f));

        set.Title("SnowDay/SStamps_header");
        set.Loops(SFX.sno_ambience_snowystamps_loop, Music.sno_little_prints_snowystamps_loop, loudness: -1).fourToThreeScreenCamOffset = 0;

        var scene = set.Place<SnowStampsSceneController>();
        var snow = set.Place<SnowStampsDrawOnSurface>("Fresh snow", middle + new Vector3(0, 0, -.04f));
        snow.Transform.Add<BoxCollider>(box => (box.Size, box.Center, box.IsTrigger) = (new(26, 11, .1f), new(0, 0, .1f), true));
        (snow.stickerGameCamera, snow.newPointThreshold) = (Camera.Main, .12f);
        (snow.snow, snow.lineTemplate, snow.tapTemplate) =
            (set.Place(PressedSnow.Template, middle - new Vector3(0, 0, .02f)), SnowStampsDrawingDecal.Template, SnowStampsDecal.Of(SnowStamps.TinyPaw));
        (snow.tapEffect, snow.dragUpdateParticleEffect) = (set.Place(SnowStampsEffects.Puff), set.Place(SnowStampsEffects.ThrownUp));

        var game = set.StickerGame<SnowStampsGame, SnowStampsScrollViewController>(scene, SnowStampsHoover.Template, SnowStamps.All);
        game.gameCanvas.Distance = height;
        (game.drawOnSurface, game.snowParticles) = (snow, set.Place(SnowStampsEffects.Gust, middle - new Vector3(13, 0, 1)));
        ((SnowStampsHoover)game.stickerHooverObject).snowParticles = set.Place(SnowStampsEffects.Gust, middle - new Vector3(13, 0, 1));
        (scene.stampsGame, scene.drawOnSurface) = (game, snow);
    }

    /// <summary>It keeps to the lower edge, and to the sides of every screen.</summary>
    private static void Frame(SetBuilder set)
    {
        var frame = set.Place<SnowStampsScaleByAspectRatioComponent>("Frame");
        frame.scaleSettings = [new(AspectRatios.Small, new(.76f)), new(AspectRatios.Wide, new(1.18f))];
        set.Place(SnowField.Bank, yaw: 180, under: frame);
        Lay(SnowStampModels.Sled, new(8.12f, 4.9f, -.5f), turn: 6, scale: .6f);
        // On the rim: far below, their shadows would lie in the snow like two more of them.
        Lay(SnowStampModels.Mitten(1), new(-8.15f, 6.4f, -.42f), turn: 14, scale: .86f).CastNoShadow();
        Lay(SnowStampModels.Mitten(-1), new(-8.2f, 4.8f, -.42f), turn: -9, scale: .86f).CastNoShadow();
        Lay(SnowStampModels.Carrot, new(.9f, .42f, -.42f), turn: 4);
        foreach (var (x, y) in new[] { (-.75f, .5f), (-1.4f, .36f) }) Lay(SnowStampModels.Coal, new(x, y, -.42f));

        Transform Lay(Model toy, Vector3 at, float turn = 0, float scale = 1)
        {
            var laid = set.Place(SnowStampsToy.Of(toy), at, scale: scale, under: frame).Transform;
            laid.LocalRotation = Motion.Euler(0, 0, turn) * Motion.Euler(0, 180, 0);
            return laid;
        }
    }
}
