namespace Mabbo.BirthdayParty;

/// <summary>From here one reaches the candle. The scene sends somebody over when it is tapped.</summary>
public sealed class CakeTimeStool : AbstractTappable
{
    /// <summary>So high that a cake in one's hands stays above the table.</summary>
    private const float seatHeight = 1.55f;

    public static readonly Template<CakeTimeStool> Template = Furniture.Stool(Palette.Sky, seat: seatHeight + .1f).As<CakeTimeStool>((stool, parts) =>
    {
        stool.stoolAttachPoint = parts.Add<CakeTimeStoolAttachPoint>("Seat", new(0, seatHeight, 0));
        stool.stoolAttachPoint.BecomeSeat();
    });

    public CakeTimeStoolAttachPoint stoolAttachPoint;

    protected override void HandleTap() => Transform.BlendPunchScale(new(.06f, -.12f, .06f), seconds: .5f, vibrato: 5);
}

public sealed class CakeTimeStoolAttachPoint : AttachPoint;
