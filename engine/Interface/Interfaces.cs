namespace Diorama;

/// <summary>All canvases of the game: what a finger finds there before it reaches the world, and what the drawing lays over it.</summary>
[Order(100)]
public sealed class Interfaces : GameModule, ITouchSurface
{
    private readonly List<CanvasDrawing> drawings = [];

    /// <summary>Those that can be seen, from back to front; of equals the newer one is on top.</summary>
    internal static List<Canvas> Canvases { get; } = [];

    /// <summary>From back to front, with all that has changed.</summary>
    public IReadOnlyList<CanvasDrawing> Drawings
    {
        get
        {
            drawings.Clear();
            Sort();
            // Where letters have moved meanwhile, what was painted before shows others now. If there is no room for all, some stay wrong.
            for (int round = 0, letters = -1; round < 3 && letters != GlyphPages.Changes; round++)
            {
                letters = GlyphPages.Changes;
                foreach (var canvas in Canvases) canvas.Drawing.Refresh();
            }
            foreach (var canvas in Canvases)
                if (canvas.Drawing.Batches.Count > 0) drawings.Add(canvas.Drawing);
            return drawings;
        }
    }

    /// <summary>Whether a canvas hides the whole stage.</summary>
    internal static bool CoverAll
    {
        get
        {
            foreach (var canvas in Canvases)
                if (canvas.CoversAll && (!canvas.TryGetComponent(out Group? group) || group.Alpha >= 1)) return true;
            return false;
        }
    }

    /// <summary>The topmost thing of the interface that catches a finger at a point of the screen; null if the world may have it.</summary>
    public static Transform? At(Vector2 screenPoint)
    {
        Sort();
        for (int i = Canvases.Count - 1; i >= 0; i--)
            if (Canvases[i].At(screenPoint) is { } found) return found;
        return null;
    }

    Transform? ITouchSurface.At(Vector2 screenPoint) => At(screenPoint);

    protected internal override void StepInterface()
    {
        for (int i = 0; i < Canvases.Count; i++)
        {
            Canvases[i].Settle();
            // A child that has grown may make its parent grow: a few rounds settle them all.
            for (int round = 0; round < 4 && Step(Canvases[i].Transform, isFirst: round == 0); round++) { }
        }
    }

    private static bool Step(Transform thing, bool isFirst)
    {
        bool isChanged = false;
        for (int i = 0; i < thing.Children.Count; i++)
            if (thing.Children[i] is { Active: true } child) isChanged |= Step(child, isFirst);
        for (int i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (component is Layout { Enabled: true } layout) isChanged |= layout.Step();
            else if (isFirst && component is ScrollView { Enabled: true } view) view.Step();
            else if (isFirst && component is TextInput { Enabled: true } input) input.Step();
        }
        return isChanged;
    }

    protected internal override void Close() => Canvases.Clear();

    // They are nearly always in order already.
    private static void Sort()
    {
        for (int i = 1; i < Canvases.Count; i++)
        {
            var canvas = Canvases[i];
            int place = i;
            for (; place > 0 && IsBehind(canvas, Canvases[place - 1]); place--) Canvases[place] = Canvases[place - 1];
            Canvases[place] = canvas;
        }
    }

    /// <summary>What lies over the screen covers what is held before a camera.</summary>
    private static bool IsBehind(Canvas a, Canvas b)
    {
        if (a.Camera == null != (b.Camera == null)) return b.Camera == null;
        int cameras = (a.Camera?.Order ?? 0).CompareTo(b.Camera?.Order ?? 0);
        return cameras != 0 ? cameras < 0 : a.Order < b.Order;
    }
}
