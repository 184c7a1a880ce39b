namespace Mabbo.Tottle;

// The character moves into its body.
public partial class MabboTottle
{
    public virtual void TakeBody(FigureBody body)
    {
        animator = body.Animator;
        face = body.Face;
        visibilityRenderer = body.Renderer;
        head = Transform.Get<TottleHead>() ?? Transform.Add<TottleHead>();
        head.neckJointTransform = body.Neck;
        head.animator = body.Animator;

        AddHand(body.LeftHand, HoldPosition.LeftHand);
        AddHand(body.RightHand, HoldPosition.RightHand);
        AddHand(body.BothHands, HoldPosition.BothHands);
    }

    private static void AddHand(Transform hand, HoldPosition position) => hand.Add<PropHoldPoint>().holdPosition = position;
}
