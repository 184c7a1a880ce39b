/*
 * Scales a leaf or petal between nothing and full size while it swings about the rotation it had
 * in Awake. GrowLeaf and WitherLeaf share one routine slot, and subclasses may override the
 * routine behind each. IsActive rises as growth begins and falls as withering begins, not when
 * they end, so StemGrower can poll it at each tick without starting a leaf twice.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>A leaf that unfolds with a swing, and shrinks away again.</summary>
public class LeafGrower : Component
{
    /// <summary>How far the stem must have grown for it to begin.</summary>
    public float spawnTime = .5f;
    /// <summary>What is seen of it.</summary>
    public Transform group;

    protected Vector3 baseRotation;
    /// <summary>How far it sways, in degrees.</summary>
    protected float growthRotationMultipler = 20, witherRotationMultipler = 15;
    private Routine? growingRoutine;

    public bool IsActive { get; protected set; }
    public float SpawnTime => spawnTime;

    protected float Side => baseRotation.Z >= 0 ? 1 : -1;

    protected override void Awake() => baseRotation = Turn;

    /// <summary>Leaves to the right and to the left differ by the sign of their roll.</summary>
    protected Vector3 Turn
    {
        get
        {
            var turn = Transform.LocalEulerAngles;
            // A roll of 340 becomes -20: Side then gives -1, and a Lerp towards baseRotation does
            // not go round nearly the whole circle.
            return turn.Z > 270 ? turn with { Z = turn.Z - 360 } : turn;
        }
    }

    public void ResetLeaf()
    {
        StopRoutine(ref growingRoutine);
        IsActive = group.Active = false;
        (Transform.LocalEulerAngles, Transform.LocalScale) = (baseRotation, Vector3.Zero);
    }

    public void GrowLeaf() => StartRoutine(ref growingRoutine, GrowLeafRoutine());
    public void WitherLeaf() => StartRoutine(ref growingRoutine, WitherLeafRoutine());

    protected virtual IEnumerator GrowLeafRoutine()
    {
        IsActive = group.Active = true;
        return Change(Vector3.Zero, Vector3.One, Vector3.One.Length(), Easing.Back.Out, Easing.Sinusoidal.InOut, -Side * growthRotationMultipler);
    }

    protected virtual IEnumerator WitherLeafRoutine()
    {
        IsActive = false;
        Vector3 turn = Turn, size = Transform.LocalScale;
        // Change swings out from baseRotation, so a leaf caught in mid-swing first turns back
        // there; else it would jump.
        yield return Utils.DoActionForDuration(.3f, t => Transform.LocalEulerAngles = Vector3.Lerp(turn, baseRotation, t));
        // From full size, 1.73 long, this takes .88 to 1.93 seconds, so the leaves fall out of
        // step. For a small leaf the sum can be negative, which Change raises to 0.
        yield return Change(size, Vector3.Zero, size.Length() + Dice.Range(-.85f, .2f), Easing.Back.In, Easing.Sinusoidal.InOut,
            Side * witherRotationMultipler);
        group.Active = false;
    }

    protected IEnumerator Change(Vector3 from, Vector3 to, float seconds, Func<float, float> grow, Func<float, float> swing, float sway) =>
        Utils.DoActionForDuration(MathF.Max(0, seconds), t =>
    {
        // Back easing leaves the range 0 to 1, so the scale overshoots on the way; the closing
        // action sets the exact end.
        Transform.LocalScale = from + (to - from) * grow(t);
        Transform.LocalEulerAngles = baseRotation + new Vector3(0, 0, Utils.Sin(swing(t), 2, sway));
    }, () => Transform.LocalScale = to);
}

/// <summary>The petals: they open sooner and swing farther.</summary>
public class LeafGrowerSunflowerHead : LeafGrower
{
    private const float magicNumber = .8f;

    protected override void Awake()
    {
        base.Awake();
        (growthRotationMultipler, witherRotationMultipler) = (50, 40);
    }

    protected override IEnumerator GrowLeafRoutine()
    {
        IsActive = group.Active = true;
        var size = Transform.LocalScale;
        // Petals caught while closing open again from their present size: .69 seconds from half
        // size, 1.39 from nothing.
        return Change(size, Vector3.One, Vector3.Distance(size, Vector3.One) * magicNumber, Easing.Back.Out, Easing.Quadratic.Out, growthRotationMultipler);
    }

    protected override IEnumerator WitherLeafRoutine()
    {
        IsActive = false;
        var size = Transform.LocalScale;
        yield return Change(size, Vector3.Zero, size.Length(), Easing.Back.In, Easing.Sinusoidal.InOut, witherRotationMultipler);
        group.Active = false;
    }
}
