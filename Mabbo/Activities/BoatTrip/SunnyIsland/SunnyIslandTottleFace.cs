/*
 * Lays sunscreen over a face: SetLotionFaceTextures stores one picture for open and one for closed
 * eyes, and the overrides let the base class change the face first, then give the renderer's
 * secondary texture the matching picture or offset.
 */
namespace Mabbo.BoatTrip;

/// <summary>A face with sunscreen on it, which moves along with its expressions.</summary>
public class SunnyIslandTottleFace : TottleHumanFace
{
    public Picture? eyesClosedLotionTexture, eyesOpenLotionTexture;

    public void SetLotionFaceTextures(Picture eyesOpen, Picture eyesClosed)
    {
        (eyesOpenLotionTexture, eyesClosedLotionTexture) = (eyesOpen, eyesClosed);
        OpenEyes();
    }

    protected override void UpdateFaceDecalOffset(Vector2 offset)
    {
        base.UpdateFaceDecalOffset(offset);
        faceRenderer.Set("_SecondaryTex_Offset", LotionPrints.OnFace(offset));
    }

    protected override void SetEyesOpenTexture()
    {
        base.SetEyesOpenTexture();
        ShowLotion(eyesOpenLotionTexture);
    }

    protected override void SetEyesClosedTexture()
    {
        base.SetEyesClosedTexture();
        ShowLotion(eyesClosedLotionTexture);
    }

    private void ShowLotion(Picture? lotion)
    {
        // Null until SetLotionFaceTextures has run; the renderer then keeps what it has.
        if (lotion != null) faceRenderer.Set("_SecondaryTex", lotion);
    }
}
