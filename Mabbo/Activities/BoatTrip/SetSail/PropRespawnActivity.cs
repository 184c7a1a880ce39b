namespace Mabbo.BoatTrip;

/// <summary>Brings back what has rolled out of the picture, also what was lost while the scene was away.</summary>
public class PropRespawnActivity : PropRespawnController
{
    public override void OnTransitionComplete()
    {
        base.OnTransitionComplete();
        foreach (var prop in respawnableProps.OfType<SetSailProp>().ToArray())
            if (!prop.IsVisible) prop.HandleVisibilityChanged(false);
    }

    protected override bool IsOutsideBounds(BaseProp prop) => prop is not SetSailProp { IsBusy: true } && base.IsOutsideBounds(prop);
}
