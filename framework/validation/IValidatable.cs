namespace Quillamar.AssetValidation;

/// <summary>Can say whether it has been set up correctly.</summary>
public interface IValidatable
{
    /// <summary>The messages tell every problem, in the order in which it was found.</summary>
    bool IsValid(out string[] errorMessages);
}
