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

    /// <summary>So flat and soft that one sees all of whoever dances behind it.</summary>
    private static Model Thrown(uint cloth) => Model.Shared("Blanket over the foot of the bed", cloth, kit =>
    {
        kit.Paint(cloth, .2f)
            .At(-.6f, 1.38f, 2.86f, yaw: 8, roll: 7).Ball(.84f, .30f, .62f, 6)
            .At(.58f, 1.40f, 2.9f, yaw: -10, roll: -6).Ball(.86f, .32f, .58f, 6)
            .At(-.05f, 1.46f, 3.06f).Ball(1.1f, .27f, .46f, 6)
            .At(0, 1.06f, 3.5f, pitch: -5).Extrude(Outline.Fillet(hanging, .24f, 5, closed: true), .3f, .14f, 4);
        kit.Paint(Palette.White, .2f).At(0, .92f, 3.47f, pitch: -5).Extrude(Outline.Fillet(hanging, .24f, 5, closed: true), .28f, .13f, 4);
        kit.Paint(Palette.Butter, .3f);
        foreach (var (x, y, size) in new[] { (-.78f, 1.02f, .22f), (.1f, 1.2f, .26f), (.86f, .98f, .2f) })
            kit.At(x, y, 3.68f, roll: x * 57, pitch: -5).Extrude(Outline.Star(size), .06f, .02f, 1);
    });

    /// <summary>Its end, from the rim of the bed down.</summary>
    private static readonly Vector2[] hanging =
    [
        new(-1.3f, .26f), new(-.6f, .46f), new(0, .5f), new(.6f, .46f), new(1.3f, .26f),
        new(1.2f, -.5f), new(.7f, -.6f), new(.15f, -.48f), new(-.5f, -.58f), new(-1.2f, -.44f),
    ];
}
