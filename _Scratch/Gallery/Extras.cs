namespace Mabbo.Scratch;

/// <summary>People who fill an exhibit with life: each does one thing again and again.</summary>
internal static class Extras
{
    /// <param name="act">The movement that it repeats; "" for none.</param>
    /// <param name="always">What it is all the while: "IsSitting".</param>
    public static Performer Extra(this SetBuilder set, Figure figure, Vector3 at, float yaw, string act = "", params string[] always)
    {
        var extra = set.Figure<Performer>(figure, at, yaw);
        extra.program = [act];
        extra.always = always;
        extra.first = (int)MathF.Abs(at.X * 3);
        return extra;
    }

    /// <summary>Puts something into a hand: "Right hand holds", "Left hand holds" or "Both hands hold".</summary>
    public static Transform Give(this SetBuilder set, Performer extra, string hand, Model thing, Vector3 at = default, Vector3 turn = default, float scale = 1)
    {
        var held = set.Place(thing, at, scale: scale, under: extra.Transform.Find(hand));
        held.LocalEulerAngles = turn;
        return held;
    }

    /// <summary>Dressed for winter.</summary>
    public static Figure InWool(this Figure figure, uint wool, uint stripe) => figure with
    {
        Name = $"{figure.Name} in wool",
        Hair = null,
        Head = kit =>
        {
            figure.Head(kit);
            kit.WoolHat(wool, stripe);
            kit.Paint(wool, .25f).At(0, -.04f, 0).Tube(ModelKit.Ring(.40f, .38f, 0, 18), .13f, 8, 0).Tube([new(-.2f, 0, .36f), new(-.28f, -.34f, .50f), new(-.28f, -.6f, .48f)], .12f, 8, 2);
        },
    };
}
