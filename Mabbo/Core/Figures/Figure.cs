namespace Mabbo;

public enum Clothes { Dungarees, Pinafore, Jumper, Coat, Shirt, Romper, Swimwear }

/// <summary>The measures of a figure in studs. A head of size 1 is 1.3 high and 1.75 wide.</summary>
public readonly record struct Measures(float Leg, float Torso, float Girth, float Head)
{
    public const float HipHeight = .16f;

    /// <summary>From the ground to the top of the head, without ears and hair.</summary>
    public float Height => Leg + HipHeight + Torso + 1.3f * Head;

    /// <summary>Where an arm hangs, for the right side.</summary>
    internal Vector3 Shoulder => new(.46f * Girth, Torso * .80f, 0);
    internal Vector3 Wrist => new(.11f, -.50f - .40f * (Torso - .8f), .03f);
    internal float LegGap => .255f * Girth;
    internal float LegRadius => .215f * Girth;
    internal float BarHeight => Leg > .8f ? 1.45f : .95f;
    /// <summary>The ankle, above the sole.</summary>
    public float Ankle => MathF.Min(.36f, Leg * .6f);
}

/// <summary>
/// A toy figure, told by what sets it apart. Everyone has the same kind of body and the same printed face; own ears, hair, tail and clothes
/// make a shape that a two-year-old knows from afar.
/// </summary>
public sealed record Figure(string Name, Measures Size, uint Fur, Clothes Clothes, uint Top, uint Bottom, uint Boots, uint Trim)
{
    /// <summary>Nose, glasses and all else that sits on the head. The head starts at the neck.</summary>
    public Action<ModelKit> Head { get; init; } = _ => { };

    /// <summary>How far the mouth is ahead of the neck.</summary>
    public float MouthDepth { get; init; } = .76f;

    /// <summary>What wobbles a little on top, and goes under a hat. Painted chestnut unless it says otherwise.</summary>
    public Action<ModelKit>? Hair { get; init; }

    /// <summary>The right ear, around its root at <see cref="EarRoot"/>; the left one mirrors it.</summary>
    public Action<ModelKit>? Ear { get; init; }
    public Vector3 EarRoot { get; init; } = new(.62f, 1.0f, -.06f);

    /// <summary>What would be ears are eyes: they roll shut like those of a doll, and the printed face leaves its own out.</summary>
    public bool HasRoundEyes { get; init; }

    /// <summary>Around its root at the back of the hips.</summary>
    public Action<ModelKit>? Tail { get; init; }

    /// <summary>The same one with a rounder head, for pictures that it fills.</summary>
    public Figure FromNear => field ??= this with { IsSeenNear = true };
    internal bool IsSeenNear { get; private init; }

    /// <summary>Built once for all who look like this.</summary>
    internal Mesh Mesh => Meshes.Of(this);

    /// <summary>The body for a character: hang it below whoever plays the part.</summary>
    public ITemplate<T> As<T>(Action<T, Parts>? more = null) where T : Component, new() => new Template<T>(Name, (character, parts) =>
    {
        var body = new FigureBody(this, parts);
        if (character is IFigureRole role) role.TakeBody(body);
        more?.Invoke(character, parts);
    });

    public override string ToString() => Name;
}

/// <summary>What sets say about figures.</summary>
public static class FigureWords
{
    /// <summary>Puts a figure on the stage and lets a character play it.</summary>
    public static T Figure<T>(this SetBuilder set, Figure figure, Vector3 at = default, float yaw = 180, Transform? under = null) where T : Component, new() =>
        set.Place(figure.As<T>(), at, yaw, under: under);
}
