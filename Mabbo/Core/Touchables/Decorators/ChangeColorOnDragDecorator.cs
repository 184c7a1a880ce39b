namespace Mabbo.Touchables.Decorators;

/// <summary>Takes another colour while it is dragged. Without plastic to dye, nothing further down the chain hears of its beginning and end.</summary>
public class ChangeColorOnDragDecorator : DraggingStrategyDecorator
{
    public VantroPlasticMaterial? plasticMaterial;
    public Colour dragColor = Colour.White;

    private Colour originalColor;

    public override void Begin(Finger finger)
    {
        if (!plasticMaterial.Exists()) return;
        originalColor = plasticMaterial.Color;
        plasticMaterial.Color = dragColor;
        base.Begin(finger);
    }

    public override void End(Finger finger)
    {
        if (!plasticMaterial.Exists()) return;
        plasticMaterial.Color = originalColor;
        base.End(finger);
    }
}
