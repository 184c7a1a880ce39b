namespace Diorama;

// What the drawing adds to a thing.
public partial class Transform
{
    private float seenAt = 1;

    /// <summary>
    /// So much of the way from the eye to where it is: there it is seen, before others or behind them, and yet as large as ever. All below it come
    /// along; its shadow stays where it is.
    /// </summary>
    public float SeenAt
    {
        get => seenAt;
        set
        {
            if (seenAt == value) return;
            seenAt = value;
            MarkMoved();
        }
    }

    /// <summary>The same, with all that it hangs on.</summary>
    public float WhollySeenAt
    {
        get
        {
            float all = 1;
            for (var thing = this; thing != null; thing = thing.Parent) all *= thing.seenAt;
            return all;
        }
    }

    /// <summary>Nothing of it throws a shadow: it is light, flat, or would throw one onto a painted distance.</summary>
    public void CastNoShadow()
    {
        foreach (var look in AllInChildren<MeshRenderer>(withInactive: true)) look.CastsShadow = false;
    }
}
