namespace Mabbo.Materials;

public enum MaterialPreset { None, ShinyPlasticRound, ShinyPlasticBoxy, SatinRubber, TottleFace, TottleHands, TottleTorso, TottleHair, TottleArms, TottleLegs, TottleHips }

/// <summary>The look of one plastic thing: its colour, its print and how it shines. Things with the same pictures are still drawn together.</summary>
public class VantroPlasticMaterial : Component
{
    private const float floatTolerance = .0001f;

    public Colour color = Colour.White;
    public Picture? decal;
    public Vector2 decalTiling = Vector2.One;
    public Vector2 decalOffset;
    public Colour specularColor = Colour.White;
    public float smoothness = .7f;
    public float width = 1;
    public Colour specularColor2 = new(1, 1, 1, .078f);
    public float smoothness2 = .35f;
    public float width2 = 10;
    public Vector3 specLight2Direction = new(0, .66f, .28f);
    public Picture? bumpMap;
    public float bumpAmount = 1;
    public Picture? shadowMap;
    public float bakeMultiplier = .33f;
    public MaterialPreset preset = MaterialPreset.ShinyPlasticRound;
    public float shadingDepth = .7f;
    /// <summary>What it colours; without one, the renderer on the same thing.</summary>
    public Renderer? renderer;

    public Colour Color { get => color; set => Push("_Color", color = value); }
    public Picture? Decal { get => decal; set => renderer?.Set("_MainTex", decal = value); }
    public Vector2 DecalTiling { get => decalTiling; set => Push("_MainTex_Scale", new Vector4(decalTiling = value, 0, 0)); }
    public Vector2 DecalOffset { get => decalOffset; set => Push("_MainTex_Offset", new Vector4(decalOffset = value, 0, 0)); }
    public Colour SpecularColor { get => specularColor; set => Push("_SpecularColor", specularColor = value); }
    public float Smoothness { get => smoothness; set => Push("_Smoothness", smoothness = value); }
    public float Width { get => width; set => Push("_Width", width = value); }
    public Colour SpecularColor2 { get => specularColor2; set => Push("_SpecularColor2", specularColor2 = value); }
    public float Smoothness2 { get => smoothness2; set => Push("_Smoothness2", smoothness2 = value); }
    public float Width2 { get => width2; set => Push("_Width2", width2 = value); }
    public Vector3 SpecularLight2Direction { get => specLight2Direction; set => Push("_Specular2_Dir", new Vector4(specLight2Direction = value, 0)); }
    public Picture? BumpMap { get => bumpMap; set => renderer?.Set("_BumpMap", bumpMap = value); }
    public float BumpAmount { get => bumpAmount; set => Push("_BumpAmount", bumpAmount = value); }
    public Picture? ShadowMap { get => shadowMap; set => renderer?.Set("_ShadowMap", shadowMap = value); }
    public float BakeMultiplier { get => bakeMultiplier; set => Push("_BakeMultiplier", bakeMultiplier = value); }
    public float ShadingDepth { get => shadingDepth; set => Push("_Depth", shadingDepth = value); }

    public MaterialPreset Preset
    {
        get => preset;
        set
        {
            preset = value;
            ApplyPreset();
        }
    }

    /// <summary>All values but the pictures and the preset, to carry them to another thing.</summary>
    public VantroPlasticMaterialClone Clone => new(Color, DecalTiling, DecalOffset, SpecularColor, Smoothness, Width, SpecularColor2, Smoothness2, Width2, SpecularLight2Direction, BumpAmount, BakeMultiplier, ShadingDepth);

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        renderer ??= Get<Renderer>() ?? throw new NullReferenceException("[VantroPlasticMaterial::Init] Renderer is null");
        SetFromClone(Clone);
        (Decal, BumpMap, ShadowMap) = (decal, bumpMap, shadowMap);
        ApplyPreset();
    }

    public void SetSharedMaterial(Material material) => renderer!.Material = material;

    public void SetFromClone(VantroPlasticMaterialClone clone)
    {
        BakeMultiplier = clone.BakeMultiplier;
        BumpAmount = clone.BumpAmount;
        Color = clone.Color;
        DecalOffset = clone.DecalOffset;
        DecalTiling = clone.DecalTiling;
        ShadingDepth = clone.ShadingDepth;
        Smoothness = clone.Smoothness;
        Smoothness2 = clone.Smoothness2;
        SpecularLight2Direction = clone.SpecLight2Direction;
        SpecularColor = clone.SpecularColor;
        SpecularColor2 = clone.SpecularColor2;
        Width = clone.Width;
        Width2 = clone.Width2;
    }

    private void ApplyPreset()
    {
        if (preset is < MaterialPreset.ShinyPlasticRound or > MaterialPreset.TottleHips) return;
        if (preset is MaterialPreset.SatinRubber or MaterialPreset.TottleArms)
        {
            (Smoothness, SpecularColor, SpecularColor2) = (.1f, new(.3f, .3f, .3f), Colour.Clear);
            return;
        }
        (Smoothness, SpecularColor, Smoothness2, SpecularColor2) = (.7f, Colour.White, .35f, new(1, 1, 1, .078f));
        if (preset == MaterialPreset.TottleFace) (DecalTiling, DecalOffset) = (new(.25f), new(0, .75f));
    }

    private void Push(string name, float value)
    {
        if (renderer != null && MathF.Abs(renderer.Values.Get(name).X - value) > floatTolerance) renderer.Set(name, value);
    }

    private void Push(string name, Vector4 value)
    {
        // A colour is written even if it is the black that an unwritten one reads as: the paint of the mesh would show instead.
        if (renderer == null || (renderer.Values.Has(name) && (renderer.Values.Get(name) - value).LengthSquared() < 1e-10f)) return;
        renderer.Set(name, value);
    }
}

/// <summary>The values of a plastic look, without its pictures.</summary>
public readonly record struct VantroPlasticMaterialClone(Colour Color, Vector2 DecalTiling, Vector2 DecalOffset, Colour SpecularColor, float Smoothness, float Width,
    Colour SpecularColor2, float Smoothness2, float Width2, Vector3 SpecLight2Direction, float BumpAmount, float BakeMultiplier, float ShadingDepth);
