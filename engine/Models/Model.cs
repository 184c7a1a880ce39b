using System.Collections.Concurrent;
using System.Reflection;

namespace Diorama;

/// <summary>A named recipe for a mesh, built once and shared by all things that show it.</summary>
public sealed class Model(string name, Action<ModelKit> recipe) : ITemplate<Transform>
{
    private static readonly ConcurrentDictionary<(string, MethodInfo, object), Model> shared = new();

    private readonly Lock gate = new();
    private Mesh? mesh;
    private Transform? sample;

    /// <summary>
    /// For recipes with arguments: the same recipe with equal arguments (a tuple) gives the same model, so that all its things are drawn at once.
    /// </summary>
    public static Model Shared(string name, object arguments, Action<ModelKit> recipe) =>
        shared.GetOrAdd((name, recipe.Method, arguments), static (_, made) => new(made.name, made.recipe), (name, recipe));

    public string Name => name;

    /// <summary>Any thread may ask first.</summary>
    public Mesh Mesh
    {
        get
        {
            if (mesh is { } known) return known;
            lock (gate)
            {
                if (mesh != null) return mesh;
                var kit = new ModelKit();
                recipe(kit);
                Building.Remember(this);
                return mesh = kit.Finish(name);
            }
        }
    }

    public Transform Sample => sample ??= Samples.Make(this, () => sample = null);

    public Transform Furnish(Transform thing)
    {
        thing.Add<MeshRenderer>().Mesh = Mesh;
        return thing;
    }

    /// <summary>Nobody shows it: whoever asks next has it built anew.</summary>
    internal void PutAway() => mesh = null;

    /// <summary>Builds the same thing into a larger model, at the kit's present place.</summary>
    public void Build(ModelKit kit) => recipe(kit);

    public override string ToString() => name;
}
