/*
 * Shows a face in one of two ways. Unpainted, the main texture is the sheet of features, scaled to
 * one cell; painted, it is the whole painting, and the features move to the secondary texture
 * above it. Show switches between the two.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A face that can be painted: eyes and mouth lie over the paint, and go on moving.</summary>
public class FacePaintingTottleFace : TottleHumanFace
{
    private const string main = "_MainTex", secondary = "_SecondaryTex";
    /// <summary>The features lie on a sheet of four by four.</summary>
    private static readonly Vector2 cell = new(.25f);

    private Picture? painting;
    private Vector2 expression;

    public bool IsFacePainted => painting != null;

    protected override void Awake()
    {
        base.Awake();
        faceRenderer.OtherPictures = [eyesOpenTexture, eyesClosedTexture, FaceAtlas.EyesOpenOnPaint, FaceAtlas.EyesClosedOnPaint];
        faceRenderer.Set(secondary + "_Scale", cell);
    }

    public void SetFacePaintTexture(Picture texture) => Show(texture);
    public void ResetFace() => Show(null);

    protected override void UpdateFaceDecalOffset(Vector2 offset)
    {
        // Kept so that Show can apply the same expression again when the paint comes or goes.
        expression = offset;
        faceRenderer.Set(main + "_Scale", IsFacePainted ? Vector2.One : cell);
        faceRenderer.Set(main + "_Offset", IsFacePainted ? Vector2.Zero : offset);
        faceRenderer.Set(secondary + "_Offset", offset);
    }

    protected override void SetEyesOpenTexture() => ShowFeatures(eyesOpenTexture, FaceAtlas.EyesOpenOnPaint);
    protected override void SetEyesClosedTexture() => ShowFeatures(eyesClosedTexture, FaceAtlas.EyesClosedOnPaint);

    private void Show(Picture? newPainting)
    {
        painting = newPainting;
        // Both steps depend on painting, so it must be set before them: this one sets scale and
        // offset, OpenEyes the textures. Without this step a new painting would appear cut down to
        // a single cell.
        UpdateFaceDecalOffset(expression);
        OpenEyes();
    }

    private void ShowFeatures(Picture plain, Picture onPaint)
    {
        faceRenderer.Set(main, painting ?? plain);
        faceRenderer.Set(secondary, IsFacePainted ? onPaint : null);
        faceRenderer.Set(secondary + "Color", Colour.White.Fade(IsFacePainted ? 1 : 0));
    }
}
