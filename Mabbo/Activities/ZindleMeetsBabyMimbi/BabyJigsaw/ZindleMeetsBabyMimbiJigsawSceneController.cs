using Mabbo.Jigsaw;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's day in pictures, cut into pieces. Zindle likes it when one is finished.</summary>
public sealed class ZindleMeetsBabyMimbiJigsawSceneController : JigsawSceneController<ZindleMeetsBabyMimbiJigsawSceneController>
{
    protected override void FinishJigsaw()
    {
        base.FinishJigsaw();
        StartRoutine(Utils.DoAfter(1, () => this.PlayFlat(VO.emb_zindle_snort_after_fun)));
    }
}
