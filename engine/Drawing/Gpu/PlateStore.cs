using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Lends plates for a short work. Large ones take long to make, so they are kept for a while for the next who needs such a one.</summary>
internal sealed class PlateStore(GL gl) : IDisposable
{
    private const int most = 8, patience = 300;

    private readonly record struct Kind(int Width, int Height, int Samples, bool Colour, bool Depth, bool Compare);

    // The one that came back last is the last.
    private readonly List<(Kind Kind, Plate Plate, long Since)> free = [];
    private long picture;

    /// <summary>What nobody has asked for during many pictures takes up no more room.</summary>
    public void BeginPicture(long number)
    {
        picture = number;
        if (free.Count > 0 && free[0].Since < number - patience) GiveUpFirst();
    }

    /// <summary>Disposing it gives it back. What was on it last may still be there.</summary>
    public Plate Lend(int width, int height, int samples = 1, bool colour = true, bool depth = true, bool compare = false)
    {
        var kind = new Kind(width, height, samples, colour, depth, compare);
        int found = free.FindIndex(entry => entry.Kind == kind);
        if (found < 0) return new(gl, width, height, samples, colour, depth, compare) { OnReturn = plate => TakeBack(kind, plate) };
        var plate = free[found].Plate;
        free.RemoveAt(found);
        return plate;
    }

    private void TakeBack(Kind kind, Plate plate)
    {
        free.Add((kind, plate, picture));
        if (free.Count > most) GiveUpFirst();
    }

    private void GiveUpFirst()
    {
        GiveUp(free[0].Plate);
        free.RemoveAt(0);
    }

    public void Dispose()
    {
        foreach (var (_, plate, _) in free) GiveUp(plate);
        free.Clear();
    }

    private static void GiveUp(Plate plate)
    {
        plate.OnReturn = null;
        plate.Dispose();
    }
}
