namespace Diorama;

/// <summary>All canvases of the game: what a finger finds there before it reaches the world, and what the drawing lays over it.</summary>
[Order(100)]
public sealed class Interfaces : GameModule, ITouchSurface
{
    private readonly List<CanvasDrawing> drawings = [];

    /// <summary>Those that can be seen, in the order in which they appeared.</summary>
    internal static List<Canvas> Canvases { get; } = [];

    /// <summary>From back to front, with all that has changed.</summary>
    public IReadOnlyList<CanvasDrawing> Drawings
    {
        get
        {
            drawings.Clear();
            foreach (var canvas in FromBack())
            {
                canvas.Drawing.Refresh();
                if (canvas.Drawing.Batches.Count > 0) drawings.Add(canvas.Drawing);
            }
            return drawings;
        }
    }

    /// <summary>The topmost thing of the interface that catches a finger at a point of the screen; null if the world may have it.</summary>
    public static Transform? At(Vector2 screenPoint)
    {
        foreach (var canvas in FromBack().Reverse())
            if (canvas.At(screenPoint) is { } found) return found;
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

    /// <summary>What lies over the screen covers what is held before a camera.</summary>
    private static IEnumerable<Canvas> FromBack() =>
        Canvases.OrderBy(canvas => canvas.Eye == null ? 1 : 0).ThenBy(canvas => canvas.Eye?.Order ?? 0).ThenBy(canvas => canvas.Order);
}
