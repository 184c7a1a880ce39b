using Mabbo;

namespace Quillamar.AgeGate;

/// <summary>Keeps the one gate of the app and tells whoever asked how it was left.</summary>
public class AgeGateHandler : Singleton<AgeGateHandler>, IAgeGateService
{
    // A gate is open exactly while somebody waits for its answer.
    private OnAgeGateClosed? closeDelegate;
    private GateProperties properties;
    private Mabbo.AgeGate nestedGate;

    public GateProperties Properties
    {
        get => properties;
        set
        {
            properties = value;
            nestedGate.SetProperties(value);
        }
    }

    protected override void OnInitialize()
    {
        nestedGate = Create(Mabbo.AgeGate.Template, under: Transform);
        var colour = Utils.ColorFromHex("19b8d3");
        Properties = new(null, null, null, null, null, colour, colour, colour, colour, colour, colour, RemoveInnerBorder: false);
    }

    public bool ShowAgeGate(OnAgeGateClosed onClosed)
    {
        if (closeDelegate != null) return false;
        closeDelegate = onClosed;
        return nestedGate.Show(() => OnGateClosed("success"), () => OnGateClosed("error"), () => OnGateClosed("cancel"));
    }

    public void BackButton()
    {
        if (closeDelegate != null) nestedGate.CancelAgeGate();
    }

    public void OnGateClosed(string msg)
    {
        var waiting = closeDelegate;
        // Forgotten first: the answer may ask for the next gate.
        closeDelegate = null;
        waiting?.Invoke(msg);
    }
}

public static class AgeGateHandlerFactory
{
    public static void ConstructService(string objectName) => ServiceContainer.AddService<IAgeGateService>(AgeGateHandler.Instance);
}
