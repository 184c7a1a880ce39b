using Mabbo.AI;
using Mabbo.Props;

namespace Mabbo.Tottle;

/// <summary>Everybody in a scene and all that matters to whoever looks for a place there, looked up once for all who ask.</summary>
public sealed class Cast : Component
{
    private const float blink = .2f;
    /// <summary>The child remembers so many toys.</summary>
    private const int remembered = 3;

    private readonly List<BaseProp> putDown = [];
    private List<TottleManners> figures = [];
    private List<StaysInSight> treasures = [];
    private List<Balloon> balloons = [];
    private List<AgentObstacle> beds = [];
    private List<DoorLeaf> leaves = [];
    private List<BaseProp> toys = [];
    private List<(Vector3 Place, float Half)> missed = [];
    private WalkableGround? ground;
    private float nextLook = float.MinValue;

    public List<TottleManners> Figures => Look().figures;
    /// <summary>What nobody hides.</summary>
    public List<StaysInSight> Treasures => Look().treasures;
    /// <summary>Whoever holds one has it above his head.</summary>
    public List<Balloon> Balloons => Look().balloons;

    /// <summary>The toys that the child has let go or called last, unless somebody holds them.</summary>
    public List<(Vector3 Place, float Half)> Missed => Look().missed;

    /// <summary>They may swing into somebody.</summary>
    public List<DoorLeaf> Leaves => Look().leaves;

    /// <summary>Somebody is hidden who has nowhere to go.</summary>
    public bool IsAnybodyCornered => Figures.Exists(figure => figure.Exists() && figure.IsCornered);

    public static Cast Of(Scene scene) => scene.Find<Cast>() ?? scene.Create<Cast>("Cast", scene.Origin);

    /// <summary>Nothing stands or grows there.</summary>
    public bool IsFree(Vector3 place)
    {
        Look();
        if (ground.Exists() && !ground.IsFree(place)) return false;
        foreach (var bed in beds)
            if (bed.Exists() && (bed.Transform.Position - place).XZ().Length() < bed.Radius) return false;
        return !IsAmongToys(place);
    }

    /// <summary>In the middle of something.</summary>
    public bool IsTaken(Vector3 place) => Look().ground.Exists() && ground!.IsInFurniture(place) || IsAmongToys(place);

    /// <summary>What somebody pushes would be in nothing else there.</summary>
    public bool HasRoomForLoad(Vector3 middle, float girth, Transform pusher) =>
        (!Look().ground.Exists() || ground!.HasRoomForLoad(middle, girth, pusher)) && !IsAmongToys(middle);

    /// <summary>Something that needs <see cref="BaseProp.roomOnGround"/> lies there.</summary>
    public bool IsAmongToys(Vector3 place)
    {
        foreach (var toy in Look().toys)
            if (toy.Exists() && toy.TakesRoomAt(place)) return true;
        return false;
    }

    /// <summary>The middle of such a thing in somebody's hand.</summary>
    public Vector3? FindLoadOf(MabboTottle holder)
    {
        foreach (var toy in Look().toys)
            if (toy.Exists() && toy.Transform.IsBelow(holder)) return toy.Transform.InChildren<MeshRenderer>()?.Bounds.Middle;
        return null;
    }

    /// <summary>How far towards the viewer one would be before what is there.</summary>
    public float DepthOf(Vector3 place) => Look().ground.Exists() ? ground!.DepthOf(place) : 0;

    /// <summary>Where all ends that stands before somebody who is so wide.</summary>
    public float BackBefore(Vector3 place, float girth, float height) =>
        Look().ground.Exists() ? ground!.BackBefore(place, girth, height) : float.MinValue;

    /// <summary>Where all begins that stands behind somebody who is so wide.</summary>
    public float FrontBehind(Vector3 place, float girth) => Look().ground.Exists() ? ground!.FrontBehind(place, girth) : float.MaxValue;

    /// <summary>Behind something.</summary>
    public bool IsHidden(Vector3 seen, Vector3 eye) => Look().ground.Exists() && ground!.IsHidden(seen, eye);

    /// <summary>The child wants to see where it is now.</summary>
    public void Notice(BaseProp toy)
    {
        putDown.Remove(toy);
        putDown.Add(toy);
        if (putDown.Count > remembered) putDown.RemoveAt(0);
    }

    /// <summary>Something has just come that matters.</summary>
    public void LookAnew() => nextLook = float.MinValue;

    private Cast Look()
    {
        if (Time.Now < nextLook) return this;
        nextLook = Time.Now + blink;
        (figures, treasures) = (Scene.FindAll<TottleManners>(), Scene.FindAll<StaysInSight>());
        (balloons, beds) = (Scene.FindAll<Balloon>(), Scene.FindAll<AgentObstacle>());
        (ground, leaves) = (Scene.Find<WalkableGround>(), Scene.FindAll<DoorLeaf>());
        toys = Scene.FindAll<BaseProp>();
        toys.RemoveAll(toy => toy.roomOnGround == default);
        missed = [.. putDown.Where(toy => toy.Exists() && toy is { IsDragging: false, Transform.IsActive: true } && toy.InParents<MabboTottle>() == null)
            .Select(toy => (toy.Transform.Position, toy.InChildren<MeshRenderer>()?.Bounds.Size.X / 2 ?? 0))];
        return this;
    }
}

/// <summary>The child plays with it or is waiting for it: nobody stands before it for long.</summary>
public sealed class StaysInSight : Component
{
    /// <summary>From its middle to each side.</summary>
    public float half = .8f;
    /// <summary>It has come after everybody had his place: whoever stands at home goes out of its way, too.</summary>
    public bool isNew;
}
