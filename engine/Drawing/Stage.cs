using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

/// <summary>Shows the game in a window: it finds out what there is to see, in which order, and how much the machine can bear.</summary>
[Order(-100)]
internal sealed partial class Stage : GameModule
{
    /// <summary>What was prepared on the worker thread and is not on the card yet.</summary>
    private readonly ConcurrentDictionary<Scene, (StillSet Set, HashSet<Picture> Pictures)> baked = [];
    private readonly Dictionary<Scene, SceneShow> shows = [];
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private Window window = null!;
    private Gpu gpu = null!;
    private Painter painter = null!;
    private Understudy? understudy;
    private bool monitorSetsPace, hadFocus = true, wasHidden;
    private double nextPicture, begun, pace, lately;
    private bool hasTime = true, hurries;
    private long nextClearing;

    public override bool IsWanted(GameOptions options) => !options.Headless;

    /// <summary>What the last picture took.</summary>
    public (int Calls, int Triangles) Cost => (gpu.Calls, gpu.Triangles);
    public string CardName => gpu.Name;

    /// <summary>Nothing behind the curtain still has to be drawn for the first time, and what rests has settled; for that nobody waits long.</summary>
    public bool IsRehearsed => !IsCovered || waking == null && !painter.HasLeftOut && (rehearsalsLeft == 0 || gpu.Pictures > lastRehearsal);

    protected internal override void Open()
    {
        Machine.GiveBackRoom();
        window = new Window(Game.Options.AppName, Game.Options.Size, Game.Options.HidesWindow, Game.Options.Icon);
        gpu = new Gpu(window.Gl);
        painter = new Painter(gpu);
        company = new(gpu);
        flats = new(gpu, painter);
        Quality.IsSoftwareDrawn = gpu.IsSoftware;
        // Where every corner costs time, round things get fewer of them.
        if (Quality.Level <= 2) ModelKit.Fineness = .72f;
        if (gpu.IsSoftware && !Game.Options.HidesWindow && window.OpenBackRoom()) understudy = new(window);
        monitorSetsPace = !gpu.IsSoftware && window.WaitForMonitor(true);
        if (!monitorSetsPace) window.WaitForMonitor(false);
        CameraPicture.OnKeep = Keep;
        CameraPicture.OnRelease = Release;
        Log.Note("drawing", $"{gpu.Name}, quality {Quality.Level}, window {window.Width}x{window.Height}");
    }

    protected internal override void Poll()
    {
        window.Listen();
        if (window.IsClosing) Game.Quit();
        if (window.HasFocus != hadFocus) Game.SetFocus(hadFocus = window.HasFocus);
        if (window.IsHidden != wasHidden) Game.SetPaused(wasHidden = window.IsHidden);
    }

    protected internal override void Draw()
    {
        DrawAtOnce();
        KeepPace();
    }

    public void DrawAtOnce()
    {
        begun = clock.Elapsed.TotalMilliseconds;
        gpu.BeginPicture();
        if (gpu.Pictures == nextClearing)
        {
            ClearUp();
            Task.Run(Machine.GiveBackRoom);
        }
        if (!window.IsHidden)
        {
            var (x, y, width, height) = window.Stage;
            GlyphPages.Fineness = height / Screen.Height;
            var screen = window.Plate;
            if (width != window.Width || height != window.Height)
            {
                screen.Bind();
                gpu.Gl.ClearColor(0, 0, 0, 1);
                gpu.Gl.Clear(ClearBufferMask.ColorBufferBit);
            }
            Paint(screen, (x, y, width, height));
            window.Show();
            PictureCost.Tell("window");
        }
        // What is only nice to have is left out where pictures come slowly, and comes back when there is room for it.
        double took = clock.Elapsed.TotalMilliseconds - begun;
        pace += (took - pace) * .05;
        lately += (took - lately) * .3;
        hurries = lately > (hurries ? 12 : 22);
        hasTime = !gpu.IsSoftware || pace < (hasTime ? 19 : 9);
    }

    /// <summary>Where no monitor tells when it is ready, the machine rests between pictures instead of drawing what nobody sees.</summary>
    private void KeepPace()
    {
        if (monitorSetsPace && !window.IsHidden) return;
        double now = clock.Elapsed.TotalSeconds;
        nextPicture = Math.Max(nextPicture + 1 / 60.0, now - 1 / 60.0);
        if (nextPicture > now) Thread.Sleep((int)((nextPicture - now) * 1000));
    }

    protected internal override bool Photograph(string file)
    {
        var (_, _, width, height) = window.Stage;
        using var plate = new Plate(gpu.Gl, width, height);
        var before = (hasTime, hurries);
        (hasTime, hurries) = (true, false);
        Paint(plate, (0, 0, width, height));
        (hasTime, hurries) = before;
        using var picture = Read(plate, isClear: false);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            // Whole before it is written: a full disk must not stumble inside the encoder.
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, png.ToArray());
            return true;
        }
        catch (Exception mishap) when (mishap is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {file} cannot be written: {mishap.Message}");
            return false;
        }
    }

    /// <summary>Brings a plate back from the card; never in play, since everything waits for it.</summary>
    private unsafe SKBitmap Read(Plate plate, bool isClear)
    {
        plate.Bind();
        var picture = new SKBitmap(new SKImageInfo(plate.Width, plate.Height, SKColorType.Rgba8888, isClear ? SKAlphaType.Premul : SKAlphaType.Opaque));
        byte[] pixels = new byte[plate.Width * plate.Height * 4];
        fixed (byte* first = pixels) gpu.Gl.ReadPixels(0, 0, (uint)plate.Width, (uint)plate.Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        for (int row = 0; row < plate.Height; row++)
            Marshal.Copy(pixels, (plate.Height - 1 - row) * plate.Width * 4, picture.GetPixels() + row * picture.RowBytes, plate.Width * 4);
        return picture;
    }

    protected internal override void Bake(Scene scene)
    {
        if (scene.Find<MeshRenderer>(withInactive: true) != null) understudy?.Prepare(scene);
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

    protected internal override bool Prepare(Scene scene)
    {
        if (!IsPrepared(scene)) return false;
        waking = scene;
        return true;
    }

    private bool IsPrepared(Scene scene)
    {
        var time = Stopwatch.StartNew();
        // Behind the loading picture somebody waits. Beside the play it takes what the pictures leave, and a little more: an arrow may have been touched.
        const double whileCovered = 8, whilePlaying = 4;
        double slice = IsCovered ? whileCovered : Math.Max(whilePlaying, bearable - pace);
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
        if (!shows.TryGetValue(scene, out var show))
        {
            if (!baked.TryRemove(scene, out var ready)) return true;
            show = shows[scene] = new SceneShow(gpu, painter, scene, ready.Set);
        }
        if (show.Set.IsEmpty || !DrawingLevel.Of(Quality.Level).KeepsSet) return true;
        if (show.IsShooting) return show.Work(slice);
        if (show.HasBegun) return true;
        // One kept picture after the other: each needs much room while it is made.
        if (shows.Values.FirstOrDefault(static other => other.IsAtWork) is { } other)
        {
            other.Work(slice);
            return false;
        }
        PrepareStage(window.Stage.Width, window.Stage.Height);
        show.Begin(ViewFrom(scene, scene.SeenFrom), stage!);
        // Behind the loading picture the scene where the child arrives comes first; its neighbours have time until the curtain opens.
        return (IsCovered && scene.Origin != Scene.Main.Origin) || show.Work(slice);
    }

    protected internal override void Release(Scene scene)
    {
        if (baked.TryRemove(scene, out var unseen))
            foreach (var picture in unseen.Pictures) picture.PutAway();
        if (shows.Remove(scene, out var show)) show.Dispose();
        if (waking == scene) waking = null;
        ClearUp();
        // What was seen until now may soon be wanted again; look after it once more.
        nextClearing = gpu.Pictures + 2 * Gpu.PATIENCE;
    }

    private void ClearUp() =>
        gpu.ClearUp([.. Scene.FindAllAnywhere<MeshRenderer>(withInactive: true).Select(renderer => renderer.Mesh)
            .OfType<object>(), .. Scene.All.SelectMany(PicturesOf).OfType<object>()]);

    private void Keep(CameraPicture from, CameraPicture to)
    {
        if (from.Texture is not Plate plate) return;
        var copy = new Plate(gpu.Gl, plate.Width, plate.Height, depth: false);
        plate.CopyTo(copy, ClearBufferMask.ColorBufferBit);
        to.Texture = copy;
    }

    private static void Release(CameraPicture picture)
    {
        (picture.Texture as Plate)?.Dispose();
        picture.Texture = null;
    }

    protected internal override void Hide() => window.Hide();

    protected internal override void Close()
    {
        (CameraPicture.OnKeep, CameraPicture.OnRelease) = (null, null);
        understudy?.Dispose();
        foreach (var show in shows.Values) show.Dispose();
        DisposePlates();
        gpu.Dispose();
        window.Dispose();
        ModelKit.Fineness = 1;
    }
}
