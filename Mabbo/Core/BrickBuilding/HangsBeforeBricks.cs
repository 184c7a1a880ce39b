namespace Mabbo;

/// <summary>
/// Whoever hangs from a finger, falls or leaps is seen before what is built, though it stays in line with that. Drawn together towards the eye, it
/// only comes nearer and looks no larger.
/// </summary>
public sealed class HangsBeforeBricks : Component
{
    /// <summary>Between what is built and the curtain of a stage.</summary>
    private const float nearest = -2.2f;

    public BrickBuildingTottle figure;
    public Transform body;

    protected override bool MovesItsThing => false;

    protected override void LateUpdate()
    {
        Vector3 eye = Camera.Main.Transform.Position, here = Transform.Position;
        float size = figure.IsBeforeBricks ? MathF.Min(1, (nearest - eye.Z) / (here.Z - eye.Z)) : 1;
        body.LocalScale = new(size);
        // Its movements put it back into its place at every step.
        if (size < 1) body.Position = Vector3.Lerp(eye, body.Position, size);
    }
}
