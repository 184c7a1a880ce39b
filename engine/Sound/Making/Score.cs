namespace Diorama;

/// <summary>Music in the making: notes are laid on a stretch of time in both ears. What rings past the end of a loop is heard at its start.</summary>
public sealed class Score(float seconds, bool loops)
{
    private const float loudness = .1f;

    private readonly Sound left = Sound.Silence(seconds), right = Sound.Silence(seconds);
    private readonly Dictionary<(Instrument, int, int), Sound> notes = [];
    private readonly Random hand = new(5);

    /// <param name="side">-1 is left, 1 is right.</param>
    public void Play(Instrument instrument, float hertz, float at, float length, float gain, float side = 0)
    {
        // The same note is made once.
        var key = (instrument, (int)(hertz * 10), (int)(length * 50));
        if (!notes.TryGetValue(key, out var note)) notes[key] = note = Workshop.Make(() => instrument(hertz, length));
        // No hand is as exact as a machine, and none should be.
        at = Math.Max(0, at + (hand.NextSingle() - .5f) * .014f);
        Play(note, at, gain * (.88f + .24f * hand.NextSingle()), side);
    }

    public void Play(Sound sound, float at, float gain, float side = 0)
    {
        Lay(left, sound, at, gain * Math.Min(1, 1 - side));
        Lay(right, sound, at, gain * Math.Min(1, 1 + side));
    }

    /// <summary>The whole band in one room.</summary>
    public Recording Mix()
    {
        Surround(left, side: 0);
        Surround(right, side: 1);
        // Both ears by the same amount, or the band would lean to one side.
        float level = loudness / Math.Max(1e-4f, (left.Loudness + right.Loudness) / 2);
        return left.Level(level).Rounded().Record(right.Level(level).Rounded());
    }

    private void Surround(Sound ear, int side)
    {
        if (loops) ear.Round(AddRoom);
        else AddRoom(ear);

        void AddRoom(Sound sound) => sound.Room(amount: .22f, seconds: 1.1f, size: 1.2f, side);
    }

    private void Lay(Sound ear, Sound note, float at, float gain)
    {
        if (loops) ear.AddRound(note, at, gain);
        else ear.Add(note, at, gain);
    }
}
