namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A pumpkin as big as Grandpa. A finger makes it wobble like pudding; only Tobble can carry it away.</summary>
public class GrowOffVegetable : BaseProp
{
    public static readonly Template<GrowOffVegetable> Template = new("Pumpkin", (pumpkin, parts) =>
    {
        pumpkin.look = parts.Add(GardenThings.Pumpkin, yaw: 180, scale: .84f);
        (pumpkin.holdPosition, pumpkin.armLiftAmount, pumpkin.returnToOrigin) = (HoldPosition.BothHands, 0, false);
        parts.TouchBox(new(0, .95f, 0), new(2.5f, 2, 2.2f));
    });

    private const float wobbleTime = .9f;

    public Transform look;

    /// <summary>Tobble has it: its plot is empty.</summary>
    public event Action? OnHarvested;

    protected override void Awake()
    {
        base.Awake();
        IsDraggable = false;
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.tqw_sticker_pumpkin, Transform);
        Tween.CompleteAll(look);
        look.PunchScale(new(.09f, -.13f, .09f), wobbleTime, vibrato: 6, elasticity: .9f);
    }

    public void Harvest() => OnHarvested?.Invoke();
}
