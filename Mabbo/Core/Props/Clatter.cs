namespace Mabbo.Props;

/// <summary>A thing with a body that falls down is heard as it lands, and once more if it bounces high.</summary>
public sealed class Clatter : Component
{
    /// <summary>In studs a second; what is slower only settles.</summary>
    private const float loud = 3;

    public string sound = SFX.emb_brick_drop;

    private float speed;

    // Once it has landed its body knows no longer how fast it was.
    protected override void FixedUpdate() => speed = Get<Body>() is { IsKinematic: false } body ? body.Velocity.Length() : 0;

    protected override void HandleContactEnter(Contact contact)
    {
        if (speed < loud) return;
        speed = 0;
        Sounds.Play(sound, Transform);
    }
}
