namespace Diorama;

/// <summary>
/// Night in one scene: it darkens all that is seen there, slides away with it and leaves the interface light. Every <see cref="Glow"/> in the
/// scene makes a soft hole in it. How dark it is says the cover of its colour, which can be tweened.
/// </summary>
public sealed class Darkness : Renderer
{
    public Darkness()
    {
        Material = Material.Veil;
        Colour = new(.03f, .04f, .14f, .88f);
    }

    public float Alpha { get => Colour.A; set => Colour = Colour with { A = value }; }

    public override Bounds Bounds => new(Transform.Position, Transform.Position);
}

/// <summary>The light round a lamp or a flame: a soft hole in the <see cref="Darkness"/>, wherever its thing goes.</summary>
public sealed class Glow : Component
{
    /// <summary>In units of the world, however large its thing is.</summary>
    public float Radius { get; set; } = 4;

    /// <summary>How much of the darkness it takes away in its middle.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>The share of its radius by which it trembles.</summary>
    public float Flicker { get; set; }

    internal float RadiusNow => Radius * (1 + Flicker * (MathF.Sin(Time.Now * 13) + MathF.Sin(Time.Now * 7.3f + 1)) / 2);

    protected internal override bool MovesItsThing => false;
    protected internal override void OnEnable() => Game.Current.Module<Sight>().Glows.Add(this);
    protected internal override void OnDisable() => Game.Current.Module<Sight>().Glows.Remove(this);
}
