namespace Mabbo.BirthdayParty;

/// <summary>A picture on the wall: it swings on its nail.</summary>
public sealed class CakeTimePicture : AbstractTappable
{
    public static Template<CakeTimePicture> Of(uint frame, uint ground) => new("Picture", (_, parts) =>
        // Hung so that its painted side looks into the room.
        parts.Add(Furniture.Painting(frame, ground), yaw: 180));

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_sign_post_wobble, Transform);
        Tween.KillAll(Transform);
        Transform.EulerAngles = Vector3.Zero;
        Transform.PunchRotation(new(0, 0, -35), seconds: .75f);
    }
}
