namespace Mabbo.Touchables.Decorators;

/// <summary>Takes another colour while it is touched. Without plastic to dye, nothing further down the chain hears of the touch.</summary>
public class ColorChangeOnTouchDecorator : TouchStrategyDecorator
{
    public VantroPlasticMaterial? plasticMaterial;
    public Colour dragColor = Colour.White;

    private Colour originalColor;

    public override void Begin()
    {
        if (!plasticMaterial.Exists()) return;
        originalColor = plasticMaterial.Color;
        plasticMaterial.Color = dragColor;
        base.Begin();
    }

    public override void End()
    {
        if (!plasticMaterial.Exists()) return;
        plasticMaterial.Color = originalColor;
        base.End();
    }
}
