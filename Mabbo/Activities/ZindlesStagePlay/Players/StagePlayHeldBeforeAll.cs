namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// Whoever hangs from a finger is seen before the houses, though it stays in line with them. Drawn together towards the eye, it only comes nearer
/// and looks no larger.
/// </summary>
public sealed class StagePlayHeldBeforeAll : Component
{
    /// <summary>Between what is built and the curtain.</summary>
    private const float nearest = -2.2f;

    public StagePlayTottle figure;
    public Transform body;

    protected override bool MovesItsThing => false;

    protected override void LateUpdate()
    {
        var (eye, here) = (Camera.Main.Transform.Position, Transform.Position);
        // On a roof or behind a door one sees where it sits.
        bool hangs = figure.IsDragging && !figure.IsAttached && here.Z > nearest;
        float size = hangs ? (nearest - eye.Z) / (here.Z - eye.Z) : 1;
        body.LocalScale = new(size);
        // Its movements put it back into its place at every step.
        if (hangs) body.Position = Vector3.Lerp(eye, body.Position, size);
    }
}
