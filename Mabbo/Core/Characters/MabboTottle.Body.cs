namespace Mabbo.Tottle;

// The character moves into its body.
public partial class MabboTottle
{
    private FigureBody? ownBody;

    public virtual void TakeBody(FigureBody body)
    {
        ownBody = body;
        animator = body.Animator;
        face = body.Face;
        visibilityRenderer = body.Renderer;

        head = CreateHead();
        head.neckJointTransform = body.Neck;
        head.animator = body.Animator;
        head.foodParticles = FigureEffects.Crumbs.Furnish(body.Mouth.Add("Crumbs"));

        AddHand(body.LeftHand, HoldPosition.LeftHand);
        AddHand(body.RightHand, HoldPosition.RightHand);
        AddHand(body.BothHands, HoldPosition.BothHands);

        Transform.Add<TottleManners>();
        Transform.Add<TurnsBackToTheChild>();

        // Small fingers hit beside it as often as not.
        Transform.Add<CapsuleCollider>(shape =>
        {
            (shape.Height, shape.Radius) = (body.Height + .3f, .8f);
            shape.Center = new(0, body.Height / 2, 0);
            shape.LetsFall = true;
        });
        Transform.Add<KeepsToysInSight>();
        Transform.Add<SeenBeforeOthers>(look => look.figure = this);
    }

    /// <summary>Whatever is behind this plane does not hide it, though it may stand there itself.</summary>
    public virtual float FarthestSeen => float.MaxValue;

    /// <summary>Whatever is before this plane hides it: any nearer one would see a hand in there.</summary>
    public virtual float NearestSeen => float.MinValue;

    /// <summary>A figure with a gaze of its own answers with another head.</summary>
    protected virtual TottleHead CreateHead() => Transform.Add<TottleHead>();

    private static void AddHand(Transform hand, HoldPosition position) => hand.Add<PropHoldPoint>().holdPosition = position;
}
