/*
 * Brings a figure into a box and makes it hop there. One standing outside jumps to a random point,
 * turns to the main camera and only then starts hopping; one already inside starts at once. Each
 * stage queues the next from its completion and waits through WhenIdle again, which keeps landing,
 * turning and hopping in that order.
 */
namespace Mabbo.Input;

/// <summary>Jumps onto something soft and hops about on it.</summary>
public class JumpInAreaInteraction : AbstractTapPlayInteraction
{
    public enum JumpSizeDescriptor { Small = 0, Medium = 1, Large = 2, Random = 3 }

    public float jumpDuration = .5f;
    public float jumpCurveMultiplier = 1;
    public float groundHeight;
    public JumpSizeDescriptor jumpSizeDescriptor = JumpSizeDescriptor.Random;
    public BoxCollider boundsCollider;

    private Transform mainCamTransform = null!;

    protected override void Awake() => mainCamTransform = Camera.Main;

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        var figure = tottle.Tottle;
        if (boundsCollider.Contains(figure.Transform.Position)) JumpInPlace(figure);
        else figure.WhenIdle(() => figure.JumpTo(GetRandomPointInBounds(), jumpDuration, Utils.JumpCurve, jumpCurveMultiplier,
            doOnComplete: () => figure.WhenIdle(() => figure.TurnTo(mainCamTransform, doOnComplete: () => JumpInPlace(figure)))));
    }

    public void JumpInPlace(MabboTottle tottle) =>
        tottle.WhenIdle(() => tottle.TrySetState(new JumpInPlaceState(new IdleState(), (JumpInPlaceState.JumpSize)GetJumpSize())));

    /// <summary>
    /// Small and undefined values fall through to 0; Random is rolled anew at each call.
    /// </summary>
    public int GetJumpSize() => jumpSizeDescriptor switch
    {
        JumpSizeDescriptor.Medium => 1,
        JumpSizeDescriptor.Large => 2,
        JumpSizeDescriptor.Random => RandomJumpSize(),
        _ => 0,
    };

    public int RandomJumpSize() => Dice.Range(0, 3);

    public Vector3 GetRandomPointInBounds()
    {
        // Half the size reaches from the middle to either side: middle X 2 and size 4 give an x
        // from 0 to 4. The height comes from groundHeight, not from the box.
        var (bounds, reach) = (boundsCollider.Bounds, boundsCollider.Bounds.Size / 2);
        float x = bounds.Middle.X + Dice.Range(-reach.X, reach.X), z = bounds.Middle.Z + Dice.Range(-reach.Z, reach.Z);
        return new(x, groundHeight, z);
    }
}
