namespace Mabbo.Bench;

/// <summary>What a family feels on an old laptop. Each measurement has a process of its own, as a game that has just been started.</summary>
public sealed class SmallMachine : Command
{
    public override string About => "start, loading, pictures, garbage, sounds and memory in one run, beside an empty window";

    public override int Run(string[] arguments)
    {
        Command[] measurements = [new StartSpeed(), new LoadingSpeed(), new MenuRoom(), new PlayCost(), new CrowdSpeed()];
        return measurements.Sum(one => one.RunElsewhere()) + new SmoothPictures().RunElsewhere(SmoothPictures.SOME);
    }
}
