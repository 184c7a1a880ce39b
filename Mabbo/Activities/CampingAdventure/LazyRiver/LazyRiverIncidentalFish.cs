namespace Mabbo.CampingAdventure;

/// <summary>A fish that leaps on its way down the river.</summary>
public class LazyRiverIncidentalFish : LeapingFish
{
    public static readonly Template<LazyRiverIncidentalFish> Template = new("Fish", (fish, parts) => Furnish(fish, parts, River.SPRAY));

    /// <summary>The way out is told by its speed.</summary>
    public Transform offScreenStartPoint, offScreenEndPoint;

    protected override Vector3 ComesFrom => offScreenStartPoint.Position;

    protected override void Awake() => Transform.Position = offScreenStartPoint.Position;

    public override void Exit()
    {
        // In the air it cannot turn.
        if (IsLeaping) return;
        Tween.KillAll(this);
        this.MoveTo(offScreenEndPoint.Position, Vector3.Distance(Transform.Position, offScreenEndPoint.Position) / exitDuration)
            .OnComplete(() => IsActive = false);
    }
}
