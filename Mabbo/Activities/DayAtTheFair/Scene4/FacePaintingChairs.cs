/*
 * Makes the stall's chair and brick into things to tap by giving them solid boxes, and adds the
 * seat to the chair.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>How the chair and its brick are put together.</summary>
public static class FacePaintingChairs
{
    public static readonly Template<FacePaintingChair> Template = PaintersStall.Chair.As<FacePaintingChair>((chair, parts) =>
    {
        // Has to be set before the chair's Awake, which subscribes to its events.
        chair.seatAttachPoint = parts.Add<AttachPoint>("Seat", new(0, PaintersStall.SEAT, -.05f), yaw: 180);
        chair.seatAttachPoint.BecomeSeat();
        parts.SolidBox(new(0, 1.6f, 0), new(2, 3.2f, 1.6f));
    });

    public static readonly Template<FacePaintingBrick> Brick = PaintersStall.Brick.As<FacePaintingBrick>((_, parts) =>
        parts.SolidBox(new(0, 1.5f, 0), new(2.2f, 3.2f, 2.2f)));
}
