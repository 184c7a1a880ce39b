namespace Diorama;

/// <summary>
/// A scene gets another light: its set, as it looked in the old one, fades away over the new one. Whoever moves stands before both and is lit by
/// something between them.
/// </summary>
internal sealed class OldLight(Gpu gpu, Painter painter, Easel easel) : IDisposable
{
    private (Scene Scene, Mood Mood)? last;
    private Fading? fading;

    private sealed record Fading(Plate Set, Scene Scene, Mood Mood, float Since, float Seconds)
    {
        public float Left
        {
            get
            {
                float left = Math.Clamp(1 - (Time.Now - Since) / Seconds, 0, 1);
                return left * left * (3 - 2 * left);
            }
        }
    }

    /// <summary>Called once for each picture, before it is painted. If the light has just changed, gives what was seen until now.</summary>
    public View? Follow(List<View> views)
    {
        var view = views[0];
        var before = last;
        last = (view.Scene, view.Mood);
        if (views.Count > 1 || fading?.Left == 0 || fading != null && fading.Scene != view.Scene) Dispose();
        return views.Count == 1 && before is { } known && known.Scene == view.Scene && known.Mood != view.Mood && view.Scene.DissolveSeconds > 0
            ? view.In(known.Mood) : null;
    }

    /// <summary>Called while the set lies on the easel in its old light.</summary>
    public void Keep(View before)
    {
        var canvas = easel.Canvas;
        Fade(before);
        var picture = fading?.Set ?? new(gpu.Gl, canvas.Width, canvas.Height, depth: false);
        canvas.CopyTo(picture, Plate.COLOUR, canvas.Filled, picture.Whole);
        fading = new(picture, before.Scene, LightOn(before).Mood, Time.Now, before.Scene.DissolveSeconds);
        before.Scene.DissolveSeconds = 0;
    }

    public bool IsFading(View view) => fading?.Scene == view.Scene;

    /// <summary>Over the set in its new light.</summary>
    public void Fade(View view)
    {
        if (!IsFading(view)) return;
        easel.Canvas.BindFlat();
        painter.Dissolve(fading!.Set, fading.Left);
    }

    /// <summary>How the same view lights whoever moves.</summary>
    public View LightOn(View view) => IsFading(view) ? view.In(Mood.Between(fading!.Mood, view.Mood, 1 - fading.Left)) : view;

    public void Dispose()
    {
        fading?.Set.Dispose();
        fading = null;
    }
}
