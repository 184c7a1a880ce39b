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
    private static readonly Type[] feelings =
    [
        .. typeof(AbstractClipState).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(AbstractClipState)) && type.GetConstructor([typeof(ITottleState), typeof(Action), typeof(Action)]) != null)
            .OrderBy(type => type.Name),
    ];

    private DizzyHeadRings rings = null!;
    private int next;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        rings = FigureEffects.DizzyRings.Furnish(body.Crown.Add("Dizzy rings", new(0, .35f, 0)));
    }

    protected override void HandleTap()
    {
        var feeling = next % (feelings.Length + 1) == 0
            ? new DizzyState(new IdleState(), rings)
            : (ITottleState)Activator.CreateInstance(feelings[next % (feelings.Length + 1) - 1], new IdleState(), null, null)!;
        if (TrySetState(feeling)) Log.Note("feeling", $"{Name}: {feeling.GetType().Name}");
        next++;
    }
}
