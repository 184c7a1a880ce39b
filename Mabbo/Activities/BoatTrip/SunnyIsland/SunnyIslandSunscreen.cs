namespace Mabbo.BoatTrip;

/// <summary>The bottle that opens the painting panel as soon as somebody has it in his hand.</summary>
public class SunnyIslandSunscreen : BaseProp
{
    public static readonly Template<SunnyIslandSunscreen> Template = BeachModels.Sunscreen.As<SunnyIslandSunscreen>((bottle, _) =>
    {
        (bottle.holdPosition, bottle.dragRotation) = (HoldPosition.RightHand, new(0, 180, 0));
        bottle.InChildren<MeshRenderer>()!.ContactShade = .55f;
    }, yaw: 0);

    public void Drop()
    {
        if (!IsAttached) return;
        Sounds.Play(SFX.emb_item_transition, Transform);
        Release();
    }
}
