namespace Diorama;

/// <summary>
/// Room in which a sound is made. Of all that a recipe lays over each other most is needed for a moment only, so the room goes back
/// to the system when the sound is done: nothing that was made inside may be used after that, other than what was recorded or taken along.
/// </summary>
public sealed class Workshop : IDisposable
{
    [ThreadStatic]
    private static Workshop? open;

    private readonly Workshop? around = open;
    private readonly List<LentRoom<float>> lent = [];

    public Workshop() => open = this;

    /// <summary>Only the finished sound leaves the room in which it was made.</summary>
    public static Sound Make(Func<Sound> recipe)
    {
        using var room = new Workshop();
        var made = recipe();
        open = room.around;
        return made.Copy();
    }

    /// <summary>At least so many samples, all silent; on a thread that makes sounds outside of any workshop they are nobody's but its own.</summary>
    internal static Memory<float> Lend(int length)
    {
        if (open == null) return new float[length];
        var room = new LentRoom<float>(length);
        open.lent.Add(room);
        return room.Memory;
    }

    public void Dispose()
    {
        open = around;
        foreach (IDisposable room in lent) room.Dispose();
        lent.Clear();
    }
}
