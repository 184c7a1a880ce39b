using Silk.NET.OpenGL;

namespace Diorama;

// A scene gets another light: its last picture in the old one fades away over the new ones.
internal sealed partial class Stage
{
    private (Scene Scene, Mood Mood)? lastLight;
    private Plate? fading;
    private float fadingSince, fadingSeconds;

    /// <summary>Called while the last picture still lies on the stage.</summary>
    private void KeepOldLight()
    {
        var view = views[0];
        if (views.Count > 1) StopDissolving();
        else if (lastLight is { } last && last.Scene == view.Scene && view.Scene.DissolveSeconds > 0 && last.Mood != view.Mood)
        {
            fading ??= new(gpu.Gl, stage!.Width, stage.Height, depth: false);
            stage!.CopyTo(fading, colour);
            (fadingSince, fadingSeconds, view.Scene.DissolveSeconds) = (Time.Now, view.Scene.DissolveSeconds, 0);
        }
        lastLight = (view.Scene, view.Mood);
    }

    private void DissolveOldLight()
    {
        if (fading == null) return;
        float left = 1 - (Time.Now - fadingSince) / fadingSeconds;
        if (left > 0)
        {
            stage!.Bind();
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
