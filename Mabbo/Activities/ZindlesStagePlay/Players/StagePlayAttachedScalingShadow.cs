namespace Mabbo.ZindlesStagePlay;

/// <summary>The shadow on the boards. Whoever is held before the chest, below them, throws none.</summary>
public class StagePlayAttachedScalingShadow : AttachedScalingShadow
{
    private MeshRenderer mRenderer;

    protected override void Awake()
    {
        base.Awake();
        mRenderer = Get<MeshRenderer>()!;
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (refPositionTransform.Exists()) mRenderer.Enabled = refPositionTransform.Position.Y >= yPosition;
    }
}
