namespace Diorama;

// What a component hears when its colliders, or those carried by its body, meet others.
public abstract partial class Component
{
    /// <summary>Another collider begins to overlap one of its own; at least one of the two is a trigger.</summary>
    protected internal virtual void HandleTriggerEnter(Collider other) { }
    /// <summary>Once per step for as long as they overlap.</summary>
    protected internal virtual void HandleTriggerStay(Collider other) { }
    /// <summary>They part, or the other one leaves the stage.</summary>
    protected internal virtual void HandleTriggerExit(Collider other) { }

    /// <summary>Two solid colliders touch; <see cref="Contact.Other"/> is the foreign one.</summary>
    protected internal virtual void HandleContactEnter(Contact contact) { }
    protected internal virtual void HandleContactStay(Contact contact) { }
    protected internal virtual void HandleContactExit(Contact contact) { }
}

public partial class Transform
{
    /// <summary>The body on this very thing.</summary>
    internal Body? Body { get; set; }

    internal Body? NearestBody()
    {
        for (var thing = this; thing != null; thing = thing.parent)
            if (thing.Body != null) return thing.Body;
        return null;
    }

    /// <summary>
    /// The body that the colliders here move with: who sits on a falling brick, or hangs in a hand, is one with it and neither pushes it away
    /// nor holds it back. Only a body that moves by itself keeps its own.
    /// </summary>
    internal Body? CarryingBody()
    {
        var body = NearestBody();
        while (body is { IsKinematic: true } && body.Transform.Parent?.NearestBody() is { } above) body = above;
        return body;
    }
}
