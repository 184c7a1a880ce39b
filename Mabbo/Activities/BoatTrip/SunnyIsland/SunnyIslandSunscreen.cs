namespace Mabbo.BoatTrip;

/// <summary>The bottle that opens the painting panel as soon as somebody has it in his hand.</summary>
public class SunnyIslandSunscreen : BaseProp
{
    public static readonly Template<SunnyIslandSunscreen> Template = BeachModels.Sunscreen.As<SunnyIslandSunscreen>((bottle, parts) =>
    {
        (bottle.holdPosition, bottle.dragRotation, bottle.roomOnGround) = (HoldPosition.RightHand, new(0, 180, 0), new(.9f, 2.4f));
        var look = bottle.InChildren<MeshRenderer>()!;
        look.ContactShade = .55f;
        // One sees the hand at its side, and the face above it.
        parts.With<InHand>(held => (held.look, held.place) = (look.Transform, new(-.3f, -.72f, -.1f)));
    }, yaw: 0);

    public void Drop()
    {
        if (!IsAttached) return;
        Sounds.Play(SFX.emb_item_transition, Transform);
        Release();
    }
}
