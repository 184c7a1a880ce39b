using Mabbo.Props;

namespace Mabbo.Tottle;

/// <summary>
/// Nothing lies in somebody or behind his boots: what falls on him, or lies where he walks, slips to the ground before him. Where the picture ends
/// there, it slips aside.
/// </summary>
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
        if (toy.IsTrigger || toy.Body is not { IsKinematic: false, UseGravity: true } body || body.Get<BaseProp>() is not { } prop) return;
        var room = toy.Bounds;
        // A brick leaves the layer in which others are built.
        float forward = room.Most.Z - (Transform.Position.Z - MathF.Max(girth, room.Size.Z / 2));
        if (forward <= 0) return;
        float step = pace * Time.StepSeconds, aside = room.Middle.X - Transform.Position.X;
        var place = body.Transform.Position;
        // However high it is now, it will fall to the ground.
        if (Camera.Main.WorldToScreen(new(room.Middle.X, prop.GroundLevel, room.Least.Z)).Y > 0) place.Z -= MathF.Min(forward, step);
        else if (girth + room.Size.X / 2 - MathF.Abs(aside) is > 0 and var way)
            place.X = Utils.InsidePicture(body.Transform, place.Add(x: MathF.CopySign(MathF.Min(way, step), aside))).X;
        body.Transform.Position = place;
    }
}
