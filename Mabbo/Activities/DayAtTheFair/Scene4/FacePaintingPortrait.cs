namespace Mabbo.DayAtTheFair;

/// <summary>The head of somebody, so large that one can paint on it. Paint tickles.</summary>
public sealed class FacePaintingPortrait : Component, IFigureRole
{
    private static readonly BodyPart[] seen = [BodyPart.Head, BodyPart.Hair, BodyPart.EarLeft, BodyPart.EarRight];

    /// <summary>A child's head, in units of the panel for each stud.</summary>
    public const float SIZE = 385;
    /// <summary>From the neck to the upper edge of the glass, less a little.</summary>
    private const float glassAbove = 640;
    private const float softShine = .12f, turning = .25f;
    private static readonly Vector3 halfTurn = new(0, 180, 0);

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
        // A window's shine on so large a head would lie over one of its eyes.
        body.Look(BodyPart.Head).Set("_Smoothness", softShine);
        // Whoever wears her hair high is seen a little smaller, so that all of it is in the mirror.
        Transform.LocalScale = new(MathF.Min(SIZE / body.Figure.Size.Head, glassAbove / CrownHeight));
        // Its neck is where the figure would stand.
        Transform.Position += Transform.Position - body.Head.Position;
    }

    /// <summary>In studs above the neck. Some have no hair, but ears.</summary>
    private float CrownHeight
    {
        get
        {
            var neck = body.Head.Position;
            float top = seen.Max(part => body.Renderer.Parts[(int)part].Bounds.Most.Y);
            return Transform.ToLocal(neck with { Y = top }).Y - Transform.ToLocal(neck).Y;
        }
    }

    /// <param name="doesTurn">Once round: as long as one sees the back of the head, the face changes.</param>
    public void Show(Picture painting, bool doesTurn)
    {
        Tween.CompleteAll(this);
        if (doesTurn) new Sequence(this).Append(this.SpinBy(halfTurn, turning, Ease.InQuad)).Append(() => face.SetFacePaintTexture(painting))
            .Append(this.SpinBy(halfTurn, turning, Ease.OutQuad));
        else face.SetFacePaintTexture(painting);
    }

    /// <summary>Where a finger is on the face: from 0 to 1 to the right and upwards.</summary>
    public Vector2 PointUnder(Vector2 screenPoint) => body.FacePrintAt(Camera.Main.RayThrough(screenPoint));

    public void Giggle(float seconds) =>
        face.PushExpression(Dice.Value < .5f ? HumanExpression.Laughing : HumanExpression.Happy, seconds, overwriteAllPrevious: true);
}
