namespace Mabbo.Effects;

/// <summary>A stream or a moving belt: it carries along every body that is in it.</summary>
public class ForceEffector3D : Component
{
    /// <summary>Studs a second.</summary>
    public Vector3 forceValue = new(-1, 0, 0);

    private readonly HashSet<Body> rigidbodies = [];

    protected override void HandleTriggerEnter(Collider other)
    {
        if (other.Body is { } body) rigidbodies.Add(body);
    }

    protected override void HandleTriggerExit(Collider other)
    {
        if (other.Body is { } body) rigidbodies.Remove(body);
    }

    protected override void FixedUpdate()
    {
        foreach (var body in rigidbodies)
            if (Carries(body)) body.Transform.Position += forceValue * Time.StepSeconds;
    }

    protected virtual bool Carries(Body body) => true;
}
