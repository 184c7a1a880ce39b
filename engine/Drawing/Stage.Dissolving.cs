using Silk.NET.OpenGL;

namespace Diorama;

// A scene gets another light: its last picture in the old one fades away over the new ones.
internal sealed partial class Stage
{
    private (Scene Scene, Mood Mood)? lastLight;
    private Plate? fading;
    private float fadingSince, fadingSeconds;
    private float? tonedSince;

    /// <summary>Called while the last picture still lies on the stage.</summary>
    private void KeepOldLight()
    {
        var view = views[0];
        if (views.Count > 1) StopDissolving();
        else if (lastLight is { } last && last.Scene == view.Scene && view.Scene.DissolveSeconds > 0 && last.Mood != view.Mood)
        {
            fading ??= new(gpu.Gl, stage!.Width, stage.Height, depth: false);
            stage!.CopyTo(fading, colour, stage.Filled, (0, 0, fading.Width, fading.Height));
            (fadingSince, fadingSeconds, view.Scene.DissolveSeconds) = (Time.Now, view.Scene.DissolveSeconds, 0);
        }
        lastLight = (view.Scene, view.Mood);
    }

    /// <summary>Until the set's picture in the new light is made, the old one takes on its tone: day breaks as soon as the curtains open.</summary>
    private void TakeNewTone(View view)
    {
        const float seconds = .4f;
        if (view.Mood == view.Scene.Mood || views.Count > 1)
        {
            tonedSince = null;
            return;
        }
        var tone = view.Mood.ToneTowards(view.Scene.Mood);
        if (Vector3.Distance(tone, Vector3.One) < .02f) return;
        tonedSince ??= Time.Now;
        stage!.BindFlat();
        painter.Tone(Vector3.Lerp(Vector3.One, tone, Math.Min(1, (Time.Now - tonedSince.Value) / seconds)));
    }

    private void DissolveOldLight()
    {
        if (fading == null) return;
        float left = 1 - (Time.Now - fadingSince) / fadingSeconds;
        if (left > 0)
        {
            stage!.BindFlat();
            painter.Dissolve(fading, left * left * (3 - 2 * left));
        }
        else StopDissolving();
    }

    private void StopDissolving()
    {
        fading?.Dispose();
        fading = null;
    }
}
