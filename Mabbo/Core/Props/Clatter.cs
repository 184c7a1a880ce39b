namespace Mabbo.Props;

/// <summary>A thing with a body that falls down is heard as it lands, and once more if it bounces high. Of a whole heap a few are enough.</summary>
public sealed class Clatter : Component
{
    /// <summary>In studs a second; what is slower only settles.</summary>
    private const float loud = 3;
    private const float pause = .35f;
    private const int mostAtOnce = 3;

    public string sound = SFX.emb_brick_drop;

    private float speed, quietUntil;

    // Once it has landed its body knows no longer how fast it was.
    protected override void FixedUpdate() => speed = Get<Body>() is { IsKinematic: false } body ? body.Velocity.Length() : 0;

    protected override void HandleContactEnter(Contact contact)
    {
        if (speed < loud || Time.Now < quietUntil || Sounds.Playing(sound).Count() >= mostAtOnce) return;
        quietUntil = Time.Now + pause;
        Sounds.Play(sound, Transform);
    }
}
