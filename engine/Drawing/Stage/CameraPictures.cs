/*
 * Draws what cameras see into plates that other things show as textures. Draw gathers the cameras
 * that were asked for and those that run by themselves, sorts them and paints one after the other.
 * Keep and Release are hung into static hooks of CameraPicture, so one living instance at a time
 * serves them.
 */
namespace Diorama;

/// <summary>Cameras that draw pictures for other things to show, in their order. They see the real set.</summary>
internal sealed class CameraPictures : IDisposable
{
    private readonly Gpu gpu;
    private readonly Tableau tableau;
    private readonly StageSets sets;
    private readonly Night night;
    private readonly List<Camera> cameras = [];

    public CameraPictures(Gpu gpu, Tableau tableau, StageSets sets, Night night)
    {
        (this.gpu, this.tableau, this.sets, this.night) = (gpu, tableau, sets, night);
        (CameraPicture.OnKeep, CameraPicture.OnRelease) = (Keep, Release);
    }

    public void Draw()
    {
        var sight = Game.Current.Module<Sight>();
        cameras.Clear();
        foreach (var camera in sight.Asked)
            if (camera.Exists()) cameras.Add(camera);
        sight.Asked.Clear();
        // Asked cameras are left out here, so none is drawn twice.
        foreach (var camera in sight.Cameras)
            if (camera is { Target: not null, IsOnDemand: false, IsAsked: false }) cameras.Add(camera);
        // The number settles equal orders, since List.Sort does not keep equals in place.
        if (cameras.Count > 1) cameras.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.number.CompareTo(b.number));
        foreach (var camera in cameras) Draw(camera, camera.Target!);
    }

    private void Draw(Camera camera, CameraPicture target)
    {
        camera.TellDrawn();
        // Without a graphics card it is no finer than the window can show it.
        float scale = gpu.IsSoftware ? Math.Min(1, GlyphPages.Fineness) : 1;
        // The scale counts only when the plate is made: 400x300 at fineness .5 gives 200x150, and
        // that stays until Release.
        if (target.Texture is not Plate plate)
            target.Texture = plate = new(gpu.Gl, (int)(target.Width * scale), (int)(target.Height * scale), depth: false);
        var scene = sets.Of(camera.Scene) != null ? camera.Scene : sets.Before(camera.Viewpoint);
        // The shape comes from the target, not from the plate, whose sides were rounded down.
        var view = new View(scene, camera.Viewpoint, camera.Near, camera.Far, target.Width / (float)target.Height, camera.Mask) { IsUpsideDown = true };
        // It may see itself in what shows its last picture.
        using var fresh = gpu.Plates.Lend(plate.Width, plate.Height);
        tableau.PaintFor(view, fresh, camera.Sky);
        night.Fall(view, fresh);
        fresh.CopyTo(plate, Plate.COLOUR);
    }

    private void Keep(CameraPicture from, CameraPicture to)
    {
        if (from.Texture is not Plate plate) return;
        // A copy of its own, so that drawing into the first picture again leaves the kept one
        // alone.
        var copy = new Plate(gpu.Gl, plate.Width, plate.Height, depth: false);
        plate.CopyTo(copy, Plate.COLOUR);
        to.Texture = copy;
    }

    private static void Release(CameraPicture picture)
    {
        (picture.Texture as Plate)?.Dispose();
        // Without a texture the next Draw makes a new plate instead of using the disposed one.
        picture.Texture = null;
    }

    public void Dispose() => (CameraPicture.OnKeep, CameraPicture.OnRelease) = (null, null);
}
