namespace Quillamar.AgeGate;

/// <summary>Hears how the gate was left: "success", "error" or "cancel".</summary>
public delegate void OnAgeGateClosed(string result);

public enum AgeGateResult { Success, Cancelled, Error }

/// <summary>How the gate looks. Texts that are absent stay as they are.</summary>
public record struct GateProperties(
    string? TitleText, string? InstructionText, string? FinePrintText, string? SupportedFontMedium, string? SupportedFontBold,
    Colour TextColor, Colour FinePrintColor, Colour DashColor, Colour GradientTopColor, Colour GradientBottomColor, Colour BorderColor,
    bool RemoveInnerBorder);

/// <summary>Lets only grown-ups pass.</summary>
public interface IAgeGateService
{
    GateProperties Properties { get; set; }

    /// <summary>False if a gate is open already: then nobody will answer.</summary>
    bool ShowAgeGate(OnAgeGateClosed closeDelegate);

    void BackButton();
}
