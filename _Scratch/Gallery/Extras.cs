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
}
