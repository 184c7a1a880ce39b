using static Mabbo.BuildComponent;

namespace Mabbo;

/// <summary>
/// A kind of brick for the board. What it looks like, what it bumps into, the room that it takes and where others can stand on it all
/// follow from its shape. All that stands on a board is equally deep.
/// </summary>
public sealed partial record BuildingBrick(BaseType Foot, BrickShape Shape, uint Colour)
{
    public const int DEPTH = 2;

    public static BuildingBrick One(uint colour) => new(BaseType.One, new(1, DEPTH), colour);
    public static BuildingBrick Two(uint colour) => new(BaseType.Two, new(2, DEPTH), colour);
    public static BuildingBrick Four(uint colour) => new(BaseType.Four, new(4, DEPTH), colour);
    public static BuildingBrick Six(uint colour) => new(BaseType.Six, new(6, DEPTH), colour);
    public static BuildingBrick Arch(uint colour) => new(BaseType.Arch, new(4, DEPTH, 2 * Bricks.Height, BrickForm.Arch), colour);
    /// <summary>One half of a roof, to the left or to the right of its ridge.</summary>
    public static BuildingBrick SmallRoof(uint colour, bool isLeft) =>
        new(isLeft ? BaseType.Three_L : BaseType.Three_R, new(3, DEPTH, 2 * Bricks.Height, BrickForm.Roof), colour);
    public static BuildingBrick LargeRoof(uint colour, bool isLeft) =>
        new(isLeft ? BaseType.Five_L : BaseType.Five_R, new(5, DEPTH, 3 * Bricks.Height, BrickForm.Roof), colour);
    /// <summary>A turret that stands on a single peg.</summary>
    public static BuildingBrick Turret(uint colour) => new(BaseType.CenterOnePeg, new(2, DEPTH, Form: BrickForm.Round), colour);

    /// <summary>The picture on its front.</summary>
    public Picture? Decal { get; init; }

    /// <summary>What is seen of it where it is more than a plain brick, in colours of its own.</summary>
    public Model? Look { get; init; }

    /// <summary>Without studs nothing stands on it.</summary>
    public bool HasStuds { get; init; } = true;

    public string Name => $"{Foot} brick";

    /// <summary>Models face away from the child until they are turned round; the roofs on the right fall the other way.</summary>
    private bool IsTurned => Foot is not (BaseType.Three_R or BaseType.Five_R);

    public Template<BrickBuildingProp> Template => field ??= As<BrickBuildingProp, BuildComponentProp>();

    /// <summary>The same for a board whose bricks can do more.</summary>
    public Template<TProp> As<TProp, TComponent>(Action<TProp, Parts>? more = null) where TProp : BrickBuildingProp, new()
        where TComponent : BuildComponentProp, new() => new(Name, (prop, parts) =>
    {
        prop.returnToOrigin = false;
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var look = parts.Add(Look ?? Shape.Model, yaw: IsTurned ? 180 : 0).Get<MeshRenderer>()!;
        look.Colour = Look == null ? Colour : Diorama.Colour.White;
        if (Decal != null) look.Set("_MainTex", Decal);
        // A finger may take hold of an arch anywhere, but it stands on its feet: with one stud below its middle it would hang in the air.
        look.Transform.Add<ConvexCollider>(body => (body.points, body.IsTrigger) = (Shape.Corners, Shape.Form == BrickForm.Arch));
        if (Shape.Form == BrickForm.Arch)
            foreach (var beam in Shape.ArchBeams) look.Transform.Add<BoxCollider>(body => (body.Center, body.Size) = (beam.Middle, beam.Size));
        parts.With<TComponent>(component =>
        {
            (component.visibilityRenderer, component.baseTypeID) = (look, Foot);
            component.polygonCollider2D = IsTurned ? [.. Shape.Front.Select(p => p with { X = -p.X }).Reverse()] : Shape.Front;
            if (HasStuds) component.OfferStuds(parts, BuildingPlaces.ON_BRICK, [.. Shape.Studs.Select(stud => IsTurned ? -stud.X : stud.X).Distinct().Order()],
                Shape.Height);
        });
        parts.With<Clatter>();
        ChallengeBrick.Mark(parts, Name);
        more?.Invoke(prop, parts);
    });
}
