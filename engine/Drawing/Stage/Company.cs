namespace Diorama;

/// <summary>The toys of one picture from near to far, with all that they do to the rest of it: shadows, contact shade, edges.</summary>
internal sealed class Company(Gpu gpu) : IRecorded
{
    private readonly List<(float Distance, MeshRenderer Model)> members = [];
    private View view = null!;

    public CastList Cast { get; } = new(gpu);

    /// <summary>What stands on the far bank of a river: water mirrors it, so it is drawn first.</summary>
    public CastList Bank { get; } = new(gpu);

    /// <summary>Toys that are not seen here, but their shadows are.</summary>
    public CastList Shades { get; } = new(gpu);

    /// <summary>What has no body: sprites, lines, drops.</summary>
    public List<Renderer> Flat { get; } = [];

    /// <summary>Those that darken the ground below them.</summary>
    public List<MeshRenderer> Standing { get; } = [];

    /// <summary>Those that water mirrors.</summary>
    public List<MeshRenderer> Floating { get; } = [];

    /// <summary>Where in the picture their shadows can fall.</summary>
    public Fields Shaded { get; } = new();

    /// <summary>Which parts of the picture they take up, from 0 to 1.</summary>
    public Fields Covered { get; } = new();

    public void Clear(View view)
    {
        this.view = view;
        members.Clear();
        Flat.Clear();
        Standing.Clear();
        Floating.Clear();
        Cast.Clear();
        Bank.Clear();
        Shades.Clear();
        Shaded.Clear();
        Covered.Clear();
    }

    public void Add(MeshRenderer model)
    {
        var bounds = model.Bounds;
        // As far as it reaches: ground lies behind all that stands on it.
        members.Add((Vector3.Dot(bounds.Middle - view.Eye.Position, view.Ahead) + Vector3.Dot(bounds.Size / 2, Vector3.Abs(view.Ahead)), model));
        Mark(model);
    }

    /// <summary>It is drawn later, before the interface; here it only darkens the ground.</summary>
    public void AddShade(MeshRenderer model)
    {
        Shades.Add(model);
        Mark(model);
    }

    private void Mark(MeshRenderer model)
    {
        var bounds = model.Bounds;
        if (model.ContactShade > 0) Standing.Add(model);
        if (model.MirrorWidth > 0) Floating.Add(model);
        if (model.Parts.Count == 0) Mark(bounds, model.CastsShadow);
        for (int i = 0; i < model.Parts.Count; i++) Mark(model.Parts[i].Bounds, model.CastsShadow);
    }

    private void Mark(Bounds bounds, bool castsShadow)
    {
        Mark(Covered, bounds);
        for (int i = 0; castsShadow && i < View.SHADOWS; i++) Mark(Shaded, view.ShadowOf(bounds, i));
    }

    /// <summary>Something flat, or many small things.</summary>
    public void Mark(Bounds bounds) => Mark(Covered, bounds);

    private void Mark(Fields fields, Bounds bounds) => fields.Add(view.PlaceOf(bounds));

    /// <summary>Nobody is missing: what is near is drawn first, so that what it hides costs little.</summary>
    /// <param name="bank">How far away the far bank begins.</param>
    public void LineUp(float bank = float.MaxValue)
    {
        members.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        foreach (var (_, model) in members)
            (model is { Parts.Count: 0, Material.Blending: Blending.None } && model.Transform.Position.Z > bank ? Bank : Cast).Add(model);
    }

    public void WriteDown(ThingBuffer things)
    {
        Cast.WriteDown(things);
        Bank.WriteDown(things);
        Shades.WriteDown(things);
    }
}
