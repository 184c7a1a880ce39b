/*
 * Builds rocks that cannot be dragged and that answer a tap with a shake and a splash. Both kinds
 * share Furnish, which derives stones, foam and collision box from one size and sets the two ways
 * past between which AvoidancePoint chooses.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A rock that stays where it is.</summary>
public class LazyRiverRockObstacle : BaseLazyRiverObstacle
{
    public static readonly Template<LazyRiverRockObstacle> Template = new("Rock", (rock, parts) => Furnish(rock, parts, Palette.Stone, 1.1f));

    public Transform avoidanceFront, avoidanceBack;

    public override Vector3 AvoidancePoint => Choose(avoidanceFront, avoidanceBack);

    /// <summary>
    /// At size 1.1 the second stone measures .605 and lies 1.265 to the side. Only the stones hang
    /// under the group, not the foam.
    /// </summary>
    protected static void Furnish(LazyRiverRockObstacle rock, Parts parts, uint colour, float size)
    {
        rock.group = parts.Spot("Group");
        parts.Add(Stones.Rock(size, colour), under: rock.group);
        parts.Add(Stones.Rock(size * .55f, colour), new(size * 1.15f, 0, -.3f), under: rock.group);
        parts.Add(River.FoamAround(size * .95f, size * .75f));
        (rock.avoidanceFront, rock.avoidanceBack) = River.WaysPast(parts);
        parts.SolidBox(new(0, size * .3f, 0), new(size * 1.5f, size, size * 1.1f));
    }

    protected override void Awake()
    {
        base.Awake();
        IsDraggable = false;
    }

    protected override void HandleTap()
    {
        Shake();
        Sounds.Play(SFX.emb_water_splash_small, Transform);
    }
}

/// <summary>A smooth low one: canoes slide off it without a spin.</summary>
public class LazyRiverRapidRockObstacle : LazyRiverRockObstacle
{
    /// <summary>
    /// Hides the inherited template; without it this class's name would lead to the plain rock's.
    /// </summary>
    public new static readonly Template<LazyRiverRapidRockObstacle> Template = new("Smooth rock", (rock, parts) => Furnish(rock, parts, Palette.Lavender, .8f));
}
