namespace Mabbo.AI;

/// <summary>The part of the ground that an agent may walk on, around this thing.</summary>
public sealed class AgentBounds : Component
{
    public enum EdgeBehavior { Bounce = 0, Wrap = 1 }

    public float width = 5;
    public float depth = 5;

    public float XMin => Transform.Position.X - width / 2;
    public float XMax => Transform.Position.X + width / 2;
    public float ZMin => Transform.Position.Z - depth / 2;
    public float ZMax => Transform.Position.Z + depth / 2;

    /// <summary>Whatever the height; the far edges no longer belong to it.</summary>
    public bool Contains(Vector3 position) =>
        position.X >= XMin && position.X < XMax && position.Z >= ZMin && position.Z < ZMax;

    /// <summary>
    /// Keeps an agent inside: it comes in again on the other side, or turns back at the edge. Whoever stands outside comes in on its own feet.
    /// </summary>
    /// <param name="before">Where it was a step ago.</param>
    public void Keep(EdgeBehavior behavior, Vector3 before, ref Vector3 position, ref Vector3 velocity)
    {
        KeepWithin(behavior, XMin, XMax, before.X, ref position.X, ref velocity.X);
        KeepWithin(behavior, ZMin, ZMax, before.Z, ref position.Z, ref velocity.Z);
    }

    internal static void KeepWithin(EdgeBehavior behavior, float min, float max, float before, ref float place, ref float speed)
    {
        bool goesOut = place > max && place > before || place < min && place < before;
        if (!goesOut) return;
        bool isBeyond = place > max;
        if (behavior == EdgeBehavior.Wrap) place = isBeyond ? min : max;
        else
        {
            place = isBeyond ? MathF.Max(max, before) : MathF.Min(min, before);
            speed = -speed;
        }
    }
}

/// <summary>A round thing that agents walk around.</summary>
public sealed class AgentObstacle : Component
{
    public float radius = 4;

    public float Radius => radius;
}
