namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// Whoever hangs from a finger, or hops out of the house in which it was let go, is seen before what is built, though it stays in line with that.
/// Drawn together towards the eye, it only comes nearer and looks no larger.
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
        bool hangs = figure.IsDragging && !figure.IsAttached || figure.CurrentState is StagePlayHopOutState;
        float size = hangs ? MathF.Min(1, (nearest - eye.Z) / (here.Z - eye.Z)) : 1;
        body.LocalScale = new(size);
        // Its movements put it back into its place at every step.
        if (size < 1) body.Position = Vector3.Lerp(eye, body.Position, size);
    }
}
