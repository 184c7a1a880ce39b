namespace Diorama;

/// <summary>A scene gets another light: its last picture in the old one fades away over the new ones.</summary>
internal sealed class OldLight(Gpu gpu, Painter painter, Easel easel) : IDisposable
{
    private (Scene Scene, Mood Mood)? last;
    private Fading? fading;

    private sealed record Fading(Plate Picture, float Since, float Seconds);

    /// <summary>Called while the last picture still lies on the easel.</summary>
    public void Keep(List<View> views)
    {
        var view = views[0];
        if (views.Count > 1) Dispose();
        else if (last is { } known && known.Scene == view.Scene && view.Scene.DissolveSeconds > 0 && known.Mood != view.Mood)
        {
            var canvas = easel.Canvas;
            var picture = fading?.Picture ?? new(gpu.Gl, canvas.Width, canvas.Height, depth: false);
            canvas.CopyTo(picture, Plate.COLOUR, canvas.Filled, picture.Whole);
            (fading, view.Scene.DissolveSeconds) = (new(picture, Time.Now, view.Scene.DissolveSeconds), 0);
        }
        last = (view.Scene, view.Mood);
    }

    public void Fade()
    {
        if (fading == null) return;
        float left = 1 - (Time.Now - fading.Since) / fading.Seconds;
        if (left > 0)
        {
            easel.Canvas.BindFlat();
            painter.Dissolve(fading.Picture, left * left * (3 - 2 * left));
        }
        else Dispose();
    }

    public void Dispose()
    {
        fading?.Picture.Dispose();
        fading = null;
    }
}
