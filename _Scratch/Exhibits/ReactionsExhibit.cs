/*
 * Lets three figures go through their states, one at each tap. FeelingTottle collects the simple
 * states by reflection, so a new one joins in without being listed here. Dizzy and sick need parts
 * of the body, which TakeBody fetches beforehand, and so they are made by hand.
 */
namespace Mabbo.Scratch;

/// <summary>Each tap on a figure shows what it can feel next; the log names it.</summary>
public sealed class ReactionsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        foreach (var (figure, x) in new[] { (Hobbins.Zindle, -5f), (Hobbins.Daddy, 0), (Bystanders.Frog, 5) })
            set.Figure<FeelingTottle>(figure, new(x, 0, -2));
    }
}

public sealed class FeelingTottle : MabboTottle
{
    /// <summary>
    /// Takes only clips with a public constructor of these three parameters, since HandleTap
    /// creates them with just those. Sorting gives a steady order, which GetTypes does not promise.
    /// </summary>
    private static readonly Type[] feelings =
    [
        .. typeof(AbstractClipState).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(AbstractClipState)) && type.GetConstructor([typeof(ITottleState), typeof(Action), typeof(Action)]) != null)
            .OrderBy(type => type.Name),
    ];

    private DizzyHeadRings rings = null!;
    private Renderer[] skin = [];
    private int next;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        rings = FigureEffects.DizzyRings.Furnish(body.Crown.Add("Dizzy rings", new(0, .35f, 0)));
        skin = [body.Look(BodyPart.Head), body.Look(BodyPart.EarLeft), body.Look(BodyPart.EarRight)];
    }

    protected override void HandleTap()
    {
        // The first two turns are the handmade ones. With 10 feelings the round has 12 turns: 2
        // gives feelings[0], 11 gives feelings[9], and 12 starts over.
        ITottleState feeling = (next % (feelings.Length + 2)) switch
        {
            0 => new DizzyState(new IdleState(), rings),
            1 => new SickState(new IdleState(), Colour.Hex(0xB4D86A), skin),
            var simple => (ITottleState)Activator.CreateInstance(feelings[simple - 2], new IdleState(), null, null)!,
        };
        if (TrySetState(feeling)) Log.Note("feeling", $"{Name}: {feeling.GetType().Name}");
        // Goes on even when the state was refused, so one feeling cannot block the rest.
        next++;
    }
}
