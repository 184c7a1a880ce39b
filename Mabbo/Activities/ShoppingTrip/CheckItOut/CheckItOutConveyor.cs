namespace Mabbo.ShoppingTrip;

/// <summary>The belt: it never stops, and takes along whatever lies or stands on it.</summary>
public class CheckItOutConveyor : ForceEffector3D
{
    /// <summary>It runs from here to there; beyond lies a smooth plate on which things wait.</summary>
    public const float Left = -3.3f, Right = .7f, PlateEnd = 2.5f, ScannerAt = -1.2f, Top = .75f, Width = 1.3f;

    /// <summary>So far the whole counter reaches: what is let go over it comes down on it, and what waits before the belt has room.</summary>
    public const float CounterLeft = Left - .6f, CounterRight = PlateEnd + .2f;

    private const float middle = (CounterLeft + CounterRight) / 2, length = CounterRight - CounterLeft;
    private const int slatCount = 9;
    /// <summary>Whoever stands beside it is not carried along, however tall he is.</summary>
    private const float lying = .3f;
    /// <summary>Both ends of the belt disappear under caps that reach this far to both sides.</summary>
    private const float cap = .29f, slat = (Right - Left + .12f) / slatCount, speed = 1;

    private static readonly Model slats = new("Belt", kit =>
    {
        for (int i = 0; i < slatCount; i++)
        {
            float x = Left - cap + .02f + (i + .5f) * slat;
            kit.Paint(0x5A6FC4, .35f).At(x, Top - .1f, 0).Box(slat - .02f, .2f, Width, .04f).Paint(0x8497E2, .5f).At(x, Top - .02f, 0).Box(.1f, .06f, Width - .1f, .025f);
        }
    });

    private static readonly Model frame = new("Counter", kit =>
    {
        kit.Paint(Palette.Sunflower, .6f).At(middle, Top / 2 - .06f, 0).Box(length, Top - .22f, Width + .1f, .14f, 3);
        kit.Paint(Palette.White, .5f).At(middle, .1f, 0).Box(length - .2f, .2f, Width + .2f, .07f, 2);
        // Rims before and behind the belt, and round ends under which the slats disappear.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral, .6f).At(middle, Top - .05f, side * (Width / 2 + .09f)).Box(length, .26f, .2f, .09f, 3);
        foreach (var (from, to) in new[] { (CounterLeft, Left + cap), (Right - cap, Right + cap) })
            kit.Paint(Palette.White, .6f).At((from + to) / 2, Top - .06f, 0).Box(to - from, .3f, Width + .04f, .12f, 3);
        // The eye of the till.
        kit.Paint(Palette.White, .6f).At(ScannerAt, Top + .01f, 0).Box(.5f, .1f, Width, .04f, 2).Paint(Palette.Coral, .6f, glow: .8f).At(ScannerAt, Top + .06f, 0).Box(.12f, .04f, Width - .2f, .015f);
        kit.Paint(0xC9CFF6, .7f).At((Right + PlateEnd) / 2 + .1f, Top - .1f, 0).Box(PlateEnd - Right, .2f, Width, .05f, 2);
        kit.Paint(Palette.Coral, .6f).At(PlateEnd + .14f, Top + .12f, 0).Box(.22f, .62f, Width + .38f, .1f, 3);
        // Hearts and dots along the front.
        for (int i = 0; i < 6; i++)
            kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.White, .5f).At(CounterLeft + (i + .5f) * length / 6, .36f, -Width / 2 - .06f, yaw: 180).Extrude(i % 2 == 0 ? Outline.Heart(.17f) : Outline.Circle(.13f), .08f, .03f, 2);
    });

    public static readonly Template<CheckItOutConveyor> Template = new("Conveyor belt", (belt, parts) =>
    {
        parts.Add(frame);
        belt.moving = parts.Add(slats);
        belt.forceValue = new(speed, 0, 0);
        parts.TouchBox(new((Left + Right) / 2, Top + .25f, 0), new(Right - Left, .5f, Width));
        // It has no rim before the groceries: what slips off the belt falls to the floor.
        parts.Add<BoxCollider>("Solid")
            .With(box => (box.Center, box.Size) = (new(middle, Top / 2, .15f), new(length, Top, Width)));
        parts.Add<BoxCollider>("End").With(box => (box.Center, box.Size) = (new(PlateEnd + .14f, Top + .4f, 0), new(.22f, .9f, Width)));
    });

    /// <summary>Always the same short way, then from the beginning: nobody sees it.</summary>
    public Transform moving;

    /// <summary>What somebody holds over it stays in the hand, and what a finger holds below the finger.</summary>
    protected override bool Carries(Body body) => body.Get<IAttachable>() is not { IsAttached: true }
        && body.Get<AbstractTouchable>() is not { IsDragging: true } && body.Transform.Position.Y > Top - lying;

    protected override void Update() => moving.LocalPosition = new(Time.Now * speed % slat, 0, 0);
}
