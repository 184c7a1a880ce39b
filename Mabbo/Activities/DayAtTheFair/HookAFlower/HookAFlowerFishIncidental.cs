namespace Mabbo.DayAtTheFair;

/// <summary>A fish that has swum into the stream of the stall, and leaps through the picture.</summary>
public class HookAFlowerFishIncidental : LeapingFish
{
    public static readonly Template<HookAFlowerFishIncidental> Template = new("Fish", (fish, parts) => Furnish(fish, parts, FlowerStream.SPRAY));

    private static readonly Vector3 beforeLeft = new(-2, -2, 0), behindRight = new(2, -3, 0);

    protected override Vector3 ComesFrom => Utils.ScreenLeftPosition(Camera.Main, target.Position) + beforeLeft;

    protected override void Start() => Transform.Position = ComesFrom;

    public override void Exit()
    {
        Tween.KillAll(this);
        this.MoveTo(Utils.ScreenRightPosition(Camera.Main, Transform) + behindRight, exitDuration).OnComplete(() => IsActive = false);
    }
}
