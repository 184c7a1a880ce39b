using System.Runtime.InteropServices;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Mud on the lens: it pops in over the whole view, a finger wipes it away, and some seconds after the last wipe the rest runs off.
/// This file tells how it comes and goes, the next one what the finger does.
/// </summary>
public partial class PaintScreen : Component
{
    public static readonly Template<PaintScreen> Template = new("Mud on the lens", (screen, parts) =>
    {
        parts.With<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = new(new Picture(MudSplats.Width, MudSplats.Height));
            renderer.Order = 100;
            renderer.LiesOnLens = true;
        });
        (screen.splatters, screen.splattersSmall) = ([.. MudSplats.Large], [.. MudSplats.Small]);
        screen.splashDrag = parts.Add(MuddyPuddleFingerMud.Template);
        screen.splashTouch = parts.Add(MuddyPuddleFingerMud.Drips, under: screen.splashDrag);
        (screen.penColour, screen.penWidth) = (Colour.Clear, 46);
    });

    public enum SplatSize { small, large }

    private const float popTime = .12f, fadeTime = 1.2f, burstTime = 2;
    /// <summary>How small it pops in.</summary>
    private const float least = .9f;

    /// <summary>How long mud stays after the last wipe that took some away.</summary>
    public float lifetimeLarge = 3, lifetimeSmall = 1;
    public List<Picture> splatters = [], splattersSmall = [];
    public Colour ColourReset = Colour.Clear;
    /// <summary>Maps fingers to the mud; it lies right before this camera.</summary>
    public Camera drawCam;
    public MuddyPuddleFingerMud splashDrag;
    public Transform splashTouch;
    /// <summary>How far from the camera's eye it lies.</summary>
    public float distance = 3;

    private readonly List<Picture> splattersActive = [], splattersActiveSmall = [];
    private SpriteRenderer spriteRenderer = null!;
    private Sprite screenSprite = null!;
    private Picture screenTexture = null!;
    private Picture? shownSplatter;
    private bool isShowingDirt;
    private float timeSpentWithoutTouch;
    /// <summary>What was left when it began to run off.</summary>
    private uint[] mud = [];
    /// <summary>How much of its way down it has run, from 0 to 1.</summary>
    private float gone;
    private Routine? splatRoutine, burstRoutine, runOffRoutine;

    public event Action? OnSplat;
    public event Action? OnFade;

    public bool ScreenIsClear { get; private set; } = true;
    /// <summary>The child has wiped some of this mud.</summary>
    public bool ScreenHasChanged { get; private set; }
    public SplatSize LastSplatSize { get; private set; }

    protected override void Awake()
    {
        spriteRenderer = Get<SpriteRenderer>()!;
        screenSprite = spriteRenderer.Sprite!;
        screenTexture = screenSprite.Picture;
        untouched = new float[screenTexture.Width * screenTexture.Height];
        mud = new uint[untouched.Length];
        if (drawCam == null) drawCam = Camera.Main;
        splashTouch.Active = false;
        ResetCanvas();
    }

    protected override void OnDestroy() => ResetCanvas();

    public void SplatScreen(SplatSize size)
    {
        LastSplatSize = size;
        StopSplat();
        if (GetSplatter(size) is not { } splatter)
        {
            ResetCanvas();
            return;
        }
        ScreenIsClear = false;
        if (shownSplatter != splatter) shownSplatter?.Pack();
        shownSplatter = splatter;
        splatter.Pixels.GetPixelSpan().CopyTo(Pixels);
        Array.Fill(untouched, ridge);
        MarkAllChanged();
        StartRoutine(ref splatRoutine, ScreenSplatRoutine(size));
    }

    /// <summary>Clean glass, and nothing left to wipe.</summary>
    public void ResetCanvas()
    {
        StopSplat();
        Refill(splattersActive, splatters);
        Refill(splattersActiveSmall, splattersSmall);
        MemoryMarshal.Cast<byte, uint>(Pixels).Fill(Ink(ColourReset));
        MarkAllChanged();
        spriteRenderer.Enabled = false;
        shownSplatter?.Pack();
        shownSplatter = null;
        ScreenIsClear = true;
        ScreenHasChanged = false;
    }

    protected override void Update()
    {
        if (isShowingDirt) Wipe();
    }

    // It stays on the lens, wherever the camera is shaken.
    protected override void LateUpdate()
    {
        if (!ScreenIsClear) FollowCamera();
    }

    private void FollowCamera()
    {
        // It leaves with the page that it lies on.
        var eye = drawCam.ViewOf(Scene);
        Transform.SetPlace(eye.Ahead(distance), eye.Rotation);
    }

    /// <summary>As high as the picture of the camera even as it pops in, with pixels as wide as high.</summary>
    private float FullSize => 2 * distance * MathF.Tan(drawCam.FieldOfView * Motion.DegreesToRadians / 2) / screenSprite.Size.Y / least;

    private void StopSplat()
    {
        splatRoutine?.Stop();
        burstRoutine?.Stop();
        runOffRoutine?.Stop();
        if (splashTouch.Exists()) splashTouch.Active = false;
        if (isShowingDirt) EndStroke();
        isShowingDirt = false;
    }

    /// <summary>Where splat follows splat, no picture comes twice before all have been seen.</summary>
    private Picture? GetSplatter(SplatSize size)
    {
        var (active, all) = size == SplatSize.large ? (splattersActive, splatters) : (splattersActiveSmall, splattersSmall);
        if (active.Count == 0) Refill(active, all);
        if (active.Count == 0) return null;
        var drawn = Dice.Pick(active);
        active.Remove(drawn);
        return drawn;
    }

    private static void Refill(List<Picture> active, List<Picture> all)
    {
        active.Clear();
        active.AddRange(all);
    }

    private IEnumerator ScreenSplatRoutine(SplatSize size)
    {
        spriteRenderer.Enabled = true;
        spriteRenderer.Alpha = 1;
        FollowCamera();
        OnSplat?.Invoke();
        yield return Utils.DoActionForDuration(popTime, t => Transform.LocalScale = new(FullSize * float.Lerp(least, 1, t)));

        isShowingDirt = true;
        timeSpentWithoutTouch = 0;
        float lifetime = size == SplatSize.large ? lifetimeLarge : lifetimeSmall;
        while (timeSpentWithoutTouch <= lifetime)
        {
            timeSpentWithoutTouch += Time.StepSeconds;
            yield return Wait.NextStep;
        }
        EndStroke();
        isShowingDirt = false;

        OnFade?.Invoke();
        MemoryMarshal.Cast<byte, uint>(Pixels).CopyTo(mud);
        gone = 0;
        StartRoutine(ref runOffRoutine, RunOff(Brow(mud)));
        yield return Utils.DoActionForDuration(fadeTime, t => gone = t);
        ResetCanvas();
    }

    /// <summary>To move all of it takes a while: once for each picture is enough.</summary>
    private IEnumerator RunOff(int[] brow)
    {
        while (true)
        {
            RunOff(brow, gone);
            yield return Wait.Drawn;
        }
    }

    /// <summary>
    /// Mud does not fade: it runs down the glass in tongues, each at its own pace, and the last of it gets thin. What reached beyond the
    /// picture follows with a round brow.
    /// </summary>
    private void RunOff(int[] brow, float t)
    {
        const int rim = 20, gleam = 80;
        int width = screenTexture.Width, height = screenTexture.Height;
        var pixels = MemoryMarshal.Cast<byte, uint>(Pixels);
        Span<int> way = stackalloc int[width];
        for (int x = 0; x < width; x++)
        {
            float pace = 1.36f + .19f * MathF.Sin(x * .014f) + .07f * MathF.Sin(x * .037f + 1);
            way[x] = (int)(height * pace * t * t);
        }
        // Half of what a column runs ahead of its neighbour: so far its edges are smoothed, or they would look like a comb.
        Span<int> slope = stackalloc int[width], slopeOfBrow = stackalloc int[width];
        for (int x = 1; x < width - 1; x++)
        {
            slope[x] = (Math.Abs(way[x + 1] - way[x - 1]) + 1) / 4;
            slopeOfBrow[x] = (Math.Abs(way[x + 1] - brow[x + 1] - way[x - 1] + brow[x - 1]) + 4) / 4;
        }
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int row = y - way[x], below = row + brow[x], reach = row < 0 ? slopeOfBrow[x] : slope[x];
                uint pixel = MudAt(x, row, brow);
                if (reach > 0 && MudAt(x, row - reach, brow) >> 24 != MudAt(x, row + reach, brow) >> 24) pixel = MudAround(x, row, reach, brow);
                // It catches the light along its rim, as mud does everywhere.
                if (brow[x] > 0 && below is >= 0 and < rim) pixel = Brighten(pixel, gleam * MathF.Pow(MathF.Sin(MathF.PI * below / rim), 2));
                pixels[y * width + x] = pixel;
            }
        spriteRenderer.Alpha = MathF.Min(1, 12 * (1 - t));
        MarkAllChanged();
    }

    /// <summary>What was there before it ran; above the picture, what the brow is made of.</summary>
    private uint MudAt(int x, int row, int[] brow)
    {
        // The picture's first rows are a little darker: the brow begins below them.
        const int seam = 3;
        if (row + brow[x] < 0) return 0;
        if (row < seam && brow[x] > 0) row = seam - row;
        return mud[Math.Min(row, screenTexture.Height - 1) * screenTexture.Width + x];
    }

    private uint MudAround(int x, int row, int reach, int[] brow)
    {
        uint first = 0, second = 0, third = 0, cover = 0, count = (uint)(2 * reach + 1);
        for (int i = -reach; i <= reach; i++)
        {
            uint pixel = MudAt(x, row + i, brow);
            first += pixel & 255;
            second += pixel >> 8 & 255;
            third += pixel >> 16 & 255;
            cover += pixel >> 24;
        }
        return first / count | second / count << 8 | third / count << 16 | cover / count << 24;
    }

    /// <summary>How far the mud goes on above each column of the picture: in an arch wherever its upper edge has cut it off.</summary>
    private int[] Brow(uint[] mud)
    {
        const int most = 70;
        var brow = new int[screenTexture.Width];
        for (int from = 0, to; from < brow.Length; from = to + 1)
        {
            for (to = from; to < brow.Length && mud[to] >> 24 > 127; to++) { }
            float half = (to - from) / 2f;
            for (int x = from; x < to; x++)
            {
                float aside = 1 - MathF.Min(x - from + .5f, to - x - .5f) / MathF.Min(half, most);
                brow[x] = (int)(MathF.Min(half, most) * MathF.Sqrt(1 - MathF.Pow(MathF.Max(0, aside), 2)) * (.8f + .2f * MathF.Sin(x * .045f)));
            }
        }
        return brow;
    }
}
