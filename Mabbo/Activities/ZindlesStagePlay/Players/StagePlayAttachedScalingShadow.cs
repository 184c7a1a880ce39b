namespace Mabbo.ZindlesStagePlay;

/// <summary>The shadow on the boards. Whoever is held below them or before their edge, over the chest, throws none.</summary>
public class StagePlayAttachedScalingShadow : AttachedScalingShadow
{
    private const float edge = -3;

    private MeshRenderer mRenderer;

    protected override void Awake()
    {
        base.Awake();
        mRenderer = Get<MeshRenderer>()!;
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (refPositionTransform.Exists()) mRenderer.Enabled = refPositionTransform.Position is var place && place.Y >= yPosition && place.Z > edge;
    }
}
