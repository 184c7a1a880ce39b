using SkiaSharp;

namespace Diorama;

/// <summary>
/// Plays a moving picture, an animated WebP or GIF, on the image of its thing. It stops at its last frame. Frames are unpacked on a worker,
/// one ahead: a slow machine shows the film slower, and the game goes on as before.
/// </summary>
public sealed class VideoPlayer : InterfacePart
{
    private SKCodec? codec;
    private SKCodecFrameInfo[] frames = [];
    private Picture? screen;
    private int frame;
    private float shownSeconds;

    // The film roll belongs to the worker while he works.
    private SKBitmap? roll;
    private int unpacked = -1, wanted = -1;
    private Task work = Task.CompletedTask;
    private volatile bool isStopping;

    /// <summary>The last frame has been seen to its end.</summary>
    public event Action? OnEnd;

    /// <summary>The file it plays; empty for none.</summary>
    public string Url
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    } = "";

    public bool IsPrepared => screen != null;
    public bool IsPlaying { get; private set; }
    public int FrameCount => frames.Length;

    /// <summary>The frame that is seen. The new one is there at once; for a leap into a long film set <see cref="Seconds"/>.</summary>
    public int Frame
    {
        get => frame;
        set
        {
            Seek(value);
            work.Wait();
            Show();
        }
    }

    /// <summary>How long the film is.</summary>
    public float Length => frames.Sum(one => one.Duration) / 1000f;

    /// <summary>How far it has come. The picture follows as soon as it is unpacked.</summary>
    public float Seconds
    {
        get => frames.Take(frame).Sum(one => one.Duration) / 1000f + shownSeconds;
        set
        {
            int target = 0;
            for (float rest = value * 1000; target + 1 < FrameCount && rest >= frames[target].Duration; target++) rest -= frames[target].Duration;
            Seek(target);
        }
    }

    /// <summary>Opens the file and shows its first frame.</summary>
    public void Prepare()
    {
        Stop();
        codec = File.Exists(Url) ? SKCodec.Create(Url) : null;
        if (codec == null)
        {
            Log.Warning($"There is no moving picture {Url}");
            return;
        }
        frames = codec.FrameInfo;
        screen = new(codec.Info.Width, codec.Info.Height) { Name = "video" };
        roll = new(screen.Pixels.Info);
        if (Get<Image>() is { } image) image.Picture = screen;
        Frame = 0;
    }

    /// <summary>A picture that does not move has no frames: it is over at once.</summary>
    public void Play() => IsPlaying = FrameCount > 0;
    public void Pause() => IsPlaying = false;

    /// <summary>Closes the file; the last picture stays where it is.</summary>
    public void Stop()
    {
        Interrupt();
        codec?.Dispose();
        roll?.Dispose();
        codec = null;
        roll = null;
        screen = null;
        frames = [];
        frame = 0;
        IsPlaying = false;
        unpacked = -1;
        wanted = -1;
    }

    protected internal override void OnDestroy() => Stop();

    protected internal override void Update()
    {
        if (codec == null) return;
        // Without a window nobody waits for pictures: there each comes in its time.
        if (Game.Current.Options.Headless) work.Wait();
        if (!work.IsCompleted) return;
        if (wanted != frame || unpacked != frame && unpacked != frame + 1) Show();
        if (!IsPlaying) return;
        shownSeconds += Time.StepSeconds;
        while (IsPlaying && shownSeconds * 1000 >= frames[frame].Duration)
        {
            if (frame + 1 >= FrameCount)
            {
                IsPlaying = false;
                Log.Raise(OnEnd, static hear => hear());
                return;
            }
            if (!work.IsCompleted)
            {
                if (!Game.Current.Options.Headless) return;
                work.Wait();
            }
            shownSeconds -= frames[frame].Duration / 1000f;
            wanted = frame + 1;
            Show();
        }
    }

    private void Seek(int target)
    {
        wanted = Math.Clamp(target, 0, Math.Max(0, FrameCount - 1));
        shownSeconds = 0;
        Interrupt();
        Unpack(wanted);
    }

    /// <summary>The worker finishes the frame that he has in hand, however far he was to go.</summary>
    private void Interrupt()
    {
        isStopping = true;
        work.Wait();
        isStopping = false;
    }

    /// <summary>Puts the frame that is wanted on the screen and has the next one unpacked.</summary>
    private void Show()
    {
        if (screen == null || roll == null) return;
        if (unpacked != wanted)
        {
            Unpack(wanted);
            if (!work.IsCompleted) return;
        }
        roll.GetPixelSpan().CopyTo(screen.Pixels.GetPixelSpan());
        screen.MarkChanged(SKRectI.Create(screen.Width, screen.Height));
        frame = wanted;
        if (frame + 1 < FrameCount) Unpack(frame + 1);
    }

    /// <summary>Each frame builds on the one before, or stands for itself.</summary>
    private void Unpack(int target)
    {
        if (codec == null || unpacked == target) return;
        int first = unpacked >= 0 && unpacked < target ? unpacked + 1 : 0;
        for (int i = target; i > first; i--)
            if (frames.Length > i && frames[i].RequiredFrame < 0) first = i;
        work = Task.Run(() =>
        {
            for (int i = first; i <= target && !isStopping; i++)
            {
                codec.GetPixels(roll!.Info, roll.GetPixels(),
                    new SKCodecOptions(i, i == first && (frames.Length == 0 || frames[i].RequiredFrame < 0) ? -1 : i - 1));
                unpacked = i;
            }
        });
    }
}
