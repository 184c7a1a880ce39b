/*
 * Runs the window and the graphics card for the game. Open makes the window, then the Gpu on it,
 * then the helpers; Poll passes on what happened to the window; Draw paints one picture and then
 * waits if no monitor sets the pace. Scenes pass through Bake, Prepare and Release, which hand
 * them to wings and rehearsal. Photograph uses the same painting as the window, but into a plate
 * that it writes to a file. Close takes everything down again, with the window last.
 */
using System.Diagnostics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

/// <summary>Shows the game in a window, sixty times a second where the machine can.</summary>
[Order(-100)]
internal sealed partial class Stage : GameModule
{
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly StageSets sets = new();
    private Window window = null!;
    private Gpu gpu = null!;
    private Painter painter = null!;
    private Understudy? understudy;
    /// <summary>
    /// hadFocus starts as true, so the first Poll reports focus only if the window lacks it.
    /// </summary>
    private bool monitorSetsPace, hadFocus = true, wasHidden;
    /// <summary>
    /// Both are read from clock, but nextPicture is in seconds and begun in milliseconds.
    /// </summary>
    private double nextPicture, begun;
    /// <summary>
    /// A number of pictures, not a time; compared with gpu.Pictures.
    /// </summary>
    private long nextClearing;

    public override bool IsWanted(GameOptions options) => !options.Headless;

    /// <summary>What the last picture took.</summary>
    public (int Calls, int Triangles) Cost => (gpu.Calls, gpu.Triangles);
    public string CardName => gpu.Name;

    /// <summary>All that a curtain hides can be shown at once.</summary>
    public bool IsRehearsed => rehearsal.IsOver;

    /// <summary>The window shows each scene as it is now, in the right light.</summary>
    public bool IsUpToDate => !darkroom.HasWork && !flats.AreSpritesLate;

    protected internal override void Open()
    {
        Machine.GiveBackRoom();
        window = new Window(Game.Options.AppName, Game.Options.Size, Game.Options.HidesWindow, Game.Options.Icon);
        gpu = new Gpu(window.Gl);
        Quality.IsSoftwareDrawn = gpu.IsSoftware;
        // Where every corner costs time, round things get fewer of them.
        if (Quality.Level <= 2) ModelKit.Fineness = .72f;
        // Only for a visible window without a card, and only if the back room could be opened.
        // Otherwise it stays null, and the callers step over it.
        if (gpu.IsSoftware && !Game.Options.HidesWindow && window.OpenBackRoom()) understudy = new(window);
        // A card alone is not enough: the window must also agree to wait. If not, waiting is
        // switched off and KeepPace does it instead.
        monitorSetsPace = !gpu.IsSoftware && window.WaitForMonitor(true);
        if (!monitorSetsPace) window.WaitForMonitor(false);
        Furnish();
        Log.Note("drawing", $"{gpu.Name}, quality {Quality.Level}, window {window.Width}x{window.Height}");
    }

    protected internal override void Poll()
    {
        window.Listen();
        if (window.IsClosing) Game.Quit();
        // Only changes are told, so the game hears of each one once.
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
        // Taken before any work, since Paint reckons from it how much time the darkroom may still
        // have.
        begun = clock.Elapsed.TotalMilliseconds;
        gpu.BeginPicture();
        if (gpu.Pictures == nextClearing)
        {
            wings.ClearUp();
            Task.Run(Machine.GiveBackRoom);
        }
        if (!window.IsHidden)
        {
            PixelArea where = window.Stage;
            // Pixels for each unit of the screen's height: a stage 1440 pixels high over a height
            // of 720 gives 2.
            GlyphPages.Fineness = where.Height / Screen.Height;
            var screen = window.Plate;
            // The stage does not fill the window here. Paint draws only inside it, so the bars
            // beside it are blackened first.
            if (where.Width != window.Width || where.Height != window.Height)
            {
                screen.Bind();
                gpu.Gl.ClearColor(0, 0, 0, 1);
                gpu.Gl.Clear(Plate.COLOUR);
            }
            Paint(screen, where);
            window.Show();
            PictureCost.Tell("window");
        }
        leisure.HandleDrawn(clock.Elapsed.TotalMilliseconds - begun);
    }

    /// <summary>Where no monitor tells when it is ready, the machine rests between pictures instead of drawing what nobody sees.</summary>
    private void KeepPace()
    {
        if (monitorSetsPace && !window.IsHidden) return;
        double now = clock.Elapsed.TotalSeconds;
        // Each picture is due a sixtieth after the last. If that was due at 10.000 and it is
        // 10.005 now, the next is due at 10.017 and the thread sleeps 11 ms. After a long halt the
        // due time is pulled up to one sixtieth before now, so that the lost pictures are not all
        // made up for in a rush.
        nextPicture = Math.Max(nextPicture + 1 / 60.0, now - 1 / 60.0);
        if (nextPicture > now) Thread.Sleep((int)((nextPicture - now) * 1000));
    }

    public SKBitmap Take(Photo photo) => studio.Take(photo);

    protected internal override bool Photograph(string file)
    {
        var (_, _, width, height) = window.Stage;
        // One sample for each pixel, as Read needs it.
        using var plate = new Plate(gpu.Gl, width, height);
        leisure.TakeTimeFor(() => Paint(plate, plate.Whole));
        using var picture = studio.Read(plate, isClear: false);
        // Only a failure to write is turned into false; other exceptions go on to the caller.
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

    protected internal override void Bake(Scene scene)
    {
        if (scene.Find<MeshRenderer>(withInactive: true) != null) understudy?.Prepare(scene);
        wings.Bake(scene);
    }

    protected internal override bool Prepare(Scene scene)
    {
        easel.Prepare(window.Stage.Width, window.Stage.Height, DrawingLevel.Now);
        // While wings answers false the scene is not ready, and rehearsal hears nothing of it yet.
        // Release takes back both.
        if (!wings.Prepare(scene)) return false;
        rehearsal.Await(scene);
        return true;
    }

    /// <summary>
    /// Each release puts the clearing off anew: after one at picture 1000 and another at 1010, it
    /// is due 2 * PATIENCE pictures after 1010.
    /// </summary>
    protected internal override void Release(Scene scene)
    {
        rehearsal.Forget(scene);
        wings.Release(scene);
        // What was seen until now may soon be wanted again; look after it once more.
        nextClearing = gpu.Pictures + 2 * Gpu.PATIENCE;
    }

    protected internal override void Hide() => window.Hide();

    protected internal override void Close()
    {
        // Whatever holds things on the card goes before gpu, and gpu before the window whose Gl it
        // draws with.
        understudy?.Dispose();
        cameraPictures.Dispose();
        darkroom.Dispose();
        oldLight.Dispose();
        sets.Dispose();
        easel.Dispose();
        gpu.Dispose();
        window.Dispose();
        // This is static and outlives the stage, so the coarser value from Open must not stay
        // behind.
        ModelKit.Fineness = 1;
    }
}
