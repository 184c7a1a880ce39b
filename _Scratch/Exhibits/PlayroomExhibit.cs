/*
 * Builds a meadow with four chairs, a cast of figures and three things to hold. Build makes the
 * chairs first, because each figure is told about the seats, and the props last, because they need
 * the list of finished figures. A derived exhibit can change Cast and add to each figure in
 * Furnish; the rest of the scene stays as it is.
 */
namespace Mabbo.Scratch;

/// <summary>Figures to play with: chairs to sit on, an apple, a mug and a guitar to hold.</summary>
public class PlayroomExhibit : Exhibit
{
    /// <summary>
    /// Height of both the chair and the point where a figure sits, so the two cannot drift apart.
    /// </summary>
    private const float seat = 1.25f;

    protected virtual Figure[] Cast => [Hobbins.Zindle, Hobbins.Tobble, Bystanders.Fox];

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        AttachPoint[] seats = [.. new[] { -8f, -2.7f, 2.7f, 8 }.Select((x, i) => Chair(set, x, i % 3 == 0 ? Palette.Coral : Palette.Teal))];
        var lawn = set.Place<AgentBounds>("In the picture");
        (lawn.width, lawn.depth) = (15, 7);

        var figures = new List<MabboTottle>();
        for (int i = 0; i < Cast.Length; i++)
        {
            // Spreads a cast of whatever size evenly over 15 units: three figures stand at -5, 0
            // and 5. Odd ones stand 1.5 further back.
            var figure = set.Figure<MabboTottle>(Cast[i], new(-7.5f + 15f * (i + .5f) / Cast.Length, 0, -2 + i % 2 * 1.5f));
            figure.AddAttachPoints(seats);
            // Every other one steers its way, the rest walk straight on.
            if (i % 2 == 0) figure.Transform.Add<SteeredAiAgent>(agent => (agent.Behavior, agent.Bounds) = (AiAgent.SteeringBehavior.None, lawn));
            Furnish(figure);
            figures.Add(figure);
        }

        var apple = Prop<Food>(set, Foods.Apple(), new(-5.2f, 0, -4.5f), HoldPosition.EitherHand, figures).Get<Food>()!;
        (apple.numBitesRequiredToConsume, apple.color1, apple.color2) = (3, Palette.Coral, Palette.Cream);
        var juice = Prop<Drink>(set, Foods.Mug(), new(-2.2f, 0, -4.5f), HoldPosition.EitherHand, figures).Get<Drink>()!;
        (juice.numDrinksRequiredToConsume, juice.color1, juice.color2) = (99, Palette.Tangerine, Palette.Sunflower);
        Prop<Guitar>(set, Toys.Guitar, new(2.6f, .45f, -4.5f), HoldPosition.BothHands, figures);
    }

    /// <summary>
    /// Called once for each figure, when it has its seats and perhaps its agent, but before there
    /// are props.
    /// </summary>
    protected virtual void Furnish(MabboTottle figure) { }

    private static AttachPoint Chair(SetBuilder set, float x, uint colour)
    {
        set.Place(Furniture.Chair(colour, seat), new(x, 0, 3), yaw: 180);
        var point = set.Place<AttachPoint>("Seat", new(x, seat, 2.9f), yaw: 180);
        point.BecomeSeat();
        return point;
    }

    /// <summary>
    /// Makes a model into something to drag and hold, with T as its special use. It returns the
    /// BaseProp, so callers fetch T from it to set it up. Only the figures in the list get their
    /// hands joined to it.
    /// </summary>
    private static BaseProp Prop<T>(SetBuilder set, Model model, Vector3 at, HoldPosition hands, List<MabboTottle> figures) where T : Component, new()
    {
        var thing = set.Place(model, at, yaw: 180);
        var prop = thing.Add<BaseProp>();
        prop.holdPosition = hands;
        // Dragging is tied to the place where the thing first lay.
        prop.draggingPlane = at;
        prop.dragRotation = new(0, 180, 0);
        prop.AddHandsOf(figures);
        thing.Add<T>();
        thing.Add<BoxCollider>().Fit();
        return prop;
    }
}
