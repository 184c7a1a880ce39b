namespace Mabbo;

/// <summary>The building side of a figure that comes back to the edge of the picture, never into the middle, where something is being built.</summary>
public class BesideTheBuilding : BuildComponentTottle
{
    protected override float PickPlaceOnScreen() => IsOnTheLeft ? Dice.Range(.12f, .24f) : Dice.Range(.76f, .88f);
    private bool IsOnTheLeft => Transform.Position.X < brickBuildingController.Transform.Position.X;
}
