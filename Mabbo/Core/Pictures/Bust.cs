namespace Mabbo;

/// <summary>Only the head of a figure, for pictures. It keeps still.</summary>
public sealed class Bust : Component, IFigureRole
{
    private static readonly BodyPart[] seen = [BodyPart.Head, BodyPart.Hair, BodyPart.EarLeft, BodyPart.EarRight];

    public Vector3 expression = HumanExpression.Smiling;
    /// <summary>The middle of its neck.</summary>
    public Vector3 neck;
    /// <summary>1 for the head of a child.</summary>
    public float size = 1;

    private FigureBody body;

    public void TakeBody(FigureBody given) => body = given;

    protected override void Start()
    {
        for (int i = 0; i < body.Renderer.Parts.Count; i++) body.Renderer.Parts[i].Enabled = seen.Contains((BodyPart)i);
        body.Renderer.ContactShade = 0;
        body.Puppet.Enabled = false;
        body.Face?.PushExpression(expression, 100, overwriteAllPrevious: true);
        Transform.LocalScale = new(size / body.Figure.Size.Head);
    }

    // The neck moves with every breath: the figure follows until the picture is taken.
    protected override void LateUpdate() => Transform.Position += neck - body.Head.Position;
}
