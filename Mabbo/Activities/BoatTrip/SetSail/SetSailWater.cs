namespace Mabbo.BoatTrip;

/// <summary>The water between quay and boat: whatever falls in splashes and comes back.</summary>
public class SetSailWater : Component
{
    private const float comesBackAfter = .6f;

    public SplashController splashController;

    protected override void HandleTriggerEnter(Collider other)
    {
        if (other.Transform.Get<SetSailProp>() is not { } prop || SetSailSceneController.Instance?.ActiveProps.Contains(prop) != true) return;
        splashController.SplashAt(prop.Transform.Position, Dice.Range(.6f, .9f), nameof(SplashController.SplashSoundGroup.sfx_emb_water_splash_medium));
        StartRoutine(Utils.DoAfter(comesBackAfter, prop.ComeBack));
    }
}
