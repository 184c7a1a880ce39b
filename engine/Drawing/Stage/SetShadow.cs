using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>The shadows that a set throws. They stay as they are until the eye wanders off or something leaves the set.</summary>
internal sealed class SetShadow(Gpu gpu, StageSet set) : IDisposable
{
    public const int PORTIONS = 8;

    private Plate? map;
    private KeyLight? light;

    public Plate Map => map!;

    /// <summary>Grows whenever it is drawn anew.</summary>
    public int Changes { get; private set; }

    public void Forget() => light = null;

    /// <summary>
    /// Makes sure that there are shadows for this view, and tells in which light they were drawn. Comes before the things of a picture are sent.
    /// </summary>
    /// <param name="size">Pixels along each side.</param>
    public KeyLight Follow(View view, int size)
    {
        if (light is { } last && map!.Width == size && last.StandsFor(view.KeyLight)) return last;
        if (map?.Width != size)
        {
            map?.Dispose();
            map = NewMap(size);
        }
        Changes++;
        gpu.Things.Send(set);
        Draw(view.KeyLight, map);
        light = view.KeyLight;
        return view.KeyLight;
    }

    /// <summary>Whoever comes there next needs them at once: they are drawn a little at a time.</summary>
    public IEnumerable<bool> Prepare(View view, int size)
    {
        if (map != null) yield break;
        var next = NewMap(size);
        try
        {
            yield return false;
            for (int portion = 0; portion < PORTIONS; portion++)
            {
                gpu.Things.Send(set);
                Draw(view.KeyLight, next, portion, PORTIONS);
                yield return false;
            }
            if (map == null) (map, light) = (next, view.KeyLight);
        }
        finally
        {
            if (map != next) next.Dispose();
        }
    }

    /// <summary>All of them, or one of several portions.</summary>
    public void Draw(KeyLight light, Plate map, int portion = 0, int portions = 1)
    {
        map.Bind();
        gpu.Mix(Blending.None);
        gpu.Gl.Enable(EnableCap.DepthTest);
        if (portion == 0) gpu.Gl.Clear(Plate.DEPTH);
        set.DrawShadow(light.ToMap, portion, portions);
    }

    private Plate NewMap(int size) => new(gpu.Gl, size, size, colour: false, compare: true);

    public void Dispose() => map?.Dispose();
}
