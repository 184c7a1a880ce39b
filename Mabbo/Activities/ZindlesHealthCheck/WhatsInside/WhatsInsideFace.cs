namespace Mabbo.ZindlesHealthCheck;

/// <summary>A face that writes its features straight onto the head: they show in the light of the machine too, where no plastic shines.</summary>
public sealed class WhatsInsideFace : TottleHumanFace
{
    private const string decal = "_MainTex", decalOffset = "_MainTex_Offset";

    protected override void UpdateFaceDecalOffset(Vector2 offset) => faceRenderer.Set(decalOffset, offset);
    protected override void SetEyesOpenTexture() => faceRenderer.Set(decal, eyesOpenTexture);
    protected override void SetEyesClosedTexture() => faceRenderer.Set(decal, eyesClosedTexture);
}
