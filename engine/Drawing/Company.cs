namespace Diorama;

/// <summary>The toys of one picture from near to far, with all that they do to the rest of it: shadows, contact shade, edges.</summary>
internal sealed class Company(Gpu gpu)
{
    private readonly List<(float Distance, MeshRenderer Model)> members = [];
    private View view = null!;

    public CastList Cast { get; } = new(gpu);

    /// <summary>Those that darken the ground below them.</summary>
    public List<MeshRenderer> Standing { get; } = [];

    /// <summary>Where on the ground their shadows can fall.</summary>
    public Fields Shaded { get; } = new();

    /// <summary>Which parts of the picture they take up, from 0 to 1.</summary>
    public Fields Covered { get; } = new();

    public int Count => members.Count;

    public void Clear(View view)
    {
        this.view = view;
        members.Clear();
        Standing.Clear();
        Cast.Clear();
        var reach = new Vector2(view.Reach);
        Shaded.Clear(view.Focus.XZ() - reach, view.Focus.XZ() + reach);
        Covered.Clear(Vector2.Zero, Vector2.One);
    }

    public void Add(MeshRenderer model)
    {
        var bounds = model.Bounds;
        members.Add((Vector3.Dot(bounds.Middle - view.Eye.Position, view.Ahead), model));
        if (model.ContactShade > 0) Standing.Add(model);
        if (model.CastsShadow && view.ShadowOf(bounds) is var shadow) Shaded.Add(shadow.Least.XZ(), shadow.Most.XZ());
        if (model.Parts.Count == 0) Cover(bounds);
        foreach (var part in model.Parts) Cover(part.Bounds);
    }

    private void Cover(Bounds bounds)
    {
        var (least, most) = view.PlaceOf(bounds);
        Covered.Add(least, most);
    }

    /// <summary>Nobody is missing: what is near is drawn first, so that what it hides costs little.</summary>
    public void Line()
    {
        members.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        foreach (var (_, model) in members) Cast.Add(model);
    }
}
