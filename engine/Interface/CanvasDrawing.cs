using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>A corner of a pane: its place, the point of the picture (0, 0 is the upper left pixel), its premultiplied tint.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct PaneVertex(Vector3 Place, Vector2 Texture, Vector4 Tint);

/// <summary>Panes in a row that show the same picture; white where there is none. Plain ones are neither tinted nor seen through.</summary>
public readonly record struct PaneBatch(Picture? Picture, int First, int Count, bool IsPlain);

/// <summary>
/// A canvas as the drawing sees it: panes of four corners each, from back to front. Made anew only when something on it has changed.
/// Places are points of the logical screen, or of the world if a camera sees it.
/// </summary>
public sealed class CanvasDrawing
{
    private readonly Canvas canvas;
    private readonly PanePainter painter = new();
    private long seen = -1;

    internal CanvasDrawing(Canvas canvas) => this.canvas = canvas;

    /// <summary>The camera that sees it; null for what lies over the screen.</summary>
    public Camera? Camera => canvas.Camera;

    /// <summary>Whose page it lies on.</summary>
    internal Scene Scene => canvas.Transform.Scene;

    internal bool IsGone => canvas.IsDestroyed;

    /// <summary>Grows when the corners are others than before.</summary>
    public int Changes { get; private set; }

    public ReadOnlySpan<PaneVertex> Corners => CollectionsMarshal.AsSpan(painter.Corners);
    public IReadOnlyList<PaneBatch> Batches => painter.Batches;

    /// <summary>Looks whether anything is different and, if so, paints it all again.</summary>
    internal void Refresh()
    {
        int letters = GlyphPages.Changes;
        if (Look(canvas.Transform, letters) == seen) return;
        painter.Begin();
        Paint(canvas.Transform, 1);
        painter.End();
        Changes++;
        // Places that were read now will count up again when they change.
        seen = Look(canvas.Transform, letters);
    }

    private static long Look(Transform thing, long sum)
    {
        if (!thing.Active) return sum * 31 + 1;
        sum = sum * 31 + thing.Moves;
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { Enabled: true } component)
                sum = sum * 31 + component switch
                {
                    Graphic graphic => graphic.Changes,
                    Group group => HashCode.Combine(group.Alpha, group.IsUsable),
                    Pressable { IsUsable: false } button => button.unavailableAlpha.GetHashCode(),
                    _ => 0,
                };
        if (thing is RectTransform rect) sum = sum * 31 + rect.Size.GetHashCode();
        for (int i = 0; i < thing.Children.Count; i++) sum = Look(thing.Children[i], sum * 31 + thing.Children[i].GetHashCode());
        return sum;
    }

    private void Paint(Transform thing, float alpha)
    {
        if (!thing.Active) return;
        bool isClipped = false;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (!component.Enabled) continue;
            if (component is Group group) alpha *= group.Alpha;
            else if (component is Pressable { IsAvailable: false } button) alpha *= button.unavailableAlpha;
            else if (component is ClipArea) isClipped = true;
        }
        if (alpha <= 0) return;
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Graphic { Enabled: true } graphic && graphic.Alpha > 0)
            {
                painter.Take(thing, alpha);
                graphic.Paint(painter);
            }
        if (isClipped) painter.PushClip((RectTransform)thing);
        for (int i = 0; i < thing.Children.Count; i++) Paint(thing.Children[i], alpha);
        if (isClipped) painter.PopClip();
    }
}
