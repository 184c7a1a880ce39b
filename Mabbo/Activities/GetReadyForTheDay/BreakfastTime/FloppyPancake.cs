namespace Mabbo.GetReadyForTheDay;

/// <summary>Lets a pancake hang down on one side or the other: the weights of its layers say how far.</summary>
public sealed class FloppyPancake : Animator
{
    private const int steps = 8;

    /// <summary>From hanging down on the right to hanging down on the left.</summary>
    public Model[] shapes = [];
    public MeshRenderer look;

    private int shown = steps;

    /// <summary>One model for each step of the way.</summary>
    public static Model[] ShapesOf(string name, Action<ModelKit> recipe) => [.. Enumerable.Range(-steps, steps * 2 + 1).Select(step => new Model(name, kit => kit.Deform(p => Bend(p, step / (float)steps), () => recipe(kit))))];

    protected override void Awake()
    {
        // It stretches while it falls, and lands flat.
        Repertoire.Add(new("Falling", .6f, (pancake, t) => Stretch(pancake, .5f * MathF.Sin(MathF.PI * t)), on: "Falling"));
        Repertoire.Add(new("Idling", .3f, (pancake, t) => Stretch(pancake, -.3f * MathF.Sin(MathF.PI * t)), on: "ToIdle"));

        // What grows longer gets thinner.
        static void Stretch(Transform pancake, float longer) => pancake.LocalScale = new(1 - .36f * longer, 1 + longer, 1 - .36f * longer);
    }

    protected override void Finish()
    {
        int wanted = (int)MathF.Round((1 + LayerWeight(1) - LayerWeight(2)) * steps);
        if (wanted == shown) return;
        shown = wanted;
        look.Mesh = shapes[wanted].Mesh;
    }

    private static Vector3 Bend(Vector3 p, float left)
    {
        // It lies with its back to the ceiling, so that up is down.
        float aside = MathF.Max(0, -p.X * MathF.Sign(left) + .25f), droop = MathF.Abs(left) * aside * aside;
        return p with { X = p.X * (1 - .22f * droop), Y = p.Y + .95f * droop };
    }
}
