namespace Diorama;

/// <summary>How what is drawn mixes with what is there.</summary>
public enum Blending { None, Cover, Add, Multiply }

/// <summary>
/// What a surface is made of; shared by all things that look alike. Its values hold for every thing that has none of its own.
/// </summary>
/// <param name="shader">The name of a GLSL file that lies beside the code that uses it.</param>
public sealed class Material(string shader, string? name = null)
{
    /// <summary>Shiny toy plastic: painted by its mesh, tinted and printed on by the thing.</summary>
    public static readonly Material Plastic = new Material("Plastic").LikePlastic();

    /// <summary>Its own colour, whatever the light.</summary>
    public static readonly Material Plain = new Material("Plain").LikePlastic();

    /// <summary>Flat pictures that stand in the world.</summary>
    public static readonly Material Sprite = new Material("Sprite") { Blending = Blending.Cover }.With("_Color", Vector4.One);

    /// <summary>One colour over the whole picture; "_Color" with its cover says how much.</summary>
    public static readonly Material Veil = new("Veil") { Blending = Blending.Cover };

    public string Name { get; } = name ?? shader;
    public string Shader => shader;

    public Blending Blending { get; init; }

    /// <summary>Whether it throws a shadow; things that mix with what is behind them never do.</summary>
    public bool CastsShadow { get; init; } = true;

    /// <summary>Both sides of its triangles are seen.</summary>
    public bool IsTwoSided { get; init; }

    public Values Values { get; } = new();

    /// <summary>Gives it the paint and the shine of new toys, for shaders that only change a part of that.</summary>
    public Material LikePlastic() => With("_Color", Vector4.One).With("_MainTex_Scale", Vector4.One).With("_SecondaryTex_Scale", Vector4.One)
        .With("_SpecularColor", Vector4.One).With("_Smoothness", new Vector4(.7f)).With("_SpecularColor2", new Vector4(1, 1, 1, .078f)).With("_Smoothness2", new Vector4(.35f))
        .With("_BakeMultiplier", new Vector4(.33f)).With("_Depth", new Vector4(.7f));

    public Material With(string value, Vector4 amount)
    {
        Values.Set(value, amount);
        return this;
    }

    public Material With(string value, Picture? picture)
    {
        Values.SetPicture(value, picture);
        return this;
    }

    public override string ToString() => Name;
}
