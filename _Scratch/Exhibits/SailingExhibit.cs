/*
 * Builds a sea with a steerable boat and three layers of scenery at different depths. A
 * ParallaxingController gets the boat, the layers and OnStage, which tells it that the scene is
 * active. Layer lays out the tiles and leaves their content to a callback: islands for two layers,
 * ducks for the third. The boat is a template whose clips move only the hull, so rocking never
 * disturbs the place where the boat itself is steered.
 */
namespace Mabbo.Scratch;

/// <summary>Steer the boat with a finger: the islands speed up behind it. A tap sends it ahead.</summary>
public sealed class SailingExhibit : Exhibit
{
    private const float shore = 9;

    private static readonly Model sea = new("Sea", kit => kit.Water(-30, 30, -12, 40));

    public override Mood Mood => Moods.Garden with { Backdrop = Sky.Sea };

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17.5f), lookAt: new(0, 2.6f, 0));
        set.Place(sea);
        var boat = set.Place(Boat, new(-1.5f, -.25f, -1), yaw: 90);
        // The same height at which the boat is placed above; change both together.
        boat.groundLevel = -.25f;
        var journey = set.Place<ParallaxingController>();
        journey.activeSceneCheckObject = set.Place<OnStage>();
        journey.parallaxingVehicles = [boat];
        journey.parallaxingLayers =
        [
            Layer(set, "Far islands", 16, 44, (tile, i) => Island(set, tile, i, palms: 1 + i, size: 1.2f)),
            Layer(set, "Near islands", shore, 36, (tile, i) => Island(set, tile, i + 5, palms: 2 - i % 2, size: .8f)),
            Layer(set, "Buoys", -5.4f, 26, (tile, i) =>
            {
                var duck = set.Place(Toys.Duck(i == 1 ? Palette.Coral : Palette.Sunflower), new(0, 0, 0), yaw: 200, scale: .8f, under: tile);
                duck.LocalPosition = new(i * 3 - 4, 0, 0);
                tile.Get<ParallaxingElement>()!.randomElements = [duck];
            }),
        ];
    }

    private static readonly Template<ParallaxingBoat> Boat = new("Boat", (boat, parts) =>
    {
        var hull = parts.Spot("Hull");
        parts.Add(Toys.SailingBoat, under: hull);
        // The animator sits on the hull, so the clips below move hull, toy and sailors together.
        boat.animator = hull.Add<Animator>();
        // Sine and cosine make one full turn, so the end of the clip meets its beginning without a
        // jump.
        boat.animator.Repertoire.Add(new Clip("Rocking", 2.6f, (look, t) => Ride(look, .07f * MathF.Sin(t * MathF.Tau), 1.6f * MathF.Cos(t * MathF.Tau)),
            loops: true));
        // sin(πt) is 0 at both ends and 1 in the middle: the boat rises to .35, pitches with
        // fading strokes and comes down level.
        boat.animator.Repertoire.Add(new Clip("Hurrying", 1.8f,
            (look, t) => Ride(look, .35f * MathF.Sin(t * MathF.PI), -13 * MathF.Sin(t * MathF.PI) * MathF.Cos(t * 5)), on: "Boost"));
        parts.SolidBox(new(0, 2.2f, 0), new(2.4f, 4.6f, 5.4f));
        foreach (int side in new[] { -1, 1 }) boat.boostParticleSystems.Add(new(parts.Add(SceneEffects.SnowSpray, new(side * .9f, .35f, -1.9f)), 26));
        foreach (var (sailor, x, z) in new[] { (Hobbins.Zindle, .3f, 1.1f), (Hobbins.Tobble, -.3f, -1.35f) })
            parts.Add(sailor.As<MabboTottle>((somebody, _) =>
            {
                somebody.Get<MeshRenderer>()!.ContactShade = 0;
                // The sailors' own colliders would catch the finger; without them the touch goes
                // to the boat's box.
                somebody.Get<CapsuleCollider>()!.Enabled = false;
            }), new(x, 1.15f, z), yaw: 75, under: hull);

        static void Ride(Transform look, float height, float pitch) => (look.LocalPosition, look.LocalEulerAngles) = (new(0, height, 0), new(pitch, 0, 0));
    });

    /// <summary>
    /// Lays three tiles side by side, at -width, 0 and width, and fills each after it has joined
    /// the layer. The callback gets the tile and its number from 0 to 2.
    /// </summary>
    private static ParallaxingLayer Layer(SetBuilder set, string name, float depth, float width, Action<Transform, int> fill)
    {
        var layer = set.Place<ParallaxingLayer>(name, new(0, 0, depth));
        layer.elementWidth = width;
        for (int i = 0; i < 3; i++)
        {
            var tile = set.Place<ParallaxingElement>($"{name} {i + 1}", new((i - 1) * width, 0, depth));
            tile.Transform.SetParent(layer);
            layer.parallaxingElements.Add(tile);
            fill(tile, i);
        }
        return layer;
    }

    private static void Island(SetBuilder set, Transform tile, int seed, int palms, float size)
    {
        // Scatters islands by seed and not by chance, from -6 to just under 7: seed 0 gives -6,
        // seed 1 gives 1.3, and seed 2 gives 14.6 % 13 - 6 = -4.4.
        float x = seed * 7.3f % 13 - 6;
        // The model is shared by name and seed, while palms is not part of that, so one seed
        // should always come with the same number of palms.
        var island = set.Place(Model.Shared("Island", seed, kit =>
        {
            // The remainder adds less than .6 to the sand's height: seed 2 gives 1.1 + .74 % .6 =
            // 1.24.
            kit.Paint(Palette.Sand, .3f).At(0, -.25f, 0).Ball(3.4f, 1.1f + seed * .37f % .6f, 1.6f, 6).Paint(Palette.Leaf, .3f).At(.4f, .35f, .2f).Ball(2.1f, .85f, 1.1f, 5);
            for (int i = 0; i < palms; i++) kit.Add(Plants.Palm(2.4f + i * .5f), -1.2f + i * 1.5f, .7f, 0, yaw: 40 * i, scale: .8f);
        }), under: tile, scale: size);
        island.LocalPosition = new(x, 0, 0);
    }

    private sealed class OnStage : Component, IActiveSceneCheck
    {
        public bool IsActiveScene => true;
    }
}
