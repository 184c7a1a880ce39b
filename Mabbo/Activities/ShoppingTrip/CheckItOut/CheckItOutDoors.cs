namespace Mabbo.ShoppingTrip;

/// <summary>The shop's sliding doors, seen from outside: they close behind the family, and when they open again the next customers are at the till.</summary>
public class CheckItOutDoors : Component
{
    private const float width = 7, height = 7, closingTime = .8f, openingTime = 1;

    private static Model Wing(int side) => Model.Shared("Shop door", side, kit =>
    {
        // Seen from the middle, where both meet, outwards.
        kit.Paint(0xBFE9F2, .6f).At(side * width / 2, 0, 0).Box(width, height, .2f, .08f, 2);
        for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? Palette.Pink : Palette.White, .5f).At(side * (i + .5f), 0, -.08f).Box(.98f, height, .14f, .05f, 2);
        kit.Paint(Palette.Teal, .6f).At(side * .16f, 0, -.16f).Box(.32f, height, .3f, .1f, 3);
        kit.Paint(Palette.Sunflower, .6f).At(side * .5f, -.1f, -.34f).Capsule(.11f, 1.3f);
        var heart = Outline.Heart(1.05f).Select(p => p.X * side < 0 ? p with { X = 0 } : p).ToArray();
        kit.Paint(Palette.Coral, .7f).At(0, 1.1f, -.4f, yaw: 180).Extrude([.. heart.Select(p => new Vector2(-p.X, p.Y)).Reverse()], .24f, .02f, 2);
    });

    public static readonly Template<CheckItOutDoors> Template = new("Shop doors", (doors, parts) =>
    {
        (doors.left, doors.right) = (parts.Add(Wing(-1)), parts.Add(Wing(1)));
        foreach (var (wing, side) in new[] { (doors.left, -1), (doors.right, 1) })
            wing.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(side * width / 2, 0, 0), new(width, height, .5f), true));
    });

    public Transform left, right;

    protected override void Awake() => Stand(open: 1);

    public void Close() => Slide(1, 0, closingTime, Ease.OutBounce, SFX.sho_supermarket_door_close);
    public void Open() => Slide(0, 1, openingTime, Ease.InOutSine, SFX.sho_supermarket_door_open);

    private void Slide(float from, float to, float seconds, Ease ease, string sound)
    {
        this.PlayFlat(sound);
        Tween.KillAll(this);
        Tweens.Run(from, to, seconds, Stand, ease, this);
    }

    private void Stand(float open)
    {
        (left.LocalPosition, right.LocalPosition) = (new(-open * width, 0, 0), new(open * width, 0, 0));
        left.Active = right.Active = open < 1;
    }
}
