/*
 * Holds the look of one plastic thing and hands it to the renderer. Awake finds the renderer,
 * joins the shared material for the three pictures and then applies the preset; OnDestroy leaves
 * that material. Setters for colours and numbers store the value and pass it to Write, while those
 * for pictures go through Move, because the pictures decide which material is shared. Values put
 * straight into the fields before Awake are picked up on joining.
 */
namespace Mabbo.Materials;

/// <summary>What kind of toy surface it is: how brightly and how sharply it mirrors the light.</summary>
public enum MaterialPreset { None, ShinyPlasticRound, ShinyPlasticBoxy, SatinRubber, TottleFace, TottleHands, TottleTorso, TottleHair, TottleArms,
    TottleLegs, TottleHips }

/// <summary>
/// Gives one thing its plastic look: colour, print and shine. All things with the same three pictures share a material and are drawn
/// together; what differs is kept with each thing.
/// </summary>
public sealed partial class VantroPlasticMaterial : Component
{
    /// <summary>
    /// The second is compared with a squared length, so it stands for a distance of about .00001.
    /// </summary>
    private const float FloatTolerance = .0001f, sameSquared = 9.9999994e-11f;

    private static readonly Colour white = Colour.White, faint = new(1, 1, 1, .078f), dull = new(.3f, .3f, .3f);

    public Colour color = Colour.White;
    public Picture? decal;
    public Vector2 decalTiling = Vector2.One;
    public Vector2 decalOffset;
    public Colour specularColor = Colour.White;
    public float smoothness = .7f;
    public float width = 1;
    public Colour specularColor2 = faint;
    public float smoothness2 = .35f;
    public float width2 = 10;
    public Vector3 specLight2Direction = new(0, .66f, .28f);
    public Picture? bumpMap;
    public float bumpAmount = 1;
    public Picture? shadowMap;
    public float bakeMultiplier = .33f;
    public MaterialPreset preset = MaterialPreset.ShinyPlasticRound;
    public float shadingDepth = .7f;
    public Renderer? renderer;

    /// <summary>
    /// The assignment inside the call stores the value in any case, even when there is no renderer
    /// yet or Write finds nothing to change. The properties below work the same way.
    /// </summary>
    public Colour Color { get => color; set => Write("_Color", color = value); }
    public Vector2 DecalTiling { get => decalTiling; set => Write("_MainTex_Scale", new Vector4(decalTiling = value, 0, 0)); }
    public Vector2 DecalOffset { get => decalOffset; set => Write("_MainTex_Offset", new Vector4(decalOffset = value, 0, 0)); }
    public Colour SpecularColor { get => specularColor; set => Write("_SpecularColor", specularColor = value); }
    public float Smoothness { get => smoothness; set => Write("_Smoothness", smoothness = value); }
    public float Width { get => width; set => Write("_Width", width = value); }
    public Colour SpecularColor2 { get => specularColor2; set => Write("_SpecularColor2", specularColor2 = value); }
    public float Smoothness2 { get => smoothness2; set => Write("_Smoothness2", smoothness2 = value); }
    public float Width2 { get => width2; set => Write("_Width2", width2 = value); }
    public Vector3 SpecularLight2Direction { get => specLight2Direction; set => Write("_Specular2_Dir", new Vector4(specLight2Direction = value, 0)); }
    public float BumpAmount { get => bumpAmount; set => Write("_BumpAmount", bumpAmount = value); }
    public float BakeMultiplier { get => bakeMultiplier; set => Write("_BakeMultiplier", bakeMultiplier = value); }
    public float ShadingDepth { get => shadingDepth; set => Write("_Depth", shadingDepth = value); }

    public Picture? Decal { get => decal; set => Move(() => decal = value); }
    public Picture? BumpMap { get => bumpMap; set => Move(() => bumpMap = value); }
    public Picture? ShadowMap { get => shadowMap; set => Move(() => shadowMap = value); }

    public MaterialPreset Preset
    {
        get => preset;
        set
        {
            preset = value;
            ApplyPreset();
        }
    }

    public void SetSharedMaterial(Material material) => renderer!.Material = material;

    protected override void Awake()
    {
        // A renderer assigned beforehand is kept. It has to be known before the next line, since
        // joining sets its material.
        renderer ??= Get<Renderer>() ?? throw new NullReferenceException("[VantroPlasticMaterial::Init] Renderer is null");
        PlasticMaterialManager.AddMaterial(this);
        // Comes last, so the preset wins over the fields: a smoothness of .2 set beforehand ends
        // as .7 under ShinyPlasticRound. Only None leaves it alone.
        ApplyPreset();
    }

    protected override void OnDestroy() => PlasticMaterialManager.RemoveMaterial(this);

    private void ApplyPreset()
    {
        switch (preset)
        {
            // Changes nothing, so what an earlier preset set remains.
            case MaterialPreset.None:
                break;
            // Stands before the range below, which includes both. Smoothness2 is left as it is,
            // since the second highlight gets a clear colour.
            case MaterialPreset.SatinRubber or MaterialPreset.TottleArms:
                (Smoothness, SpecularColor, SpecularColor2) = (.1f, dull, Colour.Clear);
                break;
            // Relies on the order of the enum: a member added between these two becomes shiny
            // plastic, one added after TottleHips gets no values at all.
            case >= MaterialPreset.ShinyPlasticRound and <= MaterialPreset.TottleHips:
                Smoothness = .7f;
                SpecularColor = white;
                Smoothness2 = .35f;
                SpecularColor2 = faint;
                // The face shows one cell of a sheet of four by four: the upper left one.
                if (preset == MaterialPreset.TottleFace) (DecalTiling, DecalOffset) = (new(.25f), new(0, .75f));
                break;
        }
    }

    /// <summary>Another picture means another shared material. Before it has woken it has none to leave.</summary>
    private void Move(Action change)
    {
        // Changing the field is enough here, as AddMaterial reads it when the part joins.
        if (renderer == null || !HasJoined)
        {
            change();
            return;
        }
        // Leaving needs the old pictures and joining the new ones, so the change sits between
        // them. A sole user that sets the same picture again also drops its entry and gets a new
        // material.
        PlasticMaterialManager.RemoveMaterial(this);
        change();
        PlasticMaterialManager.AddMaterial(this);
    }

    private void Write(string name, float value)
    {
        // Compares with what the renderer holds, because the field already has the new value. A
        // single number is kept in X.
        if (renderer != null && MathF.Abs(renderer.Values.Get(name).X - value) > FloatTolerance) renderer.Set(name, value);
    }

    private void Write(string name, Vector4 value)
    {
        // Takes colours and vectors, measuring all four parts at once: one colour channel off by
        // .01 gives .0001, far above the limit, and is written.
        if (renderer != null && (renderer.Values.Get(name) - value).LengthSquared() >= sameSquared) renderer.Set(name, value);
    }
}
