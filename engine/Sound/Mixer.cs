namespace Diorama;

/// <summary>Adds up all that sounds to one stereo signal. The loudspeaker pulls it from a thread of its own.</summary>
internal sealed class Mixer
{
    public const int Rate = 48000;

    // Two thirds of the way in a fifth of a second.
    private const float glide = 1 / (.2f * Rate * 2);

    private readonly List<Strand> strands = [];
    private readonly Limiter limiter = new();
    private volatile float volumeWanted = 1;
    private float volume = 1;

    /// <summary>For all that sounds. The mix glides to another one.</summary>
    public float Volume { set => volumeWanted = value; }

    public void Add(Strand strand)
    {
        lock (strands) strands.Add(strand);
    }

    /// <param name="stereo">Left and right by turns.</param>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (strands)
        {
            for (int i = strands.Count - 1; i >= 0; i--)
                if (!strands[i].AddTo(stereo)) strands.RemoveAt(i);
        }
        foreach (ref float value in stereo)
        {
            volume += (volumeWanted - volume) * glide;
            value *= volume;
        }
        limiter.Limit(stereo);
    }

    /// <summary>A recording that is being mixed. The game turns its knobs, the mixer glides to the new setting.</summary>
    /// <param name="before">It takes over from this one in mid-tune, as far from its end as that one is.</param>
    internal sealed class Strand(Recording recording, bool loops, Strand? before = null)
    {
        private const float riseSeconds = .004f, joinSeconds = .03f;

        private readonly double ratio = (double)recording.Rate / Rate;
        private double position;
        private float left, right, fade = 1;
        private volatile float leftWanted, rightWanted, pitch = 1, fadeStep;
        private bool hasBegun;

        public float SecondsLeft => (float)(recording.Left.Length - position) / recording.Rate;

        /// <param name="side">-1 is left, 1 is right.</param>
        public void Set(float volume, float newPitch, float side)
        {
            leftWanted = volume * Math.Min(1, 1 - side);
            rightWanted = volume * Math.Min(1, 1 + side);
            pitch = Math.Clamp(newPitch, 0, 8);
        }

        public void Stop(float seconds) => fadeStep = -1 / (seconds * Rate);

        /// <summary>False when nothing is left of it.</summary>
        public bool AddTo(Span<float> stereo)
        {
            short[] leftSamples = recording.Left, rightSamples = recording.Right;
            int length = leftSamples.Length, count = stereo.Length / 2;
            if (length == 0) return false;
            double step = ratio * pitch;
            if (!hasBegun) Begin();
            float leftSlope = (leftWanted - left) / count, rightSlope = (rightWanted - right) / count, fadeSlope = fadeStep;
            const float scale = 1 / 32768f;

            for (int i = 0; i + 1 < stereo.Length; i += 2)
            {
                int at = (int)position;
                int next = at + 1 < length ? at + 1 : loops ? 0 : at;
                float between = (float)(position - at), level = fade * scale;
                float l = leftSamples[at], r = rightSamples[at];
                stereo[i] += (l + (leftSamples[next] - l) * between) * left * level;
                stereo[i + 1] += (r + (rightSamples[next] - r) * between) * right * level;
                left += leftSlope;
                right += rightSlope;
                fade = Math.Min(1, fade + fadeSlope);
                position += step;
                if (position >= length)
                {
                    if (!loops) return false;
                    position %= length;
                }
                if (fade <= 0) return false;
            }
            return true;
        }

        private void Begin()
        {
            (left, right, hasBegun) = (leftWanted, rightWanted, true);
            // A loop has no silent beginning. One that was stopped before it was heard stays stopped.
            if (loops && fadeStep == 0) (fade, fadeStep) = (1e-6f, 1 / ((before == null ? riseSeconds : joinSeconds) * Rate));
            if (before == null) return;
            position = Math.Max(0, recording.Left.Length - (double)before.SecondsLeft * recording.Rate) % recording.Left.Length;
            before.Stop(joinSeconds);
            before = null;
        }
    }
}
