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

    /// <summary>A round opening in one colour over the whole picture; "_Amount" runs from 0, closed, to 1, open.</summary>
    public static readonly Material Wipe = new Material("Wipe") { Blending = Blending.Cover }
        .With("_Color", new Vector4(0, 0, 0, 1)).With("_Middle", new Vector4(.5f, .5f, 0, 0)).With("_Softness", new Vector4(.02f));

    /// <summary>Clear plastic: how much it covers is the cover of its colour. Bubbles, glass, ghosts.</summary>
    public static readonly Material Clear = new Material("Plastic", "Clear") { Blending = Blending.Cover }.LikePlastic();

    /// <summary>Grows and shrinks with "_FillAmount", from the height "_FillFrom" to "_FillTo" of its model.</summary>
    public static Material Fill(float from, float to) =>
        new Material("Fill") { IsTwoSided = true }.LikePlastic().With("_FillFrom", new Vector4(from)).With("_FillTo", new Vector4(to));

    /// <summary>Water, flags, curtains in the wind.</summary>
    /// <param name="way">Where a full wave pushes each point.</param>
    public static Material Waves(Vector3 way, float length, float speed = .5f) => new Material("Waves") { IsTwoSided = true }.LikePlastic()
        .With("_WaveWay", new Vector4(way.Normalised(), 0)).With("_WaveHeight", new Vector4(way.Length())).With("_WaveLength", new Vector4(length))
        .With("_WaveSpeed", new Vector4(speed));

    /// <summary>Flames of this height that lean to both sides.</summary>
    public static Material Flame(float height, float sway = .2f) =>
        new Material("Flame").LikePlastic().With("_FlameHeight", new Vector4(height)).With("_FlameSway", new Vector4(sway));

    public string Name { get; } = name ?? shader;
    public string Shader => shader;

    public Blending Blending { get; init; }

    /// <summary>Both sides of its triangles are seen.</summary>
    public bool IsTwoSided { get; init; }

    public Values Values { get; } = new();

    /// <summary>Its shader changes with time.</summary>
    internal bool MovesByItself => ShaderText.Find(shader) is { UsesTime: true };

    /// <summary>Gives it the paint and the shine of new toys, for shaders that only change a part of that.</summary>
    public Material LikePlastic() => With("_Color", Vector4.One).With("_MainTex_Scale", Vector4.One).With("_SecondaryTex_Scale", Vector4.One)
        .With("_SpecularColor", Vector4.One).With("_Smoothness", new Vector4(.7f)).With("_SpecularColor2", new Vector4(1, 1, 1, .078f))
        .With("_Smoothness2", new Vector4(.35f))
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
