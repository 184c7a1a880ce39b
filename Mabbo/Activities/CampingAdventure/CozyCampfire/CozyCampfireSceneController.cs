namespace Mabbo.CampingAdventure;

/// <summary>An evening by the fire.</summary>
public sealed class CozyCampfireSceneController : AbstractSceneController<CozyCampfireSceneController>
{
    public List<MabboTottle> tottles = [];

    public override void HandleTimeOut() => tottles.RandomElement()?.WaveAt();
}
