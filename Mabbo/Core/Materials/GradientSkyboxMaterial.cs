/*
 * Keeps two colours and two positions in fields and copies them to a sky material, which is made
 * on first use and hung on the camera beside it. The properties and Set methods update field and
 * material together; a field written directly waits until Awake or the next matching setter sends
 * it on.
 */
namespace Mabbo.Materials;

/// <summary>A sky that runs from one colour at its top to another at its foot, behind everything that the camera on the same thing sees.</summary>
public sealed class GradientSkyboxMaterial : Component
{
    private const float leastGap = .001f, highest = 2;

    public Colour topColor = Colour.Black;
    public Colour bottomColor = Colour.White;
    /// <summary>Where the upper colour ends and where the lower one begins.</summary>
    public Vector2 endAndStartPositions = new(.9f, 1.1f);

    private Material? skyMat;

    public Colour TopColor { get => topColor; set => SkyMaterial.With("_TopColor", (Vector4)(topColor = value)); }
    public Colour BottomColor { get => bottomColor; set => SkyMaterial.With("_BottomColor", (Vector4)(bottomColor = value)); }

    public float TopColorEndPosition
    {
        get => endAndStartPositions.X;
        set
        {
            float end = Math.Clamp(value, 0, highest);
            // The position being set gives way and the other stays: with the start at 1.1, an end
            // of 1.5 is stored as 1.099.
            endAndStartPositions.X = end >= endAndStartPositions.Y ? endAndStartPositions.Y - leastGap : end;
            WritePositions();
        }
    }

    public float BottomColorStartPosition
    {
        get => endAndStartPositions.Y;
        set
        {
            float start = Math.Clamp(value, 0, highest);
            // The mirror case: with the end at .9, a start of .5 becomes .901.
            endAndStartPositions.Y = endAndStartPositions.X >= start ? endAndStartPositions.X + leastGap : start;
            WritePositions();
        }
    }

    public Material SkyMaterial
    {
        get
        {
            if (skyMat != null) return skyMat;
            skyMat = new Material("GradientSkybox", "Mabbo/Gradient Skybox");
            // Happens only when the material is made, so a camera added afterwards does not get
            // this sky.
            if (Get<Camera>() is { } camera) camera.Sky = skyMat;
            return skyMat;
        }
    }

    public void SetColors(Colour top, Colour bottom) => (TopColor, BottomColor) = (top, bottom);

    public void SetPositions(float topEnd, float bottomStart)
    {
        // Here the upper position wins and the lower one moves: (1, .5) is stored as (1, 1.001).
        if (bottomStart <= topEnd) bottomStart = topEnd + leastGap;
        endAndStartPositions = new(Math.Clamp(topEnd, 0, highest), Math.Clamp(bottomStart, 0, highest));
        WritePositions();
    }

    protected override void Awake()
    {
        SetColors(topColor, bottomColor);
        SetPositions(endAndStartPositions.X, endAndStartPositions.Y);
    }

    private void WritePositions() =>
        SkyMaterial.With("_EndTop", new Vector4(endAndStartPositions.X, 0, 0, 0)).With("_StartBottom", new Vector4(endAndStartPositions.Y, 0, 0, 0));
}
