/*
 * Makes a furniture stool into a seat: the template adds the attach point on which a guest sits,
 * and a tap is answered with a click and a squash.
 */
namespace Mabbo.BirthdayParty;

/// <summary>A stool of the ring. Its scene sends somebody over when it is tapped.</summary>
public sealed class PassTheParcelStool : AbstractTappable
{
    private const float seatHeight = 1.05f;

    public static Template<PassTheParcelStool> Of(uint cloth) => Furniture.Stool(cloth, button: Palette.White).As<PassTheParcelStool>((stool, parts) =>
    {
        // Turned by 180 degrees, whoever sits here looks towards smaller z, where the boombox
        // stands.
        stool.stoolAttachPoint = parts.Add<AttachPoint>("Seat", new(0, seatHeight, -.05f), yaw: 180);
        stool.stoolAttachPoint.BecomeSeat();
    });

    public AttachPoint stoolAttachPoint;

    public AttachPoint StoolAttachPoint => stoolAttachPoint;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_clickselect_02, Transform);
        // Wider by .06 and lower by .12, as a cushion gives way.
        Transform.BlendPunchScale(new(.06f, -.12f, .06f), seconds: .5f, vibrato: 5);
    }
}
