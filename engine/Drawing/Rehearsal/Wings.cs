using System.Collections.Concurrent;
using System.Diagnostics;

namespace Diorama;

/// <summary>
/// Where scenes wait until they are seen. What takes time is done there: on the thread that builds them, then, a slice with each picture of the play,
/// on the graphics card.
/// </summary>
internal sealed class Wings(Gpu gpu, Painter painter, StageSets sets, Darkroom darkroom, Leisure leisure)
{
    /// <summary>
    /// What one slice may take, in milliseconds. Behind the loading picture somebody waits. Beside the play it takes what the pictures leave, and a
    /// little more: an arrow may have been touched.
    /// </summary>
    private const double whileCovered = 8, whilePlaying = 4;

    /// <summary>What was made ready beside the play and is not on the card yet.</summary>
    private readonly ConcurrentDictionary<Scene, (StillSet Set, HashSet<Picture> Pictures)> baked = [];

    /// <summary>Called on the thread that has built the scene.</summary>
    public void Bake(Scene scene)
    {
        var pictures = PicturesOf(scene).OfType<Picture>().ToHashSet();
        baked[scene] = (StillSet.Gather(scene), pictures);
        foreach (var image in scene.FindAll<Image>(withInactive: true)) image.Picture?.IsFlat = true;
        foreach (var sprite in scene.FindAll<SpriteRenderer>(withInactive: true)) sprite.Sprite?.Picture.IsFlat = true;
        // Pictures are read and painted here, not when they are first seen.
        Parallel.ForEach(pictures, Building.Share, static picture =>
        {
            Building.Breathe();
            picture.MakeReady();
        });
        // What is carried about is shaded by itself, once.
        foreach (var renderer in scene.FindAll<MeshRenderer>(withInactive: true))
            if (!renderer.IsInSet && renderer.Mesh is { IsShaded: false } mesh && (mesh.PartCount == 1 || renderer.Parts.Count == mesh.PartCount))
                SkyBake.Bake(mesh, [.. renderer.Parts.Select(part => part.Transform.ToWorldMatrix)]);
    }

    private static IEnumerable<Picture?> PicturesOf(Scene scene) =>
    [
        scene.Mood.Backdrop,
        .. scene.LaterMoods.Select(static mood => mood.Backdrop),
        .. scene.FindAll<Renderer>(withInactive: true).SelectMany(renderer => renderer.AllPictures),
        .. scene.FindAll<Image>(withInactive: true).Select(image => image.Picture),
    ];

    /// <summary>Does a slice of the work; true when the scene can wake.</summary>
    public bool Prepare(Scene scene)
    {
        var time = Stopwatch.StartNew();
        bool isCovered = Rehearsal.IsCurtainClosed;
        double slice = isCovered ? whileCovered : Math.Max(whilePlaying, leisure.Left);
        foreach (var renderer in scene.FindAll<MeshRenderer>(withInactive: true))
        {
            if (renderer.IsInSet || renderer.Mesh is not { Indices.Length: > 0 } mesh || gpu.Has(mesh)) continue;
            gpu.MeshOf(mesh);
            if (time.Elapsed.TotalMilliseconds > slice) return false;
        }
        foreach (var picture in PicturesOf(scene))
        {
            if (picture == null || gpu.Has(picture)) continue;
            gpu.TextureOf(picture);
            if (time.Elapsed.TotalMilliseconds > slice) return false;
        }
        if (sets.Of(scene) is not { } set)
        {
            if (!baked.TryRemove(scene, out var ready)) return true;
            sets.Add(set = new(gpu, painter, scene, ready.Set));
        }
        // The scene where the child arrives comes first; its neighbours have time until the curtain opens.
        return darkroom.Prepare(set, slice, canWait: isCovered && scene.Origin != Scene.Main.Origin);
    }

    public void Release(Scene scene)
    {
        if (baked.TryRemove(scene, out var unseen))
            foreach (var picture in unseen.Pictures) picture.PutAway();
        darkroom.Forget(scene);
        sets.Remove(scene);
        ClearUp();
    }

    /// <summary>What no scene shows any more takes up no room.</summary>
    public void ClearUp() =>
        gpu.ClearUp([.. Scene.FindAllAnywhere<MeshRenderer>(withInactive: true).Select(renderer => renderer.Mesh)
            .OfType<object>(), .. Scene.All.SelectMany(PicturesOf).OfType<object>()]);
}
