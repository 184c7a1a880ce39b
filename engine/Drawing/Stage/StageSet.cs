using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>The still set of one scene as the graphics card has it.</summary>
internal sealed class StageSet : IRecorded, IDisposable
{
    private readonly Gpu gpu;
    private readonly Painter painter;
    private readonly CastList special;

    /// <summary>What is told of every thing; the set stands where it was built, in its own colours.</summary>
    private readonly List<Vector4> record =
        [new(1, 0, 0, 0), new(0, 1, 0, 0), new(0, 0, 1, 0), Vector4.One, new(1, 1, 0, 0), new(1, 1, 0, 0), default, new(1, 1, 1, 0)];
    private int place;

    public StageSet(Gpu gpu, Painter painter, Scene scene, StillSet still)
    {
        (this.gpu, this.painter, Scene, Still) = (gpu, painter, scene, still);
        special = new(gpu);
        Shadow = new(gpu, this);
    }

    public Scene Scene { get; }
    public StillSet Still { get; }
    public SetShadow Shadow { get; }
    public bool IsEmpty => Still.IsEmpty;

    /// <summary>Takes out what moves now; true if there was any.</summary>
    public bool LetGo()
    {
        if (!Still.LetGo()) return false;
        Shadow.Forget();
        if (Still.Mesh is { } mesh && gpu.Has(mesh))
            foreach (var stretch in Still.Emptied) gpu.MeshOf(mesh).Replace(mesh.Indices.AsSpan(stretch), at: stretch.Start.Value);
        Still.Emptied.Clear();
        return true;
    }

    public void WriteDown(ThingBuffer things)
    {
        special.Clear();
        foreach (var renderer in Still.Special) special.Add(renderer);
        special.WriteDown(things);
        place = things.Add(record);
    }

    /// <summary>All of it, or only what lies in some columns of the picture.</summary>
    public void Draw(View view, in Lighting light, int from = 0, int to = StillSet.COLUMNS + 1)
    {
        DrawMerged(view, light, from, to);
        if (special.Batches.Count > 0) painter.DrawModels(view, light, special);
    }

    public void DrawMerged(View view, in Lighting light, int from, int to)
    {
        if (Still.Mesh == null) return;
        gpu.Mix(Blending.None);
        painter.Face(view.IsUpsideDown);
        painter.Plastic(view, light, Material.Plastic, prints: 0, isFaded: false, isDense: true).Set("first", place).Set("parts", 1);
        var mesh = gpu.MeshOf(Still.Mesh);
        if (from == 0 && to == StillSet.COLUMNS + 1)
        {
            gpu.Draw(mesh);
            return;
        }
        foreach (var ranges in new[] { Still.Bodies, Still.Details })
        {
            int start = ranges[from].First, end = ranges[to].First + ranges[to].Count;
            if (end > start) gpu.Draw(mesh, from: start, indices: end - start);
            var wide = ranges[StillSet.COLUMNS];
            if (wide.Count > 0 && to < StillSet.COLUMNS) gpu.Draw(mesh, from: wide.First, indices: wide.Count);
        }
    }

    /// <summary>How far away it is from the eye, and a little more, so that it can still be drawn there.</summary>
    public void DrawDepth(View view)
    {
        if (Still.Mesh == null) return;
        gpu.Gl.Enable(EnableCap.PolygonOffsetFill);
        gpu.Gl.PolygonOffset(1, 4);
        painter.Face(view.IsUpsideDown);
        painter.OnlyDepth(view.ToPicture, Material.Plastic).Set("first", place).Set("parts", 1);
        gpu.Draw(gpu.MeshOf(Still.Mesh));
        gpu.Gl.Disable(EnableCap.PolygonOffsetFill);
    }

    /// <summary>Its bodies as the light sees them, or one of several portions of them; what is special comes with the last.</summary>
    public void DrawShadow(in Matrix4x4 fromLight, int portion = 0, int portions = 1)
    {
        if (Still.Mesh != null)
        {
            painter.Face(isTurned: false);
            painter.OnlyDepth(fromLight, Material.Plastic).Set("first", place).Set("parts", 1);
            var mesh = gpu.MeshOf(Still.Mesh);
            int start = mesh.ShadowCount / 3 * portion / portions * 3, end = mesh.ShadowCount / 3 * (portion + 1) / portions * 3;
            gpu.Draw(mesh, from: start, indices: end - start);
        }
        if (portion == portions - 1) painter.DrawShadows(fromLight, special);
    }

    public void Dispose()
    {
        Shadow.Dispose();
        if (Still.Mesh != null) gpu.Forget(Still.Mesh);
    }
}
