/*
 * Floats with a piece of the river until a finger takes it, and joins the nearest piece when let
 * go. Dragging swaps its parent from the piece to the whole layer and back, while
 * ModifyDragPositionAndRotation keeps it on the water this side of the far bank. A bump ends the
 * drag; a tap only splashes and shakes it.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A floating log that a finger can pull out of the way.</summary>
public class LazyRiverLogObstacle : BaseLazyRiverObstacle
{
    public static readonly Template<LazyRiverLogObstacle> Template = new("Log", (log, parts) =>
    {
        log.group = parts.Spot("Group");
        var wood = parts.Add(Stones.Log(2.6f, .45f), new(0, -.42f, 0), yaw: 14, under: log.group);
        wood.Add<Afloat>().mirrorWidth = 1.4f;
        parts.Add(River.FoamAround(1.5f, .62f));
        (log.avoidanceFront, log.avoidanceBack) = River.WaysPast(parts);
        log.splashParticles = parts.Add(SceneEffects.Splash(River.SPRAY), new(0, .1f, 0));
        parts.SolidBox(new(0, .1f, 0), new(2.6f, .9f, 1));
        log.shouldReturnToOrigin = false;
    });

    /// <summary>Before the ducks and the landing stage.</summary>
    private const float farBank = 2.2f;

    public Transform avoidanceFront, avoidanceBack;
    public ParticleSystem splashParticles;

    /// <summary>
    /// Holds the shake of a tap only, and is null until the first one.
    /// </summary>
    private Tween? shakeTween;

    public override Vector3 AvoidancePoint => Choose(avoidanceFront, avoidanceBack);

    protected override void Awake()
    {
        base.Awake();
        DraggingPlane = GeometryClasses.PlaneThrough(draggingPlane, Vector3.UnitY);
    }

    /// <summary>The water no longer takes along what a finger holds.</summary>
    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (InParents<ParallaxingLayer>() is { } river) Transform.SetParent(river.Transform);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        // Under a piece it drifts along again and is cleared away when that piece comes round.
        // Without a layer or pieces this is null and the parent stays.
        var around = InParents<ParallaxingLayer>()?.parallaxingElements.MinBy(piece => MathF.Abs(piece.Transform.Position.X - Transform.Position.X));
        if (around != null) Transform.SetParent(around.Transform);
    }

    /// <summary>It floats on the river below the finger, also when that points at the hills or the sky.</summary>
    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        var eye = Camera.Main.Transform.Position;
        // Shortens the line of sight to end at the far bank. With the eye at Z -10 and the
        // position at 14.4, reach is 12.2 / 24.4 = .5 and Z becomes 2.2; anything nearer than the
        // bank gives 1 and keeps its X and Z.
        float reach = MathF.Min(1, (farBank - eye.Z) / (position.Z - eye.Z));
        return (Vector3.Lerp(eye, position, reach) with { Y = 0 }, rotation);
    }

    protected override void HandleContactEnter(Contact contact)
    {
        shakeTween?.Complete();
        splashParticles.Play();
        CancelDrag();
        base.HandleContactEnter(contact);
    }

    protected override void HandleTap()
    {
        // Ends a running shake first, so that quick taps do not start one from a tilted pose.
        shakeTween?.Complete();
        splashParticles.Play();
        Sounds.Play(SFX.emb_water_splash_small, Transform);
        shakeTween = this.ShakeRotation(new(5), seconds: 1, vibrato: 5);
    }
}
