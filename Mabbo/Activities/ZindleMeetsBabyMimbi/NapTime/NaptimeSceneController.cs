namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby is tired, and everybody helps it to fall asleep.</summary>
public sealed class NaptimeSceneController : AbstractSceneController<NaptimeSceneController>
{
    public MabboTottle zindle, daddyHobbin;

    public override void HandleTimeOut() => (Dice.Value < .5f ? zindle : daddyHobbin).WaveAt();
}
