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
        set.Light(Moods.Snow with { Sun = new(-.66f, .52f, -.54f), Reach = 15, Haze = default });
        set.Place(SnowField.Ground, yaw: 180);

        set.Title("SnowDay/SStamps_header");
        set.Loops(SFX.sno_ambience_snowystamps_loop, Music.sno_little_prints_snowystamps_loop).fourToThreeScreenCamOffset = 0;

        var scene = set.Place<SnowStampsSceneController>();
        var snow = set.Place<SnowStampsDrawOnSurface>("Fresh snow", middle + new Vector3(0, 0, -.04f));
        snow.Transform.Add<BoxCollider>(box => (box.Size, box.Center, box.IsTrigger) = (new(26, 11, .1f), new(0, 0, .1f), true));
        (snow.stickerGameCamera, snow.newPointThreshold) = (Camera.Main, .12f);
        (snow.lineTemplate, snow.tapTemplate) = (SnowStampsDrawingDecal.Template, SnowStampsDecal.Of(SnowPrint.FingerTip));
        (snow.tapEffect, snow.dragUpdateParticleEffect) = (set.Place(SnowStampsEffects.Puff), set.Place(SnowStampsEffects.ThrownUp));

        var game = set.StickerGame<SnowStampsGame, SnowStampsScrollViewController>(scene, SnowStampsHoover.Template, SnowStamps.All);
        game.gameCanvas.Distance = height;
        (game.drawOnSurface, game.snowParticles) = (snow, set.Place(SnowStampsEffects.Gust, middle - new Vector3(13, 0, 1)));
        ((SnowStampsHoover)game.stickerHooverObject).snowParticles = set.Place(SnowStampsEffects.Gust, middle - new Vector3(13, 0, 1));
        (scene.stampsGame, scene.drawOnSurface) = (game, snow);
    }
}
