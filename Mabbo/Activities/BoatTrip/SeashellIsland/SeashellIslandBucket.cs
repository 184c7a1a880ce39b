namespace Mabbo.BoatTrip;

/// <summary>Takes all that is found. There is some water in it.</summary>
public class SeashellIslandBucket : AbstractTappable
{
    public static readonly Template<SeashellIslandBucket> Template = new("Bucket", (bucket, parts) =>
    {
        bucket.inside = parts.Add(Toys.Bucket(Palette.Berry));
        parts.With<BoxCollider>(area => area.IsTrigger = true).Fit();
        bucket.splash = parts.Add(Splashes.Water, new(0, .85f, 0));
        bucket.splash.Transform.Active = false;
    });

    private const float hop = .4f, hopTime = .5f, swing = 25, turnTime = .75f;

    public Splash splash;
    /// <summary>What turns when something falls in.</summary>
    public Transform inside;

    private Tween? wobbleSequence;

    // It jumps, and the splash stays where it is.
    protected override void Start() => splash.Transform.SetParent(Transform.Parent);

    /// <summary>It stands still at once.</summary>
    public void ResetTransform() => wobbleSequence?.Complete();

    public void DoSplash()
    {
        if (splash.Transform.Active) return;
        Sounds.Play(SFX.bot_bucket_splash, Transform);
        splash.Transform.LocalScale = new(Dice.Range(.5f, .75f));
        splash.Transform.Active = true;
    }

    /// <summary>Something falls in: it rocks, turns, and splashes.</summary>
    public void Swallow()
    {
        Sounds.Play(SFX.bot_bucket_ontap, Transform);
        this.PunchRotation(Transform.Forward * -40, turnTime, vibrato: 8);
        inside.SpinBy(new(0, -180, 0), turnTime);
        DoSplash();
    }

    protected override void HandleTap()
    {
        SeashellIslandSceneController.Instance?.ResetTimeout();
        ResetTransform();
        wobbleSequence = Wobble(Transform, Vector3.UnitX);
        DoSplash();
    }

    public static Tween Wobble(Transform thing, Vector3 direction)
    {
        Sounds.Play(SFX.bot_bucket_ontap, thing);
        return new Sequence(thing).Append(thing.Hop(hop, hopTime)).Join(thing.BlendPunchRotation(direction.Normalised() * swing, hopTime));
    }
}
