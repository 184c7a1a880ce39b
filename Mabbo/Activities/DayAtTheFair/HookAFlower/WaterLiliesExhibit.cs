namespace Mabbo.DayAtTheFair;

/// <summary>The six kinds of flowers that can be hooked, on their stream.</summary>
public sealed class WaterLiliesExhibit : Exhibit
{
    public override Mood Mood => Fairground.Light;

    public override void Build(SetBuilder set)
    {
        for (int i = 0; i < WaterLilies.All.Length; i++)
            set.Place(WaterLilies.All[i], new(-4.75f + 1.9f * i, FlowerStream.LEVEL, FlowerStream.MIDDLE)).draggingPlane = new(0, 0, FlowerStream.MIDDLE);
        FlowerStream.Place(set);
        set.Place(Fairground.Ground(set, (new(0, -2), new(20, 8))));
    }
}
