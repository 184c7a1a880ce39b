using static Mabbo.BoatTrip.BoatTransitionTottle;
using static Mabbo.BoatTrip.TripBoat;

namespace Mabbo.BoatTrip;

/// <summary>The sea between two islands. Each crossing has its own weather, land and animals.</summary>
public abstract class SailingSet<T> : SceneSet where T : BoatTransitionSceneController<T>, new()
{
    private const float front = -12, nearShore = 9.5f, farShore = 17;
    /// <summary>So small that no far tree stands behind a face on deck: a leaf would grow out of the nose.</summary>
    protected const float islands = .58f;

    /// <summary>The light, with a sky that is as high as the sea.</summary>
    protected abstract Mood Mood { get; }
    protected abstract string Ambience { get; }
    /// <summary>The sea at the horizon, before the viewer, and on its crests.</summary>
    protected abstract (uint Far, uint Near, uint Crest) Sea { get; }

    /// <summary>A piece of the far shore; it comes round again.</summary>
    protected abstract void BuildFarShore(SetBuilder set, Transform piece, int index);
    /// <summary>In the middle of each piece, so far apart that one never sees two at once: they look alike.</summary>
    protected abstract void BuildNearShore(SetBuilder set, Transform piece, int index);
    /// <summary>Those who swim along: taps on them are play.</summary>
    protected abstract IEnumerable<SeaAnimal> PlaceAnimals(SetBuilder set);
    protected virtual void BuildSky(SetBuilder set) { }

    protected sealed override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.0f, -19.5f), lookAt: new(0, 2.9f, 0));
        set.Light(Mood);
        set.Loops(ambience: Ambience, music: Music.qvz_02_all_aboard, loudness: -2.5f);

        var scene = set.Place<T>();
        var boat = set.Place(SailingBoat.Template, new(0, 0, 0), yaw: 90);
        (scene.boat, scene.bell) = (boat, boat.bell);
        scene.startPosition = set.Spot("Comes from here", new(-8, 0, 0));
        scene.targetPosition = set.Spot("To here", new(-.4f, 0, 0));
        scene.zindle = Sailor(set, boat, Hobbins.Zindle, TottleType.Zindle, new(3.4f, Deck, 0), yaw: 90);
        scene.grandpa = Sailor(set, boat, Hobbins.Grandpa, TottleType.Grandpa, new(.3f, Deck, 0), yaw: 25);
        scene.grandpa.drivingLookPosition = set.Spot("Ahead", new(30, 4, -6));

        var (far, near, crest) = Sea;
        set.Place(Model.Shared("Sea", (far, near), kit => kit.Water(-36, 36, front, RollingSea.HORIZON, shallow: far, deep: near)));
        boat.textureScroller = set.Place(RollingSea.Of(front, far, near, crest, (-6.9f, .5f), (-3.6f, .42f), (3.6f, .42f), (7, .5f), (12.5f, .6f)));
        Pass(set, scene, boat);
        BuildSky(set);

        var moving = scene.autoTransition = set.Place<AutoTransition>();
        moving.heroDraggable = boat;
        SeaAnimal[] school = [.. PlaceAnimals(set)];
        if (school.Length > 1)
            foreach (var animal in school) animal.school = school;
        moving.optionalTouchables = [scene.zindle, scene.grandpa, .. school];
    }

    private void Pass(SetBuilder set, T scene, SailingBoat boat)
    {
        var journey = set.Place<ParallaxingController>();
        (journey.activeSceneCheckObject, journey.zDepthMultiplier) = (scene, .11f);
        journey.parallaxingVehicles = [boat];
        journey.parallaxingLayers = [Layer(set, "Far shore", farShore, 44, BuildFarShore), Layer(set, "Near shore", nearShore, 50, BuildNearShore)];
    }

    private static BoatTransitionTottle Sailor(SetBuilder set, SailingBoat boat, Figure figure, TottleType type, Vector3 at, float yaw)
    {
        var place = set.Place<AttachPoint>($"{figure.Name}'s place", Aboard(at.X, at.Y, at.Z), yaw, under: boat.hull);
        var sailor = set.Figure<BoatTransitionTottle>(figure, place.Transform.Position - set.Scene.Origin);
        (sailor.tottleType, sailor.boat) = (type, boat);
        sailor.Get<MeshRenderer>()!.ContactShade = 0;
        place.attachedItem = sailor;
        return sailor;
    }

    private static ParallaxingLayer Layer(SetBuilder set, string name, float depth, float width, Action<SetBuilder, Transform, int> build)
    {
        var layer = set.Place<ParallaxingLayer>(name, new(0, 0, depth));
        layer.elementWidth = width;
        for (int i = 0; i < 3; i++)
        {
            var piece = set.Place<ParallaxingElement>($"{name} {i + 1}", under: layer);
            layer.parallaxingElements.Add(piece);
            build(set, piece, i);
        }
        return layer;
    }
}
