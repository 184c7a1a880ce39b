using Mabbo.Props;

namespace Mabbo.Tottle;

/// <summary>Nothing lies in somebody or behind his boots: what falls on him, or lies where he walks, slips to the ground before him.</summary>
public sealed class KeepsToysInSight : Component
{
    /// <summary>In studs a second.</summary>
    private const float pace = 8;
    /// <summary>So far his belly and his boots reach.</summary>
    private const float girth = .6f;

    protected override void HandleContactStay(Contact contact) => Push(contact.Other);
    protected override void HandleTriggerStay(Collider other) => Push(other);

    private void Push(Collider toy)
    {
        // What he comes for would flee from him.
        if (Get<TottleManners>()?.GoesTo is { } goal && toy.Transform.IsBelow(goal)) return;
        if (toy.IsTrigger || toy.Body is not { IsKinematic: false, UseGravity: true } body || body.Get<BaseProp>() == null) return;
        float way = toy.Bounds.Most.Z - (Transform.Position.Z - girth);
        if (way <= 0) return;
        var place = body.Transform.Position.Add(z: -MathF.Min(way, pace * Time.StepSeconds));
        // Not out of the picture.
        if (Camera.Main.WorldToScreen(place).Y > 0) body.Transform.Position = place;
    }
}
