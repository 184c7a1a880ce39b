using Quillamar.Inputs;

namespace Mabbo.UI;

/// <summary>Here the back key belongs to the navigation service: these listeners never hear it.</summary>
public sealed class NullHardwareButtonService : Singleton<NullHardwareButtonService>, IHardwareButtonService
{
    public void PushListener(IHardwareButtonListener listener) { }
    public void PopListener(IHardwareButtonListener listener) { }
    public void ClearListeners() { }
}
