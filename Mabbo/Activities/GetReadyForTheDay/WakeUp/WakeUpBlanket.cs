namespace Mabbo.GetReadyForTheDay;

/// <summary>Lies over a sleeping child, until it flies off and falls over the foot of the bed.</summary>
public sealed class WakeUpBlanket : AbstractTappable
{
    public static Template<WakeUpBlanket> Of(uint cloth) => new("Blanket", (blanket, parts) =>
    {
        blanket.on = parts.Add(Furniture.Blanket(cloth));
        blanket.off = parts.Add(Thrown(cloth));
        blanket.off.Active = false;
    });

    private const float height = 1.6f, seconds = .5f;
    /// <summary>Where it flies up from.</summary>
    private static readonly Vector3 up = new(0, .7f, -1.6f);

    public WakeUpBed bed;
    public Transform on, off;

    /// <summary>It tickles whoever lies below.</summary>
    protected override void HandleTap()
    {
        this.PunchScale(new(.04f, -.12f, .04f), seconds: .4f, vibrato: 8, elasticity: .6f);
        bed.TapOccupant();
    }

    /// <summary>Once it lies there it is only whirled up again.</summary>
    public void FallOnBed()
    {
        bool isFirst = on.Active;
        (on.Active, off.Active) = (false, true);
        Tween.KillAll(off);
        off.LocalPosition = isFirst ? up : Vector3.Zero;
        off.LocalScale = Vector3.One;
        off.LocalRotation = Quaternion.Identity;
        new Sequence(off)
            .Append(Tweens.Run(0, 1, seconds,
                t => off.LocalPosition = (isFirst ? up : Vector3.Zero) * (1 - t) + Vector3.UnitY * (isFirst ? height : .4f) * 4 * t * (1 - t),
                Ease.Linear, off))
            .Append(off.PunchScale(new(.08f, -.2f, .08f), seconds: .35f, vibrato: 8, elasticity: .6f));
    }

    private static Model Thrown(uint cloth) => Model.Shared("Blanket over the foot of the bed", cloth, kit =>
    {
        kit.Paint(cloth, .2f).At(0, 1.62f, 2.75f, pitch: 6).Box(3.1f, .6f, 1.35f, .28f, 4).At(-.3f, 1.86f, 2.5f, yaw: 9, pitch: 4).Box(2.2f, .5f, .8f, .24f, 4);
        kit.At(0, 1.16f, 3.52f, pitch: -4).Box(3.0f, 1.35f, .34f, .16f, 4);
        kit.Paint(Palette.White, .2f).At(0, .56f, 3.58f, pitch: -4).Box(3.06f, .3f, .4f, .14f, 3);
        kit.Paint(Palette.Butter, .3f);
        foreach (var (x, y, size) in new[] { (-.95f, 1.2f, .24f), (.05f, 1.36f, .28f), (.95f, 1.1f, .22f) }) kit.At(x, y, 3.71f, roll: x * 57).Extrude(Outline.Star(size), .06f, .02f, 1);
    });
}
