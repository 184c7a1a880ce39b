using SkiaSharp;

namespace Diorama;

/// <summary>Plays a moving picture, an animated WebP or GIF, on the image of its thing. It stops at its last frame.</summary>
public sealed class VideoPlayer : InterfacePart
{
    private SKCodec? codec;
    private SKCodecFrameInfo[] frames = [];
    private Picture? screen;
    private int frame;
    private float shownSeconds;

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

    public int Frame
    {
        get => frame;
        set
        {
            frame = Math.Clamp(value, 0, Math.Max(0, FrameCount - 1));
            shownSeconds = 0;
            Show(before: -1);
        }
    }

    /// <summary>Opens the file and shows its first frame.</summary>
    public void Prepare()
    {
        Stop();
        codec = SKCodec.Create(Url);
        if (codec == null)
        {
            Log.Warning($"There is no moving picture {Url}");
            return;
        }
        frames = codec.FrameInfo;
        screen = new(codec.Info.Width, codec.Info.Height) { Name = "video" };
        if (Get<Image>() is { } image) image.Picture = screen;
        Frame = 0;
    }

    /// <summary>A picture that does not move has no frames: it is over at once.</summary>
    public void Play() => IsPlaying = FrameCount > 0;
    public void Pause() => IsPlaying = false;

    /// <summary>Closes the file; the last picture stays where it is.</summary>
    public void Stop()
    {
        codec?.Dispose();
        (codec, screen, frames, frame, IsPlaying) = (null, null, [], 0, false);
    }

    protected internal override void OnDestroy() => Stop();

    protected internal override void Update()
    {
        if (!IsPlaying) return;
        shownSeconds += Time.StepSeconds;
        while (IsPlaying && shownSeconds * 1000 >= frames[frame].Duration)
        {
            if (frame + 1 >= FrameCount)
            {
                IsPlaying = false;
                return;
            }
            shownSeconds -= frames[frame++].Duration / 1000f;
            Show(before: frame - 1);
        }
    }

    /// <param name="before">The frame that the screen shows now, on which the next one may build; -1 to begin anew.</param>
    private void Show(int before)
    {
        if (codec == null || screen == null) return;
        var pixels = screen.Pixels;
        codec.GetPixels(pixels.Info, pixels.GetPixels(), new SKCodecOptions(frame, before));
        screen.MarkChanged(SKRectI.Create(screen.Width, screen.Height));
    }
}
