namespace Mabbo.BoatTrip;

/// <summary>Brings back what has rolled out of the picture or lies in its edge, also what was lost while the scene was away.</summary>
public class PropRespawnActivity : PropRespawnController
{
    /// <summary>From the foot of a thing, toppled or not, to the edge of the picture: nearer it may be cut off there.</summary>
    private const float margin = .8f;
    /// <summary>So little of it beyond the edge is no loss.</summary>
    private const float sliver = .1f;

    public override void OnTransitionComplete()
    {
        base.OnTransitionComplete();
        foreach (var prop in respawnableProps.OfType<SetSailProp>().ToArray())
            if (!prop.IsVisible) prop.HandleVisibilityChanged(false);
    }

    protected override float MarginFor(BaseProp prop) => prop is SetSailProp { IsLyingStill: true } && IsCutOff(prop.Transform) ? margin : 0;

    private static bool IsCutOff(Transform thing) => MathF.Abs(Utils.InsidePicture(thing, thing.Position).X - thing.Position.X) > sliver;

    protected override bool IsOutsideBounds(BaseProp prop) => prop is not SetSailProp { IsBusy: true } && base.IsOutsideBounds(prop);
}
