namespace Mabbo.DayAtTheFair;

/// <summary>The head of somebody, so large that one can paint on it. Paint tickles.</summary>
public sealed class FacePaintingPortrait : Component, IFigureRole
{
    private static readonly BodyPart[] seen = [BodyPart.Head, BodyPart.Hair, BodyPart.EarLeft, BodyPart.EarRight];

    /// <summary>A child's head, in units of the panel for each stud.</summary>
    public const float SIZE = 385;

    public static ITemplate<FacePaintingPortrait> Of(Figure figure) => figure.FromNear.As<FacePaintingPortrait>();

    private FigureBody body;
    private FacePaintingTottleFace face;

    public void TakeBody(FigureBody given)
    {
        body = given;
        face = body.TakeFace<FacePaintingTottleFace>();
    }

    protected override void Start()
    {
        for (int i = 0; i < body.Renderer.Parts.Count; i++) body.Renderer.Parts[i].Enabled = seen.Contains((BodyPart)i);
        (body.Renderer.ContactShade, body.Renderer.CastsShadow, body.Puppet.Enabled) = (0, false, false);
        Transform.LocalScale = new(SIZE / body.Figure.Size.Head);
        // Its neck is where the figure would stand.
        Transform.Position += Transform.Position - body.Head.Position;
    }

    public void Show(Picture painting) => face.SetFacePaintTexture(painting);

    /// <summary>Where a finger is on the face: from 0 to 1 to the right and upwards.</summary>
    public Vector2 PointUnder(Vector2 screenPoint) => body.FacePrintAt(Camera.Main.RayThrough(screenPoint));

    public void Giggle(float seconds) =>
        face.PushExpression(Dice.Value < .5f ? HumanExpression.Laughing : HumanExpression.Happy, seconds, overwriteAllPrevious: true);
}
