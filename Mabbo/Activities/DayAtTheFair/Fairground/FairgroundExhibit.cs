namespace Mabbo.DayAtTheFair;

/// <summary>A corner of the fair with all that its scenes share.</summary>
public sealed class FairgroundExhibit : Exhibit
{
    public override Mood Mood => Fairground.Light;

    public override void Build(SetBuilder set)
    {
        Fairground.Behind(set);
        var stall = set.Place(FairTents.Stall(Palette.Sky), new(-3.6f, 0, 1.5f), yaw: 172);
        FairFolk.Keeper(set, Bystanders.Gardener, new(0, 0, -.35f), under: stall);
        set.Place(Fairground.Ground(set, (new(0, -2), new(18, 8))));
    }
}
