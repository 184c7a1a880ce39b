namespace Quillamar.Inputs;

/// <summary>Whoever wants to answer the back key.</summary>
public interface IHardwareButtonListener
{
    void BackButton();
}

/// <summary>A stack of listeners of which the topmost hears the back key.</summary>
public interface IHardwareButtonService
{
    void PushListener(IHardwareButtonListener listener);
    void PopListener(IHardwareButtonListener listener);
    void ClearListeners();
}
