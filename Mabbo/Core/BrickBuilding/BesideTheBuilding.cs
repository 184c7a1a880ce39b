namespace Mabbo;

/// <summary>
/// The building side of a figure that comes back to the edge of the picture, never into the middle, where something is being built: to the nearer
/// side, or to the other one if somebody stands there.
/// </summary>
public class BesideTheBuilding : BuildComponentTottle
{
    protected override float PickPlaceOnScreen() => Dice.Value < .5f ? Dice.Range(.12f, .24f) : Dice.Range(.76f, .88f);
}
