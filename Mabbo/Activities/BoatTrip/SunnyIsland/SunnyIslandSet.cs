/*
 * Puts the beach scene together and fills the fields of its SunnyIslandSceneController. Build
 * first sets camera, light and sound, then places the controller and the props that it will hold.
 * Bather then ties one figure to these props and returns the record that the controller keeps for
 * it, so towels, bottle, flippers, ocean and panel must all be in the scene before it is called.
 * Decorate adds scenery to which the controller gets no reference. Sand, surf, puddle, waterline
 * and bathing rings are all placed from the one constant, shore.
 */
using Mabbo.Audio;
using static Mabbo.BoatTrip.SunnyIslandSceneController;

namespace Mabbo.BoatTrip;

/// <summary>A beach in the afternoon: towels under a parasol that the wind has knocked over, and the sea on the right.</summary>
public sealed class SunnyIslandSet : SceneSet
{
    /// <summary>
    /// The X at which sand ends: the sea lies at higher values. The bathers' places in the water
    /// (5.4 and 5.6) and the rocks (9.6 and 8.4) are plain numbers, so they must be moved by hand
    /// if this changes.
    /// </summary>
    private const float shore = 3.5f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.2f, -18.2f), lookAt: new(0, 2.3f, 0));
        set.Light(Moods.River with { Backdrop = Sky.Sea });
        set.Title("BoatTrip/SunI_header");
        set.Loops(ambience: SFX.bot_ambience_sunnyisland_loop, music: Music.qvz_04_sunny_island, loudness: -1);

        // Comes first, because the plane and the confetti take it as their activeSceneCheckObject
        // and the lines below fill its fields.
        var scene = set.Place<SunnyIslandSceneController>();
        set.Place(ScreenCrosserPlane.With(Friends.MissPimble), new(0, 5.1f, 11), scale: .8f).activeSceneCheckObject = scene;
        scene.ocean = set.Place(SunnyIslandPuddle.Of(14, 22), new(shore + 7.2f, 0, 0));
        scene.towel1 = set.Place(SunnyIslandTowel.Of("Left towel", Palette.Teal, Palette.White), new(-5.9f, 0, -.7f), yaw: 138);
        scene.towel2 = set.Place(SunnyIslandTowel.Of("Right towel", Palette.Berry, Palette.Pink), new(-2.6f, 0, .9f), yaw: 138);
        (scene.parasolShaded1, scene.parasolShaded2) = (scene.towel1.sitAttachPoint, scene.towel2.sitAttachPoint);

        scene.parasol = set.Place(SunnyIslandParasol.Template, new(-1.9f, .1f, 3.4f));
        // Tipped by 66 degrees, it lies on its side until it is brought to parasolPlanted, the one
        // point in its list.
        scene.parasol.Transform.EulerAngles = new(0, 180, -66);
        scene.parasolPlanted = set.Place<AttachPoint>("Place for the parasol", new(-5.1f, 0, 1.05f), yaw: 180);
        scene.parasol.attachPoints = [scene.parasolPlanted];
        // The same z as parasolPlanted, so a dragged parasol moves in the plane of the point where
        // it belongs. Change both together.
        scene.parasol.draggingPlane = new(0, 0, 1.05f);
        scene.parasolShade = set.Place(Shade, new(-4.5f, .1f, -.1f));

        // Where whoever puts them on hides neither of the two.
        scene.flippers = set.Place(SunnyIslandFlippers.Template, new(.55f, 0, -3.5f), yaw: 150);
        // Same place and yaw as the flippers themselves; the two lines have to be moved together.
        scene.flippers.jumpToPoint = set.Spot("Place to put on flippers", new(.55f, 0, -3.5f), yaw: 150);
        scene.sunscreen = set.Place(SunnyIslandSunscreen.Template, new(-2.1f, 0, -4.2f), yaw: 180);
        scene.sunscreenpanel = set.Place(SunscreenPanel.Template);
        var blobs = set.Place(SunnyIslandPaintingScreen.Blobs);
        // The panel's screens share one particle system. Pages that are switched off are searched
        // too, or their screens would be left without it.
        foreach (var screen in scene.sunscreenpanel.AllInChildren<SunnyIslandPaintingScreen>(withInactive: true)) screen.splatParticles = blobs;
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.confetti.activeSceneCheckObject = scene;
        scene.screenSplashes = [set.Place(SunnyIslandScreenSplash.Of(1)), set.Place(SunnyIslandScreenSplash.Of(2)), set.Place(SunnyIslandScreenSplash.Of(3))];

        // At 3.5 + .4 = 3.9, a little way into the sea. The flippers and both bathers get this
        // same transform.
        var waterLine = set.Spot("Waterline", new(shore + .4f, 0, 0));
        scene.flippers.waterLine = waterLine;
        scene.zindle = Bather(set, scene, BeachFolk.Zindle, new(-.45f, 0, -1.7f), scene.sunscreenpanel.zindle, new(5.4f, 0, -2.2f), waterLine);
        scene.grandpa = Bather(set, scene, BeachFolk.Grandpa, new(2.9f, 0, .7f), scene.sunscreenpanel.grandpa, new(5.6f, 0, 3.4f), waterLine);
        // This plane lies between the places of the props (z -4.2 and -3.5) and those where the
        // bathers start (-1.7 and .7), so a dragged prop passes in front of them as the camera
        // sees it.
        foreach (var prop in new BaseProp[] { scene.sunscreen, scene.flippers }) prop.draggingPlane = new(0, 0, -2.6f);

        Decorate(set);
    }

    /// <summary>
    /// Runs once for each figure. What belongs to one figure alone is placed here; the bottle, the
    /// flippers and the ocean are shared, and each call adds its figure to their lists.
    /// </summary>
    private static Hobbin Bather(SetBuilder set, SunnyIslandSceneController scene, Figure figure, Vector3 at, SunnyIslandPanel.Hobbin pages, Vector3 inTheSea,
        Transform waterLine)
    {
        var fig = set.Figure<SunnyIslandTottle>(figure, at);
        fig.Get<FigureSounds>()!.footstep = SFX.bot_footsteps_sand;
        // As white as in the panel from the first moment on, and long enough to admire what has been painted.
        (fig.lotionFadeUp, fig.lotionDuration) = (0, 2.5f);
        var waterSpot = set.Place<AttachPoint>($"Place in the sea for {figure.Name}", inTheSea, yaw: 200);
        // The figure reads the X of this transform to tell sand from sea when it looks for a place
        // to stand, so moving the rings would also move that border.
        fig.shore = set.Place(BathingRings.Around(fig.Transform), new(shore, 0, 0)).Transform;
        // Both figures get both towels, so either may sit on either one, but the place in the sea
        // is the figure's own.
        fig.AddAttachPoints([scene.towel1.sitAttachPoint, scene.towel2.sitAttachPoint, waterSpot]);
        fig.AddAttachPoints(new[] { -4.2f, -1.6f, 1f }.Select(z => set.Place(row, new(0, 0, z))));
        scene.sunscreen.AddHandOf(fig, HoldPosition.RightHand);
        scene.flippers.AddAttachPoint(fig.flippersAttachPoint);
        // The body's collider and the feet go into separate lists, because only the first tells
        // that somebody has fallen in. TakeBody creates them, so the figure must have its body by
        // now.
        scene.ocean.collidersLarge.Add(fig.splashCollider);
        scene.ocean.collidersSmall.AddRange([fig.rightFoot, fig.leftFoot]);
        // The pages come from the panel, and their screens are looked up even while the page is
        // switched off.
        return new()
        {
            fig = fig, waterSpot = waterSpot, waterLine = waterLine,
            screenHead = pages.contentHead.InChildren<SunnyIslandPaintingScreen>(withInactive: true)!,
            screenTorso = pages.contentTorso.InChildren<SunnyIslandPaintingScreen>(withInactive: true)!,
        };
    }

    /// <summary>Figures are dragged along it.</summary>
    private static readonly Template<DragPlaneAttachPoint> row = new("Row of the beach", (row, _) => (row.snapDistance, row.dragPlaneMinMaxRange) = (0, 2));

    /// <summary>
    /// White, so that the renderer's colour alone tints it. The oval leaves 20 dots free at the
    /// sides and 18 above and below, which gives a blur of 6 room to fade out before the picture
    /// ends.
    /// </summary>
    private static readonly Picture shadow = new(256, 176, canvas =>
    {
        using var soft = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColors.White,
            MaskFilter = SkiaSharp.SKMaskFilter.CreateBlur(SkiaSharp.SKBlurStyle.Normal, 6) };
        canvas.DrawOval(128, 88, 108, 70, soft);
    });

    private static readonly Template<SpriteRenderer> Shade = new("Shade", (shade, _) =>
    {
        // 256 by 176 dots at 33 to the unit make a shade of about 7.8 by 5.3 units.
        shade.Sprite = new(shadow, dotsPerUnit: 33);
        shade.Colour = Colour.Hex(0x6B4560, .42f);
        // A sprite stands upright by itself; this lays it flat on the sand.
        shade.Transform.EulerAngles = new(90, 0, 0);
    });

    private static void Decorate(SetBuilder set)
    {
        set.Place(Beach.Sand(shore));
        set.Place(Beach.Sea(shore));
        set.Place(Surf.Along(shore));
        set.Place(Beach.Dunes(-15, 3, 6.6f));
        // Raised by .05 so that the ripples do not share a plane with the level they lie on.
        set.Place(SceneEffects.Ripples(9, 12, speed: .5f), new(10, Beach.Level + .05f, 1));
        TappableTree[] palms = [set.Place(TappableTree.Of(Plants.Palm(5.4f), lean: 14), new(-9.2f, 0, 4.4f), yaw: 180),
            set.Place(TappableTree.Of(Plants.Palm(3.8f), lean: 20), new(-9, .3f, 6.2f), yaw: 60)];
        // So far away that one would not see small blossoms fall.
        foreach (var palm in palms) palm.flowerParticleSystem!.Size = (.45f, .7f);
        set.Place(Harbour.Starfish, new(-3.6f, 0, -5), yaw: 24);
        // The sea has left some of its treasures.
        foreach (var (kind, x, z, yaw) in new[] { (0, -5.3f, -3.9f, 20f), (1, 3.3f, -5.2f, -25), (2, -7.6f, -2.2f, 40) })
            set.Place(Seashells.All[kind].Look, new(x, -.1f, z), yaw, scale: .55f);
        // The boat waits offshore, where one sees it beside whoever bathes.
        set.Place(Toys.SailingBoat, new(11.4f, -.1f, 14), yaw: 62, scale: .55f);
        set.Place(Stones.Rock(1.3f), new(9.6f, 0, 4.6f));
        set.Place(Stones.Rock(.8f), new(8.4f, 0, 3.6f));
    }
}
