/*
 * Adds a pushing hold point to the body's handlebar; trolleyHoldPoint is unset until TakeBody has
 * run.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Pushes the trolley with both hands.</summary>
public class CheckItOutTrolleyDriver : CheckItOutParent
{
    public PropHoldPoint trolleyHoldPoint;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        trolleyHoldPoint = body.Handlebar.Add<PushingHoldPoint>();
    }
}
