namespace Mabbo.ShoppingTrip;

/// <summary>A flower for the shop that whirls when it is tapped.</summary>
public class BuildASupermarketSpinFlower : BuildPropSpinningFlower
{
    public override string? SoundGroup => SFX.rem_flower_spin;
}
