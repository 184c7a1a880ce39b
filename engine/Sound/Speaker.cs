/*
 * Opens a stereo float stream at the mixer's rate on the default playback device and lets SDL pull
 * the sound. Whenever the stream wants data, SDL calls Fill, which finds its speaker through a GC
 * handle, has the mixer fill the buffer and queues the result. Without a stream the pointer stays
 * null, and pausing does nothing.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Diorama;

/// <summary>Sends the mix to the computer's loudspeaker. A computer without one plays in silence.</summary>
internal sealed unsafe class Speaker : IDisposable
{
    private readonly Mixer mixer;
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    private float[] buffer = [];
    private bool isResting;

    public Speaker(Mixer mixer)
    {
        this.mixer = mixer;
        // Keeps this object alive, and within reach of the native callback, until Dispose frees
        // it.
        self = GCHandle.Alloc(this);
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Fill, GCHandle.ToIntPtr(self));
            // Dispose leaves SDL alone when there is no stream, so the subsystem is given back
            // here.
            if (stream == null) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        if (stream == null) Log.Info($"No loudspeaker: {SDL_GetError()}");
        else SDL_ResumeAudioStreamDevice(stream);
    }

    public bool IsOpen => stream != null;

    /// <summary>A game that nobody sees is not heard either.</summary>
    public bool IsResting
    {
        get => isResting;
        set
        {
            if (value == isResting || !IsOpen) return;
            isResting = value;
            if (value) SDL_PauseAudioStreamDevice(stream);
            else SDL_ResumeAudioStreamDevice(stream);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int wanted, int total)
    {
        var speaker = (Speaker)GCHandle.FromIntPtr(self).Target!;
        // SDL counts in bytes: 3840 wanted are 960 floats, or 480 stereo pairs.
        int count = wanted / sizeof(float);
        if (count == 0) return;
        if (speaker.buffer.Length < count) speaker.buffer = new float[count];
        speaker.mixer.Mix(speaker.buffer.AsSpan(0, count));
        fixed (float* data = speaker.buffer) SDL_PutAudioStreamData(stream, (nint)data, count * sizeof(float));
    }

    public void Dispose()
    {
        if (stream != null)
        {
            SDL_DestroyAudioStream(stream);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        // Freed last, since Fill needs the handle for as long as the stream lives.
        self.Free();
    }
}
