namespace Mabbo.CampingAdventure;

/// <summary>Something around the camp that only wants to be tickled: a tent that bounces, a star that twirls.</summary>
public class CampsiteToy : AbstractTappable
{
    private const float bounceTime = .7f, twirlTime = .9f;

    /// <param name="look">Looks along +z.</param>
    /// <param name="twirls">How often it turns at a tap.</param>
    /// <param name="reach">Of its touch area, for what is too small for small fingers.</param>
    public static Template<CampsiteToy> Of(Model look, string sound, int twirls = 0, float reach = 0) => new(look.Name, (toy, parts) =>
    {
        toy.look = parts.Add(look);
        (toy.sound, toy.twirls) = (sound, twirls);
        if (reach > 0) parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (reach, true));
    });

    public string sound = "";
    public int twirls;
    public Transform look;

    private Routine? twirling;

    protected override void HandleTap() => Bounce();

    public void Bounce()
    {
        Sounds.Play(sound, Transform);
        Tween.CompleteAll(look);
        look.PunchScale(new(.09f, -.1f, .09f), bounceTime, vibrato: 5, elasticity: .8f);
        if (twirls > 0) StartRoutine(ref twirling,
            Utils.DoActionForDuration(twirlTime, t => look.LocalEulerAngles = new(0, 0, twirls * 360 * Easing.Sinusoidal.InOut(t)),
                () => look.LocalRotation = Quaternion.Identity));
    }
}
