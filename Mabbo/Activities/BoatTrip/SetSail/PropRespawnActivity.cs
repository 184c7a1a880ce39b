namespace Mabbo.BoatTrip;

/// <summary>Brings back what has rolled out of the picture or lies in its edge, also what was lost while the scene was away.</summary>
public class PropRespawnActivity : PropRespawnController
{
    /// <summary>From the foot of a thing, toppled or not, to the edge of the picture: nearer it is cut off there.</summary>
    private const float margin = .8f;

    public override void OnTransitionComplete()
    {
        base.OnTransitionComplete();
        foreach (var prop in respawnableProps.OfType<SetSailProp>().ToArray())
            if (!prop.IsVisible) prop.HandleVisibilityChanged(false);
    }

    protected override float MarginFor(BaseProp prop) => prop is SetSailProp { IsLyingStill: true } ? margin : 0;

    protected override bool IsOutsideBounds(BaseProp prop) => prop is not SetSailProp { IsBusy: true } && base.IsOutsideBounds(prop);
}
