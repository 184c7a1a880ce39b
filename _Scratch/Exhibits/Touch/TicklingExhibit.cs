namespace Mabbo.Scratch;

/// <summary>Hold the feather to somebody's tummy.</summary>
public sealed class TicklingExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var feather = set.Place(Feather.Template, new(-.8f, .3f, -4), yaw: 90);
        feather.interactionTargets = [Ticklish(set, Hobbins.Tobble, -4), Ticklish(set, Hobbins.Daddy, 4)];
        feather.draggingPlane = new(0, 0, -1.8f);
    }

    private static TickleTarget Ticklish(SetBuilder set, Figure figure, float x) =>
        set.Place<TickleTarget>("Tummy", new(0, figure.Size.Leg + .9f, .3f), under: set.Figure<MabboTottle>(figure, new(x, 0, 0)));
}
