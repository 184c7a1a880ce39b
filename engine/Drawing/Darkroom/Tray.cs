namespace Diorama;

/// <summary>
/// Room to make a part of a kept picture anew, as large as all of it. There is one for all scenes: whoever takes it from another makes him begin
/// again.
/// </summary>
internal sealed class Tray(Gpu gpu, Easel easel) : IDisposable
{
    private Plate? plate;
    private object? user;

    public Plate Plate
    {
        get
        {
            if (plate != null && Film.Fits(plate, easel.Canvas)) return plate;
            Dispose();
            var (width, height) = Film.SizeFor(easel.Canvas);
            return plate = new(gpu.Gl, width, height);
        }
    }

    /// <summary>What he has begun there still lies on it.</summary>
    public bool IsUsedBy(object somebody) => user == somebody;

    public void Take(object? somebody) => user = somebody;

    public void Dispose()
    {
        plate?.Dispose();
        (plate, user) = (null, null);
    }
}
