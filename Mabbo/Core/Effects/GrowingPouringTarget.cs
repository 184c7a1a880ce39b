namespace Mabbo.Effects;

/// <summary>Earth that passes on to its plants that it is watered.</summary>
public class GrowingPouringTarget : PouringTarget
{
    public override void HandleHitByWater(Transform waterOrigin) => TellHitByWater(waterOrigin);
}
