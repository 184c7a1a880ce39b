/*
 * Hands the engine's trigger and contact callbacks to delegates, so that other code can react
 * without deriving from Component. Each handler calls its field and then its event, in the same
 * call and with the same argument.
 */
namespace Mabbo.Composable;

/// <summary>Passes on what its thing meets: first to what the set has wired, then to all others who listen.</summary>
public class ColliderEvents : Component
{
    /// <summary>
    /// Assigning one of these fields with = replaces what was wired before; use += to keep it.
    /// </summary>
    public Action<Collider>? onTriggerEnter;
    public Action<Collider>? onTriggerExit;
    public Action<Contact>? onCollisionEnter;
    public Action<Contact>? onCollisionExit;

    /// <summary>
    /// Outside code can only subscribe or unsubscribe here, so one listener cannot displace
    /// another.
    /// </summary>
    public event Action<Collider>? OnTriggerEnterEvent;
    public event Action<Collider>? OnTriggerExitEvent;
    public event Action<Contact>? OnCollisionEnterEvent;
    public event Action<Contact>? OnCollisionExitEvent;

    protected override void HandleTriggerEnter(Collider other)
    {
        onTriggerEnter?.Invoke(other);
        OnTriggerEnterEvent?.Invoke(other);
    }

    protected override void HandleTriggerExit(Collider other)
    {
        onTriggerExit?.Invoke(other);
        OnTriggerExitEvent?.Invoke(other);
    }

    protected override void HandleContactEnter(Contact contact)
    {
        onCollisionEnter?.Invoke(contact);
        OnCollisionEnterEvent?.Invoke(contact);
    }

    protected override void HandleContactExit(Contact contact)
    {
        onCollisionExit?.Invoke(contact);
        OnCollisionExitEvent?.Invoke(contact);
    }
}
