
/*
 * Sends the back key, read as Escape, to the listener pushed last. Listeners must leave in the
 * reverse order of their coming, and PopListener throws when they do not.
 */
namespace Quillamar.Inputs;

/// <summary>Tells the topmost listener that the back key was pressed.</summary>
public sealed class HardwareButtonService : Singleton<HardwareButtonService>, IHardwareButtonService
{
    private readonly Stack<IHardwareButtonListener> listeners = new();

    public void PushListener(IHardwareButtonListener listener) => listeners.Push(listener);

    public void PopListener(IHardwareButtonListener listener)
    {
        const string me = $"{nameof(HardwareButtonService)}::{nameof(PopListener)}";
        if (!listeners.TryPop(out var top)) throw new InvalidOperationException($"{me} - No listeners reside in the stack.");
        // The top is already off the stack when it is compared, so the message below lists those
        // that lay beneath it.
        if (top == listener) return;
        string rest = string.Concat(listeners.Select(other => $"{other}-"));
        throw new InvalidOperationException($"{me} - The top listener ('{top}') is not the same parameter object ('{listener}'), Stack view: {rest}");
    }

    public void ClearListeners() => listeners.Clear();

    protected override void Update()
    {
        // The count is checked first, so that without listeners the key is not consumed.
        if (listeners.Count > 0 && Keys.Consume("Escape")) listeners.Peek().BackButton();
    }
}
