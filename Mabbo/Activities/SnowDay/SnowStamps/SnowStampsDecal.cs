namespace Mabbo.SnowDay;

/// <summary>What a stamp or a finger tip leaves in the snow.</summary>
public class SnowStampsDecal : SnowMark
{
    public static Template<SnowStampsDecal> Of(SnowPrint print) => new("Print in the snow", (decal, _) => decal.print = print);

    public SnowPrint print;

    public override void Press()
    {
        var place = Transform.Position;
        float turn = Transform.LocalEulerAngles.Z;
        snow.Press(place, place, new(print.Reach.Length()), canvas => print.Press(canvas, snow.OnSheet(place), turn));
    }
}
