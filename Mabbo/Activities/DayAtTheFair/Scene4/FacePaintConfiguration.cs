namespace Mabbo.DayAtTheFair;

public enum FacePaintStyle { None, Tiger, Dinosaur, FairyPrincess }

/// <summary>Somebody that a face can be painted as. All its pictures lie on the face as its features do.</summary>
public sealed class FacePaintConfiguration
{
    public static FacePaintConfiguration Default => new() { paintingMask = new(1, 1) };

    /// <summary>What the button shows that leads here.</summary>
    public Picture? icon;
    public FacePaintStyle style;
    /// <summary>Where it is black, no paint sticks.</summary>
    public Picture paintingMask;
    /// <summary>Shows where there is something to paint, and is gone when it is done.</summary>
    public Picture? outline;
    /// <summary>Lies over the paint and stays.</summary>
    public Picture? superImposedDetail;
    public Colour[] palette = [];
}
